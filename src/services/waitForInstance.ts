import type { CoreInstances, GetCoreInstances } from "../CoreInstances";

/** Whoever waits looks again when something has been handed over. */
const waiting = new Set<() => void>();

/** How a provider hands over what it has created, so that everybody who waits for it has it at once. */
export function handOver<Name extends keyof CoreInstances>(
  instances: CoreInstances,
  name: Name,
  instance: CoreInstances[Name],
): void {
  instances[name] = instance;
  for (const look of [...waiting]) look();
}

/** Resolves with the member as soon as its provider has handed it over; rejects when the signal ends the wait. */
export function waitForInstance<Name extends keyof CoreInstances>(
  getCoreInstances: GetCoreInstances,
  name: Name,
  signal: AbortSignal,
): Promise<NonNullable<CoreInstances[Name]>> {
  return new Promise((resolve, reject) => {
    const finish = () => {
      waiting.delete(look);
      signal.removeEventListener("abort", stop);
    };
    const look = () => {
      const instance = getCoreInstances()[name];
      if (!instance) return;
      finish();
      resolve(instance);
    };
    const stop = () => {
      finish();
      reject(signal.reason);
    };
    if (signal.aborted) return stop();
    waiting.add(look);
    signal.addEventListener("abort", stop);
    look();
  });
}
