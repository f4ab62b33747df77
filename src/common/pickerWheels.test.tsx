import { Picker } from "@react-native-picker/picker";
import { fireEvent, screen } from "@testing-library/react-native";
import { renderScreen } from "../testing/renderScreen";
import { ClassicThemeTable } from "../themes/classic/ClassicThemeTable";
import { CommonPicker } from "./CommonPicker.ios";
import { DatePicker } from "./DatePicker";
import { TimePicker } from "./TimePicker";

// Only iPhones show wheels. Other devices show a list, a system dialog or a browser input.

beforeEach(() => jest.clearAllMocks());
afterEach(() => jest.restoreAllMocks());

const onSelected = jest.fn();
const onDismissed = jest.fn();
const optionPicker = (
  <CommonPicker
    options={[
      { title: "One", value: 1 },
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

test("Done selects the first option if the current value is not among the options", () => {
  renderScreen(<CommonPicker {...optionPicker.props} selectedValue={5} />);
  fireEvent.press(screen.getByRole("button", { name: "Done" }));
  expect(onSelected.mock.calls).toEqual([[1]]);
});

const dateTimeProps = { onSelected, onClosed: onDismissed, onError: onDismissed };

test.each([
  [/^COMMON_PICKER_(?!ANDROID)/, optionPicker],
  [/^COMMON_DATE_PICKER_(?!INPUT)/, <DatePicker key="date" {...dateTimeProps} />],
  [/^COMMON_TIME_PICKER_(?!INPUT)/, <TimePicker key="time" {...dateTimeProps} />],
])("the picker uses all of its styles: %s", (namePattern, picker) => {
  const styles = (Object.keys(ClassicThemeTable) as (keyof typeof ClassicThemeTable)[])
    .filter((name) => namePattern.test(name))
    .map((name, position) => {
      jest.replaceProperty(ClassicThemeTable, name, { zIndex: position + 100 } as never);
      return { name, expectedStyle: `"zIndex":${position + 100}` };
    });
  renderScreen(picker);
  const rendered = JSON.stringify(screen.toJSON());
  expect(styles.length).toBeGreaterThan(7);
  expect(styles.filter(({ expectedStyle }) => !rendered.includes(expectedStyle))).toEqual([]);
});
