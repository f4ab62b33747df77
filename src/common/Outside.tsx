import { useBackHandler } from "kit/hooks/useBackHandler";
import { Pressable } from "react-native";
import { useTheme } from "../themes/useTheme";

/** The room around a sheet or a dialog, drawn before it: a press there and the back button leave it. */
export function Outside({ onPressed }: { onPressed: () => void }) {
  const theme = useTheme();
  useBackHandler(() => {
    onPressed();
    return true;
  });
  return <Pressable style={theme.COMMON_PICKER_OUTSIDE_BLOCK_STYLE} aria-hidden onPress={onPressed} />;
}
