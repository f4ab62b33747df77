import type { ReactNode } from "react";
import { Pressable, type StyleProp, View, type ViewStyle } from "react-native";
import { FullScreenStatusBarBlock } from "../common/StatusBarBlock";
import { KeyboardLift } from "../platform/KeyboardLift";
import { useBackHandler } from "../platform/useBackHandler";
import { useTheme } from "../themes/useTheme";

interface Props {
  layerStyle: StyleProp<ViewStyle>;
  cardStyle: StyleProp<ViewStyle>;
  /** A press beside the card or on the back button. */
  onLeave: () => void;
  children: ReactNode;
}

/** A card in the middle of the dimmed application, above the keyboard. */
export function OverlayCard({ layerStyle, cardStyle, onLeave, children }: Props) {
  const theme = useTheme();
  useBackHandler(() => {
    onLeave();
    return true;
  });
  return (
    <View style={layerStyle}>
      <Pressable style={theme.COMMON_PICKER_OUTSIDE_BLOCK_STYLE} aria-hidden onPress={onLeave} />
      <FullScreenStatusBarBlock />
      <KeyboardLift style={{ flex: 1, justifyContent: "center" }} pointerEvents="box-none">
        <View style={cardStyle}>{children}</View>
      </KeyboardLift>
    </View>
  );
}
