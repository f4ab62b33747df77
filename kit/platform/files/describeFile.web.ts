import type { DescribeFile } from "./describeFileTypes";

/** Blobs, such as recordings, have no file name, so it is derived from the type. */
export const describeFile: DescribeFile = async (uri) => {
  const content = await (await fetch(uri)).blob();
  const [mimeType = ""] = content.type.split(";");
  return { uri, mimeType, name: mimeType.replace("/", "."), size: content.size };
};
