import { ImageManipulator, SaveFormat } from "expo-image-manipulator";
import {
  type ImagePickerAsset,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from "expo-image-picker";
import { PermissionRefusedError } from "../device/PermissionRefusedError";
import { describeFile } from "./describeFile";
import { type PickedFile, type PictureSize, scaleDown } from "./pickedFile";
import type { PickPicture, PickVideo } from "./pickMediaTypes";

export const pickPicture: PickPicture = async (source, bounds) => {
  // iPhones open the camera only after they were asked for it.
  if (source === "camera" && !(await requestCameraPermissionsAsync()).granted) {
    throw new PermissionRefusedError("CAMERA");
  }
  const launch = source === "camera" ? launchCameraAsync : launchImageLibraryAsync;
  const { assets } = await launch({ mediaTypes: "images", quality: 1 });
  const asset = assets?.[0];
  if (!asset) return null;
  // Only phones can show the format that their cameras prefer.
  const isForPhones = /hei[cf]/i.test(asset.mimeType ?? "");
  const size = scaleDown(asset, bounds) ?? (isForPhones && { width: asset.width, height: asset.height });
  return size ? resize(asset, size) : describeFile(asset.uri, asset.mimeType);
};

export const pickVideo: PickVideo = async () => {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: "videos" });
  const asset = assets?.[0];
  return asset ? describeFile(asset.uri, asset.mimeType) : null;
};

async function resize({ uri, mimeType }: ImagePickerAsset, size: PictureSize): Promise<PickedFile> {
  const context = ImageManipulator.manipulate(uri).resize(size);
  const image = await context.renderAsync();
  const isPng = mimeType === "image/png";
  const saved = await image.saveAsync({ format: isPng ? SaveFormat.PNG : SaveFormat.JPEG, compress: 0.9 });
  context.release();
  image.release();
  return describeFile(saved.uri, isPng ? "image/png" : "image/jpeg");
}
