import { getDocumentAsync } from "expo-document-picker";
import { describeFile } from "./describeFile";
import type { PickedFile } from "./pickedFile";

/** Lets the agent choose any one file; null when the agent thinks better of it. */
export async function pickDocument(): Promise<PickedFile | null> {
  const { assets } = await getDocumentAsync();
  const asset = assets?.[0];
  if (!asset) return null;
  const { uri, name, mimeType } = asset;
  // Not every source of files tells how large they are.
  const size = asset.size ?? (await describeFile(uri)).size;
  // Browsers leave the type empty where they know none.
  return { uri, name, size, mimeType: mimeType || "application/octet-stream" };
}
