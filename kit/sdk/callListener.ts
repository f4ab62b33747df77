/** A fault of whoever listens shows as such, but never leaves half done what the listener was told of. */
export function callListener<Values extends unknown[]>(
  listener: (...values: Values) => unknown,
  ...values: Values
): void {
  try {
    listener(...values);
  } catch (fault) {
    setTimeout(() => {
      throw fault;
    });
  }
}
