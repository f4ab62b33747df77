/**
 * Runs a listener. If it throws, the error is rethrown asynchronously, so that the caller can continue with the next
 * listener.
 */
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
