/*
 * Drives the whole screen for calling a customer against a sandbox server, with a scripted phone
 * line in place of the real one. `openCustomer` prepares the company's numbers, logs in, renders
 * the screen and swaps the line in. The tests then steer both sides: faults decide what the server
 * answers, and reports from the line move the call on. Results are read from what the agent would
 * notice, such as button titles, alerts and tones, and from spies on the services.
 */
import { createStaticNavigation } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { RouteNames } from "../../../constants/RouteNames";
import { emitKeyboardEvent } from "../../../testing/emitKeyboardEvent";
import { renderScreen } from "../../../testing/renderScreen";
import { ScriptedLine } from "../../../testing/ScriptedLine";
import { prepareSandbox } from "../../../testing/sandbox";
import {
  checkMicrophone,
  customer,
  getLastAlert,
  getPlayedTones,
  press,
  submitTicket,
} from "../testing/callScreen";
import { CallCenterCalloutScreen } from "./CallCenterCalloutScreen";

const sandbox = prepareSandbox();

/** Opens the screen for a company with two numbers. Agents can call from one of them, so it is selected. */
async function openCustomer() {
  // The number with `can_outbound: 0` is filtered out. One number is left, so it becomes the
  // default without a stored selection.
  const telco = "Sông Hồng";
  const data = [
    { id: 1, number: "0190000003", telco, can_outbound: 0 },
    { id: 2, number: "0240000001", telco, can_outbound: 1 },
  ];
  await sandbox.control("faults", { path: "/cc/numbers/", reply: { success: true, data } });
  const session = await sandbox.login("linh");
  const Screens = createStaticNavigation(
    createNativeStackNavigator({
      screens: {
        [RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT]: {
          screen: CallCenterCalloutScreen,
          initialParams: { toPhoneNumber: customer.phone },
        },
      },
    }),
  );
  const { instances } = renderScreen(<Screens />, session);
  const line = new ScriptedLine();
  // The line can be replaced after rendering because the screen gives its call a getter for the
  // core, not the core itself.
  instances.SipCore = line as never;
  // Waits until the numbers are loaded. Before that, a press on Call would only show the error
  // about the missing number.
  await screen.findByText("Call from 0240000001 (Sông Hồng)");
  return { line, instances };
}

test("a call needs a microphone, repeats a failed search for the customer, reconnects a broken line, and keeps the ticket", async () => {
  await sandbox.control("faults", { path: "/contacts", status: 500, count: 1 });
  const { line, instances } = await openCustomer();
  // The first search must use up the single fault. Otherwise the later search, started by the
  // second press on Call, could be the one that fails.
  await waitFor(async () => expect(await sandbox.received("/contacts")).toHaveLength(1));
  const connectLine = jest.spyOn(instances.SessionService, "connectLine").mockResolvedValue();
  checkMicrophone.mockResolvedValue(false);
  await press("Call");
  expect(getLastAlert()).toBe("Microphone permission denied.");
  expect(line.startCallout).not.toHaveBeenCalled();
  // The refused microphone ends the action before the search is repeated, so the name is still
  // unknown here.
  screen.getByText("Anonymous");

  fireEvent.changeText(await screen.findByLabelText("Title"), "A question");
  checkMicrophone.mockResolvedValue(true);
  // Two conditions are set up: the rejected start makes the call end as not placed, and the line
  // that is not connected makes the screen reconnect it.
  line.stateControls.connected = false;
  line.startCallout.mockRejectedValueOnce({ code: "RESPONSE_ERR_PJSIP" });
  await press("Call");
  expect(getLastAlert()).toBe("Start call fail. Please try again later");
  expect(connectLine).toHaveBeenCalledTimes(1);
  await screen.findByText(customer.fullname);
  screen.getByText(`(${customer.phone})`);
  // No ticket was filed, so the new call left the form's key alone and the text survived.
  expect(screen.getByLabelText("Title")).toHaveDisplayValue("A question");
});

test("while the keyboard is open, only the call buttons are shown above the ticket", async () => {
  await openCustomer();
  emitKeyboardEvent("keyboardDidShow");
  expect(screen.queryByText(`(${customer.phone})`)).toBeNull();
  expect(screen.queryByText(/^Call from 0240000001/)).toBeNull();
  expect(screen.getByRole("button", { name: "Call" })).toBeEnabled();
  emitKeyboardEvent("keyboardDidHide");
  screen.getByText(`(${customer.phone})`);
});

test.each([
  ["busy", "Rejected", "call_rejected.wav"],
  ["not_answer", "Not Answered", "call_not_answer.wav"],
  ["invalid", "Error", "call_error.wav"],
] as const)("the end of an unanswered call is shown and heard: %s", async (status, text, tone) => {
  const { line } = await openCustomer();
  await press("Call");
  act(() => line.report("ringing"));
  expect(screen.getByRole("button", { name: "Ringing..." })).toBeDisabled();
  expect(getPlayedTones()).toEqual([]);
  act(() => line.report(status));
  // Otherwise a double press on Stop would call the customer again.
  expect(screen.getByRole("button", { name: text })).toBeDisabled();
  expect(getPlayedTones()).toEqual([tone]);
});

test("the agent can leave after the call if the server rejects the ticket because the customer is unknown", async () => {
  await sandbox.control("faults", { path: "/contacts", status: 500 });
  await sandbox.control("faults", { path: "/tickets", status: 400 });
  const { line, instances } = await openCustomer();
  const goBack = jest.spyOn(instances.NavigationService, "goBack").mockReturnValue(true);
  // Call shows the ticket form again, which `submitTicket` fills.
  fireEvent.press(await screen.findByRole("tab", { name: "Callin" }));
  await press("Call");
  act(() => line.report("connected"));
  await press("Back");
  expect(getLastAlert()).toBe("You can't exist when in call");
  await submitTicket();
  // The refused ticket no longer counts as missing, which is what lets the agent leave below.
  await waitFor(() => expect(getLastAlert()).toBe("Create ticket fail. Please try again later"));
  act(() => line.report("stopped"));
  // The end of the call is shown for two seconds, and Back is still held up during that time. The
  // press is therefore repeated until it gets through.
  await waitFor(async () => {
    await press("Back");
    expect(goBack).toHaveBeenCalled();
  });
});
