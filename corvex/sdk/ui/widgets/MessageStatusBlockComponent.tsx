/*
 * Maps a message status to a small mark with a spoken label. One table supplies the styles and the
 * text key, both to the component and to `getStatusTextKey`, so the label and the text used
 * elsewhere cannot drift apart. The visible sign has two forms: "!" for a failed message and "✓"
 * for any other status, which differ only in style.
 */
import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import type { CorvexTextKey } from "../languages/CorvexLanguage";
import { MESSAGE_STATUS_FAILED } from "../model/messages";
import { useCorvexSdk } from "../useCorvexSdk";

/**
 * In each entry, `text` names a text style, while `textKey` names the text itself. The statuses
 * must be distinct numbers, because a later entry with the same key would replace the earlier one.
 * `as const` keeps the names as literal types, so that they fit `CorvexTextKey`.
 */
const marks = {
  [MESSAGE_STATUS_FAILED]: {
    blockStyle: "MESSAGE_STATUS_BLOCK_ERROR_STYLE",
    text: "MESSAGE_STATUS_TEXT_ERROR_STYLE",
    textKey: "MESSAGE_STATUS_ERROR_TEXT",
  },
  [chatConstants.MESSAGE_STATUS_SENDING]: {
    blockStyle: "MESSAGE_STATUS_BLOCK_SENDING_STYLE",
    text: "MESSAGE_STATUS_TEXT_SENDING_STYLE",
    textKey: "MESSAGE_STATUS_SENDING_TEXT",
  },
  [chatConstants.MESSAGE_STATUS_SENT]: {
    blockStyle: "MESSAGE_STATUS_BLOCK_SENT_STYLE",
    text: "MESSAGE_STATUS_TEXT_SENT_STYLE",
    textKey: "MESSAGE_STATUS_SENT_TEXT",
  },
  [chatConstants.MESSAGE_STATUS_DELIVERED]: {
    blockStyle: "MESSAGE_STATUS_BLOCK_DELIVERED_STYLE",
    text: "MESSAGE_STATUS_TEXT_DELIVERED_STYLE",
    textKey: "MESSAGE_STATUS_DELIVERED_TEXT",
  },
  [chatConstants.MESSAGE_STATUS_SEEN]: {
    blockStyle: "MESSAGE_STATUS_BLOCK_SEEN_STYLE",
    text: "MESSAGE_STATUS_TEXT_SEEN_STYLE",
    textKey: "MESSAGE_STATUS_SEEN_TEXT",
  },
} as const;

/** The key of the text for a message status. */
export const getStatusTextKey = (status: number): CorvexTextKey | undefined =>
  marks[status as keyof typeof marks]?.textKey;

interface Props {
  status: number;
  /**
   * Comes last in the style list, so it overrides the general style and that of the status.
   */
  containerStyle: StyleProp<ViewStyle>;
  textStyle: StyleProp<TextStyle>;
}

/** The status of an own message, such as sent or seen. */
export function MessageStatusBlockComponent({ status, containerStyle, textStyle }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  // The cast hides that a status may have no entry. `mark` is then undefined, and the guards below
  // leave a "✓" in the general style without a label.
  const mark = marks[status as keyof typeof marks];
  return (
    <View
      role="img"
      accessibilityLabel={mark && Language.getText(mark.textKey)}
      style={[
        CustomStyle.getStyle("MESSAGE_STATUS_BLOCK_STYLE"),
        mark && CustomStyle.getStyle(mark.blockStyle),
        containerStyle,
      ]}
    >
      <Text
        maxFontSizeMultiplier={1}
        style={[
          CustomStyle.getStyle("MESSAGE_STATUS_TEXT_STYLE"),
          mark && CustomStyle.getStyle(mark.text),
          textStyle,
        ]}
      >
        {status === MESSAGE_STATUS_FAILED ? "!" : "✓"}
      </Text>
    </View>
  );
}
