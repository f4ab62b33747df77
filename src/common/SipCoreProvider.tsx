import { useEffect, useEffectEvent } from "react";
import { Config } from "../Config";
import { SipCore } from "../libs/sip/SipCore";

/** Creates the application's one telephone line, hands it over and looks after calls that come in. Draws nothing. */
export function SipCoreProvider({ initDone }: { initDone: (sipCore: SipCore) => void }) {
  const handOver = useEffectEvent(initDone);

  useEffect(() => {
    const { LOG_LEVEL, PROCESS_TIMEOUT, WEB_SOCKET_URL } = Config.SIP.CONFIG;
    const sipCore = new SipCore({
      logLevel: LOG_LEVEL,
      processTimeout: PROCESS_TIMEOUT,
      webSocketUrl: WEB_SOCKET_URL,
    });
    const unlistenOnCallinStart = sipCore.listen({
      name: sipCore.constants.event.EVENT_NAME_ON_CALLIN_START,
      // The call-center mode takes over here: it opens its incoming-call screen, or tells that screen of the
      // call when it shows already. Until it exists nobody could answer, and the caller hears "busy".
      handler: () => {
        // A caller who was quicker to hang up leaves nothing to decline.
        sipCore.declineCallin().catch(() => {});
      },
    });
    handOver(sipCore);
    return () => unlistenOnCallinStart?.();
  }, []);

  return null;
}
