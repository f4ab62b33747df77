import { Config } from "../Config";
import type { UploadFields } from "./records/application";
import { address, upload } from "./request";

/** Answers the address under which the stored file can be read. */
export function uploadFile(token: string, fields: UploadFields) {
  return upload<{ file: string }>(token, ["file"], fields);
}

/** A smaller copy of a stored picture. */
export function thumbnailUrl(picture: string | null | undefined, size: number): string {
  const url = encodeURIComponent(picture ?? "");
  return `${address(Config.API.ROOT_URL, ["thumb"])}?size=${size}&url=${url}`;
}
