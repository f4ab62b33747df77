/*
 * Tests the screen of a past call against a sandbox server, with a scripted telephone line. `open`
 * logs in, picks a call with stored answers, renders the screen in a navigator and then installs
 * the line; `redial` presses Call and confirms the alert. The tests feed states through
 * `line.report` and check the buttons, the alerts and the requests that the sandbox received. The
 * alert spy is shared, so its calls are cleared before each test.
 */
import { createNavigationContainerRef, NavigationContainer } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { createVideoPlayer } from "expo-video";
import { Alert } from "kit/layers/alert";
import { getCalls } from "../../../../api/calls";
import type { PastCall } from "../../../../api/records/call";
import { EventNames } from "../../../../constants/EventNames";
import { RouteNames } from "../../../../constants/RouteNames";
import { PermissionHelper } from "../../../../helpers/PermissionHelper";
import { provideInstance } from "../../../../services/waitForInstance";
import { renderScreen } from "../../../../testing/renderScreen";
import { ScriptedLine } from "../../../../testing/ScriptedLine";
import { prepareSandbox } from "../../../../testing/sandbox";
import { CallResultScreen } from "./CallResultScreen";

const sandbox = prepareSandbox();
/**
 * The mocked alert shows nothing. A test answers a dialog by calling `onPress` of a button found
 * in the recorded arguments.
 */
const alerts = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
const microphone = jest.spyOn(PermissionHelper, "checkMicrophonePermission");
beforeEach(() => {
  alerts.mockClear();
  microphone.mockResolvedValue(true);
});
// Fake timers stay installed until they are replaced, so the test of the Stop button would
// otherwise pass them on to the tests after it.
afterEach(() => jest.useRealTimers());

const Stack = createNativeStackNavigator();
const navigator = createNavigationContainerRef<Record<string, undefined>>();

/** Opens the screen for a call with stored answers. */
async function open(changes: Partial<PastCall> = {}) {
  const session = await sandbox.login("linh");
  const filter = { uid: session.user.uid, status: "success", keywords: "" };
  const { calls } = await getCalls(session.token, 101, { page: 1, limit: 50, ...filter });
  // An old call, which is not on the first page of the call log.
  const call = calls.data.findLast(({ results }) => results?.length) as PastCall;
  const { instances } = renderScreen(
    <NavigationContainer ref={navigator}>
      <Stack.Navigator>
        <Stack.Screen
          name={RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_RESULT}
          component={CallResultScreen}
          initialParams={{ call: { ...call, ...changes } }}
        />
        <Stack.Screen name="other">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
    session,
  );
  const line = new ScriptedLine();
  // The instances come out of `renderScreen`, so the line can be set only after the first render.
  // It has to be there before a test presses Call.
  instances.SipCore = line as never;
  // If the call has no job, the screen sends no request and updates immediately. This `act` covers that update.
  await act(async () => {});
  return { call, line, instances };
}

const button = (name: string) => screen.getByRole("button", { name });
const lastMessage = () => alerts.mock.lastCall?.[1];

/**
 * Presses Call, then the last button of the newest alert, which confirms the call.
 */
async function redial() {
  fireEvent.press(await screen.findByRole("button", { name: "Call" }));
  const [, , buttons = []] = alerts.mock.lastCall ?? [];
  // The asynchronous `act` also lets promises settle that the press has started, such as the
  // answer of the permission check.
  await act(async () => buttons.at(-1)?.onPress?.());
}

test.each([
  ["masked", 1, "(012XXX0055)"],
  ["shown in full", 0, "(0120000055)"],
])("the phone number of a past call is %s, depending on the job", async (_, data_security, phone) => {
  // The full name wins over `contact`, so "Mrs. Lan" is expected and not "Lan". `call_at` is in
  // seconds, and 02:05 UTC appears as 09:05, which is UTC+7. The masked number keeps its first
  // three and last four digits: 0120000055 becomes 012XXX0055.
  await open({
    data_security,
    phone: "0120000055",
    contact: "Lan",
    data_provided: { fullname: "Mrs. Lan" },
    call_at: Date.UTC(2027, 0, 30, 2, 5) / 1000,
    call_converted: 1,
    reported: [{}],
  });
  await screen.findByRole("button", { name: "Submit" });
  // The matcher joins the texts of nested elements without a separator, so the flags, the name and
  // the number run together here.
  const text = `101-Converted-ReportedMrs. Lan${phone} - 2027/01/30 09:05`;
  expect(screen.root).toHaveTextContent(text, { exact: false });
  fireEvent.press(button("Tìm hiểu nhu cầu"));
  expect(screen.getByRole("checkbox", { name: "Viện phí" })).toBeOnTheScreen();
});

test("Call dials the numbers of the past call, and is disabled after the contact has answered", async () => {
  const { call, line } = await open();
  await redial();
  expect(line.startCallout).toHaveBeenCalledWith({ phoneNumber: `${call.from}_0_0_${call.to}` });
  expect(button("Submit")).toBeDisabled();
  fireEvent.press(screen.getByRole("tab", { name: "Notes" }));
  expect(lastMessage()).toBe("Cannot change tab when currently on call");

  // The line gets as far as `connected`, which is what keeps the button disabled after `stopped`.
  // Calls that fail before that can be repeated, as the test of the failure statuses shows.
  act(() => line.report("ringing", "connected"));
  act(() => line.report("stopped"));
  expect(button("Stopped")).toBeDisabled();
  expect(button("Submit")).toBeEnabled();
  expect(await sandbox.received(`/calls/${call.id}`)).toEqual([]);
});

test("the agent opens the notes of the call, and the recording stops", async () => {
  const pause = jest.spyOn(createVideoPlayer(""), "pause");
  const { call, instances } = await open();
  const [renderNewFeedButtonComponent, renderFeedsListComponent] = [jest.fn(), jest.fn()];
  const TesselSdk = { renderNewFeedButtonComponent, renderFeedsListComponent };
  await act(async () => provideInstance(instances, "TesselSdk", TesselSdk as never));
  fireEvent.press(await screen.findByRole("button", { name: "Play" }));
  expect(pause).not.toHaveBeenCalled();
  await act(async () => fireEvent.press(screen.getByRole("tab", { name: "Notes" })));
  expect(pause).toHaveBeenCalled();
  const callReference = { convoid: "job", moduleid: 101, recordid: call.id };
  expect(renderFeedsListComponent).toHaveBeenLastCalledWith(expect.objectContaining(callReference));
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue(undefined);
  // The stubbed SDK draws no button, so the test calls the `onPressed` handler that the pane has
  // passed to it.
  renderNewFeedButtonComponent.mock.lastCall?.[0].onPressed();
  const initialData = { ...callReference, ispublic: 0 };
  expect(navigate.mock.calls).toEqual([
    [RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_NEW, { initialData }],
  ]);
});

test.each([
  ["not_answer", "Not Answered"],
  ["busy", "Rejected"],
  ["invalid", "Error"],
] as const)(
  "after the status %s, a tone plays and the contact can be called again, and leaving the screen ends the call",
  async (status, title) => {
    // `spyOn` returns the existing spy if the function is already mocked, so the calls of the
    // previous row are cleared before the tone is counted.
    const createTonePlayer = jest.spyOn(jest.requireMock("expo-audio"), "createAudioPlayer").mockClear();
    const { line } = await open();
    await redial();
    act(() => line.report("ringing", status));
    expect(button(title)).toBeEnabled();
    expect(createTonePlayer).toHaveBeenCalledTimes(1);
    fireEvent.press(button(title));
    // A repeated call asks for confirmation again. The last button of that newest alert brings the
    // number of callouts to two.
    await act(async () => alerts.mock.lastCall?.[2]?.at(-1)?.onPress?.());
    expect(line.startCallout).toHaveBeenCalledTimes(2);
    // The stack keeps the covered screen mounted, so the call has to end when the screen loses the
    // focus, without waiting for an unmount.
    act(() => navigator.navigate("other"));
    await waitFor(() => expect(line.hangupCallout).toHaveBeenCalled());
  },
);

test("Stop is enabled 25 s after the line first reports ringing, even if it reports that again", async () => {
  const { line } = await open();
  await screen.findByRole("button", { name: "Submit" });
  // The clock is replaced only after the form has appeared, so that loading still runs in real
  // time.
  jest.useFakeTimers();
  const ring = (seconds: number) =>
    act(() => {
      line.report("ringing");
      jest.advanceTimersByTime(seconds * 1000);
    });
  await redial();
  // The two waits add up to 24 s after the first report, one second short of the limit. If the
  // second report restarted the wait, Stop would still be missing after the last second, at 25 s.
  ring(20);
  ring(4);
  expect(screen.queryByRole("button", { name: "Stop" })).toBeNull();
  ring(1);
  await act(async () => fireEvent.press(button("Stop")));
  expect(line.hangupCallout).toHaveBeenCalledTimes(1);
});

test("without the microphone permission, an error is shown and no call starts", async () => {
  microphone.mockResolvedValue(false);
  const { line } = await open();
  await redial();
  expect(lastMessage()).toBe("Microphone permission denied.");
  expect(line.startCallout).not.toHaveBeenCalled();
});

test.each([
  ["whose job does not exist", 999],
  ["without a job", null],
])("a call %s shows an error without a retry button", async (_, job_id) => {
  // With `null` the screen asks for no job, while with 999 it does send a request. Both have to
  // end in the same text, because loading again would not help.
  await open({ job_id });
  await screen.findByText("Job not found");
  expect(screen.queryByRole("button", { name: "Try again" })).toBeNull();
});

test.each([
  ["replaces the stored one", {}, ["PUT", "PUT"]],
  ["is created only once", { results: [] }, ["POST", "PUT"]],
])(
  "a changed result %s, and the call log is notified even if the response is lost",
  async (_, changes, methods) => {
    // An empty `results` makes the screen treat the result as not stored yet, so the first submit
    // is a POST. With the stored answers, both submits are a PUT.
    const { call, instances } = await open(changes);
    const onChanged = jest.fn();
    const onSubmited = jest.fn();
    instances.EventEmitter.addListener(EventNames.EVENT_NAME_TELESALE_CALL_RESULT_UPDATED, onChanged);
    instances.EventEmitter.addListener(EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED, onSubmited);
    fireEvent.changeText(await screen.findByLabelText("Content, result of call *"), "Corrected");
    fireEvent.press(screen.getByRole("radio", { name: "Chưa có" }));

    // Only the first submit loses its answer; the second one goes through.
    await sandbox.control("faults", { path: `/calls/${call.id}/results`, losesAnswer: true, count: 1 });
    fireEvent.press(button("Submit"));
    await waitFor(() => expect(lastMessage()).toBe("Update call fail"));
    // The update event fires although the agent sees a failure, since the server may have stored
    // the result before the answer was lost. The submitted event waits for a confirmed success.
    expect([onChanged.mock.calls.length, onSubmited.mock.calls.length]).toEqual([1, 0]);

    fireEvent.press(button("Submit"));
    await waitFor(() => expect(lastMessage()).toMatch(/^Update call successfully/));
    expect([onChanged.mock.calls.length, onSubmited.mock.calls.length]).toEqual([2, 1]);
    // In the second row, the repeated submit has to be a PUT: another POST would create the result
    // twice.
    const requests = await sandbox.received(`/calls/${call.id}/results`);
    expect(requests.map(({ method }: { method: string }) => method)).toEqual(methods);
  },
);
