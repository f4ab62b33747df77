/*
 * Opens the picker of the browser and works on the File objects of the chosen assets. Pictures
 * that fit keep their file and URL; larger ones are drawn on a canvas and become a new file with
 * its own blob URL. Videos are passed on as they are.
 */
import { type ImagePickerAsset, launchCameraAsync, launchImageLibraryAsync } from "expo-image-picker";
import { type PickedFile, type PickedPicture, type PictureSize, scaleDown } from "./pickedFile";
import type { PickPicture, PickPictures, PickVideo } from "./pickMediaTypes";

export const pickPicture: PickPicture = async (source, bounds) => {
  const launch = source === "camera" ? launchCameraAsync : launchImageLibraryAsync;
  const { assets } = await launch({ mediaTypes: "images" });
  return assets?.[0] ? toPickedPicture(assets[0], bounds) : null;
};

export const pickPictures: PickPictures = async (bounds) => {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: "images", allowsMultipleSelection: true });
  // Promise.all keeps the order of the assets; a single file that is not a picture rejects the
  // whole selection.
  return Promise.all((assets ?? []).map((asset) => toPickedPicture(asset, bounds)));
};

export const pickVideo: PickVideo = async () => {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: "videos" });
  const asset = assets?.[0];
  return asset?.file ? toPickedFile(asset.file, asset.uri) : null;
};

const toPickedFile = (file: File, uri = URL.createObjectURL(file)): PickedFile => ({
  uri,
  mimeType: file.type,
  name: file.name,
  size: file.size,
});

async function toPickedPicture(asset: ImagePickerAsset, bounds: PictureSize): Promise<PickedPicture> {
  const { file, uri, width, height } = asset;
  // A file may have the name of a picture, but other content. Then it has no width.
  if (!file || !width) throw new Error("The file is not a picture");
  const size = scaleDown(asset, bounds);
  return size ? { ...(await resize(file, size)), ...size } : { ...toPickedFile(file, uri), width, height };
}

async function resize(file: File, size: PictureSize): Promise<PickedFile> {
  const picture = await createImageBitmap(file);
  const canvas = document.createElement("canvas");
  // This must come before drawing, because setting the width or height clears a canvas.
  Object.assign(canvas, size);
  canvas.getContext("2d")?.drawImage(picture, 0, 0, size.width, size.height);
  picture.close();
  // PNG stays PNG to keep transparency; other types, such as WebP, become JPEG.
  const mimeType = file.type === "image/png" ? "image/png" : "image/jpeg";
  const content = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, mimeType, 0.9));
  if (!content) throw new Error("The picture cannot be scaled down");
  // A changed type needs a new extension: cat.webp becomes cat.jpg, while a JPEG or PNG keeps its
  // name.
  const name = mimeType === file.type ? file.name : `${file.name.replace(/\.[^.]*$/, "")}.jpg`;
  return toPickedFile(new File([content], name, { type: mimeType }));
}
