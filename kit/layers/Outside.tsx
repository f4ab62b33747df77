import { Pressable, StyleSheet } from "react-native";
import { useBackHandler } from "../hooks/useBackHandler";

/** The room around a sheet or a dialog, drawn before it: a press there and the back button leave it. */
export function Outside({ onPressed }: { onPressed: () => void }) {
  useBackHandler(() => {
    onPressed();
    return true;
  });
  return <Pressable style={StyleSheet.absoluteFill} aria-hidden tabIndex={-1} onPress={onPressed} />;
}
