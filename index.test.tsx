import { render, screen } from "@testing-library/react-native";
import { setAudioModeAsync } from "expo-audio";
import { AppRegistry, Platform } from "react-native";

// This is about the phone's own files; other tests do without them.
jest.unmock("kit/platform/files/sendForm");
jest.unmock("kit/platform/files/postForm");

jest.mock("expo/src/environment/ExpoGo", () => ({ isRunningInExpoGo: () => false }));
Object.assign(globalThis.expo.modules, {
  ExpoNotificationChannelManager: {},
  ExpoNotificationChannelGroupManager: {},
});

const register = jest.spyOn(AppRegistry, "registerComponent");
require("./index");

test("a phone starts the application and offers the login", async () => {
  // A library says there that iPhones have no channels for notices.
  jest.spyOn(console, "debug").mockImplementation();
  // Nobody acts: the application starts by itself.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  const Application = register.mock.lastCall?.[1]() ?? (() => null);
  render(<Application />);
  const login = await screen.findByRole("button", { name: "Bằng tài khoản" }, { timeout: 20_000 });
  expect(login).toBeOnTheScreen();
});

test("an iPhone is told at the start that calls ring also with its silent switch on", () => {
  const told = jest.mocked(setAudioModeAsync).mock.calls;
  const mode = { playsInSilentMode: true, allowsRecording: false };
  // Android would take it for a word about its loudspeaker.
  expect(told).toEqual(Platform.OS === "ios" ? [[mode]] : []);
});
