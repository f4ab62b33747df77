import { File } from "expo-file-system";
import type { PickedFile } from "./pickedFile";

/**
 * What the device knows about a file; rejects when it cannot be read.
 *
 * @param mimeType what a picker has told about it
 */
export async function describeFile(uri: string, mimeType?: string): Promise<PickedFile> {
  const file = new File(uri);
  if (!file.exists) throw new Error("The file cannot be read");
  return { uri, mimeType: mimeType || file.type || "video/mp4", name: file.name, size: file.size };
}
