import type { CoreInstances, GetCoreInstances } from "../CoreInstances";

/** Run whenever an instance has been provided. */
const listeners = new Set<() => void>();

/**
 * Stores an instance that was created after the start of the application, and resolves the promises of
 * `waitForInstance` for it.
 */
export function provideInstance<Name extends keyof CoreInstances>(
  instances: CoreInstances,
  name: Name,
  instance: CoreInstances[Name],
): void {
  instances[name] = instance;
  for (const listener of [...listeners]) listener();
}

/** Resolves with the instance as soon as it is provided. Rejects when the signal is aborted. */
export function waitForInstance<Name extends keyof CoreInstances>(
  getCoreInstances: GetCoreInstances,
  name: Name,
  signal: AbortSignal,
): Promise<NonNullable<CoreInstances[Name]>> {
  return new Promise((resolve, reject) => {
    const removeListeners = () => {
      listeners.delete(resolveIfProvided);
      signal.removeEventListener("abort", onAbort);
    };
    const resolveIfProvided = () => {
      const instance = getCoreInstances()[name];
      if (!instance) return;
      removeListeners();
      resolve(instance);
    };
    const onAbort = () => {
      removeListeners();
      reject(signal.reason);
    };
    if (signal.aborted) return onAbort();
    listeners.add(resolveIfProvided);
    signal.addEventListener("abort", onAbort);
    resolveIfProvided();
  });
}
