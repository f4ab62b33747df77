import type { CoreInstances, GetCoreInstances } from "../CoreInstances";

/** Called whenever an instance has been provided. */
const waiting = new Set<() => void>();

/** Stores an instance that was created after the start, and resolves all `waitForInstance` calls for it. */
export function handOver<Name extends keyof CoreInstances>(
  instances: CoreInstances,
  name: Name,
  instance: CoreInstances[Name],
): void {
  instances[name] = instance;
  for (const look of [...waiting]) look();
}

/** Resolves with the instance as soon as it is provided. Rejects when the signal is aborted. */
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
