import type { ReactNode } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { KeyboardAvoidingBlock } from "../platform/input/KeyboardAvoidingBlock";
import { OutsidePressArea } from "./OutsidePressArea";

interface Props {
  layerStyle: StyleProp<ViewStyle>;
  cardStyle: StyleProp<ViewStyle>;
  /** Runs after a press outside the card or on the back button. */
  onDismissed: () => void;
  children: ReactNode;
}

/** A card centred above the keyboard, on a dimmed backdrop. */
export function Dialog({ layerStyle, cardStyle, onDismissed, children }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={layerStyle}>
      <OutsidePressArea onPressed={onDismissed} />
      <KeyboardAvoidingBlock
        style={{ flex: 1, justifyContent: "center", marginTop: top, marginBottom: bottom }}
        pointerEvents="box-none"
      >
        <View style={cardStyle}>{children}</View>
      </KeyboardAvoidingBlock>
    </View>
  );
}
