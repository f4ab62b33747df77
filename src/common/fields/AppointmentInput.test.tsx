/*
 * Enters an appointment through the real pickers and the notes input, in a form that stores each
 * change and exposes it to the test. Each picker is handled in the same order: press the field,
 * turn the wheel, then press Done or Cancel. Fields are found by their accessibility label, which
 * includes the value once there is one, so the name to press changes from "Date" to "Date:
 * 2027-02-28". The last test simulates a picker that fails to open.
 */
import DateTimePicker from "@react-native-community/datetimepicker";
import { act, fireEvent, screen } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { useState } from "react";
import { renderScreen } from "../../testing/renderScreen";
import { DatePicker } from "../DatePicker";
import { TimePicker } from "../TimePicker";
import { type Appointment, AppointmentInput } from "./AppointmentInput";

const texts = {
  date: "Date",
  time: "Time",
  notes: "Notes",
  datePickerError: "No date picker",
  timePickerError: "No time picker",
};
let appointment: Appointment;

function AppointmentForm() {
  const [value, setValue] = useState<Appointment>({});
  appointment = value;
  return (
    <AppointmentInput
      look="CALL_CENTER_TICKET_FORM_INPUT_APPOINTMENT"
      appointment={value}
      texts={texts}
      onChanged={setValue}
    />
  );
}

const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));
/**
 * Throws unless exactly one wheel is mounted, so it also proves that a picker is open.
 */
const getWheel = () => screen.UNSAFE_getByType(DateTimePicker);

/** Turns the wheel, and waits until the field has the given label. */
async function turnWheel(to: Date, button: "Done" | "Cancel", label: string) {
  fireEvent(getWheel(), "valueChange", {}, to);
  press(button);
  expect(await screen.findByRole("button", { name: label })).toBeOnTheScreen();
}

test("date, time and notes are entered independently, in the time zone of the phone", async () => {
  renderScreen(<AppointmentForm />);
  fireEvent.changeText(screen.getByLabelText("Notes"), "Ask for Ms Mai");
  expect(screen.getByLabelText("Notes")).toHaveProp("value", "Ask for Ms Mai");
  press("Date");
  // Months count from 0, so this is 28 February, five minutes after local midnight. In a time zone
  // ahead of UTC, a conversion through UTC would give the 27th.
  await turnWheel(new Date(2027, 1, 28, 0, 5), "Done", "Date: 2027-02-28");
  press("Time");
  await turnWheel(new Date(2027, 0, 1, 6, 5), "Done", "Time: 06:05");
  const expected = { date: "2027-02-28", time: "06:05", notes: "Ask for Ms Mai" };
  expect(appointment).toEqual(expected);

  press("Date: 2027-02-28");
  // The stored text has to be read back as local midnight. `new Date("2027-02-28")` would mean
  // midnight in UTC instead.
  expect(getWheel().props.value).toEqual(new Date(2027, 1, 28));
  // The wheel is turned to 1 May but cancelled, so the label keeps the old date.
  await turnWheel(new Date(2027, 4, 1), "Cancel", "Date: 2027-02-28");
  press("Time: 06:05");
  // Only hours and minutes are compared, because the stored "06:05" says nothing about the day.
  const { value } = getWheel().props;
  expect([value.getHours(), value.getMinutes()]).toEqual([6, 5]);
  await turnWheel(new Date(2027, 0, 1, 9, 0), "Cancel", "Time: 06:05");
  // Changing the notes last shows that date and time are kept, also after two cancelled pickers.
  fireEvent.changeText(screen.getByLabelText("Notes"), "Ask for Ms Mai's sister");
  expect(appointment).toEqual({ ...expected, notes: "Ask for Ms Mai's sister" });
});

test.each([
  ["Date", () => screen.UNSAFE_getByType(DatePicker), "No date picker"],
  ["Time", () => screen.UNSAFE_getByType(TimePicker), "No time picker"],
])("an error is shown if the phone cannot open its picker: %s", (name, getPicker, message) => {
  const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
  renderScreen(<AppointmentForm />);
  press(name);
  act(() => getPicker().props.onError(new Error("No activity")));
  expect(alert).toHaveBeenLastCalledWith("Error", message, expect.anything());
  // A missing Done button shows that the failed picker has closed and does not stay behind the
  // alert.
  expect(screen.queryByRole("button", { name: "Done" })).toBeNull();
});
