import { render, screen } from "@testing-library/react-native";
import { setAudioModeAsync } from "expo-audio";
import { AppRegistry, Platform } from "react-native";

// Uses the native implementations, which src/testing/setup.ts replaces for all other tests.
jest.unmock("kit/platform/files/sendForm");
jest.unmock("kit/platform/files/postForm");

jest.mock("expo/src/environment/ExpoGo", () => ({ isRunningInExpoGo: () => false }));
Object.assign(globalThis.expo.modules, {
  ExpoNotificationChannelManager: {},
  ExpoNotificationChannelGroupManager: {},
});

const register = jest.spyOn(AppRegistry, "registerComponent");
require("./index");

test("the application starts on a phone and shows the login", async () => {
  // Hides the message of a library that iPhones have no notification channels.
  jest.spyOn(console, "debug").mockImplementation();
  // The application renders without `act`, and React must not warn about that.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  const Application = register.mock.lastCall?.[1]() ?? (() => null);
  render(<Application />);
  const login = await screen.findByRole("button", { name: "Bằng tài khoản" }, { timeout: 20_000 });
  expect(login).toBeOnTheScreen();
});

test("at the start, iPhones get an audio mode that lets calls ring in silent mode", () => {
  const audioModeCalls = jest.mocked(setAudioModeAsync).mock.calls;
  const mode = { playsInSilentMode: true, allowsRecording: false };
  // On Android, setting an audio mode would move a starting call to the loudspeaker.
  expect(audioModeCalls).toEqual(Platform.OS === "ios" ? [[mode]] : []);
});
