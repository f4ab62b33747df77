/*
 * Drives the withdrawal form against a sandbox server, from typed fields to the requests that
 * arrive there. `submitForm` fills in and submits a whole form, and the tests then judge the
 * outcome by the last alert and by the bodies of the received POST requests. Faults that have to
 * meet a request are set before that request is made. The last group loses a response on purpose
 * and checks that the money is not requested twice.
 */
import AsyncStorage from "@react-native-async-storage/async-storage";
import { fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { wait } from "kit/sdk/timeout";
import { TextInput } from "react-native";
import type { AuthenticatedData } from "../../../../api/records/user";
import { renderScreen } from "../../../../testing/renderScreen";
import { prepareSandbox } from "../../../../testing/sandbox";
import { WithdrawFormScreen } from "./WithdrawFormScreen";

const sandbox = prepareSandbox();
/**
 * Alerts are recorded and not shown. The message is the second argument of a call, which is where
 * `expectMessage` looks for it.
 */
const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
// Otherwise, a message from the test before could satisfy `expectMessage` at once. The mocked
// return value survives `mockClear`.
beforeEach(() => alert.mockClear());
const path = "/withdraw_request";
/**
 * The history is read from the same path with GET, so only the POST requests count as withdrawals.
 */
const getSentWithdrawals = async () => {
  const requests: { method: string; body: unknown }[] = await sandbox.received(path);
  return requests.filter(({ method }) => method === "POST").map(({ body }) => body);
};
/**
 * A part of the message is enough. Before the first alert there is no last call, the expectation
 * fails, and `waitFor` tries again.
 */
const expectMessage = (message: string) => waitFor(() => expect(alert.mock.lastCall?.[1]).toMatch(message));

const setAmount = (amount: string) => fireEvent.changeText(screen.getByLabelText("Amount"), amount);
const pressCreate = () => fireEvent.press(screen.getByRole("button", { name: "Create" }));
/**
 * The account number has a leading zero and a blank on purpose: `findNewRows` accepts a row with
 * "01297" as well as one with "1297". The function returns without waiting for the outcome.
 */
const submitForm = async (session: AuthenticatedData, amount: string) => {
  const view = renderScreen(<WithdrawFormScreen />, session);
  fireEvent.changeText(await screen.findByLabelText("Bank name"), "Lúa Vàng");
  fireEvent.changeText(screen.getByLabelText("Bank branch"), "Bến Nước");
  fireEvent.changeText(screen.getByLabelText("Account name"), "TRAN THUY LINH");
  fireEvent.changeText(screen.getByLabelText("Account number"), "0129 7");
  setAmount(amount);
  pressCreate();
  return view;
};

// 9,800,000 is below the total of 12,480,500 but above the available 9,750,000, so the refusal
// shows which of the two is the limit.
test("requests money from the available balance only, and stores the request before sending it", async () => {
  await submitForm(await sandbox.login("linh"), "9,800,000");
  await expectMessage("You only have 9,750,000");
  expect(screen.root).toHaveTextContent(/Balance:12,480,500Available balance:9,750,000/);

  // Otherwise, a request could be sent again if the application is closed before the response.
  let sentBeforeStored: unknown;
  // Holds the next write back for 100 ms and then notes what the server has received. A form that
  // did not wait for the write would have sent its request by then.
  jest.mocked(AsyncStorage.multiSet).mockImplementationOnce(async () => {
    await wait(100);
    sentBeforeStored = await getSentWithdrawals();
  });
  setAmount("1,250,000");
  pressCreate();
  await expectMessage("successfully");
  expect(sentBeforeStored).toEqual([]);
  // The blank in the account number is sent as typed, while the amount loses its separators.
  expect(await getSentWithdrawals()).toEqual([
    {
      bank_name: "Lúa Vàng",
      bank_branch: "Bến Nước",
      bank_account_name: "TRAN THUY LINH",
      bank_account_number: "0129 7",
      amount: "1250000",
    },
  ]);
  // The balance is loaded again after a success: 9,750,000 - 1,250,000 = 8,500,000.
  expect(await screen.findByText("8,500,000")).toBeOnTheScreen();
});

test("a rejected withdrawal is reported, and its data is not lost without a confirmation", async () => {
  await sandbox.control("faults", { path, method: "POST", reply: { success: false } });
  await submitForm(await sandbox.login("linh"), "600000");
  await expectMessage("Create withdraw request fail");
  // One empty field is not an empty form: the other four still hold text, so leaving has to be
  // confirmed.
  fireEvent.changeText(screen.getByLabelText("Bank name"), "");
  fireEvent.press(screen.getByRole("button", { name: "Back" }));
  await expectMessage("Are you to discard changed and exit?");
});

test("the Next key of the keyboard leads through all fields in their order", async () => {
  const focusedFields: unknown[] = [];
  // Needs a `function`, because an arrow function would not receive the focused input as `this`.
  jest.spyOn(TextInput.prototype, "focus").mockImplementation(function (this: TextInput) {
    focusedFields.push(this.props.accessibilityLabel);
  });
  renderScreen(<WithdrawFormScreen />, await sandbox.login("linh"));
  const fields = ["Bank name", "Bank branch", "Account name", "Account number", "Amount"];
  await screen.findByLabelText("Amount");
  for (const field of fields) fireEvent(screen.getByLabelText(field), "submitEditing");
  // Five submits give four focused fields, since "Amount" has no successor.
  expect(focusedFields).toEqual(fields.slice(1));
});

test("on phones the cursor stays before the same digits while the separators move", async () => {
  const setSelection = jest.fn();
  Object.assign(TextInput.prototype, { setSelection });
  renderScreen(<WithdrawFormScreen />, await sandbox.login("linh"));
  const amount = await screen.findByLabelText("Amount");
  // Plays one edit that leaves the cursor between `before` and `after`. The event with the
  // selection comes before the one with the text. The result is the shown value, followed by the
  // arguments of the last `setSelection`, if there was one.
  const type = (before: string, after: string) => {
    const text = before + after;
    const selection = { start: before.length, end: before.length };
    fireEvent(amount, "change", { nativeEvent: { text, selection } });
    fireEvent.changeText(amount, text);
    return [amount.props.value, ...(setSelection.mock.lastCall ?? [])];
  };
  expect(type("1250000", "")).toEqual(["1,250,000"]);
  // Removing the 2 leaves one digit before the cursor, so it belongs at position 1 of "150,000".
  expect(type("1,", "50,000")).toEqual(["150,000", 1, 1]);
  // Two digits are before the cursor, and the new separator counts as well: "1,0" ends at position
  // 3.
  expect(type("10", "50,000")).toEqual(["1,050,000", 3, 3]);
  setSelection.mockClear();
  fireEvent.changeText(screen.getByLabelText("Bank name"), "Lúa Vàng");
  expect(setSelection).not.toHaveBeenCalled();
});

describe("a withdrawal whose response was lost", () => {
  // The fault for GET is set only after the POST has arrived, so that it hits the check of the
  // history after the lost response and not an earlier read. The delay of 500 ms leaves time for
  // this. With a `count` of 1, later requests work again.
  const loseResponse = async (session: AuthenticatedData, amount: string) => {
    await sandbox.control("faults", { path, method: "POST", delay: 500, losesAnswer: true, count: 1 });
    const view = await submitForm(session, amount);
    await waitFor(async () => expect(await getSentWithdrawals()).toHaveLength(1));
    await sandbox.control("faults", { path, method: "GET", disconnect: true, count: 1 });
    await expectMessage("There was no answer");
    return view;
  };
  // A success with still only one POST means that the first withdrawal was recognised and no
  // second one was sent.
  const expectFound = async () => {
    await expectMessage("successfully");
    expect(await getSentWithdrawals()).toHaveLength(1);
  };

  // Both agents enter the same account and amount, so only the agent tells their withdrawals
  // apart.
  test("is not sent again by another form, but does not stop another agent's withdrawal", async () => {
    const session = await sandbox.login("linh");
    (await loseResponse(session, "600000")).unmount();
    const view = await submitForm(session, "600000");
    await expectFound();
    view.unmount();
    await submitForm(await sandbox.login("nam"), "600000");
    expect(await screen.findByText("1,578,600")).toBeOnTheScreen();
  });

  test("is found by a retry, even if it was the whole balance", async () => {
    const session = await sandbox.login("linh");
    // With the whole balance as the amount, a retry checked against a reloaded balance would be
    // refused before it could find the withdrawal.
    await loseResponse(session, String(session.user.balance));
    await screen.findByLabelText("Amount");
    pressCreate();
    await expectFound();
  });
});
