import type { NetInfoChangeHandler } from "@react-native-community/netinfo";
import { media } from "./media.native";

const handlers: NetInfoChangeHandler[] = [];

jest.mock("react-native", () => ({ AppState: {} }));
jest.mock("react-native-webrtc", () => ({ registerGlobals: () => {} }));
jest.mock("@react-native-community/netinfo", () => ({
  addEventListener: (handler: NetInfoChangeHandler) => handlers.push(handler),
}));

test.each([
  ["starts online", ["wifi"], []],
  ["starts offline", ["none"], [false]],
  ["does not know yet", ["unknown", "wifi"], []],
  ["is lost and comes back", ["wifi", "none", "wifi"], [false, true]],
  ["changes without a gap", ["wifi", "cellular"], [true]],
  ["only gets weaker", ["wifi", "wifi"], []],
])("a phone's network that %s", (_case, types, reports) => {
  const onChange = jest.fn();
  media.watchNetwork(onChange);
  for (const type of types) {
    const isConnected = type !== "none" && type !== "unknown";
    handlers.at(-1)?.({ type, isConnected } as Parameters<NetInfoChangeHandler>[0]);
  }
  expect(onChange.mock.calls.flat()).toEqual(reports);
});
