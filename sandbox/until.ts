/** Milliseconds, less than a test may take: what still waits after its test keeps Jest from ending. */
const LIMIT = 20_000;

/** Waits in a test until something has happened. */
export async function until(hasHappened: () => boolean | Promise<boolean>): Promise<void> {
  const end = performance.now() + LIMIT;
  while (!(await hasHappened())) {
    if (performance.now() > end) throw new Error(`Waited in vain until ${hasHappened}`);
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}
