/*
 * Posts a picked file as a form, together with the user id, the message id and a hash, and returns
 * the URL from the JSON response. A body that is not JSON rejects as well, so the caller has one
 * way to learn of a failure.
 */
import type { PickedFile } from "kit/platform/files/pickedFile";
import { sendForm } from "kit/platform/files/sendForm";
import type { CorvexSdk } from "../CorvexSdk";

type Host = Pick<CorvexSdk, "CorvexCore" | "FileConverter" | "fileHost" | "fileSalt" | "linkConstants">;

const STATUS_STORED = 1000;

/** Uploads the file of a message to the file server. Resolves with the URL of the uploaded file. */
export async function uploadFile(
  { CorvexCore, FileConverter, fileHost, fileSalt, linkConstants }: Host,
  { uri, mimeType, name }: PickedFile,
  msgId: number,
): Promise<string> {
  const uid = CorvexCore.authenticatedUser?.corVexUserId ?? "";
  const response = await sendForm(
    linkConstants.LINK_API_URL_UPLOAD_FILE,
    {},
    {
      uid,
      msgId: String(msgId),
      hash: FileConverter.MD5(`${msgId}${fileSalt}${uid}`),
      fileToUpload: { uri, type: mimeType, name },
    },
  );
  const { status, data } = JSON.parse(response) as { status?: unknown; data?: unknown };
  // The comparison is strict: the string "1000" is refused like any other status, and so is an
  // empty URL.
  if (status !== STATUS_STORED || typeof data !== "string" || !data)
    throw new Error("The file was not stored");
  return data.startsWith(`${fileHost}/`) ? data : data.replace("http://", "https://");
}
