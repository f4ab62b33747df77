import { Outside } from "kit/layers/Outside";
import { Touchable } from "kit/layers/Touchable";
import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useTheme } from "../themes/useTheme";

interface Props {
  cancelText: string;
  doneText: string;
  onCancelPressed: () => void;
  onDonePressed: () => void;
  children: ReactNode;
}

/** A wheel at the bottom of the dimmed screen, with Cancel and Done above it. */
export function PickerPanel({ cancelText, doneText, onCancelPressed, onDonePressed, children }: Props) {
  const theme = useTheme();
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={theme.COMMON_DATE_PICKER_BLOCK_STYLE}>
      <Outside onPressed={onCancelPressed} />
      <View style={[theme.COMMON_DATE_PICKER_CONTENT_BLOCK_STYLE, { paddingBottom: bottom }]}>
        <View style={theme.COMMON_DATE_PICKER_CONTROL_BLOCK_STYLE}>
          <Touchable style={theme.COMMON_DATE_PICKER_BUTTON_BLOCK_STYLE} onPress={onCancelPressed}>
            <Text style={theme.COMMON_DATE_PICKER_CANCEL_BUTTON_TEXT_STYLE}>{cancelText}</Text>
          </Touchable>
          <Touchable style={theme.COMMON_DATE_PICKER_BUTTON_BLOCK_STYLE} onPress={onDonePressed}>
            <Text style={theme.COMMON_DATE_PICKER_DONE_BUTTON_TEXT_STYLE}>{doneText}</Text>
          </Touchable>
        </View>
        {children}
      </View>
    </View>
  );
}
