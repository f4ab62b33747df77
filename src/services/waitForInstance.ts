import type { CoreInstances, GetCoreInstances } from "../CoreInstances";

const pollInterval = 500;

/** Resolves with the member as soon as it is there; rejects when the signal ends the wait. */
export function waitForInstance<Name extends keyof CoreInstances>(
  getCoreInstances: GetCoreInstances,
  name: Name,
  signal?: AbortSignal,
): Promise<NonNullable<CoreInstances[Name]>> {
  return new Promise((resolve, reject) => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = () => {
      clearTimeout(timer);
      reject(signal?.reason);
    };
    const look = () => {
      const instance = getCoreInstances()[name];
      if (instance) {
        signal?.removeEventListener("abort", stop);
        resolve(instance);
      } else timer = setTimeout(look, pollInterval);
    };
    if (signal?.aborted) stop();
    else {
      signal?.addEventListener("abort", stop, { once: true });
      look();
    }
  });
}
