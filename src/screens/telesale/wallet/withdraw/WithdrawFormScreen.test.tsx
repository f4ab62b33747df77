import { fireEvent, screen } from "@testing-library/react-native";
import { TextInput } from "react-native";
import { renderScreen } from "../../../../testing/renderScreen";
import { prepareSandbox } from "../../../../testing/sandbox";
import { WithdrawFormScreen } from "./WithdrawFormScreen";

const sandbox = prepareSandbox();

test("a phone keeps the cursor before the same digits while the separators move", async () => {
  const setSelection = jest.fn();
  Object.assign(TextInput.prototype, { setSelection });
  renderScreen(<WithdrawFormScreen />, await sandbox.login("linh"));
  const amount = await screen.findByLabelText("Amount");
  const type = (before: string, behind: string) => {
    const text = before + behind;
    const selection = { start: before.length, end: before.length };
    fireEvent(amount, "change", { nativeEvent: { text, selection } });
    fireEvent.changeText(amount, text);
    return [amount.props.value, ...(setSelection.mock.lastCall ?? [])];
  };
  expect(type("1250000", "")).toEqual(["1,250,000"]);
  expect(type("1,", "50,000")).toEqual(["150,000", 1, 1]);
  expect(type("10", "50,000")).toEqual(["1,050,000", 3, 3]);
});
