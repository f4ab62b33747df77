import { useBackHandler } from "kit/hooks/useBackHandler";
import { useEffect, useEffectEvent } from "react";
import { useAppNavigation } from "./useAppNavigation";

/**
 * For a screen with something to lose. It is asked on a back press, and before a notice, a popup or a banner
 * leads elsewhere, also when another screen lies above it. Answers what the header's button does: the same.
 *
 * @param hasToStay tells the agent why, if so
 */
export function useLeaveGuard(hasToStay: () => boolean) {
  const navigation = useAppNavigation();
  useBackHandler(hasToStay);
  const onLeave = useEffectEvent(hasToStay);
  useEffect(() => navigation.leaveGuards.add(() => onLeave()), [navigation]);
  return () => {
    if (!hasToStay()) navigation.goBack();
  };
}
