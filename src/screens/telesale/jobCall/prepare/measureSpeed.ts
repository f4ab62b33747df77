import { withinTime } from "kit/sdk/timeLimit";
import { Config } from "../../../../Config";

/** A network that needs longer is too slow in any case. */
const LIMIT = 15000;

async function fetchPicture(signal: AbortSignal): Promise<number | null> {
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
  const request = new AbortController();
  const stop = () => request.abort();
  signal.addEventListener("abort", stop);
  try {
    return await withinTime(fetchPicture(request.signal), LIMIT, () => null);
  } catch {
    return null;
  } finally {
    stop();
    signal.removeEventListener("abort", stop);
  }
}
