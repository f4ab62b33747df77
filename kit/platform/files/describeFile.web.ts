import type { DescribeFile } from "./describeFileTypes";

/** What a browser made itself has no name: its type gives one. */
export const describeFile: DescribeFile = async (uri) => {
  const content = await (await fetch(uri)).blob();
  const [mimeType = ""] = content.type.split(";");
  return { uri, mimeType, name: mimeType.replace("/", "."), size: content.size };
};
