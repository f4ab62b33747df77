import type { PickedFile } from "kit/platform/files/pickedFile";
import { Config } from "../Config";
import { address, upload } from "./request";

interface UploadFields {
  file: { uri: string; type: string; name: string };
  folder: string;
  ext?: string;
}

/** What is sent of a file that the agent has chosen. */
export const uploadFields = ({ uri, mimeType: type, name }: PickedFile, folder: string): UploadFields => ({
  file: { uri, type, name },
  folder,
});

/** Answers the address under which the stored file can be read. */
export function uploadFile(token: string, fields: UploadFields) {
  return upload<{ file: string }>(token, ["file"], fields);
}

/** A smaller copy of a stored picture. */
export function thumbnailUrl(picture: string | null | undefined, size: number): string {
  const url = encodeURIComponent(picture ?? "");
  return `${address(Config.API.ROOT_URL, ["thumb"])}?size=${size}&url=${url}`;
}
