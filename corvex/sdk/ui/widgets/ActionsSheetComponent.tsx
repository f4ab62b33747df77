/*
 * Draws a sheet over a dark screen block and reports the chosen option by its index. An invisible
 * area that fills the sheet block is rendered before the content and therefore lies beneath it, so
 * a press beside the content closes the sheet. That area is hidden from screen readers, which get
 * the labelled close button instead. Every way of closing shown here ends in
 * `onBackButtonPressed`.
 */
import { Touchable } from "kit/layers/Touchable";
import { Pressable, StyleSheet, Text, View } from "react-native";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { ScreenBlockComponent } from "./ScreenBlockComponent";
import { useHardwareBack } from "./useHardwareBack";

/** An action sheet with a title and a list of options. It closes after an option is selected. */
export function ActionsSheetComponent(props: ScreenProps<"ActionsSheetComponent">) {
  const { CustomStyle, Language } = useCorvexSdk();
  // The option texts also serve as React keys, so they must differ within one sheet.
  const { title, options, onOptionSelected, onBackButtonPressed, screenStyle } = props;
  // Receives the whole props, as the hardware back needs the same callback as the buttons.
  useHardwareBack(props);
  return (
    <ScreenBlockComponent
      {...props}
      isDark
      screenStyle={[CustomStyle.getStyle("ACTIONS_SHEET_SCREEN_BLOCK_STYLE"), screenStyle]}
    >
      <View style={CustomStyle.getStyle("ACTIONS_SHEET_BLOCK_STYLE")}>
        <Pressable style={StyleSheet.absoluteFill} aria-hidden tabIndex={-1} onPress={onBackButtonPressed} />
        <View style={CustomStyle.getStyle("ACTIONS_SHEET_CONTENT_BLOCK_STYLE")}>
          <View style={CustomStyle.getStyle("ACTIONS_SHEET_CONTENT_HEADER_BLOCK_STYLE")}>
            <Text style={CustomStyle.getStyle("ACTIONS_SHEET_CONTENT_HEADER_TEXT_STYLE")}>{title}</Text>
          </View>
          <View style={CustomStyle.getStyle("ACTIONS_SHEET_CONTENT_BODY_BLOCK_STYLE")}>
            {options.map((option, index) => (
              <Touchable
                key={option}
                style={CustomStyle.getStyle("ACTIONS_SHEET_CONTENT_OPTION_BLOCK_STYLE")}
                onPress={() => {
                  // The caller learns the index first, while the sheet is still open. A returned
                  // promise is not awaited.
                  onOptionSelected(index);
                  // Not reached if the handler above throws, so the sheet then stays open.
                  onBackButtonPressed();
                }}
              >
                <Text style={CustomStyle.getStyle("ACTIONS_SHEET_CONTENT_OPTION_TEXT_STYLE")}>{option}</Text>
              </Touchable>
            ))}
          </View>
        </View>
      </View>
      <Touchable
        style={CustomStyle.getStyle("ACTIONS_SHEET_CLOSE_BUTTON_BLOCK_STYLE")}
        accessibilityLabel={Language.getText("SPOKEN_CLOSE_TEXT")}
        onPress={onBackButtonPressed}
      >
        <Text style={CustomStyle.getStyle("ACTIONS_SHEET_CLOSE_BUTTON_TEXT_STYLE")}>×</Text>
      </Touchable>
    </ScreenBlockComponent>
  );
}
