/*
 * Shows date, time and notes as three rows and reports every change as a complete new appointment.
 * The component keeps no copy of its own: the parent has to store what `onChanged` receives and
 * pass it back, otherwise the rows keep showing the old values. Date and time pass through a
 * picker and are converted to text, while the notes are reported on each keystroke.
 */
import { View } from "react-native";
import { DateTimeHelper } from "../../helpers/DateTimeHelper";
import type { NameWith } from "../../themes/ThemeStyles";
import { useTheme } from "../../themes/useTheme";
import { usePickers } from "../hooks/usePickers";
import { PickerRow, TextRow } from "./InputRow";

/** The date as "YYYY-MM-DD", the time as "HH:MM", and a remark. */
export interface Appointment {
  date?: string;
  time?: string;
  /**
   * Clearing the input leaves an empty string here, not undefined.
   */
  notes?: string;
}

export interface AppointmentTexts {
  date: string;
  time: string;
  notes: string;
  /**
   * Passed to the date picker, which shows it if the phone cannot open one.
   */
  datePickerError: string;
  timePickerError: string;
}

interface Props {
  look: NameWith<"INPUT_GROUP_INPUT_MULTIPLE_STYLE">;
  appointment: Appointment;
  texts: AppointmentTexts;
  onChanged: (appointment: Appointment) => void;
}

/** The fields of an appointment with a contact, such as a meeting or a callback. */
export function AppointmentInput({ look, appointment, texts, onChanged }: Props) {
  const theme = useTheme();
  const { pickDate, pickTime } = usePickers();

  const onDatePressed = async () => {
    const date = await pickDate({ initialDate: appointment.date, errorText: texts.datePickerError });
    // Without a date, for instance after Cancel, nothing is reported and the old date stays. The
    // spread keeps time and notes, since `onChanged` replaces the whole appointment.
    if (date) onChanged({ ...appointment, date: DateTimeHelper.toDateString(date) });
  };
  const onTimePressed = async () => {
    const time = await pickTime({ initialTime: appointment.time, errorText: texts.timePickerError });
    if (time) onChanged({ ...appointment, time: DateTimeHelper.toTimeString(time) });
  };

  return (
    <View style={theme[`${look}_BLOCK_STYLE`]}>
      <PickerRow look={look} label={texts.date} value={appointment.date} onPress={onDatePressed} />
      <PickerRow look={look} label={texts.time} value={appointment.time} onPress={onTimePressed} />
      <TextRow
        look={look}
        multipleStyle={theme[`${look}_INPUT_GROUP_INPUT_MULTIPLE_STYLE`]}
        label={texts.notes}
        value={appointment.notes}
        onChangeText={(notes) => onChanged({ ...appointment, notes })}
      />
    </View>
  );
}
