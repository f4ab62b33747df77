/*
 * Renders an appointment answer as a date picker, a time picker and a text row for notes. Each of
 * them reports only its own part, which is merged into the current answer before the shared result
 * replaces it.
 */
import { View } from "react-native";
import type { Enquiry } from "../../../api/records/job";
import { usePickers } from "../../../common/hooks/usePickers";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import type { AppointmentAnswer } from "./answers";
import { useForm } from "./formContext";
import { PickerRow, TextRow } from "./InputRow";

interface Props {
  enquiry: Enquiry;
  appointment: AppointmentAnswer;
}

export function AppointmentInput({ enquiry, appointment }: Props) {
  const { pickDate, pickTime } = usePickers();
  const { result, text } = useForm();
  // Without the merge, a new time would drop the date and the notes.
  const onChanged = (changed: AppointmentAnswer) =>
    result.onEnquiryValueChanged(enquiry, { ...appointment, ...changed });

  const onDatePressed = async () => {
    const date = await pickDate({
      initialDate: appointment.date,
      errorText: text.appointment.datePickerError,
    });
    // The picker returns an object, but the answer holds a string such as "2027-01-30". If nothing
    // was picked, the answer stays as it is.
    if (date) onChanged({ date: DateTimeHelper.toDateString(date) });
  };

  const onTimePressed = async () => {
    const time = await pickTime({
      initialTime: appointment.time,
      errorText: text.appointment.timePickerError,
    });
    if (time) onChanged({ time: DateTimeHelper.toTimeString(time) });
  };

  return (
    <View>
      <PickerRow label={text.appointment.date} value={appointment.date} onPress={onDatePressed} />
      <PickerRow label={text.appointment.time} value={appointment.time} onPress={onTimePressed} />
      <TextRow
        multiline
        label={text.appointment.notes}
        value={appointment.notes}
        onChangeText={(notes) => onChanged({ notes })}
      />
    </View>
  );
}
