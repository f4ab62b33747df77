/*
 * Tests the hook through a button whose action stays pending until the test settles it.
 * `renderButton` collects one entry in `runs` for each started action, so the length of the list
 * tells whether a press was accepted, and an entry's `finish` or `fail` ends that run. With this
 * control over timing, the tests can look at the screen during a run, after it, and after
 * unmounting.
 */
import { act, fireEvent, screen } from "@testing-library/react-native";
import { Touchable } from "kit/layers/Touchable";
import { BackHandler, Text } from "react-native";
import { renderScreen } from "../../testing/renderScreen";
import { useAction } from "./useAction";

interface Props {
  action: () => Promise<void>;
  onError: (error: unknown) => void;
}

/**
 * The spy still calls the real method. It records the registered handlers, so a test can call the
 * latest one as if Back were pressed.
 */
const addBackListener = jest.spyOn(BackHandler, "addEventListener");

function SendButton({ action, onError }: Props) {
  const { run, running } = useAction(action, {
    loading: { look: "UPDATE_KYC", text: "Sending..." },
    onError,
  });
  return (
    <Touchable onPress={run}>
      <Text>{running ? "Running" : "Send"}</Text>
    </Touchable>
  );
}

function renderButton() {
  const runs: { finish: () => Promise<void>; fail: (error: Error) => Promise<void> }[] = [];
  const onError = jest.fn();
  const action = () =>
    new Promise<void>((resolve, reject) => {
      runs.push({
        // `act` applies the state updates that follow the settled promise before the test goes on.
        finish: () => act(async () => resolve()),
        fail: (error) => act(async () => reject(error)),
      });
    });
  const view = renderScreen(<SendButton action={action} onError={onError} />);
  // Looked up once, before a loading layer can hide the button from queries by role.
  const button = screen.getByRole("button");
  return { ...view, runs, onError, press: () => fireEvent.press(button) };
}

test("ignores presses during a run, even in the same tick, and can run again afterwards", async () => {
  const { runs, press } = renderButton();
  // Calling the handler directly twice inside one `act` leaves no render in between. Both calls
  // see the same `running` value, so a check of that state alone would let the second one through.
  const onPress = screen.getByRole("button").props.onClick;
  act(() => {
    onPress();
    onPress();
  });
  press();
  // Three presses, one run: two in the same tick and one after the render.
  expect(runs).toHaveLength(1);
  expect(screen.getByText("Running", { includeHiddenElements: true })).toBeOnTheScreen();
  expect(screen.getByText("Sending...")).toBeOnTheScreen();
  // Back must not leave the screen meanwhile.
  expect(addBackListener.mock.lastCall?.[1]({} as never)).toBe(true);

  await runs[0]?.finish();
  expect(screen.getByText("Send")).toBeOnTheScreen();
  expect(screen.queryByText("Sending...")).toBeNull();
  press();
  expect(runs).toHaveLength(2);
  await runs[1]?.finish();
});

test("reports an error after the loading layer has closed", async () => {
  const { runs, press, onError, instances } = renderButton();
  press();
  // The error handler may open another sheet.
  onError.mockImplementation(() => expect(instances.AppFullscreenModal.getContent()).toBeNull());
  const error = new Error("offline");
  await runs[0]?.fail(error);
  // Exactly one report, with the original error object.
  expect(onError.mock.calls).toEqual([[error]]);
  // A failed run must release the button just as a successful one does.
  press();
  expect(runs).toHaveLength(2);
  await runs[1]?.finish();
});

test("closes only its own loading layer", async () => {
  const { runs, press, instances } = renderButton();
  press();
  // Other content takes the place of the loading message during the run. The end of the run must
  // not remove it.
  act(() => instances.AppFullscreenModal.setContent(<Text>Choose a number</Text>));
  await runs[0]?.finish();
  expect(screen.getByText("Choose a number")).toBeOnTheScreen();
});

test("after the screen is unmounted, an error is not reported and the loading layer still closes", async () => {
  const { runs, press, onError, instances, unmount } = renderButton();
  press();
  // The order matters: the action is still pending when its component disappears, and fails only
  // afterwards.
  unmount();
  await runs[0]?.fail(new Error("offline"));
  expect(onError).not.toHaveBeenCalled();
  expect(instances.AppFullscreenModal.getContent()).toBeNull();
});
