/*
 * Gives components access to the SDK instance held in a React context. The hooks for the user, the
 * events and the error alert get the instance through useTesselSdk, so they throw as well if the
 * context has no value.
 */
import { Alert } from "kit/layers/alert";
import { maxScreenWidth } from "kit/look/tokens";
import { createContext, useContext, useEffect, useEffectEvent, useSyncExternalStore } from "react";
import { useWindowDimensions } from "react-native";
import type { FeedUser } from "./core/records";
import type { TextKey } from "./languages/Language";
import type { TesselFeedEvents } from "./TesselFeedEvents";
import type { TesselSdk } from "./TesselSdk";

export const TesselSdkContext = createContext<TesselSdk | null>(null);

/** The SDK instance that has rendered the calling component. */
export function useTesselSdk(): TesselSdk {
  const sdk = useContext(TesselSdkContext);
  if (!sdk) throw new Error("useTesselSdk must be used inside a component that the SDK renders");
  return sdk;
}

/** The user whose token the service has accepted; null until then. */
export function useConnectedUser(): FeedUser | null {
  const { TesselCore } = useTesselSdk();
  // The event merely tells React to read `connectedUser` again. That getter has to return the same
  // object until the user changes, because React compares the results and renders again when they
  // differ.
  return useSyncExternalStore(
    (onChange) => TesselCore.EventEmitter.addListener("EVENT_NAME_TOKEN_NEW", onChange).remove,
    () => TesselCore.connectedUser,
  );
}

export function useFeedEvent<Name extends keyof TesselFeedEvents>(
  name: Name,
  handler: (result: TesselFeedEvents[Name]) => void,
): void {
  const { EventEmitter } = useTesselSdk();
  // Calls the handler of the latest render, so callers can pass a new function each time without a
  // new subscription.
  const onEvent = useEffectEvent(handler);
  // Subscribes again if the emitter or the name changes, and removes the listener then and on
  // unmount.
  useEffect(() => EventEmitter.addListener(name, (result) => onEvent(result)).remove, [EventEmitter, name]);
}

export function useShowError() {
  // `getText` can be taken out of its object because Language defines it as an arrow function,
  // which keeps its `this`.
  const { getText } = useTesselSdk().Language;
  return (message: TextKey) =>
    Alert.alert(getText("ALERT_TITLE_ERROR_TEXT"), getText(message), [
      { text: getText("ALERT_OK_BUTTON_TITLE_TEXT") },
    ]);
}

/** The width of a screen's content, which is limited on wide devices. */
export const useScreenWidth = () => Math.min(useWindowDimensions().width, maxScreenWidth);
