/** Shorter than the timeout of a test: a loop that runs on after its test would keep Jest from exiting. */
const LIMIT = 20_000;

/** Waits in a test until a condition is true; throws after a timeout. */
export async function until(hasHappened: () => boolean | Promise<boolean>): Promise<void> {
  const end = performance.now() + LIMIT;
  while (!(await hasHappened())) {
    if (performance.now() > end) throw new Error(`Timed out waiting for ${hasHappened}`);
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}
