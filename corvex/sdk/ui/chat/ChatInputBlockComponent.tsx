import { Touchable } from "kit/layers/Touchable";
import { growingInput } from "kit/platform/input/growingInput";
import { keepFocusProps } from "kit/platform/input/keepFocusProps";
import { useState } from "react";
import { Image, TextInput, View } from "react-native";
import { FileBoxBlockComponent } from "../files/FileBoxBlockComponent";
import type { ChatKey } from "../model/messages";
import { StickerBoxBlockComponent } from "../stickers/StickerBoxBlockComponent";
import { useCorvexEvent, useCorvexSdk } from "../useCorvexSdk";
import { PictureButton } from "../widgets/PictureButton";
import { useAlerts } from "../widgets/useAlerts";

interface Props {
  chat: ChatKey;
  /** Called with true when the user starts to record a voice note, and with false when it is sent or discarded. */
  onChatInputDraftDataStatusChanged: (hasDraft: boolean) => void;
}

/**
 * The text field, and the boxes for stickers and files. The text is in the state of this component, so that typing
 * does not re-render the messages.
 */
export function ChatInputBlockComponent({ chat, onChatInputDraftDataStatusChanged }: Props) {
  const { CustomStyle, Language, Outbox } = useCorvexSdk();
  const { showError } = useAlerts();
  const [text, setText] = useState("");
  const [openBox, setOpenBox] = useState<"sticker" | "file" | null>(null);
  const [hasDraftData, setHasDraftData] = useState(false);

  const showBox = (box: typeof openBox) => {
    // While there is an unsent voice note, no other box opens, because it would replace the recorder and lose the voice
    // note. The buttons are covered by a transparent view, but can still be pressed with a keyboard.
    if (!hasDraftData) setOpenBox(box);
  };
  const closeBox = () => showBox(null);
  useCorvexEvent("EVENT_NAME_ON_MESSAGE_LIST_SCROLL_START", closeBox);

  const onDraftDataStatusChanged = (hasDraft: boolean) => {
    setHasDraftData(hasDraft);
    onChatInputDraftDataStatusChanged(hasDraft);
  };

  const sendTextMessage = () => {
    if (!Outbox.canSend) {
      showError("CHAT_INPUT_SEND_MESSAGE_ERROR_TEXT");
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
        <View style={CustomStyle.getStyle("CHAT_INPUT_INPUT_CONTENT_BLOCK_STYLE")}>
          <PictureButton
            image="IMAGE_STICKER"
            label="MESSAGE_TYPE_STICKER_TEXT"
            blockStyle="CHAT_INPUT_STICKER_BUTTON_BLOCK_STYLE"
            imageStyle="CHAT_INPUT_STICKER_BUTTON_IMAGE_STYLE"
            accessibilityState={{ expanded: openBox === "sticker" }}
            onPress={() => showBox("sticker")}
          />
          <PictureButton
            image="IMAGE_ATTACH"
            label="SPOKEN_ATTACH_TEXT"
            blockStyle="CHAT_INPUT_ATTACH_BUTTON_BLOCK_STYLE"
            imageStyle="CHAT_INPUT_ATTACH_BUTTON_IMAGE_STYLE"
            accessibilityState={{ expanded: openBox === "file" }}
            onPress={() => showBox("file")}
          />
          <View style={CustomStyle.getStyle("CHAT_INPUT_TEXT_INPUT_BLOCK_STYLE")}>
            <TextInput
              style={[CustomStyle.getStyle("CHAT_INPUT_TEXT_INPUT_STYLE"), growingInput]}
              value={text}
              placeholder={placeholder}
              accessibilityLabel={placeholder}
              onChangeText={setText}
              onFocus={closeBox}
              {...CustomStyle.getStyle("CHAT_INPUT_TEXT_INPUT_PROPS_STYLE")}
            />
          </View>
          <Touchable
            style={CustomStyle.getStyle("CHAT_INPUT_SEND_BUTTON_BLOCK_STYLE")}
            hitSlop={4}
            {...keepFocusProps}
            accessibilityLabel={Language.getText("SPOKEN_SEND_TEXT")}
            onPress={sendTextMessage}
          >
            <Image
              source={CustomStyle.getImage("IMAGE_SEND")}
              style={CustomStyle.getStyle("CHAT_INPUT_SEND_BUTTON_IMAGE_STYLE")}
            />
          </Touchable>
        </View>
        {hasDraftData ? (
          <View style={CustomStyle.getStyle("CHAT_INPUT_INPUT_DISABLE_TOUCH_BLOCK_STYLE")} />
        ) : null}
      </View>
      {openBox === "sticker" ? (
        <StickerBoxBlockComponent chat={chat} onCloseButtonPressed={closeBox} />
      ) : null}
      {openBox === "file" ? (
        <FileBoxBlockComponent
          chat={chat}
          onCloseButtonPressed={closeBox}
          onChatInputDraftDataStatusChanged={onDraftDataStatusChanged}
        />
      ) : null}
    </View>
  );
}
