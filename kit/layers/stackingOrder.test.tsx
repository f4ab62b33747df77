/*
 * Checks how calls, native dialogs and layers work together. The system dialog is replaced by a
 * mock, and the tests press its buttons by calling the handlers that `Alert` passed to it. Layers
 * are drawn by a real `LayerHost`, with a call mounted inside it when needed.
 */
import { act, render, screen } from "@testing-library/react-native";
import { Keyboard, Alert as SystemAlert, Text } from "react-native";
import { pressFilterProps } from "../platform/input/pressFilter";
import { Alert } from "./alert";
import { LayerHost } from "./LayerHost";
import { LayerStack } from "./LayerStack";
import { useRegisterCallScreen } from "./stackingOrder";

function Call() {
  useRegisterCallScreen();
  return null;
}

// The call keeps its sequence number across renders, so its effect runs only on mounting.
test("the keyboard is dismissed when a call comes, but not again during the call", () => {
  const dismiss = jest.spyOn(Keyboard, "dismiss");
  const { rerender } = render(<Call />);
  rerender(<Call />);
  expect(dismiss).toHaveBeenCalledTimes(1);
});

test("the second press of a double press on a native dialog's button does not reach the screen below", () => {
  const showNativeAlert = jest.spyOn(SystemAlert, "alert").mockReturnValue();
  const isPressIgnored = () => pressFilterProps.onStartShouldSetResponderCapture?.({} as never);
  // Moves the clock one second ahead and holds it there, so no time passes between the press and
  // the checks.
  const now = jest.spyOn(performance, "now").mockReturnValue(performance.now() + 1000);
  Alert.alert("Sent");
  expect(isPressIgnored()).toBe(false);
  // The default "OK" button has no action of its own, but its handler still starts ignoring
  // presses.
  showNativeAlert.mock.lastCall?.[2]?.[0]?.onPress?.();
  expect(isPressIgnored()).toBe(true);
  now.mockRestore();
});

test("a layer that a native dialog opens is hidden by a call that came while the dialog was open", () => {
  const showNativeAlert = jest.spyOn(SystemAlert, "alert").mockReturnValue();
  const stack = new LayerStack();
  const createTree = (isRinging: boolean) => (
    <LayerHost stack={stack} planes={["sheet"]} backdropStyle={null}>
      {isRinging ? <Call /> : null}
    </LayerHost>
  );
  const { rerender } = render(createTree(false));
  const buttons = [
    { text: "Cancel" },
    { text: "OK", onPress: () => stack.open(() => <Text>Leaving...</Text>) },
  ];
  // The dialog takes its sequence number here, before the call is mounted. The order matters: a
  // dialog shown during the call would have the higher number.
  const closeDialog = Alert.alert("Leave the team?", "", buttons, { cancelable: false });
  expect(showNativeAlert.mock.lastCall?.[3]).toMatchObject({ cancelable: false });
  // Looks up the handler at each press, so it can press the same "OK" button again after the
  // dialog was closed by code.
  const pressOk = () => act(() => showNativeAlert.mock.lastCall?.[2]?.[1]?.onPress?.());
  rerender(createTree(true));
  pressOk();
  const isShown = () => screen.queryByText("Leaving...", { includeHiddenElements: false }) !== null;
  expect(isShown()).toBe(false);
  // The layer was only hidden, so it shows again without another press.
  rerender(createTree(false));
  expect(isShown()).toBe(true);

  // The dialog belongs to a screen that has closed. On phones it stays open, but its buttons have no effect any more.
  act(() => void stack.clearContent());
  // From here on the handler skips the button's action, so the press opens no new layer.
  closeDialog();
  pressOk();
  expect(isShown()).toBe(false);
});
