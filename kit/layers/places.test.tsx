/*
 * Checks what an incoming call does to the rest of the screen: it dismisses the keyboard once, and
 * it hides a layer opened from a native dialog that was shown before the call. The call is a
 * component that draws nothing, so mounting and unmounting it starts and ends the call.
 */
import { act, render, screen } from "@testing-library/react-native";
import { Keyboard, Alert as SystemAlert, Text } from "react-native";
import { Alert } from "./alert";
import { LayerHost } from "./LayerHost";
import { LayerStack } from "./LayerStack";
import { useCallPlace } from "./places";

function Call() {
  useCallPlace();
  return null;
}

// The second render keeps the same position and `isShown`, so the effect does not run again.
test("the keyboard goes away when a call comes, and not again while it lasts", () => {
  const dismiss = jest.spyOn(Keyboard, "dismiss");
  const { rerender } = render(<Call />);
  rerender(<Call />);
  expect(dismiss).toHaveBeenCalledTimes(1);
});

test("what a question leads to waits behind a call that came below the phone's dialog", () => {
  const ask = jest.spyOn(SystemAlert, "alert").mockReturnValue();
  const stack = new LayerStack();
  const draw = (isRinging: boolean) => (
    <LayerHost stack={stack} planes={["sheet"]} backdropStyle={null}>
      {isRinging ? <Call /> : null}
    </LayerHost>
  );
  const { rerender } = render(draw(false));
  Alert.alert("Leave the team?", "", [
    { text: "OK", onPress: () => stack.open(() => <Text>Leaving...</Text>) },
  ]);
  rerender(draw(true));
  // The system dialog is mocked, so the test presses the button by calling the handler passed to
  // it.
  act(() => ask.mock.lastCall?.[2]?.[0]?.onPress?.());
  // A hidden layer stays mounted, so the query has to leave out hidden elements.
  const isShown = () => screen.queryByText("Leaving...", { includeHiddenElements: false }) !== null;
  expect(isShown()).toBe(false);
  rerender(draw(false));
  expect(isShown()).toBe(true);
});
