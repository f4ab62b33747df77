import { View } from "react-native";
import { DateTimeHelper } from "../../helpers/DateTimeHelper";
import { usePickers } from "../hooks/usePickers";
import { PickerRow, TextRow } from "./InputRow";

/** "YYYY-MM-DD", "HH:MM" and a remark. */
export interface Appointment {
  date?: string;
  time?: string;
  notes?: string;
}

export interface AppointmentTexts {
  date: string;
  time: string;
  notes: string;
  datePickerError: string;
  timePickerError: string;
}

interface Props {
  appointment: Appointment;
  texts: AppointmentTexts;
  onChanged: (appointment: Appointment) => void;
}

/** When to meet a contact or to call again. */
export function AppointmentInput({ appointment, texts, onChanged }: Props) {
  const { pickDate, pickTime } = usePickers();

  const onDatePressed = async () => {
    const date = await pickDate({ initialDate: appointment.date, errorText: texts.datePickerError });
    if (date) onChanged({ ...appointment, date: DateTimeHelper.toDateString(date) });
  };
  const onTimePressed = async () => {
    const time = await pickTime({ initialTime: appointment.time, errorText: texts.timePickerError });
    if (time) onChanged({ ...appointment, time: DateTimeHelper.toTimeString(time) });
  };

  return (
    <View>
      <PickerRow label={texts.date} value={appointment.date} onPress={onDatePressed} />
      <PickerRow label={texts.time} value={appointment.time} onPress={onTimePressed} />
      <TextRow
        multiline
        label={texts.notes}
        value={appointment.notes}
        onChangeText={(notes) => onChanged({ ...appointment, notes })}
      />
    </View>
  );
}
