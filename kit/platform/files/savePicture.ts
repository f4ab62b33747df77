/*
 * Creates the folder if needed, lets the file system decode the Base64 content while writing it,
 * and describes the saved file as a PNG picture.
 */
import { Directory, File, Paths } from "expo-file-system";
import { describeFile } from "./describeFile";
import type { SavePicture } from "./savePictureTypes";

export const savePicture: SavePicture = async (content, folder, name) => {
  const directory = new Directory(Paths.document, folder);
  directory.create({ intermediates: true, idempotent: true });
  const file = new File(directory, name);
  file.write(content, { encoding: "base64" });
  return describeFile(file.uri, "image/png");
};
