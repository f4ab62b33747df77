import { callLock } from "kit/platform/call/callLock";
import { useEffect, useEffectEvent } from "react";
import { Config } from "../Config";
import { useAppEmit, useCoreInstances } from "../CoreInstances";
import { EventNames } from "../constants/EventNames";
import { RouteNames } from "../constants/RouteNames";
import type { SipCallResult } from "../libs/sip/callResults";
import { SipCore } from "../libs/sip/SipCore";
import type { CallinStartParams } from "../navigation/RouteParams";

/**
 * Creates the application's only telephone line, passes it to `initDone`, and opens the call screen for incoming calls.
 * Renders nothing.
 */
export function SipCoreProvider({ initDone }: { initDone: (sipCore: SipCore) => void }) {
  const getCoreInstances = useCoreInstances();
  const emit = useAppEmit();
  const onInitDone = useEffectEvent(initDone);

  const onCallinStart = useEffectEvent((sipCore: SipCore, { callId, remoteNumber }: SipCallResult) => {
    // Declines the call if the agent has another one, such as a chat call, or is logging out.
    if (callLock.isTaken) {
      // This fails if the caller has already hung up.
      sipCore.declineCallin().catch(() => {});
      return;
    }
    const { NavigationService, EventEmitter } = getCoreInstances();
    const call: CallinStartParams = { callId, fromPhoneNumber: remoteNumber ?? "" };
    const { EVENT_NAME_CALL_CENTER_CALLIN_START: callinStart } = EventNames;
    const { NAVIGATION_SCREEN_CALL_CENTER_CALLIN: callinScreen } = RouteNames;
    // An open call screen receives the call as an event. While it is still loading its code, it has no listener yet, so
    // it receives the call as route parameters.
    const isListening =
      NavigationService.getActiveRouteName() === callinScreen && EventEmitter.listenerCount(callinStart) > 0;
    if (isListening) emit(callinStart, call);
    else NavigationService.navigate(callinScreen, call);
  });

  useEffect(() => {
    const { LOG_LEVEL, PROCESS_TIMEOUT, WEB_SOCKET_URL } = Config.SIP.CONFIG;
    const sipCore = new SipCore({
      logLevel: LOG_LEVEL,
      processTimeout: PROCESS_TIMEOUT,
      webSocketUrl: WEB_SOCKET_URL,
    });
    const unlistenOnCallinStart = sipCore.listen({
      name: sipCore.constants.event.EVENT_NAME_ON_CALLIN_START,
      handler: (error: unknown, call: SipCallResult) => {
        if (!error) onCallinStart(sipCore, call);
      },
    });
    onInitDone(sipCore);
    return () => unlistenOnCallinStart?.();
  }, []);

  return null;
}
