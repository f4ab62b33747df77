/*
 * Checks that pickers report a choice, a cancellation or an error exactly as their callers expect,
 * on iPhones and on other devices. Components are rendered directly with shared callback mocks, or
 * through `usePickers` where the promise and the closing matter. Native parts are driven through
 * their props or through spied functions, since no real wheel or dialog opens. The last test
 * replaces theme entries to prove that the pickers use them.
 */
import DateTimeWheel, { DateTimePickerAndroid } from "@react-native-community/datetimepicker";
import { Picker } from "@react-native-picker/picker";
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { BackHandler, Text } from "react-native";
import { renderScreen } from "../testing/renderScreen";
import { ClassicThemeTable } from "../themes/classic/ClassicThemeTable";
import { CommonPicker } from "./CommonPicker.ios";
import { DatePicker } from "./DatePicker";
import { DateTimePicker as AndroidDateTimePicker } from "./DateTimePicker.android";
import { usePickers } from "./hooks/usePickers";
import { TimePicker } from "./TimePicker";

// These tests run as on an iPhone. Only iPhones show wheels. Other devices show a list, a system dialog or a browser
// input.

beforeEach(() => jest.clearAllMocks());
// Also puts back the theme entries that the last test replaces.
afterEach(() => jest.restoreAllMocks());

const onSelected = jest.fn();
const onDismissed = jest.fn();
/**
 * Serves as an element to render and as a source of props for the variants in other tests.
 */
const optionPicker = (
  <CommonPicker
    options={[
      { title: "None", value: 0 },
      { title: "Two", value: 2 },
    ]}
    onSelected={onSelected}
    onCancelled={onDismissed}
  />
);

test("the value on the wheel is selected only when Done is pressed", () => {
  renderScreen(optionPicker);
  fireEvent(screen.UNSAFE_getByType(Picker), "valueChange", 2);
  expect(onSelected).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole("button", { name: "Done" }));
  expect(onSelected.mock.calls).toEqual([[2]]);
  fireEvent.press(screen.getByRole("button", { name: "Cancel" }));
  expect(onDismissed).toHaveBeenCalledTimes(1);
});

// The value 5 matches no option, so Done yields 0, the value of "None".
test.each([
  ["the current value", 2, 2],
  ["the first option if the current value is not among the options", 5, 0],
])("Done selects %s", (_, selectedValue, expected) => {
  renderScreen(<CommonPicker {...optionPicker.props} selectedValue={selectedValue} />);
  fireEvent.press(screen.getByRole("button", { name: "Done" }));
  expect(onSelected.mock.calls).toEqual([[expected]]);
});

/**
 * Passes on whatever the promise resolves with, so a cancelled picker is recorded as a call with
 * null.
 */
function PickerButton() {
  const { pickOption } = usePickers();
  return <Text onPress={async () => onSelected(await pickOption(optionPicker.props))}>Open</Text>;
}

/**
 * Must run before rendering, or the subscription to the back button is missed. The returned
 * function calls the listener that was registered last.
 */
const spyOnBack = () => {
  const subscribe = jest.spyOn(BackHandler, "addEventListener");
  return () => act(() => void subscribe.mock.lastCall?.[1]({} as never));
};

test.each(["Cancel", "Back"])("%s closes the picker", async (button) => {
  const pressBack = spyOnBack();
  renderScreen(<PickerButton />);
  fireEvent.press(screen.getByText("Open"));
  if (button === "Back") pressBack();
  else fireEvent.press(screen.getByRole("button", { name: button }));
  expect(screen.queryByText("Done")).toBeNull();
  await waitFor(() => expect(onSelected.mock.calls).toEqual([[null]]));
});

test("other devices show a list, in which a single press selects an option", () => {
  const pressBack = spyOnBack();
  // The explicit extension loads the general version, where "./CommonPicker" alone would resolve
  // to the one for iPhones.
  const { CommonPicker: ListPicker } =
    jest.requireActual<typeof import("./CommonPicker")>("./CommonPicker.tsx");
  renderScreen(<ListPicker {...optionPicker.props} selectedValue={2} />);
  expect(screen.getByRole("radio", { name: "Two", checked: true })).toBeOnTheScreen();
  fireEvent.press(screen.getByRole("radio", { name: "None", checked: false }));
  expect(onSelected.mock.calls).toEqual([[0]]);
  fireEvent.press(screen.getByRole("button", { name: "Cancel" }));
  expect(onDismissed).toHaveBeenCalledTimes(1);
  pressBack();
  // The picker is still mounted, because the mocked callback does not close it, so Back reports a
  // second cancellation.
  expect(onDismissed).toHaveBeenCalledTimes(2);
});

const dateTimeProps = { onSelected, onClosed: onDismissed, onError: onDismissed };

test("Done selects a date within the limits, even if the wheel was not turned", () => {
  const [minimumDate, maximumDate] = [new Date(1977, 0, 1), new Date(2009, 0, 1)];
  renderScreen(<DatePicker {...{ ...dateTimeProps, minimumDate, maximumDate }} />);
  expect(screen.UNSAFE_getByType(DateTimeWheel).props).toMatchObject({ minimumDate, maximumDate });
  fireEvent.press(screen.getByRole("button", { name: "Done" }));
  // No value was given, and today lies after the maximum, so the result is the limit itself: 1
  // January 2009.
  expect(onSelected.mock.calls).toEqual([[maximumDate]]);
});

test.each(["date", "time"] as const)(
  "Android's own %s dialog reports its result and closes with its component",
  (mode) => {
    const open = jest.spyOn(DateTimePickerAndroid, "open").mockReturnValue();
    const dismiss = jest.spyOn(DateTimePickerAndroid, "dismiss").mockResolvedValue(true);
    const [value, minimumDate, maximumDate] = [2000, 1977, 2009].map((year) => new Date(year, 0, 1));
    const onError = jest.fn();
    const limits = { minimumDate, maximumDate };
    const { unmount } = renderScreen(
      <AndroidDateTimePicker
        {...{ ...dateTimeProps, ...limits, onError, value: value as Date, cancelText: "", doneText: "" }}
        mode={mode}
      />,
    );
    // Keeps the options passed to the system dialog, so that the test can call their callbacks as
    // Android would.
    const [dialog] = open.mock.lastCall ?? [];
    expect(dialog).toMatchObject({ mode, value, ...limits });
    dialog?.onValueChange?.({} as never, new Date(1999, 1, 3));
    expect(onSelected.mock.calls).toEqual([[new Date(1999, 1, 3)]]);
    dialog?.onDismiss?.();
    expect(onDismissed).toHaveBeenCalledTimes(1);
    dialog?.onError?.(new Error("No activity"));
    expect(onError).toHaveBeenCalledTimes(1);
    unmount();
    // The system dialog is not part of the React tree, so unmounting does not remove it unless the
    // component dismisses it.
    expect(dismiss).toHaveBeenCalledWith(mode);
  },
);

// The lookaheads leave out the styles for the list and the browser input, which an iPhone does not
// show.
test.each([
  [/^COMMON_PICKER_(?!ANDROID)/, optionPicker],
  [/^COMMON_DATE_PICKER_(?!INPUT)/, <DatePicker key="date" {...dateTimeProps} />],
  [/^COMMON_TIME_PICKER_(?!INPUT)/, <TimePicker key="time" {...dateTimeProps} />],
])("the picker uses all of its styles: %s", (namePattern, picker) => {
  const styles = (Object.keys(ClassicThemeTable) as (keyof typeof ClassicThemeTable)[])
    .filter((name) => namePattern.test(name))
    .map((name, position) => {
      // Marks each style with its own number before rendering: the first gets 100, the second 101.
      // Starting at 100 keeps the numbers at equal length; with 1 and 10, the search for
      // "zIndex":1 would also find "zIndex":10.
      jest.replaceProperty(ClassicThemeTable, name, { zIndex: position + 100 } as never);
      return { name, expectedStyle: `"zIndex":${position + 100}` };
    });
  renderScreen(picker);
  const rendered = JSON.stringify(screen.toJSON());
  // Guards against a pattern that matches few or no names, with which the next check would pass
  // without proving anything.
  expect(styles.length).toBeGreaterThan(7);
  // Keeps the styles whose number does not appear in the output, so a failure shows their names.
  expect(styles.filter(({ expectedStyle }) => !rendered.includes(expectedStyle))).toEqual([]);
});
