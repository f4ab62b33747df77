import { useSnapshot } from "kit/hooks/useSnapshot";
import { createContext, useContext, useEffect, useEffectEvent } from "react";
import type { CorvexSdk } from "./CorvexSdk";
import { type CorvexEventName, type CorvexEvents, reloadEvents } from "./events";
import type { PartialGroup, PartialUser } from "./model/People";

export const CorvexSdkContext = createContext<CorvexSdk | null>(null);

/** Returns the SDK to the components of its screens. */
export function useCorvexSdk(): CorvexSdk {
  const sdk = useContext(CorvexSdkContext);
  if (!sdk) throw new Error("useCorvexSdk needs a CorvexSdkContext");
  return sdk;
}

/** Listens to an event while the component is mounted. Events with an error are ignored. */
export function useCorvexEvent<Name extends CorvexEventName>(
  name: Name,
  handler: (result: NonNullable<CorvexEvents[Name]["result"]>) => void,
): void {
  const { EventEmitter } = useCorvexSdk();
  const onEvent = useEffectEvent(handler);
  useEffect(() => {
    const subscription = EventEmitter.addListener(name, ({ error, result }) => {
      if (!error) onEvent(result as NonNullable<typeof result>);
    });
    return subscription.remove;
  }, [EventEmitter, name]);
}

/** Calls `load` on mount and after every reconnect, because loaded data may be outdated. */
export function useReload(load: () => void): void {
  const { EventEmitter } = useCorvexSdk();
  const onReload = useEffectEvent(load);
  useEffect(() => {
    onReload();
    const subscriptions = reloadEvents.map((name) =>
      EventEmitter.addListener(name, ({ error }) => {
        if (!error) onReload();
      }),
    );
    return () => {
      for (const { remove } of subscriptions) remove();
    };
  }, [EventEmitter]);
}

/**
 * Returns a user. If the user is not loaded yet, only the id is defined, and the component re-renders after the load.
 */
export function useUser(userId: number): PartialUser {
  const { People } = useCorvexSdk();
  useEffect(() => People.loadUserOnce(userId), [People, userId]);
  return useSnapshot(People, ({ users }) => users.get(userId)) ?? { userId };
}

/** Returns a group. If it is not loaded yet, only the id is defined, and the component re-renders after the load. */
export function useGroup(groupId: number): PartialGroup {
  const { People } = useCorvexSdk();
  useEffect(() => People.loadGroupOnce(groupId), [People, groupId]);
  return useSnapshot(People, ({ groups }) => groups.get(groupId)) ?? { groupId };
}
