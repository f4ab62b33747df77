/*
 * Lays out the frame shared by the pickers: an area that cancels when pressed, and a sheet with
 * two buttons above the wheel passed as `children`. It knows nothing of the selected value, so the
 * component that renders it keeps the draft and passes it on in `onDonePressed`.
 */
import { OutsidePressArea } from "kit/layers/OutsidePressArea";
import { Touchable } from "kit/layers/Touchable";
import type { ReactNode } from "react";
import { type StyleProp, Text, View, type ViewStyle } from "react-native";
import type { NameWith } from "../themes/ThemeStyles";
import { useTheme } from "../themes/useTheme";

interface Props {
  /**
   * Prefix of the theme keys for the controls. `COMMON_TIME_PICKER` gives
   * `COMMON_TIME_PICKER_CONTROL_BLOCK_STYLE`, for example.
   */
  look: NameWith<"CONTROL_BLOCK_STYLE"> & NameWith<"DONE_BUTTON_TEXT_STYLE">;
  layerStyle: StyleProp<ViewStyle>;
  sheetStyle: StyleProp<ViewStyle>;
  cancelText: string;
  doneText: string;
  /**
   * Runs for the Cancel button as well as for a press outside the sheet.
   */
  onCancelPressed: () => void;
  onDonePressed: () => void;
  children: ReactNode;
}

/** A wheel at the bottom of the dimmed screen, with Cancel and Done above it. */
export function PickerPanel({ look, onCancelPressed, ...props }: Props) {
  const theme = useTheme();
  // The press area comes before the sheet, so the sheet is drawn over it and presses on the wheel
  // do not cancel.
  return (
    <View style={props.layerStyle}>
      <OutsidePressArea onPressed={onCancelPressed} />
      <View style={props.sheetStyle}>
        <View style={theme[`${look}_CONTROL_BLOCK_STYLE`]}>
          <Touchable style={theme[`${look}_CANCEL_BUTTON_BLOCK_STYLE`]} onPress={onCancelPressed}>
            <Text style={theme[`${look}_CANCEL_BUTTON_TEXT_STYLE`]}>{props.cancelText}</Text>
          </Touchable>
          <Touchable style={theme[`${look}_DONE_BUTTON_BLOCK_STYLE`]} onPress={props.onDonePressed}>
            <Text style={theme[`${look}_DONE_BUTTON_TEXT_STYLE`]}>{props.doneText}</Text>
          </Touchable>
        </View>
        <View style={theme[`${look}_PICKER_BLOCK_STYLE`]}>{props.children}</View>
      </View>
    </View>
  );
}
