import { getDocumentAsync } from "expo-document-picker";
import type { PickedFile } from "./pickedFile";

/** Lets the agent choose any one file; null when the agent thinks better of it. */
export async function pickDocument(): Promise<PickedFile | null> {
  const { assets } = await getDocumentAsync();
  const asset = assets?.[0];
  if (!asset) return null;
  const { uri, name, size = 0, mimeType } = asset;
  // Browsers leave the type empty where they know none.
  return { uri, name, size, mimeType: mimeType || "application/octet-stream" };
}
