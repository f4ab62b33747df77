import { ImageManipulator } from "expo-image-manipulator";
import { launchImageLibraryAsync } from "expo-image-picker";
import { pickPictures, pickVideo } from "./pickMedia";

jest.mock("expo-image-picker", () => ({ launchImageLibraryAsync: jest.fn() }));
jest.mock("expo-image-manipulator", () => ({
  ImageManipulator: { manipulate: jest.fn() },
  SaveFormat: { JPEG: "jpeg", PNG: "png" },
}));
jest.mock("./describeFile", () => ({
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

test("several pictures keep their order, and those that browsers cannot show are converted", async () => {
  const saveAsync = async ({ format }: { format: string }) => ({ uri: `file:///converted.${format}` });
  const context = {
    resize: () => context,
    renderAsync: async () => ({ saveAsync, release() {} }),
    release() {},
  };
  jest.mocked(ImageManipulator.manipulate).mockReturnValue(context as never);
  const size = { width: 400, height: 300 };
  const png = { uri: "file:///2.png", mimeType: "image/png", ...size };
  const heic = { uri: "file:///1.heic", mimeType: "image/heic", ...size };
  const heif = { uri: "file:///3.heif", mimeType: "image/heif", ...size };
  const converted = { uri: "file:///converted.jpeg", mimeType: "image/jpeg", ...size };
  mockGallery(heic, png, heif);
  expect(await pickPictures({ width: 2200, height: 2200 })).toEqual([converted, png, converted]);
  const expectedOptions = { mediaTypes: "images", allowsMultipleSelection: true, orderedSelection: true };
  expect(pick).toHaveBeenLastCalledWith(expect.objectContaining(expectedOptions));
});
