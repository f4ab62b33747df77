import type { PickedFile, PictureSize } from "kit/platform/files/pickedFile";
import type { CorvexSdk } from "../CorvexSdk";
import type { ChatKey } from "../model/messages";
import { uploadFile } from "./uploadFile";

export interface OutgoingFile extends PickedFile, Partial<PictureSize> {
  /** A MESSAGE_FILE_TYPE_ value of `chatConstants`. */
  type: number;
}

/** Shows the files in the chat at once, uploads them in parallel and sends them in order. */
export function sendFiles(sdk: CorvexSdk, chat: ChatKey, files: readonly OutgoingFile[]): void {
  let previousUploads: Promise<unknown> = Promise.resolve();
  for (const pickedFile of files) {
    const { name, size: length, type, uri: url, width, height } = pickedFile;
    sdk.Outbox.send(chat, { file: { name, length, type, url, width, height } }, (msgId) => {
      const upload = uploadFile(sdk, pickedFile, msgId);
      const uploadInOrder = Promise.all([upload, previousUploads]);
      previousUploads = Promise.allSettled([upload, previousUploads]);
      return uploadInOrder.then(([uploadedUrl]) => uploadedUrl);
    });
  }
}
