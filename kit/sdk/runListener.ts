/** Runs a listener. If it throws, the error is rethrown asynchronously, so that the code after this still runs. */
export function runListener<Values extends unknown[]>(
  listener: (...values: Values) => unknown,
  ...values: Values
): void {
  try {
    listener(...values);
  } catch (error) {
    setTimeout(() => {
      throw error;
    });
  }
}
