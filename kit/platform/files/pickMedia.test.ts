/*
 * Checks the phone pickers with the picker, the image converter and the file description mocked,
 * so that no native code runs. The tests set the assets that the gallery or camera will return,
 * then compare the results and some of the options passed on. The cases cover the camera
 * permission, the order of selection, and which pictures are converted or scaled.
 */
import { ImageManipulator } from "expo-image-manipulator";
import { launchCameraAsync, launchImageLibraryAsync, requestCameraPermissionsAsync } from "expo-image-picker";
import { PermissionRefusedError } from "../device/PermissionRefusedError";
import { pickPicture, pickPictures, pickVideo } from "./pickMedia";

jest.mock("expo-image-picker", () => ({
  launchCameraAsync: jest.fn(),
  launchImageLibraryAsync: jest.fn(),
  requestCameraPermissionsAsync: jest.fn(),
}));
jest.mock("expo-image-manipulator", () => ({
  ImageManipulator: { manipulate: jest.fn() },
  SaveFormat: { JPEG: "jpeg", PNG: "png" },
}));
jest.mock("./describeFile", () => ({
  // Echoes its arguments, so a result shows which URI and type the picker passed on.
  describeFile: async (uri: string, mimeType: string) => ({ uri, mimeType }),
}));

const pick = jest.mocked(launchImageLibraryAsync);
const mockGallery = (...assets: object[]) => pick.mockResolvedValue({ canceled: false, assets } as never);

test("the gallery offers videos for a video", async () => {
  const video = { uri: "file:///casting.mov", mimeType: "video/quicktime" };
  mockGallery(video);
  expect(await pickVideo()).toEqual(video);
  expect(pick).toHaveBeenLastCalledWith(expect.objectContaining({ mediaTypes: "videos" }));
});

test("only a new picture needs the permission for the camera", async () => {
  const bounds = { width: 2200, height: 2200 };
  const createAsset = (uri: string) => ({ uri, mimeType: "image/jpeg", width: 400, height: 300 });
  const [chosen, taken] = [createAsset("file:///chosen.jpg"), createAsset("file:///taken.jpg")];
  mockGallery(chosen);
  // The camera would deliver a picture even without the permission, so the rejection below must
  // come from the permission check.
  jest.mocked(launchCameraAsync).mockResolvedValue({ canceled: false, assets: [taken] } as never);
  const setPermission = (granted: boolean) =>
    jest.mocked(requestCameraPermissionsAsync).mockResolvedValue({ granted } as never);

  setPermission(false);
  expect(await pickPicture("gallery", bounds)).toEqual(chosen);
  await expect(pickPicture("camera", bounds)).rejects.toThrow(PermissionRefusedError);
  setPermission(true);
  expect(await pickPicture("camera", bounds)).toEqual(taken);
});

test("several pictures keep their order, and large ones and those that browsers cannot show are converted", async () => {
  // The format becomes the extension, which shows in the results whether JPEG or PNG was
  // requested.
  const saveAsync = async ({ format }: { format: string }) => ({ uri: `file:///converted.${format}` });
  const context = {
    resize: jest.fn().mockReturnThis(),
    renderAsync: async () => ({ saveAsync, release() {} }),
    release() {},
  };
  jest.mocked(ImageManipulator.manipulate).mockReturnValue(context as never);
  const size = { width: 400, height: 300 };
  const png = { uri: "file:///2.png", mimeType: "image/png", ...size };
  const heic = { uri: "file:///1.heic", mimeType: "image/heic", ...size };
  const heif = { uri: "file:///3.heif", mimeType: "image/heif", ...size };
  // The HEIC and HEIF pictures fit the bounds, so they keep 400 × 300 and change only their
  // format.
  const converted = { uri: "file:///converted.jpeg", mimeType: "image/jpeg", ...size };
  const largePng = { ...png, width: 4400, height: 3300 };
  // The smaller ratio counts: min(2200 / 4400, 2200 / 3300) = 0.5, so 4400 × 3300 becomes 2200 ×
  // 1650.
  const scaledSize = { width: 2200, height: 1650 };
  const scaledPng = { uri: "file:///converted.png", mimeType: "image/png", ...scaledSize };
  mockGallery(heic, png, heif, largePng);
  const pictures = await pickPictures({ width: 2200, height: 2200 });
  expect(pictures).toEqual([converted, png, converted, scaledPng]);
  // The large PNG comes last in the selection, and pictures are processed one by one, so the last
  // resize is its own.
  expect(context.resize).toHaveBeenLastCalledWith(scaledSize);
  const expectedOptions = { mediaTypes: "images", allowsMultipleSelection: true, orderedSelection: true };
  expect(pick).toHaveBeenLastCalledWith(expect.objectContaining(expectedOptions));
});
