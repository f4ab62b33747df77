/*
 * Runs the phone's `media` against mocks of its native modules. The mocks collect the listeners
 * that `media` registers, and the tests call them with made-up events to compare what reaches
 * `onChange`.
 */
import type { NetInfoChangeHandler } from "@react-native-community/netinfo";
import { media } from "./media.native";

/**
 * Grows with each test, so `at(-1)` is the listener registered last.
 */
const handlers: NetInfoChangeHandler[] = [];

const appStateListeners: ((state: string) => void)[] = [];

jest.mock("react-native", () => ({
  AppState: {
    currentState: "active",
    addEventListener: (_: string, listener: (state: string) => void) => appStateListeners.push(listener),
  },
}));
const mockStream = { release: jest.fn() };
jest.mock("react-native-webrtc", () => ({
  registerGlobals: () => {},
  mediaDevices: { getUserMedia: async () => mockStream },
}));
jest.mock("@react-native-community/netinfo", () => ({
  addEventListener: (handler: NetInfoChangeHandler) => handlers.push(handler),
}));

// A first "wifi" is only remembered. For "wifi", "none", "wifi" the reports are therefore false
// and true, while "wifi", "cellular" gives a single true, as the old connections are gone.
test.each([
  ["starts online", ["wifi"], []],
  ["starts offline", ["none"], [false]],
  ["is unknown at first", ["unknown", "wifi"], []],
  ["is lost and returns", ["wifi", "none", "wifi"], [false, true]],
  ["changes directly", ["wifi", "cellular"], [true]],
  ["stays the same", ["wifi", "wifi"], []],
])("reports the changes of a network that %s", (_case, types, reports) => {
  const onChange = jest.fn();
  media.watchNetwork(onChange);
  for (const type of types) {
    // "unknown" comes with false here, so only its type keeps it from being reported as offline.
    const isConnected = type !== "none" && type !== "unknown";
    handlers.at(-1)?.({ type, isConnected } as Parameters<NetInfoChangeHandler>[0]);
  }
  expect(onChange.mock.calls.flat()).toEqual(reports);
});

test("reports whether the application is in the foreground, at the start and after each change", () => {
  const onChange = jest.fn();
  media.watchForeground(onChange);
  for (const state of ["background", "active"]) appStateListeners.at(-1)?.(state);
  expect(onChange.mock.calls).toEqual([[true], [false], [true]]);
});

// The stream itself must be released, exactly once.
test("the microphone is off after a call, not only muted", async () => {
  media.closeMicrophone(await media.openMicrophone());
  expect(mockStream.release).toHaveBeenCalledTimes(1);
});
