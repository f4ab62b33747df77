import { useEffect, useEffectEvent } from "react";
import { useCorvexSdk } from "../useCorvexSdk";

/**
 * For a screen with something to lose, before the host leads elsewhere. The back button is the screen's own matter.
 *
 * @param hasToStay tells the user why, if so
 */
export function useLeaveGuard(hasToStay: () => boolean): void {
  const { leaveGuards } = useCorvexSdk();
  const onLeave = useEffectEvent(hasToStay);
  useEffect(() => leaveGuards.add(() => onLeave()), [leaveGuards]);
}
