// Replaces the phone's native services with mocks that keep their data in memory. All other code runs unchanged.
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { parseEnv } from "node:util";
import { runInThisContext } from "node:vm";

const file = readFileSync(join(__dirname, "../../.env"), "utf8");
const settings = parseEnv(file.replace(/\$\{SANDBOX_HOST\}:\$\{SANDBOX_PORT\}/g, "localhost:4800"));
Object.assign(process.env, settings);

// Phones send requests with native code. In tests Node sends them, so that the sandbox server can be used.
globalThis.fetch = runInThisContext("fetch");
jest.mock("kit/platform/files/sendForm", () => require("kit/platform/files/sendForm.web"));
jest.mock("kit/platform/files/postForm", () => ({
  postForm: async (url: string, headers: Record<string, string>, body: FormData) =>
    (await fetch(url, { method: "POST", headers, body })).text(),
}));

jest.mock("kit/platform/call/callAudio", () => require("kit/platform/call/callAudio.web"));
jest.mock("kit/platform/call/keepScreenOn", () => require("kit/platform/call/keepScreenOn.web"));

// Otherwise every test logs a warning that push notifications do not work in Expo Go.
jest.mock("expo-notifications/build/warnOfExpoGoPushUsage", () => ({ warnOfExpoGoPushUsage() {} }));

jest.mock("react-native-webview", () => ({ WebView: "WebView" }));

jest.mock("expo-audio", () => {
  const player = { loop: false, play() {}, remove() {}, release() {} };
  return {
    createAudioPlayer: () => player,
    requestRecordingPermissionsAsync: async () => ({ granted: true }),
    setAudioModeAsync: jest.fn(async () => {}),
  };
});

jest.mock("@react-native-async-storage/async-storage", () =>
  require("@react-native-async-storage/async-storage/jest/async-storage-mock"),
);

jest.mock("@react-native-community/netinfo", () =>
  require("@react-native-community/netinfo/jest/netinfo-mock"),
);

jest.mock("expo-secure-store", () => {
  const items = new Map<string, string>();
  return {
    getItemAsync: async (key: string) => items.get(key) ?? null,
    setItemAsync: async (key: string, value: string) => {
      items.set(key, value);
    },
    deleteItemAsync: async (key: string) => {
      items.delete(key);
    },
  };
});

jest.mock("react-native-keyboard-controller", () => require("react-native-keyboard-controller/jest"));

jest.mock("expo-video", () => {
  const player = {
    playing: false,
    duration: 0,
    play() {},
    pause() {},
    release() {},
    addListener: () => ({ remove() {} }),
  };
  return { VideoView: "VideoView", useVideoPlayer: () => player, createVideoPlayer: () => player };
});
