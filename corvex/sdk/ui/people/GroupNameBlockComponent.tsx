/*
 * Shows a group name that turns into a text field when pressed. The draft lives in local state,
 * apart from the `name` prop, so the shown name changes only when the parent passes a new one. The
 * check mark button validates the draft and hands it to `renameGroup` together with `close`, while
 * the × button discards it.
 */
import { Alert } from "kit/layers/alert";
import { Touchable } from "kit/layers/Touchable";
import { useState } from "react";
import { Text, TextInput, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";
import { PictureButton } from "../widgets/PictureButton";

interface Props {
  name: string;
  /** @param onConfirmed called after the user has confirmed the new name, to close the text field */
  renameGroup: (newName: string, onConfirmed: () => void) => void;
}

/** The name of a group. A press on it opens a text field to rename the group. */
export function GroupNameBlockComponent({ name, renameGroup }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  // `show` selects between the two views, and `newName` is the draft, which has a meaning only
  // while `show` is true.
  const [editName, setEditName] = useState({ show: false, newName: "" });
  const close = () => setEditName({ show: false, newName: "" });

  // Three outcomes: an empty draft raises an alert, an unchanged one closes the field, and any
  // other goes to `renameGroup`.
  const onGroupNameInputDoneButtonPressed = () => {
    const { newName } = editName;
    if (!newName) {
      // Neither button has a handler, so both leave the state alone and the field stays open for
      // another try.
      Alert.alert(
        Language.getText("ALERT_TITLE_ERROR_TEXT"),
        Language.getText("GROUP_NEW_NAME_EMPTY_ERROR_TEXT"),
        [
          { text: Language.getText("ALERT_BUTTON_TITLE_CANCEL_TEXT") },
          { text: Language.getText("ALERT_BUTTON_TITLE_OK_TEXT") },
        ],
      );
    } else if (newName === name) {
      // Nothing has to be sent for the same name, so the user is not asked to confirm it.
      close();
    } else {
      // The field is not closed here. If `renameGroup` never calls `close`, for instance because
      // the user declines, the draft stays on the screen.
      renameGroup(newName, close);
    }
  };

  // The draft starts as the current name, so a press on the check mark without typing takes the
  // unchanged branch above.
  if (!editName.show) {
    return (
      <Touchable
        style={CustomStyle.getStyle("GROUP_NAME_BLOCK_STYLE")}
        onPress={() => setEditName({ show: true, newName: name })}
      >
        <Text style={CustomStyle.getStyle("GROUP_NAME_TEXT_STYLE")}>{name}</Text>
      </Touchable>
    );
  }
  const placeholder = Language.getText("GROUP_NEW_NAME_INPUT_PLACE_HOLDER_TEXT");
  // The props from the style are spread last into the TextInput, so they win over props of the
  // same name written before them.
  return (
    <View style={CustomStyle.getStyle("GROUP_NAME_INPUT_BLOCK")}>
      <View style={CustomStyle.getStyle("GROUP_NAME_INPUT_FRAME_STYLE")}>
        <TextInput
          style={CustomStyle.getStyle("GROUP_NAME_INPUT_STYLE")}
          value={editName.newName}
          placeholder={placeholder}
          accessibilityLabel={placeholder}
          autoFocus
          returnKeyType="done"
          onChangeText={(newName) => setEditName({ show: true, newName })}
          {...CustomStyle.getStyle("GROUP_NAME_INPUT_PROPS_STYLE")}
        />
      </View>
      <PictureButton
        image="IMAGE_CHECK_MARK"
        label="SPOKEN_DONE_TEXT"
        blockStyle="GROUP_NAME_INPUT_ACTION_BUTTON_BLOCK_STYLE"
        imageStyle="GROUP_NAME_INPUT_ACTION_BUTTON_IMAGE_STYLE"
        onPress={onGroupNameInputDoneButtonPressed}
      />
      <Touchable
        style={CustomStyle.getStyle("GROUP_NAME_INPUT_ACTION_BUTTON_BLOCK_STYLE")}
        accessibilityLabel={Language.getText("ALERT_BUTTON_TITLE_CANCEL_TEXT")}
        onPress={close}
      >
        <Text style={CustomStyle.getStyle("GROUP_NAME_INPUT_ACTION_BUTTON_TEXT_STYLE")}>×</Text>
      </Touchable>
    </View>
  );
}
