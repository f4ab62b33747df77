import { withinTime } from "kit/sdk/timeLimit";
import { Config } from "../../../../Config";

/** Milliseconds; a network that needs longer is too slow in any case. */
const LIMIT = 15000;

async function fetchPicture(signal: AbortSignal): Promise<number | null> {
  const start = performance.now();
  // The time in the address keeps caches from answering.
  const response = await fetch(`${Config.EXTERNAL_LINKS.TEST_SPEED_IMAGE}?t=${Date.now()}`, { signal });
  const length = Number.parseInt(response.headers.get("Content-Length") ?? "", 10);
  // Browsers answer with the first bytes; the picture counts once all of it is there.
  await response.arrayBuffer();
  return response.ok && length > 0 ? (length / Math.max(1, performance.now() - start)) * 1000 : null;
}

/** Bytes per second at which the network fetches a picture; null when it cannot be told. */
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
