import { Pressable, StyleSheet } from "react-native";
import { useBackHandler } from "../hooks/useBackHandler";

/** The area around a sheet or dialog, rendered before it. A press on it or on the back button calls `onPressed`. */
export function OutsidePressArea({ onPressed }: { onPressed: () => void }) {
  useBackHandler(() => {
    onPressed();
    return true;
  });
  return <Pressable style={StyleSheet.absoluteFill} aria-hidden tabIndex={-1} onPress={onPressed} />;
}
