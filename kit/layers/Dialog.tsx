import type { ReactNode } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { KeyboardLift } from "../platform/input/KeyboardLift";
import { Outside } from "./Outside";

interface Props {
  layerStyle: StyleProp<ViewStyle>;
  cardStyle: StyleProp<ViewStyle>;
  /** Called after a press outside the card or on the back button. */
  onLeave: () => void;
  children: ReactNode;
}

/** A card centred above the keyboard, on a dimmed backdrop. */
export function Dialog({ layerStyle, cardStyle, onLeave, children }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={layerStyle}>
      <Outside onPressed={onLeave} />
      <KeyboardLift
        style={{ flex: 1, justifyContent: "center", marginTop: top, marginBottom: bottom }}
        pointerEvents="box-none"
      >
        <View style={cardStyle}>{children}</View>
      </KeyboardLift>
    </View>
  );
}
