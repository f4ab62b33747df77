import type { LeaveGuard } from "kit/sdk/LeaveGuards";
import { useEffect, useEffectEvent } from "react";
import { useCorvexSdk } from "../useCorvexSdk";

/** For a screen with something to lose, before the host leads elsewhere. The back button is the screen's own matter. */
export function useLeaveGuard(guard: LeaveGuard): void {
  const { leaveGuards } = useCorvexSdk();
  const onLeave = useEffectEvent(guard);
  useEffect(() => leaveGuards.add((goOn) => onLeave(goOn)), [leaveGuards]);
}
