import { fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { TextInput } from "react-native";
import type { AuthenticatedData } from "../../../../api/records/user";
import { renderScreen } from "../../../../testing/renderScreen";
import { prepareSandbox } from "../../../../testing/sandbox";
import { WithdrawFormScreen } from "./WithdrawFormScreen";

const sandbox = prepareSandbox();

test("on phones the cursor stays before the same digits while the separators move", async () => {
  const setSelection = jest.fn();
  Object.assign(TextInput.prototype, { setSelection });
  renderScreen(<WithdrawFormScreen />, await sandbox.login("linh"));
  const amount = await screen.findByLabelText("Amount");
  const type = (before: string, after: string) => {
    const text = before + after;
    const selection = { start: before.length, end: before.length };
    fireEvent(amount, "change", { nativeEvent: { text, selection } });
    fireEvent.changeText(amount, text);
    return [amount.props.value, ...(setSelection.mock.lastCall ?? [])];
  };
  expect(type("1250000", "")).toEqual(["1,250,000"]);
  expect(type("1,", "50,000")).toEqual(["150,000", 1, 1]);
  expect(type("10", "50,000")).toEqual(["1,050,000", 3, 3]);
});

describe("a withdrawal whose response was lost", () => {
  const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
  const path = "/withdraw_request";
  const countPosts = async () =>
    (await sandbox.received(path)).filter(({ method }: { method: string }) => method === "POST").length;
  const pressCreate = () => fireEvent.press(screen.getByRole("button", { name: "Create" }));
  const submitForm = async (session: AuthenticatedData, amount: string) => {
    const view = renderScreen(<WithdrawFormScreen />, session);
    await screen.findByLabelText("Amount");
    for (const label of ["Bank name", "Bank branch", "Account name", "Account number"]) {
      fireEvent.changeText(screen.getByLabelText(label), "0129");
    }
    fireEvent.changeText(screen.getByLabelText("Amount"), amount);
    pressCreate();
    return view;
  };
  const loseResponse = async (session: AuthenticatedData, amount: string) => {
    await sandbox.control("faults", { path, method: "POST", delay: 500, losesAnswer: true, count: 1 });
    const view = await submitForm(session, amount);
    await waitFor(async () => expect(await countPosts()).toBe(1));
    await sandbox.control("faults", { path, method: "GET", disconnect: true, count: 1 });
    await waitFor(() => expect(alert.mock.lastCall?.[1]).toMatch("There was no answer"));
    return view;
  };
  const expectFound = async () => {
    await waitFor(() => expect(alert.mock.lastCall?.[1]).toMatch("successfully"));
    expect(await countPosts()).toBe(1);
  };

  test("is not sent again by another form", async () => {
    const session = await sandbox.login("linh");
    (await loseResponse(session, "600000")).unmount();
    await submitForm(session, "600000");
    await expectFound();
  });

  test("is found by a retry, even if it was the whole balance", async () => {
    const session = await sandbox.login("linh");
    await loseResponse(session, String(session.user.balance));
    await screen.findByLabelText("Amount");
    pressCreate();
    await expectFound();
  });
});
