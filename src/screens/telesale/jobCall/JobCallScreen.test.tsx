/*
 * Drives the screen for calling a job's contacts through presses and line events, and checks what
 * the agent sees and what the server receives. Each test calls `open`, which logs in to the
 * sandbox server, renders the screen in a navigation stack and replaces the telephone with a
 * `ScriptedLine`. From there `startCall` confirms the dialog and waits for dialling, `talk` plays
 * a conversation on the line, and `submitResult` fills in the form. `talk` needs a dialled call,
 * because it reads the record's id from the dialled string. A sandbox fault must be set before the
 * request that it should hit. The `Alert` spy is shared by the tests and cleared before each.
 */
import { createNavigationContainerRef, NavigationContainer } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { BackHandler, Dimensions } from "react-native";
import { WebView } from "react-native-webview";
import type { AccountName } from "../../../../sandbox/accounts";
import { logout } from "../../../api/authentication";
import type { Contact } from "../../../api/records/contact";
import { Config } from "../../../Config";
import { EventNames } from "../../../constants/EventNames";
import { RouteNames } from "../../../constants/RouteNames";
import { PhoneNumberHelper } from "../../../helpers/PhoneNumberHelper";
import * as deviceFields from "../../../services/deviceFields";
import { provideInstance } from "../../../services/waitForInstance";
import { emitKeyboardEvent } from "../../../testing/emitKeyboardEvent";
import { renderScreen } from "../../../testing/renderScreen";
import { ScriptedLine } from "../../../testing/ScriptedLine";
import { prepareSandbox } from "../../../testing/sandbox";
import { EnquiryHelper } from "../callResultForm/EnquiryHelper";
import * as callDisplay from "./callDisplay";
import { JobCallScreen } from "./JobCallScreen";

const sandbox = prepareSandbox();

/**
 * No dialog opens: the spy records the arguments, and a button's handler runs only when a test
 * presses it through `lastAlert`.
 */
const alerts = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
// `mockClear` forgets the recorded calls but keeps the return value set above. Without it,
// `lastAlert` could return an alert of the previous test.
beforeEach(() => alerts.mockClear());

const Stack = createNativeStackNavigator();
/**
 * Gives tests a way to navigate from outside the component tree.
 */
const navigator = createNavigationContainerRef<Record<string, undefined>>();

/**
 * The empty `other` screen can be pushed on top of the call screen. The call screen stays mounted
 * below it, so its state can be checked after going back.
 */
function Application({ jobId, initialContact }: { jobId: number; initialContact?: Contact }) {
  return (
    <NavigationContainer ref={navigator}>
      <Stack.Navigator>
        <Stack.Screen
          name={RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL}
          component={JobCallScreen}
          initialParams={{ jobId, initialContact }}
        />
        <Stack.Screen name="other">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>
  );
}

/**
 * Without `initialContact`, the screen has to request a contact from the server, which matters for
 * tests that count those requests.
 */
async function open(jobId: number, initialContact?: Contact, username: AccountName = "linh") {
  const line = new ScriptedLine();
  const session = await sandbox.login(username);
  const { instances } = renderScreen(<Application jobId={jobId} initialContact={initialContact} />, session);
  // The line is put in place after rendering. `JobCall` takes a getter instead of the line itself,
  // so it does not need the line at construction.
  instances.SipCore = line as never;
  // The spy calls through, so listeners still run. It is installed after the first render and
  // records only events from then on. `getEvents` reads the record when it is called, so a later
  // call includes later events.
  const emit = jest.spyOn(instances.EventEmitter, "emit");
  return { line, session, instances, getEvents: () => emit.mock.calls.map(([name]) => name) };
}

/**
 * The screen shows this number masked, as (012XXX0055). Tests override `id` where the job needs
 * another contact.
 */
const chosenContact: Contact = { id: 1, phone: "0120000055", fullname: "Mr. Picked" };

const button = (name: string) => screen.getByRole("button", { name });
const notes = () => screen.getByLabelText("Content, result of call *");

/** The latest alert, with a function that presses one of its buttons. */
const lastAlert = () => {
  // Before the first alert there is no last call, and the fallbacks give an undefined message and
  // no titles. `waitFor` can therefore poll `lastAlert` until an alert appears. The skipped first
  // argument is the alert's title.
  const [, message, buttons = []] = alerts.mock.lastCall ?? [];
  // Works on the buttons of the alert that was the latest when `lastAlert` was called, so call
  // `lastAlert` again after a new alert. A text that matches no button does nothing.
  const pressButton = (text: string) =>
    act(() => {
      buttons.find((choice) => choice.text === text)?.onPress?.();
    });
  return { message, titles: buttons.map(({ text }) => text), pressButton };
};

/**
 * Resolves once the line has been told to dial. `JobCall` registers a call before dialling it, so
 * the server already has the record by then.
 */
async function startCall(line: ScriptedLine) {
  fireEvent.press(await screen.findByRole("button", { name: "Call" }));
  // The count is taken before OK is pressed, so a second call in the same test waits for its own
  // dialling: the first waits for 1, the second for 2.
  const { length } = line.startCallout.mock.calls;
  lastAlert().pressButton("OK");
  await waitFor(() => expect(line.startCallout).toHaveBeenCalledTimes(length + 1));
}

/**
 * Simulates a conversation, and waits until the server has received its duration. Resolves with the parts of the string
 * that was dialled.
 */
async function talk(line: ScriptedLine, seconds: number) {
  // The clock is frozen at two moments to make the duration exact. With 75 seconds, "connected" is
  // reported at `start` and "stopped" at `start + 75000` ms, so the server must receive a duration
  // of 75. The real clock returns before the waiting starts.
  const { now } = performance;
  const start = now();
  performance.now = () => start;
  act(() => line.report("ringing", "connected"));
  performance.now = () => start + seconds * 1000;
  act(() => line.report("stopped"));
  performance.now = now;
  // The latest dialled string has four parts joined by underscores, for example 0280000000, 101,
  // the record's id and 0120000055. The id is created by the server, so this is where tests learn
  // it.
  const [{ phoneNumber }] = line.startCallout.mock.lastCall as unknown as [{ phoneNumber: string }];
  const [callerNumber, jobId, callId, phone] = phoneNumber.split("_");
  // `JobCall` sends statuses in the background, one after the other, so the final one may arrive
  // late. Only the last request is compared, because the same record has already received earlier
  // updates, such as its tags.
  await waitFor(async () =>
    expect((await sandbox.received(`/calls/${callId}`)).at(-1).body).toEqual({
      status: "success",
      duration: seconds,
    }),
  );
  return { callerNumber, jobId, callId, phone };
}

/** Chooses the status, enters notes and presses Submit. */
function submitResult() {
  // Takes the first match, since `getByRole` would throw if the form had a second radio with this
  // name.
  fireEvent.press(screen.getAllByRole("radio", { name: "Can talk" })[0] as never);
  fireEvent.changeText(notes(), "Wants to meet");
  fireEvent.press(button("Submit"));
}

// The columns are the job, the reason shown, the number of requests for contacts and the chat
// users looked up. Only job 108 gets as far as requesting contacts. For job 999 no chat user is
// looked up.
test.each([
  [107, "No scripts available", 0, ["company_16"]],
  [108, "No contact available", 3, ["company_16"]],
  [109, "Job not available", 0, ["company_17"]],
  [999, "No job available", 0, []],
])(
  "after a lost connection, a retry shows why job %d cannot be called: %s. The agent can ask the company",
  async (jobId, reason, requests, chatUsers) => {
    // `count: 1` breaks only the first request, so the retry gets an answer. The fault has to be
    // set before `open`, because rendering already requests the job.
    await sandbox.control("faults", { path: `/jobs/${jobId}`, disconnect: true, count: 1 });
    const { instances } = await open(jobId);
    fireEvent.press(await screen.findByRole("button", { name: "Try again" }));
    await screen.findByText(reason);
    expect(await sandbox.received(`/jobs/${jobId}/contacts`)).toHaveLength(requests);
    expect(alerts).not.toHaveBeenCalled();

    // The chat SDK is provided only after the screen has rendered, and just before the press that
    // needs it. The empty list means that the lookup finds no user.
    const getUsersInformation = jest.fn(async () => ({ list: [] }));
    const CorvexCore = { slaveSocketConnected: true, getUsersInformation };
    await act(async () => provideInstance(instances, "CorvexSdk", { CorvexCore } as never));
    await act(async () => fireEvent.press(button("Chat with company")));
    expect(getUsersInformation.mock.calls).toEqual(chatUsers.map((id) => [{ corVexUserIds: [id] }]));
  },
);

// The two accounts see different things for the same contact: the agent an amount per call, the
// partner's agent the masked number in its place, and each a different objective. `as const` keeps
// the user names as literals, which `AccountName` requires.
test.each([
  ["an agent", "linh", ["12,000+5exp/ Call", "bonus 30,000 for a converted call", "ObjectiveKhách đồng ý"]],
  ["a partner's agent", "duc", ["(012XXX0055)+5exp/ Call", "ObjectiveNếu Mr. Picked quan tâm"]],
] as const)("%s sees the contact, the script and the page about the contact", async (_, username, texts) => {
  // The script is filled from these values: `nguon` reappears at the end of the expected greeting
  // as "qua friends".
  const data = { fullname: "Mr. Picked", nguon: "friends" };
  // The link has its own `&`, so it survives as the `url` parameter only if it is encoded.
  // Unencoded, the parameter would end at `customer=5`, and `page=2` would become a separate one.
  const link = "https://shop.example/?customer=5&page=2";
  const { instances } = await open(101, { ...chosenContact, data, helper_url: link }, username);
  await screen.findByText(/Luôn xưng tên/);
  for (const text of [
    "Giới thiệu gói bảo hiểm gia đìnhMr. Picked(012XXX0055)",
    ...texts,
    "OutlineKhách đã để lại số điện thoại",
    "Guide Luôn xưng tên",
    "Dạ em chào anh/chị Mr. Picked, em gọi từ Bảo hiểm Mây Lành. Anh/chị để lại thông tin qua friends",
  ]) {
    // The text of the whole tree is matched as one string, in which neighbouring elements touch.
    // That is why a heading and its content appear as "OutlineKhách". With `exact: false`, a part
    // of the string is enough.
    expect(screen.root).toHaveTextContent(text, { exact: false });
  }

  fireEvent.press(button("Tìm hiểu nhu cầu"));
  await screen.findByText(/^Gia đình mình có mấy người/);

  const openPage = () => fireEvent.press(screen.getByRole("link", { name: link }));
  openPage();
  const { uri } = screen.UNSAFE_getByType(WebView).props.source;
  expect(new URL(uri).searchParams.get("url")).toBe(link);
  fireEvent.press(button("Close"));
  expect(screen.UNSAFE_queryByType(WebView)).toBeNull();
  // The phone's back button closes the page, but not the call screen.
  const addBackListener = jest.spyOn(BackHandler, "addEventListener");
  // This spy also calls through, so a press that did leave the screen would really navigate as
  // well as fail the check below.
  const goBack = jest.spyOn(instances.NavigationService, "goBack");
  openPage();
  // Calls the handler that was registered last, which is the one React Native asks first. The spy
  // was installed after the page was closed, so opening the page again is what gets recorded.
  act(() => void addBackListener.mock.lastCall?.[1]({} as never));
  expect(screen.UNSAFE_queryByType(WebView)).toBeNull();
  expect(goBack).not.toHaveBeenCalled();
  fireEvent.press(button("Questions and answers"));
  await screen.findByText("Khách bận thì làm gì?");
  expect((await sandbox.received("/faqs"))[0].query).toMatchObject({ job_id: "101" });
});

test.each([667, 844])("on a phone with a height of %d, the bonus is shown once", async (height) => {
  const screenSize = jest
    .spyOn(Dimensions, "get")
    .mockReturnValue({ width: 375, height, scale: 2, fontScale: 1 });
  await open(101);
  // Finding the text with `findAllByText` and checking the length catches both a missing bonus and
  // one that is shown twice.
  expect(await screen.findAllByText(/This job has bonus/)).toHaveLength(1);
  // `Dimensions` is shared with the later tests, which would otherwise keep this screen size.
  screenSize.mockRestore();
});

test("without a connected line, the fifth press on Call asks the agent to restart the application", async () => {
  const { line } = await open(101);
  line.stateControls.connected = false;
  const call = await screen.findByRole("button", { name: "Call" });
  // The presses follow each other without an `await`, so no pending asynchronous work runs between
  // them. The fourth still shows the ordinary message, and the next one is the fifth.
  for (let presses = 1; presses <= 4; presses += 1) fireEvent.press(call);
  expect(lastAlert().message).toMatch(/^Cannot connect to call center. Please try again later/);
  fireEvent.press(call);
  expect(lastAlert().message).toMatch(/restart application/);
});

test("without a connected line, a press on Call reconnects it", async () => {
  const { line } = await open(101);
  line.stateControls.connected = false;
  fireEvent.press(await screen.findByRole("button", { name: "Call" }));
  await waitFor(() => expect(line.stateControls.connected).toBe(true));
  // Placing a call afterwards shows that the reconnected line is usable, not just marked as
  // connected.
  await startCall(line);
});

test("a double press on Call opens one dialog, and a double press on OK starts one call", async () => {
  // A job without settings.
  const { line } = await open(106);
  const call = await screen.findByRole("button", { name: "Call" });
  fireEvent.press(call);
  fireEvent.press(call);
  expect(alerts).toHaveBeenCalledTimes(1);
  lastAlert().pressButton("OK");
  // Presses OK of the same dialog again, since no newer alert has been opened.
  lastAlert().pressButton("OK");
  await waitFor(() => expect(line.startCallout).toHaveBeenCalled());
  // Counts records rather than dialled calls. A record is created before dialling, so a second
  // start would show up here even if it never reached the line.
  expect(await sandbox.received("/calls")).toHaveLength(1);
});

test("the agent chooses the number to call from, which is shown and sent to the server", async () => {
  // `startCall` in `JobCall` waits for the position before it registers the call. A fixed one
  // makes `lat` and `lng` in the request predictable.
  const position = jest.spyOn(deviceFields, "getPosition").mockResolvedValue({ lat: 10.78, lng: 106.7 });
  const { line } = await open(103, { ...chosenContact, id: 106 });
  fireEvent.press(await screen.findByRole("button", { name: "Call" }));
  // In this job the choice of a number takes the place of the OK dialog, so the `startCall` helper
  // cannot be used.
  fireEvent.press(button("[Sông Tiền] 0280000002"));
  await screen.findByText("Call from: (Sông Tiền");
  screen.getByText("| 0280000002)");
  await waitFor(() => expect(line.startCallout).toHaveBeenCalled());
  const [{ body }, ...others] = await sandbox.received("/calls");
  expect(body).toEqual({
    call_from_os: "ios",
    app_name: "mock",
    app_version: expect.any(String),
    call_center_provider: "sip",
    job_id: 103,
    data_id: 106,
    script_id: 1031,
    to: "0120000055",
    tags: "",
    number_id: 2,
    lat: 10.78,
    lng: 106.7,
  });
  // Choosing the number must create one record, not one for the choice and another for the call.
  expect(others).toEqual([]);
  position.mockRestore();
});

test("if the contact that the agent chose is not available, the alert offers the next one", async () => {
  await open(101, chosenContact);
  await screen.findByText(/Mr. Picked/);
  await sandbox.control("faults", {
    path: "/calls",
    method: "POST",
    reply: { success: false, error_code: 404 },
  });
  fireEvent.press(button("Call"));
  lastAlert().pressButton("OK");
  await waitFor(() => expect(lastAlert().message).toBe("Contact is not available"));
  lastAlert().pressButton("Next Contact");
  await waitFor(() => expect(screen.queryByText(/Mr. Picked/)).toBeNull());
  await screen.findByRole("button", { name: "Call" });
  // The contact was passed to `open`, so the single request comes from the press on Next Contact.
  expect(await sandbox.received("/jobs/101/contacts")).toHaveLength(1);
});

// `error_code` takes precedence over `code`: 404 with 409 means an unavailable contact, while 503
// with 404 means maintenance. `code` counts when it stands alone, as in the second row. For the
// code 7, the server's own message is shown.
test.each([
  [101, { error_code: 404, code: 409 }, "Contact is not available", ["OK", "Next Contact"]],
  // In this job, the agent chooses the contacts.
  [102, { code: 404 }, "Contact is not available", ["OK"]],
  [
    101,
    { error_code: 503, code: 404 },
    "System is under maintain. Please try again after few minutes",
    ["OK"],
  ],
  [101, { error_code: 7, message: "Too late today" }, "Too late today", ["OK"]],
])(
  "a call for job %d that the server rejects with %j shows: %s",
  async (jobId, errorFields, message, titles) => {
    await open(jobId, chosenContact);
    const reply = { success: false, ...errorFields };
    await sandbox.control("faults", { path: "/calls", method: "POST", reply });
    fireEvent.press(await screen.findByRole("button", { name: "Call" }));
    lastAlert().pressButton("OK");
    await waitFor(() => expect(lastAlert()).toMatchObject({ message, titles }));
  },
);

test("if the request for the job or for the next contact fails, it can be retried", async () => {
  await sandbox.control("faults", { path: "/jobs/101", disconnect: true, count: 1 });
  await open(101);
  fireEvent.press(await screen.findByRole("button", { name: "Try again" }));
  await screen.findByRole("button", { name: "Call" });
  // Next is not enabled straight away, and a press on a disabled button would do nothing.
  await waitFor(() => expect(button("Next")).toBeEnabled());
  await sandbox.control("faults", { path: "/jobs/101/contacts", disconnect: true, count: 1 });
  fireEvent.press(button("Next"));
  fireEvent.press(await screen.findByRole("button", { name: "Try again" }));
  expect(await screen.findByRole("button", { name: "Call" })).toBeEnabled();

  // Unlike a lost connection, a rejection by the server offers no retry: its message appears in an
  // alert, and the screen reports that there is no contact.
  const reply = { success: false, message: "You have called enough today" };
  await sandbox.control("faults", { path: "/jobs/101/contacts", reply });
  await waitFor(() => expect(button("Next")).toBeEnabled());
  fireEvent.press(button("Next"));
  await screen.findByText("No contact available");
  expect(lastAlert().message).toBe("You have called enough today");
});

test("a double press on Next loads one contact, and a double press on Stop none", async () => {
  // With no waiting time, Stop can be pressed as soon as the call is dialled.
  const cancelWait = jest.replaceProperty(Config.CALL, "WAIT_TO_ALLOW_CANCEL_WHEN_CONNECTING", 0);
  const { line, getEvents } = await open(101);
  await waitFor(() => expect(button("Next")).toBeEnabled());
  const next = button("Next");
  // Inside one `act`, React does not render between the two presses. The second therefore meets
  // the same enabled button, and the handler itself has to ignore it.
  act(() => {
    fireEvent.press(next);
    fireEvent.press(next);
  });
  fireEvent.press(await screen.findByRole("button", { name: "Next" }));

  await startCall(line);
  fireEvent.press(await screen.findByRole("button", { name: "Stop" }));
  // After Stop, the button is called Next, so the second press of a double press lands on Next. It
  // must not skip the contact.
  fireEvent.press(await screen.findByRole("button", { name: "Next" }));
  // One request comes from opening the screen without a contact and one from the double press on
  // Next. The other two presses on Next add none.
  expect(await sandbox.received("/jobs/101/contacts")).toHaveLength(2);
  // The home tab counts unanswered calls, too.
  expect(getEvents()).toEqual([EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED]);
  // The configuration is shared, so the waiting time has to return for the later tests.
  cancelWait.restore();
});

test("the result of a conversation is stored with its duration, and only then the agent can leave or call the next contact", async () => {
  // `nam_sinh` fills in an answer of the form in advance. It is expected among the submitted
  // results although the test never enters it.
  const { line, instances } = await open(101, { ...chosenContact, data: { nam_sinh: "1985" } });
  await startCall(line);
  fireEvent.press(button("Back"));
  expect(lastAlert().message).toBe("Cannot exit when currently on call");
  expect(button("Submit")).toBeDisabled();
  // The id differs from call to call, so it is separated from the parts that can be compared with
  // fixed values.
  const { callId, ...dialled } = await talk(line, 75);
  expect(dialled).toEqual({ callerNumber: "0280000000", jobId: "101", phone: "0120000055" });

  fireEvent.press(screen.getByRole("radio", { name: "Chưa có" }));
  // The response takes longer than the time in which Next ignores presses anyway.
  await sandbox.control("faults", {
    path: "/calls/*/results",
    delay: 500,
    reply: { success: false },
    count: 1,
  });
  submitResult();
  await waitFor(() => expect(lastAlert().message).toBe("Update call fail"));
  expect(button("Next")).toBeDisabled();
  fireEvent.press(button("Back"));
  expect(lastAlert().message).toBe("Cannot exit when call is not submitted");

  // The fault applied to one request only, so this attempt succeeds. The form is not filled in
  // again, which shows that a failed submission keeps the agent's entries.
  fireEvent.press(button("Submit"));
  await waitFor(() => expect(lastAlert().message).toMatch(/now your balance is/));
  expect(button("Next")).toBeEnabled();
  // The mocked `goBack` leaves the screen in place for the steps that follow.
  const goBack = jest.spyOn(instances.NavigationService, "goBack").mockReturnValue(true);
  fireEvent.press(button("Back"));
  expect(goBack).toHaveBeenCalledTimes(1);
  // Status and duration are repeated along with the agent's entries. The update sent at the end of
  // the call ignores errors, so it may not have arrived.
  expect((await sandbox.received(`/calls/${callId}`)).at(-1).body).toEqual({
    status: "success",
    duration: 75,
    notes: "Wants to meet",
    level_id: "",
    conversation_status: "dongytraodoi",
    try_again: null,
  });
  const results = await sandbox.received(`/calls/${callId}/results`);
  // The answers travel as a JSON string inside the body and have to be parsed before they are
  // compared.
  expect(JSON.parse(results.at(-1).body.results)).toEqual([
    { enquiry_id: "10101", data: "Chưa có" },
    { enquiry_id: "10102", data: "1985" },
  ]);

  lastAlert().pressButton("Next Contact");
  await waitFor(() => expect(screen.queryByText(/Mr. Picked/)).toBeNull());
  await screen.findByRole("button", { name: "Call" });
  expect(notes().props.value).toBe("");
  expect(screen.getByRole("radio", { name: "Chưa có" })).not.toBeChecked();
  // The lookahead accepts a four-digit year other than 1985. An empty field fails as well, so the
  // next contact's own value must have replaced the old one.
  expect(screen.getByLabelText(/Năm sinh/).props.value).toMatch(/^(?!1985)\d{4}$/);

  // After a conversation, `JobCall` starts no call until it has been reset, so this also proves
  // that moving to the next contact resets it.
  await startCall(line);
  const nextCall = await talk(line, 20);
  expect(screen.root).toHaveTextContent(PhoneNumberHelper.mask(nextCall.phone), { exact: false });
  fireEvent.press(screen.getByRole("radio", { name: "Chưa có" }));
  submitResult();
  await waitFor(() => expect(lastAlert().message).toMatch(/now your balance is/));
  expect((await sandbox.received(`/calls/${nextCall.callId}`)).at(-1).body).toMatchObject({ duration: 20 });
});

test("if the server has ended the session, the agent can log out without submitting the result", async () => {
  const { line, session } = await open(101);
  await startCall(line);
  await talk(line, 20);
  // `talk` has already waited for the duration to reach the server, so ending the session here
  // affects only the submission.
  await act(() => logout(session.token, { device_id: null }));
  fireEvent.press(screen.getByRole("radio", { name: "Chưa có" }));
  submitResult();
  await waitFor(() => expect(lastAlert().message).toBe("Update call fail"));
  // The press is repeated inside `waitFor`, because the screen may learn only later that the
  // session has ended. Until then, Back can still lead to a different alert.
  await waitFor(() => {
    fireEvent.press(button("Back"));
    expect(lastAlert().message).toBe("Are you sure to logout?");
  });
});

test("in a job whose contacts the agent chooses, a call updates the lists of contacts, and there is no next one", async () => {
  const { line, getEvents } = await open(102, { ...chosenContact, id: 61 });
  await startCall(line);
  // The event is already there once dialling begins, because `onRegistered` runs before the call
  // is dialled.
  expect(getEvents()).toEqual([EventNames.EVENT_NAME_TELESALE_FOLLOWING_DATA_POOL_SHOULD_REFRESH]);
  await talk(line, 20);
  expect(screen.queryByRole("button", { name: "Next" })).toBeNull();

  fireEvent.changeText(screen.getByLabelText(/Tên của bé/), "Na");
  fireEvent.press(screen.getByRole("radio", { name: "Muốn học thử" }));
  submitResult();
  await waitFor(() => expect(lastAlert().message).toMatch(/now your balance is/));
  expect(lastAlert().titles).toEqual(["OK"]);
  expect(getEvents()).toContain(EventNames.EVENT_NAME_TELESALE_FOLLOWING_DATA_FOLLOWING_SHOULD_REFRESH);
});

test("opening another screen ends the conversation, and its result can still be submitted", async () => {
  const { line } = await open(101);
  await startCall(line);
  // Without this report the call would count as unanswered, and the agent would have no result to
  // submit.
  act(() => line.report("connected"));
  act(() => navigator.navigate("other"));
  expect(line.hangupCallout).toHaveBeenCalledTimes(1);
  act(() => navigator.goBack());
  expect(button("Submit")).toBeEnabled();
});

test("while the keyboard is open, the contact is hidden, but not the call buttons", async () => {
  await open(101);
  // The pattern matches the start of the masked number, which stands for the contact's details
  // here.
  await screen.findByText(/\(012X/);
  emitKeyboardEvent("keyboardDidShow");
  expect(screen.queryByText(/\(012X/)).toBeNull();
  expect(button("Call")).toBeEnabled();
  emitKeyboardEvent("keyboardDidHide");
  expect(screen.getByText(/\(012X/)).toBeTruthy();
});

test("typing does not re-render the call buttons, and the call's state does not re-render the form", async () => {
  const { line } = await open(101);
  await startCall(line);
  // Each spied function is called while its part of the screen renders, so the spies act as render
  // counters. They are installed after the call has started, to leave out earlier renders.
  const renderDock = jest.spyOn(callDisplay, "getCallButtonTitleText");
  const renderForm = jest.spyOn(EnquiryHelper, "parse");
  fireEvent.changeText(screen.getByLabelText(/Content, result of call/), "Calls back on Monday");
  expect(renderDock).not.toHaveBeenCalled();
  act(() => line.report("ringing", "connected"));
  // The buttons do render on a change of the call's state, which shows that this spy notices
  // renders and gives the earlier negative check its meaning.
  expect(renderDock).toHaveBeenCalled();
  expect(renderForm).not.toHaveBeenCalled();
});
