import { View } from "react-native";
import { chatConstants } from "../../../core/constants/chatConstants";
import type { ChatFile, ChatLocation, ChatMessage } from "../../../core/records/chat";
import { messageKeyOf } from "../../model/messages";
import { useCorvexSdk } from "../../useCorvexSdk";
import { MessageAudioBlockComponent } from "./MessageAudioBlockComponent";
import { MessageFileBlockComponent } from "./MessageFileBlockComponent";
import { MessageImageBlockComponent } from "./MessageImageBlockComponent";
import { MessageLocationBlockComponent } from "./MessageLocationBlockComponent";
import { MessageStickerBlockComponent } from "./MessageStickerBlockComponent";
import { MessageTextBlockComponent } from "./MessageTextBlockComponent";
import { MessageVideoBlockComponent } from "./MessageVideoBlockComponent";

/** What presses within a message lead to. */
export interface BodyCallbacks {
  onMessageUrlPressed: (pressed: { url: string }) => void;
  onMessageImagePressed: (pressed: { messageKey: string }) => void;
  onMessageLocationPressed: (pressed: { location: ChatLocation }) => void;
}

interface Props extends BodyCallbacks {
  message: ChatMessage;
  isFromMe: boolean;
}

/** What a message says. */
export function MessageBodyBlockComponent({ message, isFromMe, ...callbacks }: Props) {
  const { CustomStyle } = useCorvexSdk();
  const { text, sticker, file, location } = message;
  if (text) return <MessageTextBlockComponent isFromMe={isFromMe} text={text} {...callbacks} />;
  if (sticker) return <MessageStickerBlockComponent sticker={sticker} />;
  const messageKey = messageKeyOf(message);
  return (
    <View
      style={[
        CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_TEXT_BLOCK_STYLE"),
        isFromMe && CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_TEXT_FROM_ME_STYLE"),
        CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_FILE_BLOCK_STYLE"),
      ]}
    >
      {file ? <File file={file} messageKey={messageKey} {...callbacks} /> : null}
      {location ? (
        <MessageLocationBlockComponent location={location} messageKey={messageKey} {...callbacks} />
      ) : null}
    </View>
  );
}

function File({ file, messageKey, ...callbacks }: BodyCallbacks & { file: ChatFile; messageKey: string }) {
  switch (file.type) {
    case chatConstants.MESSAGE_FILE_TYPE_IMAGE:
      return <MessageImageBlockComponent imageFile={file} messageKey={messageKey} {...callbacks} />;
    case chatConstants.MESSAGE_FILE_TYPE_AUDIO:
      return <MessageAudioBlockComponent audioFile={file} messageKey={messageKey} />;
    case chatConstants.MESSAGE_FILE_TYPE_VIDEO:
      return <MessageVideoBlockComponent videoFile={file} messageKey={messageKey} />;
    default:
      return <MessageFileBlockComponent file={file} />;
  }
}
