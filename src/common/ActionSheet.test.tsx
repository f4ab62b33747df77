/*
 * Tests the options, positions and closing order of action sheets. The first test renders the
 * sheet directly and checks which options appear and which position a press reports. The second
 * opens a sheet through `useActionSheet` from a small component, then dismisses it or makes a
 * choice, and checks the modal's content at the moment the choice's handler runs.
 */
import { act, fireEvent, screen } from "@testing-library/react-native";
import { Touchable } from "kit/layers/Touchable";
import { BackHandler } from "react-native";
import { renderScreen } from "../testing/renderScreen";
import { ActionSheet } from "./ActionSheet";
import { useActionSheet } from "./hooks/useActionSheet";

const getButtonIds = () => screen.getAllByRole("button").map(({ props }) => props.testID);

test("options that are not texts are left out and still counted in the positions", () => {
  const onOptionPressed = jest.fn();
  renderScreen(
    <ActionSheet
      options={["Camera", null, "Cancel"]}
      onOptionPressed={onOptionPressed}
      onCancelled={jest.fn()}
    />,
  );
  // Position 1 holds null and gets no button, but "Cancel" keeps position 2, so callers can
  // compare against their own array.
  expect(getButtonIds()).toEqual(["action_sheet_option_0", "action_sheet_option_2"]);
  fireEvent.press(screen.getByRole("button", { name: "Cancel" }));
  expect(onOptionPressed.mock.calls).toEqual([[2]]);
});

const subscribe = jest.spyOn(BackHandler, "addEventListener");
/**
 * Calls the listener of the latest Back subscription directly, which is the second argument of
 * `addEventListener`.
 */
const pressBack = () => act(() => void subscribe.mock.lastCall?.[1]({} as never));
const onChosen = jest.fn();

function Opener() {
  const openSheet = useActionSheet();
  const choices = ["Today", "This week"].map((title) => ({ title, onPress: () => onChosen(title) }));
  return <Touchable testID="opener" onPress={() => openSheet("Period", choices, "Cancel")} />;
}

test("the sheet closes before the handler of a choice runs, and neither Cancel nor Back runs one", () => {
  const { instances } = renderScreen(<Opener />);
  const choose = (name: string) => {
    fireEvent.press(screen.getByTestId("opener"));
    expect(screen.getByText("Period")).toBeOnTheScreen();
    fireEvent.press(screen.getByRole("button", { name }));
    expect(screen.queryByText("Period")).toBeNull();
  };
  choose("Cancel");
  fireEvent.press(screen.getByTestId("opener"));
  pressBack();
  expect(screen.queryByText("Period")).toBeNull();
  expect(onChosen).not.toHaveBeenCalled();
  // This expectation runs inside the handler, so it fails if the modal still has content at that
  // point.
  onChosen.mockImplementation(() => expect(instances.AppFullscreenModal.getContent()).toBeNull());
  choose("This week");
  expect(onChosen.mock.calls).toEqual([["This week"]]);
});
