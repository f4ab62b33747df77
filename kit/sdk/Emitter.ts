import { runListener } from "./runListener";

type Listener<Payload> = (payload: Payload) => void;

/** Named events with one payload each. `emit` runs the listeners synchronously, in the order of their subscription. */
export class Emitter<Events extends object> {
  private readonly listeners = new Map<keyof Events, Set<Listener<never>>>();

  addListener<Name extends keyof Events>(
    name: Name,
    listener: Listener<Events[Name]>,
  ): { remove: () => void } {
    // The same function may be added twice; `remove` removes only its own subscription.
    const subscription: Listener<Events[Name]> = (payload) => listener(payload);
    const listeners = this.listeners.get(name) ?? new Set();
    this.listeners.set(name, listeners.add(subscription));
    return { remove: () => void listeners.delete(subscription) };
  }

  emit<Name extends keyof Events>(name: Name, payload: Events[Name]): void {
    const listeners = this.listeners.get(name) as Set<Listener<Events[Name]>> | undefined;
    for (const listener of [...(listeners ?? [])]) {
      // A previous listener may have removed this one.
      if (listeners?.has(listener)) runListener(listener, payload);
    }
  }
}
