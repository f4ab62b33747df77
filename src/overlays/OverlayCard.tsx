import { KeyboardLift } from "kit/platform/input/KeyboardLift";
import type { ReactNode } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { Outside } from "../common/Outside";
import { FullScreenStatusBarBlock } from "../common/StatusBarBlock";

interface Props {
  layerStyle: StyleProp<ViewStyle>;
  cardStyle: StyleProp<ViewStyle>;
  /** A press beside the card or on the back button. */
  onLeave: () => void;
  children: ReactNode;
}

/** A card in the middle of the dimmed application, above the keyboard. */
export function OverlayCard({ layerStyle, cardStyle, onLeave, children }: Props) {
  return (
    <View style={layerStyle}>
      <Outside onPressed={onLeave} />
      <FullScreenStatusBarBlock />
      <KeyboardLift style={{ flex: 1, justifyContent: "center" }} pointerEvents="box-none">
        <View style={cardStyle}>{children}</View>
      </KeyboardLift>
    </View>
  );
}
