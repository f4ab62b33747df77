/** Calls a listener. If it throws, the error is rethrown asynchronously, so that the caller's work continues. */
export function callListener<Values extends unknown[]>(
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
