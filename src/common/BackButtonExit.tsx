/*
 * Holds back the first Back press and shows a message, then lets a second press through.
 * `wasPressedOnce` controls both the message and the result of the next press, and a timer resets
 * it.
 */
import { useBackHandler } from "kit/hooks/useBackHandler";
import { type ReactNode, useEffect, useRef, useState } from "react";
import { Text, View } from "react-native";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";

const SECOND_PRESS_TIMEOUT_MS = 1500;

/**
 * Wraps a screen on which Back would close the application. The application closes only if Back is pressed twice within
 * 1.5 seconds.
 */
export function BackButtonExit({ children }: { children: ReactNode }) {
  const texts = useTexts();
  const theme = useTheme();
  const [wasPressedOnce, setWasPressedOnce] = useState(false);
  const resetTimeout = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);

  // Stops a pending timer on unmount, so that it does not set state afterwards.
  useEffect(() => () => clearTimeout(resetTimeout.current), []);

  const onHardBackButtonPressed = () => {
    // A timer left from an earlier round would end the next one early: with presses at 0, 1000 and
    // 1200 ms, it would hide the third press's message at 1500 ms.
    clearTimeout(resetTimeout.current);
    setWasPressedOnce(!wasPressedOnce);
    // Returning false leaves the press to the system's default action.
    if (wasPressedOnce) return false;
    resetTimeout.current = setTimeout(() => setWasPressedOnce(false), SECOND_PRESS_TIMEOUT_MS);
    return true;
  };
  useBackHandler(onHardBackButtonPressed);

  return (
    <View style={theme.COMMON_BACK_BUTTON_EXIT_BLOCK_STYLE}>
      {children}
      {wasPressedOnce ? (
        <View style={theme.COMMON_BACK_BUTTON_EXIT_MODAL_BLOCK_STYLE} pointerEvents="none">
          <Text style={theme.COMMON_BACK_BUTTON_EXIT_MODAL_TEXT_STYLE} accessibilityLiveRegion="polite">
            {texts.BACK_BUTTON_EXIT_MODAL_TITLE_TEXT}
          </Text>
        </View>
      ) : null}
    </View>
  );
}
