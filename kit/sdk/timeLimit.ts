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

/** The promise's own outcome, or what `onTimeOut` answers or throws once the milliseconds are over. */
export async function withinTime<Value, Late = never>(
  promise: Promise<Value>,
  milliseconds: number,
  onTimeOut: () => Late,
): Promise<Value | Late> {
  const limit = new AbortController();
  const timeOut = wait(milliseconds, limit.signal).then(() => {
    // Whoever came first has decided already.
    return limit.signal.aborted ? new Promise<never>(() => {}) : onTimeOut();
  });
  try {
    return await Promise.race([promise, timeOut]);
  } finally {
    limit.abort();
  }
}
