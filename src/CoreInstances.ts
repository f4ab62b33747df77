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

/** What screens and code outside screens reach of the running application. */
export interface CoreInstances {
  EventEmitter: InstanceType<EventEmitter<AppEvents>>;
  /** null until its provider has handed it over. */
  SipCore: SipCore | null;
  /** null until somebody has asked for it, as the first login does. */
  CorvexSdk: CorvexSdk | null;
  /** Creates it, if need be; its code is loaded on demand. */
  loadCorvexSdk: () => Promise<CorvexSdk>;
  /** The intranet feed; null until the first login or screen has loaded it. */
  TesselSdk: TesselSdk | null;
  loadTesselSdk: () => Promise<TesselSdk>;
  NavigationService: NavigationService;
  SessionService: SessionService;
  AppFullscreenModal: LayerStack;
  UserGuide: RootOverlay;
  UpdateKyc: RootOverlay;
  UpdatePassword: RootOverlay;
  UserPopup: RootOverlay;
  /** Starts the root overlays, one after the other, for the agent who has just come in. */
  userInitialStart: () => void;
}

/** A new record of the instances of this moment; who waits for a member asks again. */
export type GetCoreInstances = () => CoreInstances;

export const CoreInstancesContext = createContext<GetCoreInstances | null>(null);

export function useCoreInstances(): GetCoreInstances {
  const getCoreInstances = useContext(CoreInstancesContext);
  if (!getCoreInstances) throw new Error("There are no core instances outside the application");
  return getCoreInstances;
}

/** Tells the screens that listen of an event. */
export function useAppEmit() {
  const getCoreInstances = useCoreInstances();
  return (name: EventName, result: unknown = null) =>
    getCoreInstances().EventEmitter.emit(name, { error: null, result });
}

/** Listens while the component is mounted; events that report an error are ignored. */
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
