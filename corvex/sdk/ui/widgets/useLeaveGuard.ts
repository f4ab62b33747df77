import type { LeaveGuard } from "kit/sdk/LeaveGuards";
import { useEffect, useEffectEvent } from "react";
import { useCorvexSdk } from "../useCorvexSdk";

/**
 * Registers a guard for a screen with unsaved data or a call. It runs before the host application opens another screen,
 * but not for the back button, which the screen handles itself.
 */
export function useLeaveGuard(guard: LeaveGuard): void {
  const { leaveGuards } = useCorvexSdk();
  const onLeave = useEffectEvent(guard);
  useEffect(() => leaveGuards.add((proceed) => onLeave(proceed)), [leaveGuards]);
}
