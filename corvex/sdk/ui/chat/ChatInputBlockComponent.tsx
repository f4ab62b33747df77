import { Alert } from "kit/layers/alert";
import { Touchable } from "kit/layers/Touchable";
import { growingInput } from "kit/platform/input/growingInput";
import { useState } from "react";
import { Image, TextInput, View } from "react-native";
import type { ChatKey } from "../model/messages";
import { useCorvexSdk } from "../useCorvexSdk";

interface Props {
  chat: ChatKey;
  onChatInputDraftDataStatusChanged: (hasDraft: boolean) => void;
}

/** Where the user writes; what he types draws nothing else anew. */
export function ChatInputBlockComponent({ chat }: Props) {
  const { CustomStyle, Language, Outbox } = useCorvexSdk();
  const [text, setText] = useState("");

  const sendTextMessage = () => {
    if (!Outbox.isOpen) {
      Alert.alert(
        Language.getText("ALERT_TITLE_ERROR_TEXT"),
        Language.getText("CHAT_INPUT_SEND_MESSAGE_ERROR_TEXT"),
        [{ text: Language.getText("ALERT_BUTTON_TITLE_OK_TEXT") }],
      );
      return;
    }
    if (!text) return;
    setText("");
    Outbox.send(chat, { text });
  };

  const placeholder = Language.getText("CHAT_INPUT_TEXT_INPUT_PLACEHOLDER_TEXT");
  return (
    <View style={CustomStyle.getStyle("CHAT_INPUT_BLOCK_STYLE")}>
      <View style={CustomStyle.getStyle("CHAT_INPUT_INPUT_BLOCK_STYLE")}>
        <View style={CustomStyle.getStyle("CHAT_INPUT_TEXT_INPUT_BLOCK_STYLE")}>
          <TextInput
            style={[CustomStyle.getStyle("CHAT_INPUT_TEXT_INPUT_STYLE"), growingInput]}
            value={text}
            placeholder={placeholder}
            accessibilityLabel={placeholder}
            onChangeText={setText}
            {...CustomStyle.getStyle("CHAT_INPUT_TEXT_INPUT_PROPS_STYLE")}
          />
        </View>
        <Touchable
          style={CustomStyle.getStyle("CHAT_INPUT_SEND_BUTTON_BLOCK_STYLE")}
          hitSlop={4}
          accessibilityLabel={Language.getText("SPOKEN_SEND_TEXT")}
          onPress={sendTextMessage}
        >
          <Image
            source={CustomStyle.getImage("IMAGE_SEND")}
            style={CustomStyle.getStyle("CHAT_INPUT_SEND_BUTTON_IMAGE_STYLE")}
          />
        </Touchable>
      </View>
    </View>
  );
}
