import type { LeaveGuard } from "kit/sdk/LeaveGuards";
import { useEffect, useEffectEvent } from "react";
import { useCorvexSdk } from "../useCorvexSdk";

/**
 * Registers a guard for a screen with unsaved data or a call. The guard runs before the host application closes the
 * SDK's screens, for example to open the target of a notification. It does not run for the back button, which the
 * screen handles itself.
 */
export function useLeaveGuard(guard: LeaveGuard): void {
  const { leaveGuards } = useCorvexSdk();
  const onLeave = useEffectEvent(guard);
  useEffect(() => leaveGuards.add((proceed) => onLeave(proceed)), [leaveGuards]);
}
