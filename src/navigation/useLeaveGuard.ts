import { NavigationContext } from "@react-navigation/native";
import { useBackHandler } from "kit/hooks/useBackHandler";
import type { LeaveGuard } from "kit/sdk/LeaveGuards";
import { useContext, useEffect, useEffectEvent } from "react";
import { useAppNavigation } from "./useAppNavigation";

/**
 * For a screen with something to lose. It is asked on a back press, and before a notice, a popup or a banner
 * leads elsewhere, also when another screen lies above it. Answers what the header's button does: it goes back.
 */
export function useLeaveGuard(guard: LeaveGuard): () => void {
  const navigation = useAppNavigation();
  const screen = useContext(NavigationContext);

  const goBack = () => {
    // By the time of the answer another screen may lie above this one.
    if (screen?.isFocused() !== false) navigation.goBack();
  };
  const onBackButtonPressed = () => guard(goBack);
  useBackHandler(() => {
    onBackButtonPressed();
    return true;
  });

  const onLeave = useEffectEvent((goOn: () => void) => {
    let isAsked = false;
    guard(() => {
      // What the agent has agreed to give up is not there to come back to, nor to ask about again.
      if (isAsked) goBack();
      goOn();
    });
    isAsked = true;
  });
  useEffect(() => navigation.leaveGuards.add((goOn) => onLeave(goOn)), [navigation]);

  return onBackButtonPressed;
}
