import { callListener } from "./callListener";

type Listener<Payload> = (payload: Payload) => void;

/** Named events with one payload each. Listeners hear an event at once, in the order in which they came. */
export class Emitter<Events extends object> {
  private readonly listeners = new Map<keyof Events, Set<Listener<never>>>();

  addListener<Name extends keyof Events>(
    name: Name,
    listener: Listener<Events[Name]>,
  ): { remove: () => void } {
    // The same function may listen twice, and each subscription removes only itself.
    const own: Listener<Events[Name]> = (payload) => listener(payload);
    const listeners = this.listeners.get(name) ?? new Set();
    this.listeners.set(name, listeners.add(own));
    return { remove: () => void listeners.delete(own) };
  }

  emit<Name extends keyof Events>(name: Name, payload: Events[Name]): void {
    const listeners = this.listeners.get(name) as Set<Listener<Events[Name]>> | undefined;
    for (const listener of [...(listeners ?? [])]) {
      // Another listener may have removed it in the meantime.
      if (listeners?.has(listener)) callListener(listener, payload);
    }
  }
}
