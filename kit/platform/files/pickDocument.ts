import { getDocumentAsync } from "expo-document-picker";
import { describeFile } from "./describeFile";
import type { PickedFile } from "./pickedFile";

/** Opens the file picker for one file of any type. Resolves with null if the agent cancels. */
export async function pickDocument(): Promise<PickedFile | null> {
  const { assets } = await getDocumentAsync();
  const asset = assets?.[0];
  if (!asset) return null;
  const { uri, name, mimeType, size: reportedSize } = asset;
  // Some sources report no size, or 0 for a file that is not empty.
  const size = reportedSize && reportedSize > 0 ? reportedSize : (await describeFile(uri)).size;
  // In browsers, the type is empty if it is unknown.
  return { uri, name, size, mimeType: mimeType || "application/octet-stream" };
}
