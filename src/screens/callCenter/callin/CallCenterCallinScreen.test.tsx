/*
 * Tests the incoming call screen as an agent uses it, from the ringing through the ticket to the
 * next call. receiveCall renders the screen in a navigator with a ScriptedLine in place of
 * SipCore, and completeCall goes on until the conversation has ended. The tests then drive three
 * sides: line.report changes the state of the call, sandbox.control makes the server fail or wait,
 * and presses act for the agent. A fault must be set before the action that sends the request.
 * ringAgain brings in the next call, which may have to wait for the open ticket.
 */
import { createNavigationContainerRef, NavigationContainer, StackActions } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import type { TicketCreateRequest } from "../../../api/records/callCenter";
import { EventNames } from "../../../constants/EventNames";
import { RouteNames } from "../../../constants/RouteNames";
import { EnglishTextTable } from "../../../languages/EnglishTextTable";
import { renderScreen } from "../../../testing/renderScreen";
import { ScriptedLine } from "../../../testing/ScriptedLine";
import { prepareSandbox } from "../../../testing/sandbox";
import {
  checkMicrophone,
  customer,
  getLastAlert,
  getPlayedTones,
  otherCustomer,
  press,
  showAlert,
  stopTone,
  submitTicket,
} from "../testing/callScreen";
import { CallCenterCallinScreen } from "./CallCenterCallinScreen";

const sandbox = prepareSandbox();

// In English, some of these texts are the same as those of other cases. The tests replace each text by its key, to
// check which one is shown.
for (const key of [
  "CALL_CENTER_CALLIN_CALL_STATUS_RINGING_STOP_TEXT",
  "CALL_CENTER_CALLIN_ERROR_ACTION_WHEN_NO_PENDING_CONTACT_TEXT",
  "CALL_CENTER_CALLIN_CONFIRM_REJECT_PENDING_CALL_TEXT",
  "CALL_CENTER_CALLIN_ERROR_CALL_PENDING_REJECT_TEXT",
] as const) {
  // Changes the shared table for the rest of this file, so a test that reaches one of these texts
  // must expect the key.
  EnglishTextTable[key] = key;
}

const Stack = createNativeStackNavigator();
const navigator = createNavigationContainerRef<Record<string, object | undefined>>();

/**
 * Opens the screen for a call with the id in-1. An empty number simulates a caller who withholds
 * it, so there is no search for a contact.
 */
async function receiveCall(fromPhoneNumber: string) {
  const line = new ScriptedLine();
  line.stateControls.onCall = true;
  const session = await sandbox.login("linh");
  const { instances } = renderScreen(
    <NavigationContainer ref={navigator}>
      <Stack.Navigator>
        <Stack.Screen name="other">{() => null}</Stack.Screen>
        <Stack.Screen
          name={RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN}
          component={CallCenterCallinScreen}
        />
      </Stack.Navigator>
    </NavigationContainer>,
    session,
  );
  // The navigator starts on the other route, so the call screen is first mounted by the navigation
  // below, when the scripted line is already in place.
  instances.SipCore = line as never;
  act(() =>
    navigator.navigate(RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN, { callId: "in-1", fromPhoneNumber }),
  );
  // Records the attempts to leave but stays on the screen, so a test can continue after Back.
  const goBack = jest.spyOn(instances.NavigationService, "goBack").mockReturnValue(true);
  /** Simulates the next incoming call. The line must be free. */
  const receiveNextCall = (callId: string, fromPhoneNumber = "") => {
    // The event alone does not occupy the scripted line, so it is marked as busy first.
    line.stateControls.onCall = true;
    const result = { callId, fromPhoneNumber };
    act(() => {
      instances.EventEmitter.emit(EventNames.EVENT_NAME_CALL_CENTER_CALLIN_START, { error: null, result });
    });
  };
  return { line, goBack, ringAgain: receiveNextCall };
}

/**
 * Runs the handler of a button in the latest alert. If there is no alert or no such button,
 * nothing happens, so the test has to check the alert or the effect itself.
 */
const pressAlertButton = (button: "Cancel" | "OK") =>
  act(async () => showAlert.mock.lastCall?.[2]?.find(({ text }) => text === button)?.onPress?.());

/** Simulates a call that the agent answers and the caller ends. After that, the ticket can be filed. */
async function completeCall(phone = "", name = phone) {
  const call = await receiveCall(phone);
  // The title is filled in once the contact is found. A new contact gets its number as its name,
  // hence the default for name. A withheld number has no search to wait for.
  if (phone) await screen.findByDisplayValue(`Call from ${name}`);
  await press("Answer");
  // Accepts 0 to 9 seconds, since the timer may have moved on before the text is found.
  await screen.findByText(/^Connected \(00:0\d\)$/);
  act(() => call.line.report("stopped"));
  return call;
}

test("after a failed search for the contact, Answer repeats the search, and the next press answers the call", async () => {
  await sandbox.control("faults", { path: "/contacts", status: 500, count: 1 });
  const { line } = await receiveCall("0120000007");
  await waitFor(async () => expect(await sandbox.received("/contacts")).toHaveLength(1));
  // The fault is used up by the first search. This press still reports the missing contact, but it
  // also starts the search that fills in the title below.
  await press("Answer");
  expect(getLastAlert()).toBe("Can't identify contact");
  await screen.findByDisplayValue("Call from 0120000007");

  checkMicrophone.mockResolvedValue(false);
  await press("Answer");
  await waitFor(() => expect(getLastAlert()).toBe("Microphone permission denied."));
  // The microphone is checked before the line is told to answer, so a refusal leaves the call
  // ringing for another try.
  expect(line.answerCallin).not.toHaveBeenCalled();
  checkMicrophone.mockResolvedValue(true);
  await press("Answer");
  await screen.findByText(/^Connected \(00:0\d\)$/);
});

test("after a failed Answer or Stop, an error message appears, and the next press works", async () => {
  const { line } = await receiveCall("");
  line.answerCallin.mockRejectedValueOnce({ code: "RESPONSE_ERR_PJSIP" });
  await press("Answer");
  expect(getLastAlert()).toBe("Answer call fail. Please try again later");
  await press("Answer");
  await screen.findByText(/^Connected \(00:0\d\)$/);
  await press("Back");
  expect(getLastAlert()).toBe("You can't not exit while ansewring");

  // Both ways of ending a call are set to fail once, so the first Stop cannot succeed by way of
  // the other one.
  line.hangupCallin.mockRejectedValueOnce({ code: "RESPONSE_ERR_PJSIP" });
  line.declineCallin.mockRejectedValueOnce({ code: "RESPONSE_ERR_PJSIP" });
  await press("Stop");
  expect(getLastAlert()).toBe("Stop call fail. Please try again later");
  await press("Stop");
  await screen.findByText("Stopped");
  // One alert each for the failed Answer, the refused Back and the failed Stop; the presses that
  // worked added none.
  expect(showAlert).toHaveBeenCalledTimes(3);
});

test("after the server has rejected a ticket, but not after a lost connection, the agent can take the next call or leave", async () => {
  const { line, goBack, ringAgain } = await completeCall();
  // After a lost connection, it is unknown whether the server has the ticket, so Back stays
  // blocked. The status 400 below is a definite answer and releases the agent.
  await sandbox.control("faults", { path: "/tickets", disconnect: true, count: 1 });
  await submitTicket();
  await waitFor(() => expect(getLastAlert()).toBe("Create ticket fail. Please try again later"));
  await press("Back");
  expect(getLastAlert()).toBe("You can't not exit while the form is unfilled");

  await sandbox.control("faults", { path: "/tickets", status: 400, count: 1 });
  await press("Submit");
  await waitFor(() => expect(getLastAlert()).toBe("Create ticket fail. Please try again later"));

  ringAgain("in-2");
  await screen.findByText("Stopped");
  fireEvent.press(screen.getByRole("tab", { name: "Callin" }));
  // While a call is waiting, Back shows that call instead of leaving. Only the second Back, after
  // the caller has hung up, reaches goBack.
  await press("Back");
  await screen.findByText("Ringing...");
  await screen.findByLabelText("Title");
  expect(goBack).not.toHaveBeenCalled();
  act(() => line.report("ringing_stop"));
  await press("Back");
  expect(goBack).toHaveBeenCalledTimes(1);
});

test("Back requires the ticket, but offers to log out if the server has ended the session", async () => {
  const { goBack } = await completeCall("0120000007");
  const pressBack = async () => {
    await press("Back");
    return getLastAlert();
  };
  // Submits a ticket that the server refuses, while userInfo sets how /user_info behaves, and
  // returns once that request has arrived. The later uses press Submit again on the form that the
  // first one filled in.
  const submitRejectedTicket = async (
    userInfo: object,
    submit: () => Promise<unknown> = () => press("Submit"),
  ) => {
    // The sandbox still lists the earlier requests, so the check below looks for exactly one more.
    const before = (await sandbox.received("/user_info")).length;
    await sandbox.control("faults", { path: "/tickets", reply: { success: false }, count: 1 });
    await sandbox.control("faults", { path: "/user_info", count: 1, ...userInfo });
    await submit();
    await waitFor(() => expect(getLastAlert()).toBe("Create ticket fail. Please try again later"));
    await waitFor(async () => expect(await sandbox.received("/user_info")).toHaveLength(before + 1));
  };
  // The refused ticket is tried with three outcomes of /user_info. A normal answer and a lost
  // connection keep the ticket required; the refusal counts as the end of the session.
  await submitRejectedTicket({}, submitTicket);
  expect(await pressBack()).toBe("You can't not exit while the form is unfilled");
  await submitRejectedTicket({ disconnect: true });
  expect(await pressBack()).toBe("You can't not exit while the form is unfilled");
  await submitRejectedTicket({ reply: { success: false } });
  // The request has been received, but the screen may not have handled the answer yet, so Back is
  // pressed until the message changes.
  await waitFor(async () => expect(await pressBack()).toBe("Are you sure to logout?"));
  expect(screen.getByLabelText("Title")).toHaveDisplayValue("A question");
  expect(goBack).not.toHaveBeenCalled();
});

test("Back offers to log out if a search for the contact failed because the session has ended", async () => {
  // Has no count, so the search that Answer repeats fails as well.
  await sandbox.control("faults", { path: "/contacts", reply: { success: false } });
  const { line, goBack, ringAgain } = await receiveCall("0120000007");
  await waitFor(async () => expect(await sandbox.received("/contacts")).toHaveLength(1));
  await press("Answer");
  expect(getLastAlert()).toBe("Can't identify contact");
  await sandbox.control("faults", { path: "/user_info", reply: { success: false } });
  act(() => line.report("ringing_stop"));
  await waitFor(async () => {
    await press("Back");
    expect(getLastAlert()).toBe("Are you sure to logout?");
  });
  // The repeated Back above may have left the screen before the end of the session was known, so
  // later checks compare with this count instead of 0.
  const goBackCount = goBack.mock.calls.length;
  // Another customer calls while the logout confirmation is open.
  ringAgain("in-2");
  // Both buttons belong to the confirmation from before the new call. While that call rings,
  // neither may leave the screen or log out.
  await pressAlertButton("Cancel");
  await pressAlertButton("OK");
  expect(goBack).toHaveBeenCalledTimes(goBackCount);
  expect(await sandbox.received("/logout")).toEqual([]);
  // Once the second call is over too, Back followed by Cancel leaves the screen exactly once.
  act(() => line.report("ringing_stop"));
  await press("Back");
  await pressAlertButton("Cancel");
  expect(goBack).toHaveBeenCalledTimes(goBackCount + 1);
});

// A promise that never settles holds the answering at the tested step. It is returned once, so the
// next call can get through.
test.each([
  ["the microphone prompt is open", () => checkMicrophone.mockReturnValueOnce(new Promise(() => {}))],
  ["the call connects", (line: ScriptedLine) => line.answerCallin.mockReturnValueOnce(new Promise(() => {}))],
])(
  "if the caller hangs up while %s, there is no error, and the next call can be answered",
  async (_, delay) => {
    const { line, ringAgain } = await receiveCall("");
    delay(line);
    expect(stopTone).not.toHaveBeenCalled();
    await press("Answer");
    await screen.findByText("Loading...");
    // The ringing tone has to stop as soon as Answer is pressed, not when the call connects.
    expect(stopTone).toHaveBeenCalledTimes(1);
    act(() => line.report("ringing_stop"));
    ringAgain("in-2");
    await waitFor(() => expect(screen.queryByText("Loading...")).toBeNull());
    await press("Answer");
    await screen.findByText(/^Connected \(00:0\d\)$/);
    expect(showAlert).not.toHaveBeenCalled();
  },
);

test("a ticket can be updated after another screen, and an error appears even if the next call has come in", async () => {
  const { line, ringAgain } = await completeCall();
  await submitTicket();
  await waitFor(() => expect(getLastAlert()).toBe("Create ticket successfully"));
  // The call screen stays mounted below the pushed one, so its ticket is still there on the way
  // back.
  act(() => navigator.dispatch(StackActions.push("other")));
  // Another instance of the screen shows this call.
  ringAgain("in-2");
  // Frees the line again, because ringAgain has marked it as busy and the call in-2 is not
  // continued here.
  line.stateControls.onCall = false;
  act(() => navigator.goBack());
  // The delay keeps the update running until in-3 has come in, so the failure arrives while
  // another call is shown.
  await sandbox.control("faults", { path: "/tickets", delay: 300, status: 500, count: 1 });
  await press("Submit");
  ringAgain("in-3");
  await screen.findByText("Ringing...");
  await waitFor(() => expect(getLastAlert()).toBe("Update ticket fail. Please try again later"));
});

test("a call that comes in while the ticket is being submitted rings then, and gets its own ticket", async () => {
  const { line, ringAgain } = await completeCall(customer.phone, customer.fullname);
  // The delayed answer leaves time for the second call to arrive during the submission.
  await sandbox.control("faults", { path: "/tickets", delay: 300, count: 1 });
  await submitTicket();
  await screen.findByText("Loading...");
  ringAgain("in-2", otherCustomer.phone);
  await screen.findByText("Ringing...");
  // A call that arrives during the submission must be kept, not turned away as if the agent were
  // busy.
  expect(line.declineCallin).not.toHaveBeenCalled();
  await screen.findByText(otherCustomer.fullname);
  screen.getByText(`Call from ${otherCustomer.phone}`);

  await press("Answer");
  await screen.findByText(/^Connected \(00:0\d\)$/);
  act(() => line.report("stopped"));
  await press("Back");
  expect(getLastAlert()).toBe("You can't not exit while the form is unfilled");
  await submitTicket();
  await waitFor(async () => expect(await sandbox.received("/tickets")).toHaveLength(2));
  const tickets: { body: TicketCreateRequest }[] = await sandbox.received("/tickets");
  // The ids, contacts and numbers are compared in pairs, so a ticket that mixes the data of the
  // two calls would fail.
  expect(tickets.map(({ body }) => [body.sip_call_id, body.contact_id, body.phone])).toEqual([
    ["in-1", customer.id, customer.phone],
    ["in-2", otherCustomer.id, otherCustomer.phone],
  ]);
  // The server knows both customers, so the application only searches for them and creates none.
  const contactRequests: { method: string }[] = await sandbox.received("/contacts");
  expect(contactRequests.map(({ method }) => method)).toEqual(["GET", "GET"]);
});

test("if the search for the contact of a waiting call has failed, it is retried when the call is shown", async () => {
  const { ringAgain } = await completeCall();
  await sandbox.control("faults", { path: "/contacts", status: 500, count: 1 });
  ringAgain("in-2", "0120000007");
  // Waits until the search of the waiting call has used up the fault; otherwise, the failure could
  // hit the retry.
  await waitFor(async () => expect(await sandbox.received("/contacts")).toHaveLength(1));
  await submitTicket();
  await screen.findByText("Ringing...");
  // Anonymous is shown as long as the contact is unknown, so its disappearance proves that the
  // retry has worked.
  await waitFor(() => expect(screen.queryByText("Anonymous")).toBeNull());
});

// A null status means that the line reports nothing and the agent ends the call with Reject.
test.each([
  ["the caller hangs up", "ringing_stop", "CALL_CENTER_CALLIN_CALL_STATUS_RINGING_STOP_TEXT", "call_end.wav"],
  ["nobody answers", "not_answer", "Not answer", "call_end.wav"],
  ["the agent rejects it", null, "Rejected", "call_rejected.wav"],
] as const)("a call rings, and its end is shown and heard: %s", async (_, status, text, tone) => {
  const { line } = await receiveCall("");
  await screen.findByText("Ringing...");
  expect(getPlayedTones()).toEqual(["ringing_on.wav"]);
  if (status) act(() => line.report(status));
  else {
    await press("Reject");
    expect(getLastAlert()).toBe("Are you sure to reject this call?");
    await pressAlertButton("OK");
    expect(line.stateControls.onCall).toBe(false);
  }
  await screen.findByText(text);
  // The whole list is compared, so a ringing tone that starts again or a second end tone would
  // fail the test.
  expect(getPlayedTones()).toEqual(["ringing_on.wav", tone]);
  // Without a conversation there is no ticket.
  expect(await screen.findByRole("button", { name: "Submit" })).toBeDisabled();
});

test("a waiting call can be rejected, with its own confirmation and error messages", async () => {
  const { line, ringAgain } = await completeCall();
  await sandbox.control("faults", { path: "/contacts", status: 500, count: 1 });
  ringAgain("in-2", "0120000007");
  await press("Reject");
  expect(getLastAlert()).toBe("CALL_CENTER_CALLIN_ERROR_ACTION_WHEN_NO_PENDING_CONTACT_TEXT");
  // Rejecting needs the contact of the waiting call, so Reject is pressed again until the contact
  // is known and the confirmation appears.
  await waitFor(async () => {
    await press("Reject");
    expect(getLastAlert()).toBe("CALL_CENTER_CALLIN_CONFIRM_REJECT_PENDING_CALL_TEXT");
  });
  // The caller hangs up while the confirmation is open, so OK comes too late and must give an
  // error message.
  act(() => line.report("ringing_stop"));
  await pressAlertButton("OK");
  expect(getLastAlert()).toBe("CALL_CENTER_CALLIN_ERROR_CALL_PENDING_REJECT_TEXT");

  // Without a number there is no contact to wait for, so the first Reject already asks for
  // confirmation.
  ringAgain("in-3");
  screen.getByText(/^Call from Anonymous/);
  await press("Reject");
  await pressAlertButton("OK");
  expect(line.stateControls.onCall).toBe(false);
  expect(screen.queryByRole("button", { name: "Reject" })).toBeNull();
  // The rejected call is over, so it is not shown after the ticket.
  await submitTicket();
  await waitFor(() => expect(getLastAlert()).toBe("Create ticket successfully"));
  // The title still holds the submitted text, which shows that no other call has taken over the
  // form.
  expect(screen.getByLabelText("Title")).toHaveDisplayValue("A question");
});
