/*
 * Drives the picture picker from the button press to the callback, with mocks in place of the
 * phone's permissions, camera, gallery, image scaling and files. A case first sets the answers in
 * `mockPhone` and `requestPermission`, then presses a source through `choose`. The outcome is read
 * from what was recorded: launched pickers, requested permissions, alerts and calls of `onPicked`.
 * The hook goes on asynchronously after the press, so cases wait for a recorded step before they
 * check that something did not happen.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { getNextSequenceNumber, openCalls } from "kit/layers/stackingOrder";
import { Touchable } from "kit/layers/Touchable";
import { PermissionsAndroid, Platform } from "react-native";
import { renderScreen } from "../../testing/renderScreen";
import { usePicturePicker } from "./usePicturePicker";

/** The results that the mocks of the phone's camera, gallery and files return, and the calls that they record. */
const mockPhone = {
  getPickerResult: async (): Promise<{ assets: object[] | null }> => ({ assets: null }),
  launched: [] as string[],
  fileSize: 0,
  resized: jest.fn(),
};

// Sends permission requests through `PermissionsAndroid`, where the spy below answers them.
jest.mock("kit/platform/device/requestPermission", () =>
  require("kit/platform/device/requestPermission.android"),
);

// Jest moves this factory above the constants of the file, so it may use only outer variables
// whose names start with `mock`. The launchers read `mockPhone` when they are called, which lets
// each test replace the result.
jest.mock("expo-image-picker", () => {
  const launch = (source: string) => () => {
    mockPhone.launched.push(source);
    return mockPhone.getPickerResult();
  };
  return {
    requestCameraPermissionsAsync: async () => ({ granted: true }),
    launchCameraAsync: launch("camera"),
    launchImageLibraryAsync: launch("gallery"),
  };
});

jest.mock("expo-image-manipulator", () => {
  const image = { saveAsync: async () => ({ uri: "file:///scaled.jpg" }), release() {} };
  const context = {
    // Returns the context itself, so that calls can be chained.
    resize(size: object) {
      mockPhone.resized(size);
      return context;
    },
    renderAsync: async () => image,
    release() {},
  };
  return { ImageManipulator: { manipulate: () => context }, SaveFormat: { JPEG: "jpeg", PNG: "png" } };
});

jest.mock("expo-file-system", () => ({
  File: class {
    exists = true;
    type = "image/jpeg";
    name: string;
    /**
     * Read anew for each `File`, so a test must set `fileSize` before the picture is picked.
     */
    size = mockPhone.fileSize;
    constructor(uri: string) {
      this.name = uri.split("/").pop() ?? "";
    }
  },
}));

const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
const requestPermission = jest.spyOn(PermissionsAndroid, "request");
const onPicked = jest.fn();

function Avatar() {
  const choosePicture = usePicturePicker();
  const texts = { title: "From", camera: "Camera", gallery: "Gallery", cancel: "Cancel", tooBig: "Too big" };
  return <Touchable accessibilityLabel="Avatar" onPress={() => choosePicture(texts, onPicked)} />;
}

const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));

function choose(source: "Camera" | "Gallery") {
  renderScreen(<Avatar />);
  press("Avatar");
  press(source);
  expect(screen.queryByText("From")).toBeNull();
}

const photo = (width: number, height: number) => async () => ({
  assets: [{ uri: "file:///DCIM/1.jpg", mimeType: "image/jpeg", width, height }],
});

// Clearing the mocks forgets their calls but not their implementations, so the defaults are set
// again. Otherwise a denied permission would carry over into the next test.
beforeEach(() => {
  jest.clearAllMocks();
  mockPhone.launched = [];
  mockPhone.fileSize = 1000;
  mockPhone.getPickerResult = photo(1000, 800);
  jest.spyOn(Platform, "Version", "get").mockReturnValue(30 as never);
  requestPermission.mockResolvedValue("granted");
});

/**
 * Shortens the names to their last part: "android.permission.CAMERA" becomes "CAMERA".
 */
const getRequestedPermissions = () =>
  requestPermission.mock.calls.map(([permission]) => permission.split(".").pop());

test.each([
  ["RECORD_AUDIO", "Microphone permission denied."],
  ["CAMERA", "Camera permission denied."],
  ["READ_EXTERNAL_STORAGE", "Read External Storage permission denied."],
])("the denied permission %s is reported, and no further one is requested", async (denied, message) => {
  requestPermission.mockImplementation(async (permission) =>
    permission.endsWith(denied) ? "denied" : "granted",
  );
  choose("Camera");
  await waitFor(() => expect(alert).toHaveBeenCalledWith("Error", message, expect.anything()));
  // The denied permission is the last one requested, which shows that the sequence stopped there.
  expect(getRequestedPermissions().at(-1)).toBe(denied);
  expect(mockPhone.launched).toEqual([]);
});

test("the camera does not open on top of a call that has started during the permission request", async () => {
  let grantPermission = () => {};
  const permissionResponse = new Promise<"granted">((resolve) => {
    grantPermission = () => resolve("granted");
  });
  // Only the first request stays open until `grantPermission` runs; the later ones are granted at
  // once by the default.
  requestPermission.mockReturnValueOnce(permissionResponse);
  choose("Camera");
  let endCall = () => {};
  act(() => {
    // The call takes its number after the press, so it counts as opened on top of the screen with
    // the button.
    endCall = openCalls.add({ plane: "screen", opened: getNextSequenceNumber() });
  });
  grantPermission();
  // Waits until all camera permissions were requested. Otherwise the empty list below could just
  // mean that the hook was still waiting.
  await waitFor(() => expect(getRequestedPermissions()).toHaveLength(4));
  // Lets the pending promise callbacks run, so that a launch would have been recorded by now.
  await new Promise((resolve) => setImmediate(resolve));
  expect(mockPhone.launched).toEqual([]);
  // The open calls are shared state, so this one must end before the next test.
  act(endCall);
});

test("a large picture is scaled down, and the gallery needs no microphone permission", async () => {
  mockPhone.getPickerResult = photo(3000, 6000);
  choose("Gallery");
  await waitFor(() =>
    expect(onPicked).toHaveBeenCalledWith({
      uri: "file:///scaled.jpg",
      mimeType: "image/jpeg",
      name: "scaled.jpg",
      size: 1000,
      width: 1100,
      height: 2200,
    }),
  );
  // Both sides shrink by the same factor, 11/30: 3000 becomes 1100 and 6000 becomes 2200.
  expect(mockPhone.resized).toHaveBeenCalledWith({ width: 1100, height: 2200 });
  expect(getRequestedPermissions()).toEqual(["READ_EXTERNAL_STORAGE", "WRITE_EXTERNAL_STORAGE"]);
});

// The size limit is inclusive: 20,971,520 bytes pass and one more byte is refused. A null `uri`
// means that `onPicked` must not run, a null `message` that no alert may appear. Cancelling leads
// to neither.
test.each([
  ["a file of the maximum size", 20_971_520, photo(1000, 800), "file:///DCIM/1.jpg", null],
  ["a file that is too large", 20_971_521, photo(1000, 800), null, "Too big"],
  ["no picture", 0, async () => ({ assets: null }), null, null],
  [
    "an error",
    0,
    async () => Promise.reject(new Error("no activity")),
    null,
    "Something went wrong. Please try again later.",
  ],
])("the camera returns %s", async (_, size, getPickerResult, uri, message) => {
  mockPhone.fileSize = size;
  mockPhone.getPickerResult = getPickerResult;
  choose("Camera");
  await waitFor(() => expect(mockPhone.launched).toEqual(["camera"]));
  await new Promise((resolve) => setImmediate(resolve));
  expect(onPicked.mock.calls.map(([picture]) => picture.uri)).toEqual(uri ? [uri] : []);
  expect(alert.mock.calls.map(([, text]) => text)).toEqual(message ? [message] : []);
});
