/*
 * Picks the component that draws a message from the kind of its content and hands it that content,
 * the message key and the press callbacks. Files take a second step, in which the file type
 * selects the image, audio, video or plain file component. The result is then wrapped in a bubble
 * whose styles depend on the sender and on whether the content is text.
 */
import type { ComponentType } from "react";
import { View } from "react-native";
import { chatConstants } from "../../../core/constants/chatConstants";
import { contentKindOf } from "../../../core/contentKinds";
import type {
  ChatFile,
  ChatLocation,
  ChatMessage,
  ContentByKind,
  ContentKind,
} from "../../../core/records/chat";
import { messageKeyOf } from "../../model/messages";
import { useCorvexSdk } from "../../useCorvexSdk";
import { MessageAudioBlockComponent } from "./MessageAudioBlockComponent";
import { MessageFileBlockComponent } from "./MessageFileBlockComponent";
import { MessageImageBlockComponent } from "./MessageImageBlockComponent";
import { MessageLocationBlockComponent } from "./MessageLocationBlockComponent";
import { MessageStickerBlockComponent } from "./MessageStickerBlockComponent";
import { MessageTextBlockComponent } from "./MessageTextBlockComponent";
import { MessageVideoBlockComponent } from "./MessageVideoBlockComponent";

export interface BodyCallbacks {
  onMessageUrlPressed: (pressed: { url: string }) => void;
  onMessageImagePressed: (pressed: { messageKey: string }) => void;
  onMessageLocationPressed: (pressed: { location: ChatLocation }) => void;
}

interface BodyProps extends BodyCallbacks {
  isFromMe: boolean;
  messageKey: string;
}

/** The component for each kind of content. It receives the content in a prop that is named after the kind. */
const bodies: { [Kind in ContentKind]: ComponentType<BodyProps & Pick<ContentByKind, Kind>> } = {
  text: MessageTextBlockComponent,
  sticker: MessageStickerBlockComponent,
  file: File,
  location: MessageLocationBlockComponent,
};

interface Props extends BodyCallbacks {
  message: ChatMessage;
  isFromMe: boolean;
}

/** The content of a message, in a bubble except for stickers. */
export function MessageBodyBlockComponent({ message, ...props }: Props) {
  const { CustomStyle } = useCorvexSdk();
  const kind = contentKindOf(message);
  // A message without a known kind of content renders nothing, and the lookup below needs a
  // defined kind.
  if (!kind) return null;
  // `kind` is still a union here, so the cast makes all content props optional. The compiler
  // therefore no longer checks that the prop passed below fits the chosen component; the shared
  // key `kind` ensures it.
  const Body = bodies[kind] as ComponentType<BodyProps & Partial<ContentByKind>>;
  const body = <Body {...{ [kind]: message[kind] }} messageKey={messageKeyOf(message)} {...props} />;
  if (kind === "sticker") return body;
  return (
    <View
      style={[
        CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_TEXT_BLOCK_STYLE"),
        props.isFromMe && CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_TEXT_FROM_ME_STYLE"),
        kind !== "text" && CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_FILE_BLOCK_STYLE"),
      ]}
    >
      {body}
    </View>
  );
}

/**
 * Must stay a function declaration: `bodies` refers to it while the module is being evaluated,
 * when a const defined here would not be initialized yet.
 */
function File({ file, ...props }: BodyProps & { file: ChatFile }) {
  switch (file.type) {
    case chatConstants.MESSAGE_FILE_TYPE_IMAGE:
      return <MessageImageBlockComponent imageFile={file} {...props} />;
    case chatConstants.MESSAGE_FILE_TYPE_AUDIO:
      return <MessageAudioBlockComponent audioFile={file} {...props} />;
    case chatConstants.MESSAGE_FILE_TYPE_VIDEO:
      return <MessageVideoBlockComponent videoFile={file} {...props} />;
    default:
      // Unknown file types end up here too. This component takes no message key or callbacks.
      return <MessageFileBlockComponent file={file} />;
  }
}
