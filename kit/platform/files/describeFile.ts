/*
 * Prefers the picker's type to the file's own, with "video/mp4" as the last resort.
 */
import { File } from "expo-file-system";
import type { DescribeFile } from "./describeFileTypes";

export const describeFile: DescribeFile = async (uri, mimeType) => {
  const file = new File(uri);
  if (!file.exists) throw new Error("The file cannot be read");
  return { uri, mimeType: mimeType || file.type || "video/mp4", name: file.name, size: file.size };
};
