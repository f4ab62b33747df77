import { pictureSize } from "kit/platform/files/pictureSize";
import { chatConstants } from "../../core/constants/chatConstants";
import type { ChatMessage } from "../../core/records/chat";

/** A photo or a drawing, which the gallery shows; stickers are none. */
export const isPictureMessage = ({ file, status }: ChatMessage) =>
  file?.type === chatConstants.MESSAGE_FILE_TYPE_IMAGE && status !== chatConstants.MESSAGE_STATUS_CANCELLED;

/** The message with the size of its picture, if the service gave none; without a picture it is the same. */
export async function withPictureSize(message: ChatMessage): Promise<ChatMessage> {
  const { sticker, file } = message;
  const picture = isPictureMessage(message) ? file : sticker;
  if (!picture || (picture.width && picture.height)) return message;
  const size = await pictureSize(picture.url);
  if (!size) return message;
  return sticker
    ? { ...message, sticker: { ...sticker, ...size } }
    : { ...message, file: { ...file, ...size } as typeof file };
}
