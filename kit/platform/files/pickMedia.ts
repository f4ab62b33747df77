/*
 * Opens the camera or gallery of a phone and turns the chosen assets into files with a type and
 * size. Pictures pass through toPickedPicture, which leaves those that fit untouched and sends
 * large or HEIC ones through resize; videos are only described. A cancelled picker has no assets,
 * which leads to null or an empty list.
 */
import { ImageManipulator, SaveFormat } from "expo-image-manipulator";
import {
  type ImagePickerAsset,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from "expo-image-picker";
import { PermissionRefusedError } from "../device/PermissionRefusedError";
import { describeFile } from "./describeFile";
import { type PickedFile, type PickedPicture, type PictureSize, scaleDown } from "./pickedFile";
import type { PickPicture, PickPictures, PickVideo } from "./pickMediaTypes";

export const pickPicture: PickPicture = async (source, bounds) => {
  // iPhones open the camera only with this permission.
  if (source === "camera" && !(await requestCameraPermissionsAsync()).granted) {
    throw new PermissionRefusedError("CAMERA");
  }
  const launch = source === "camera" ? launchCameraAsync : launchImageLibraryAsync;
  const { assets } = await launch({ mediaTypes: "images", quality: 1 });
  return assets?.[0] ? toPickedPicture(assets[0], bounds) : null;
};

export const pickPictures: PickPictures = async (bounds) => {
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: "images",
    quality: 1,
    allowsMultipleSelection: true,
    orderedSelection: true,
  });
  const pictures: PickedPicture[] = [];
  // One after the other, because phones lack the memory for many large pictures at once.
  for (const asset of assets ?? []) pictures.push(await toPickedPicture(asset, bounds));
  return pictures;
};

export const pickVideo: PickVideo = async () => {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: "videos" });
  const asset = assets?.[0];
  return asset ? describeFile(asset.uri, asset.mimeType) : null;
};

async function toPickedPicture(asset: ImagePickerAsset, bounds: PictureSize): Promise<PickedPicture> {
  const { uri, mimeType, width, height } = asset;
  // A picture that fits keeps its own size. With bounds of 2200 × 2200, 4000 × 3000 is scaled by
  // 0.55 to 2200 × 1650.
  const size = scaleDown(asset, bounds) ?? { width, height };
  // Most browsers cannot show HEIC, the format of many phone cameras, so it is converted to JPEG.
  const isHeic = /hei[cf]/i.test(mimeType ?? "");
  // A small HEIC picture goes through resize with its own size, because saving it again is what
  // changes the format.
  const file = size.width < width || isHeic ? resize(asset, size) : describeFile(uri, mimeType);
  return { ...(await file), ...size };
}

async function resize({ uri, mimeType }: ImagePickerAsset, size: PictureSize): Promise<PickedFile> {
  const context = ImageManipulator.manipulate(uri).resize(size);
  const image = await context.renderAsync();
  // PNG stays PNG, which keeps transparency. Other types, also a missing one, are saved as JPEG.
  const isPng = mimeType === "image/png";
  const savedFile = await image.saveAsync({
    format: isPng ? SaveFormat.PNG : SaveFormat.JPEG,
    compress: 0.9,
  });
  // Both hold native memory, which is freed here rather than whenever garbage collection runs. The
  // image is needed until saveAsync is done.
  context.release();
  image.release();
  return describeFile(savedFile.uri, isPng ? "image/png" : "image/jpeg");
}
