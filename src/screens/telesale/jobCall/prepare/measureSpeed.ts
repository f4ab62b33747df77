import { withTimeout } from "kit/sdk/timeout";
import { Config } from "../../../../Config";

/** The measurement fails after this time, because a network that needs longer is too slow for calls. */
const TIMEOUT_MS = 15000;

async function measureDownload(signal: AbortSignal): Promise<number | null> {
  const start = performance.now();
  // The timestamp in the URL prevents cached responses.
  const response = await fetch(`${Config.EXTERNAL_LINKS.TEST_SPEED_IMAGE}?t=${Date.now()}`, { signal });
  const length = Number.parseInt(response.headers.get("Content-Length") ?? "", 10);
  // Browsers resolve `fetch` when the headers arrive, but the time has to include the whole picture.
  await response.arrayBuffer();
  return response.ok && length > 0 ? (length / Math.max(1, performance.now() - start)) * 1000 : null;
}

/** Downloads a picture. Resolves with the speed in bytes per second; null if that fails or takes too long. */
export async function measureSpeed(signal: AbortSignal): Promise<number | null> {
  const abortController = new AbortController();
  const abort = () => abortController.abort();
  signal.addEventListener("abort", abort);
  try {
    return await withTimeout(measureDownload(abortController.signal), TIMEOUT_MS, () => null);
  } catch {
    return null;
  } finally {
    abort();
    signal.removeEventListener("abort", abort);
  }
}
