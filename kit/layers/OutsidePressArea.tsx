import { Pressable, StyleSheet } from "react-native";
import { useBackHandler } from "../hooks/useBackHandler";

/** The area around a sheet or dialog. Must be rendered before it. `onPressed` also runs for the back button. */
export function OutsidePressArea({ onPressed }: { onPressed: () => void }) {
  useBackHandler(() => {
    onPressed();
    return true;
  });
  return <Pressable style={StyleSheet.absoluteFill} aria-hidden tabIndex={-1} onPress={onPressed} />;
}
