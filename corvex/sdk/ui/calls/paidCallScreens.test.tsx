import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Emitter } from "kit/sdk/Emitter";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { callConstants } from "../../core/constants/callConstants";
import { CorvexSdk } from "../CorvexSdk";

// Mocks native modules that are not available in tests, but are imported by other screens of the SDK.
jest.mock("react-native-webrtc", () => ({}));
jest.mock("kit/platform/files/useSoundRecorder", () => ({}));

const { CALL_PAID_LOG_CALL_TYPE_CALLOUT: CALLOUT, CALL_PAID_LOG_CALL_TYPE_CALLIN: CALLIN } = callConstants;

const frame = { x: 0, y: 0, width: 390, height: 844 };
const insets = { top: 0, right: 0, bottom: 0, left: 0 };

/** Renders the SDK's screens with a mock core that has the given call log. */
function openSdk(list: object[] = []) {
  const startCallout = jest.fn(async () => null);
  const CorvexCore = {
    Delegates: {},
    Events: new Emitter(),
    Clock: Date,
    Call: { callData: { webRTC: {} } },
    slaveSocketConnected: true,
    getPaidCallLogs: async () => ({ done: 1, list }),
    startCallout,
    stopCallout: async () => null,
    toggleAudioState: async () => null,
  };
  const sdk = new CorvexSdk({ CorvexCore } as never);
  render(<SafeAreaProvider initialMetrics={{ frame, insets }}>{sdk.renderScreens()}</SafeAreaProvider>);
  return { sdk, startCallout };
}

const press = (name: string) => act(async () => fireEvent.press(screen.getByRole("button", { name })));

test("the call log shows all calls, and a press on a call calls its number unless the number was withheld", async () => {
  const call = { callStatus: 0, recordTime: Date.now(), duration: 65 };
  const { sdk, startCallout } = openSdk([
    { ...call, callId: 1, callType: CALLIN, toPhoneNumber: "02873000111" },
    { ...call, callId: 2, callType: CALLOUT, toPhoneNumber: "0120000005" },
  ]);
  await act(async () => sdk.showCallLogs());
  expect(await screen.findAllByText("Answered")).toHaveLength(2);
  await press("Incoming call");
  expect(startCallout).not.toHaveBeenCalled();
  await press("Outgoing call");
  expect(startCallout).toHaveBeenCalledWith({ toPhoneNumber: "0120000005", fromPhoneNumber: "", tags: "" });
});

test("the number pad starts calls without a caller number if the host returns none", async () => {
  const { sdk, startCallout } = openSdk();
  await act(async () => sdk.showNumberPad());
  await screen.findByText("Callout");
  for (const digit of "113") await press(digit);
  await press("Call");
  expect(JSON.stringify(startCallout.mock.calls)).toBe('[[{"toPhoneNumber":"113","tags":""}]]');
});

test("the shown duration of a call is correct after the system clock is set back", async () => {
  const { sdk } = openSdk();
  await act(async () => sdk.showNumberPad());
  await screen.findByText("Callout");
  await press("1");
  await press("Call");
  const result = { status: callConstants.CALL_STATUS_CALLOUT_STATUS_ANSWERED, message: "" };
  await act(async () => sdk.EventEmitter.emit("EVENT_NAME_CALLOUT_STATUS_CHANGED", { error: null, result }));
  const { now } = Date;
  const dateNow = jest.spyOn(Date, "now").mockImplementation(() => now() - 3 * 3_600_000);
  expect(await screen.findByText("00:01", undefined, { timeout: 5000 })).toBeOnTheScreen();
  dateNow.mockRestore();
});

test("a screen that fails to render shows an error and a back button, and the screen below keeps its state", async () => {
  const consoleError = jest.spyOn(console, "error").mockImplementation(() => {});
  const { sdk } = openSdk();
  await act(async () => sdk.showNumberPad());
  await press("1");
  await act(async () => sdk.showImageGallery({ imageFiles: null, initialIndex: 0 } as never));
  await screen.findByText("Something went wrong, please try again later");
  await press("Back");
  expect(screen.queryByText("Something went wrong, please try again later")).toBeNull();
  expect(sdk.getSnapshot().navigation).toHaveLength(1);
  await press("Call");
  consoleError.mockRestore();
});
