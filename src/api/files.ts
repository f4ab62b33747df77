import type { PickedFile } from "kit/platform/files/pickedFile";
import { Config } from "../Config";
import { buildUrl, upload } from "./request";

interface UploadFields {
  file: { uri: string; type: string; name: string };
  folder: string;
  ext?: string;
}

/** The form fields to upload a file that the agent has picked. */
export const uploadFields = ({ uri, mimeType: type, name }: PickedFile, folder: string): UploadFields => ({
  file: { uri, type, name },
  folder,
});

/** Resolves with the URL of the stored file. */
export function uploadFile(token: string, fields: UploadFields) {
  return upload<{ file: string }>(token, ["file"], fields);
}

/** The URL of a smaller copy of a stored picture. */
export function thumbnailUrl(picture: string | null | undefined, size: number): string {
  const url = encodeURIComponent(picture ?? "");
  return `${buildUrl(Config.API.ROOT_URL, ["thumb"])}?size=${size}&url=${url}`;
}
