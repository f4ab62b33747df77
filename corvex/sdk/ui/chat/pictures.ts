import { loadPictureSize } from "kit/platform/files/loadPictureSize";
import { chatConstants } from "../../core/constants/chatConstants";
import type { ChatMessage } from "../../core/records/chat";

/** Whether a message is shown in the gallery: photos and drawings are, stickers are not. */
export const isPictureMessage = ({ file, status }: ChatMessage) =>
  file?.type === chatConstants.MESSAGE_FILE_TYPE_IMAGE && status !== chatConstants.MESSAGE_STATUS_CANCELLED;

/** Adds the size of a message's picture if it is missing. Returns the same object if there is nothing to add. */
export async function withPictureSize(message: ChatMessage): Promise<ChatMessage> {
  const { sticker, file } = message;
  const picture = isPictureMessage(message) ? file : sticker;
  if (!picture || (picture.width && picture.height)) return message;
  const size = await loadPictureSize(picture.url);
  if (!size) return message;
  return sticker
    ? { ...message, sticker: { ...sticker, ...size } }
    : { ...message, file: { ...file, ...size } as typeof file };
}
