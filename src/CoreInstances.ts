import type { CorvexSdk } from "corvex/sdk/ui/CorvexSdk";
import type { EventEmitter } from "expo";
import type { LayerStack } from "kit/layers/LayerStack";
import { createContext, useContext, useEffect, useEffectEvent } from "react";
import type { EventName, EventPayload } from "./constants/EventNames";
import type { SipCore } from "./libs/sip/SipCore";
import type { TesselSdk } from "./libs/tessel/sdk/TesselSdk";
import type { NavigationService } from "./navigation/NavigationService";
import type { RootOverlay } from "./overlays/RootOverlay";
import type { SessionService } from "./services/session/SessionService";

export type AppEvents = Record<EventName, (payload: EventPayload) => void>;

/** The shared services and objects of the running application. */
export interface CoreInstances {
  EventEmitter: InstanceType<EventEmitter<AppEvents>>;
  /** The telephone line; null until `SipCoreProvider` has created it. */
  SipCore: SipCore | null;
  /** Chats and calls between users; null until the first `loadCorvexSdk`, usually at the first login. */
  CorvexSdk: CorvexSdk | null;
  /** Loads the SDK's code and creates the SDK on first use. Resolves with the same SDK from then on. */
  loadCorvexSdk: () => Promise<CorvexSdk>;
  /** The intranet feed; null until the first `loadTesselSdk`, usually at the first login. */
  TesselSdk: TesselSdk | null;
  loadTesselSdk: () => Promise<TesselSdk>;
  NavigationService: NavigationService;
  SessionService: SessionService;
  AppFullscreenModal: LayerStack;
  UserGuide: RootOverlay;
  UpdateKyc: RootOverlay;
  UpdatePassword: RootOverlay;
  UserPopup: RootOverlay;
  /**
   * Runs when the session of a verified agent starts. Opens the first of the four overlays above that has something to
   * show, such as the user guide.
   */
  userInitialStart: () => void;
}

/**
 * Returns a copy of the current instances. Do not store the copy, because some instances are created later; see
 * `waitForInstance`.
 */
export type GetCoreInstances = () => CoreInstances;

export const CoreInstancesContext = createContext<GetCoreInstances | null>(null);

export function useCoreInstances(): GetCoreInstances {
  const getCoreInstances = useContext(CoreInstancesContext);
  if (!getCoreInstances) throw new Error("useCoreInstances must be used inside a CoreInstancesContext");
  return getCoreInstances;
}

/** Returns a function that emits an application event. */
export function useAppEmit() {
  const getCoreInstances = useCoreInstances();
  return (name: EventName, result: unknown = null) =>
    getCoreInstances().EventEmitter.emit(name, { error: null, result });
}

/** Runs the handler on an application event while the component is mounted. Ignores events with an `error`. */
export function useAppEvent<Result = unknown>(name: EventName, handler: (result: Result | null) => void) {
  const getCoreInstances = useCoreInstances();
  const onEvent = useEffectEvent((payload: EventPayload) => {
    if (!payload.error) handler(payload.result as Result | null);
  });
  useEffect(() => {
    const subscription = getCoreInstances().EventEmitter.addListener(name, (payload) => onEvent(payload));
    return () => subscription.remove();
  }, [getCoreInstances, name]);
}
