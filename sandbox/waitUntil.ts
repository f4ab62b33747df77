/** Shorter than Jest's timeout for a test. If the loop below continued after its test, Jest could not exit. */
const TIMEOUT_MS = 20_000;

/** Waits in a test until a condition is true; throws after a timeout. */
export async function waitUntil(condition: () => boolean | Promise<boolean>): Promise<void> {
  const deadline = performance.now() + TIMEOUT_MS;
  while (!(await condition())) {
    if (performance.now() > deadline) throw new Error(`Timed out waiting for ${condition}`);
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}
