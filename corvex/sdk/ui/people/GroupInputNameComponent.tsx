/*
 * Shows a dialog with a text field and passes the entered group name to its opener. The name lives
 * in local state until the done button is pressed. An empty name leads to an error and keeps the
 * dialog open, while the cancel button calls the opener's back handler without passing on a name.
 */
import { Touchable } from "kit/layers/Touchable";
import { useState } from "react";
import { Text, TextInput, View } from "react-native";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { useAlerts } from "../widgets/useAlerts";
import { useHardwareBack } from "../widgets/useHardwareBack";

/** A dialog to enter the name of a new group. */
export function GroupInputNameComponent(props: ScreenProps<"GroupInputNameComponent">) {
  const { onBackButtonPressed, onDoneClose, onInputDone, screenStyle } = props;
  const { CustomStyle, Language } = useCorvexSdk();
  const { showError } = useAlerts();
  const [groupName, setGroupName] = useState("");
  useHardwareBack(props);

  const onDoneButtonPressed = () => {
    // Returning here skips both callbacks, so the user can correct the input in the same dialog.
    if (!groupName) {
      showError("GROUP_INPUT_NAME_NAME_EMPTY_ERROR_TEXT");
      return;
    }
    // The name is handed over first and the dialog is closed afterwards, so the opener has the
    // name by the time `onDoneClose` runs.
    onInputDone({ groupName });
    onDoneClose();
  };

  // Used twice, as the visible heading and as the accessibility label of the text field, which has
  // no label of its own.
  const title = Language.getText("GROUP_INPUT_NAME_INPUT_TITLE_TEXT");
  // The order matters in two places. `fullScreen` and `screenStyle` come after the spread props
  // and so replace them, which is why the opener's `screenStyle` is added to the array again,
  // last, so that it wins over the default. The custom input props are spread last on the text
  // field, so a custom style can override settings such as `returnKeyType`.
  return (
    <ScreenBlockComponent
      {...props}
      fullScreen
      screenStyle={[CustomStyle.getStyle("GROUP_INPUT_NAME_SCREEN_BLOCK_STYLE"), screenStyle]}
    >
      <View style={CustomStyle.getStyle("GROUP_INPUT_NAME_BLOCK_STYLE")}>
        <View style={CustomStyle.getStyle("GROUP_INPUT_NAME_CONTENT_BLOCK_STYLE")}>
          <Text
            accessibilityRole="header"
            style={CustomStyle.getStyle("GROUP_INPUT_NAME_GROUP_NAME_TITLE_STYLE")}
          >
            {title}
          </Text>
          <View style={CustomStyle.getStyle("GROUP_INPUT_NAME_GROUP_NAME_BLOCK_STYLE")}>
            <TextInput
              style={CustomStyle.getStyle("GROUP_INPUT_NAME_GROUP_NAME_INPUT_STYLE")}
              value={groupName}
              accessibilityLabel={title}
              autoFocus
              returnKeyType="done"
              onChangeText={setGroupName}
              {...CustomStyle.getStyle("GROUP_INPUT_NAME_GROUP_NAME_INPUT_PROPS_STYLE")}
            />
          </View>
          <View style={CustomStyle.getStyle("GROUP_INPUT_NAME_BUTTON_BLOCK_STYLE")}>
            <Touchable
              style={CustomStyle.getStyle("GROUP_INPUT_NAME_DONE_BUTTON_STYLE")}
              onPress={onDoneButtonPressed}
            >
              <Text style={CustomStyle.getStyle("GROUP_INPUT_NAME_DONE_BUTTON_TEXT_STYLE")}>
                {Language.getText("GROUP_INPUT_NAME_DONE_BUTTON_TITLE_TEXT")}
              </Text>
            </Touchable>
            <Touchable
              style={CustomStyle.getStyle("GROUP_INPUT_NAME_CANCEL_BUTTON_STYLE")}
              onPress={onBackButtonPressed}
            >
              <Text style={CustomStyle.getStyle("GROUP_INPUT_NAME_CANCEL_BUTTON_TEXT_STYLE")}>
                {Language.getText("GROUP_INPUT_NAME_CANCEL_BUTTON_TITLE_TEXT")}
              </Text>
            </Touchable>
          </View>
        </View>
      </View>
    </ScreenBlockComponent>
  );
}
