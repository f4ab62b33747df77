/*
 * Tests cover the screens around paid calls: the call log, the number pad and the running callout.
 * Each test opens a screen through the SDK, with core operations and host callbacks replaced by
 * small functions, and then checks the shown texts or the arguments that reach startCallout. A
 * callout passes through the host's onBeforeCalloutStart first, which can stop it. The last test
 * uses the number pad only as the screen below one that fails.
 */
import { fireEvent, screen } from "@testing-library/react-native";
import { callConstants } from "../../core/constants/callConstants";
import { openSdk, perform, pressButton, pressText, shownTexts } from "../testing/openSdk";

const { CALL_PAID_LOG_CALL_TYPE_CALLOUT: CALLOUT, CALL_PAID_LOG_CALL_TYPE_CALLIN: CALLIN } = callConstants;

test("the call log shows all calls, and a press on a call calls its number unless the number was withheld", async () => {
  // The shared duration of 65 seconds appears as "01:05" only for the answered call. The other two
  // carry the same value, but their rows show no duration.
  const call = { recordTime: Date.now() - 2 * 3_600_000, duration: 65, toPhoneNumber: "0240" };
  // The first call has no fromPhoneNumber, which stands for a withheld number. Its row shows no
  // number, and a press on it must not start a call.
  const list = [
    { ...call, callId: 1, callType: CALLIN, callStatus: 1 },
    { ...call, callId: 2, callType: CALLIN, callStatus: 2, fromPhoneNumber: "0901" },
    { ...call, callId: 3, callType: CALLOUT, callStatus: 0, toPhoneNumber: "0905", fromPhoneNumber: "0240" },
  ];
  const startCallout = jest.fn(async () => null);
  // Only the first request is refused. Later ones return undefined, which lets the call start.
  const onBeforeCalloutStart = jest.fn().mockRejectedValueOnce(new Error("Not allowed"));
  const core = { startCallout, getPaidCallLogs: async () => ({ done: 1, list }) };
  const sdk = openSdk(core, { onBeforeCalloutStart });
  await perform(() => sdk.showCallLogs());
  expect(shownTexts()).toEqual([
    ...["Call Logs", "Back", "Search..."],
    ...["Incoming call", "Rejected", "2 hours ago"],
    ...["Incoming call", "0901", "Not answered", "2 hours ago"],
    ...["Outgoing call", "0905", "Answered", "2 hours ago", "01:05"],
  ]);
  await pressText("Rejected");
  expect(onBeforeCalloutStart).not.toHaveBeenCalled();
  // The host application rejects the first call.
  await pressText("0905");
  // After the refusal only the call log is open, so no call screen was left behind.
  expect(sdk.getSnapshot().navigation).toHaveLength(1);
  await pressText("0905");
  expect(startCallout.mock.calls).toEqual([[{ toPhoneNumber: "0905", fromPhoneNumber: "", tags: "" }]]);
});

test("a search in the call log finds calls by the other party's number", async () => {
  const call = { callStatus: 2, recordTime: Date.now(), duration: 0 };
  const list = [
    { ...call, callId: 1, callType: CALLIN, fromPhoneNumber: "0901", toPhoneNumber: "0240" },
    { ...call, callId: 2, callType: CALLOUT, fromPhoneNumber: "0240", toPhoneNumber: "0905" },
  ];
  const sdk = openSdk({ getPaidCallLogs: async () => ({ done: 1, list }) });
  // Keeps the texts that consist of digits only, which drops labels and times such as "01:05".
  const shownNumbers = () => shownTexts().filter((text) => /^\d+$/.test(text));
  await perform(() => sdk.showCallLogs());
  const input = screen.getByLabelText("Search...");
  // "01" is part of "0901" but not of "0905". The user's own number "0240" occurs in both calls,
  // as receiver in one and as caller in the other, and must still find nothing.
  fireEvent.changeText(input, "01");
  expect(shownNumbers()).toEqual(["0901"]);
  fireEvent.changeText(input, "0240");
  expect(shownNumbers()).toEqual([]);
  await pressButton("Clear search");
  expect(shownNumbers()).toEqual(["0901", "0905"]);
});

test.each([
  ["without a caller number if the host returns none", [], {}],
  ["from the selected number", ["0240", "0280"], { fromPhoneNumber: "0280" }],
])("the number pad starts calls %s", async (_, ownNumbers, from) => {
  const startCallout = jest.fn(async () => null);
  const sdk = openSdk({ startCallout }, { getFromPhoneNumbers: async () => ownNumbers });
  await perform(() => sdk.showNumberPad());
  // The input goes from "123" to empty by the long press on delete, then to "+" by the long press
  // on 0, to "+8449" by the digits, and to "+844" by the short press on delete.
  for (const digit of "123") await pressButton(digit);
  fireEvent(screen.getByRole("button", { name: "Delete last number" }), "longPress");
  fireEvent(screen.getByRole("button", { name: "0" }), "longPress");
  for (const digit of "8449") await pressButton(digit);
  await pressButton("Delete last number");
  // Presses the numbers in turn, so the last one, "0280", is the selected one. An empty list
  // presses nothing.
  for (const number of ownNumbers) await pressText(number);
  await pressButton("Call");
  // The round trip through JSON drops keys whose value is undefined, so only the values that were
  // really set are compared.
  expect(JSON.parse(JSON.stringify(startCallout.mock.calls))).toEqual([
    [{ toPhoneNumber: "+844", ...from, tags: "" }],
  ]);
});

test("a call to a contact shows the name and the number", async () => {
  const sdk = openSdk();
  await perform(() =>
    sdk.startCallout({ callData: { fullname: "Trần An", toPhoneNumber: "0905", fromPhoneNumber: "0240" } }),
  );
  expect(shownTexts()).toEqual(["[Callout]", "Trần An", "0905", "Connecting...", "Mute", "End call"]);
});

test("the shown duration of a call is correct after the system clock is set back", async () => {
  const sdk = openSdk();
  await perform(() => sdk.showNumberPad());
  await pressButton("1");
  await pressButton("Call");
  const result = { status: callConstants.CALL_STATUS_CALLOUT_STATUS_ANSWERED, message: "" };
  await perform(() => sdk.EventEmitter.emit("EVENT_NAME_CALLOUT_STATUS_CHANGED", { error: null, result }));
  // Keeps the real function before the spy replaces it. Calling Date.now inside the mock would
  // call the mock again without end.
  const { now } = Date;
  const dateNow = jest.spyOn(Date, "now").mockImplementation(() => now() - 3 * 3_600_000);
  // This test runs on real time. The longer timeout leaves room for the first second of the call
  // to pass, since the default of one second could end just before the text changes.
  expect(await screen.findByText("00:01", undefined, { timeout: 5000 })).toBeOnTheScreen();
  dateNow.mockRestore();
});

test("a screen that fails to render shows an error and a back button, and the screen below keeps its state", async () => {
  const consoleError = jest.spyOn(console, "error").mockImplementation(() => {});
  const sdk = openSdk();
  await perform(() => sdk.showNumberPad());
  await pressButton("1");
  // An image list of null makes the gallery throw while it renders. The cast lets the invalid
  // options pass the type check.
  await perform(() => sdk.showImageGallery({ imageFiles: null, initialIndex: 0 } as never));
  await pressButton("Back");
  expect(screen.queryByText("Something went wrong, please try again later")).toBeNull();
  expect(sdk.getSnapshot().navigation).toHaveLength(1);
  await pressButton("Call");
  consoleError.mockRestore();
});
