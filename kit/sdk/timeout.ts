/** Resolves after the given milliseconds, or as soon as the signal is aborted. */
export function wait(milliseconds: number, signal?: AbortSignal): Promise<void> {
  return new Promise((resolve) => {
    if (signal?.aborted) return resolve();
    const finish = () => {
      clearTimeout(timer);
      signal?.removeEventListener("abort", finish);
      resolve();
    };
    const timer = setTimeout(finish, milliseconds);
    signal?.addEventListener("abort", finish);
  });
}

/**
 * Settles like the promise. If that takes longer than the given milliseconds, runs `onTimeout` and settles with its
 * return value or its error.
 */
export async function withTimeout<Value, Late = never>(
  promise: Promise<Value>,
  milliseconds: number,
  onTimeout: () => Late,
): Promise<Value | Late> {
  const abortController = new AbortController();
  const timeout = wait(milliseconds, abortController.signal).then(() => {
    // `wait` also resolves when it is aborted, which means that the given promise has settled first. `onTimeout` must
    // not run then, so this promise stays pending.
    return abortController.signal.aborted ? new Promise<never>(() => {}) : onTimeout();
  });
  try {
    return await Promise.race([promise, timeout]);
  } finally {
    abortController.abort();
  }
}
