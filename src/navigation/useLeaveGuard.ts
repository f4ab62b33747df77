import { NavigationContext } from "@react-navigation/native";
import { useBackHandler } from "kit/hooks/useBackHandler";
import type { LeaveGuard } from "kit/sdk/LeaveGuards";
import { useContext, useEffect, useEffectEvent } from "react";
import { useAppNavigation } from "./useAppNavigation";

/**
 * Protects a screen with unsaved input. The guard runs on Back, and before a notification, a popup or a banner opens
 * another screen, even if this screen is covered by another one. It can ask the agent for confirmation first. Returns
 * the handler for the Back button in the header.
 */
export function useLeaveGuard(guard: LeaveGuard): () => void {
  const navigation = useAppNavigation();
  const screen = useContext(NavigationContext);

  const goBack = () => {
    // Another screen may have opened on top of this one before the agent confirmed.
    if (screen?.isFocused() !== false) navigation.goBack();
  };
  const onBackButtonPressed = () => guard(goBack);
  useBackHandler(() => {
    onBackButtonPressed();
    return true;
  });

  const onLeave = useEffectEvent((proceed: () => void) => {
    let needsConfirmation = false;
    guard(() => {
      // If the agent has just confirmed that the input may be discarded, this screen closes before the other one opens.
      // Otherwise it would stay open below, and ask about the same input again.
      if (needsConfirmation) goBack();
      proceed();
    });
    needsConfirmation = true;
  });
  useEffect(() => navigation.leaveGuards.add((proceed) => onLeave(proceed)), [navigation]);

  return onBackButtonPressed;
}
