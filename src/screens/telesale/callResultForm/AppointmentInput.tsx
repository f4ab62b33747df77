import { View } from "react-native";
import type { Enquiry } from "../../../api/records/job";
import { DatePicker } from "../../../common/DatePicker";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { useFullscreenContent } from "../../../common/hooks/useFullscreenContent";
import { TimePicker } from "../../../common/TimePicker";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import type { AppointmentAnswer } from "./answers";
import { useForm } from "./formContext";
import { PickerRow, TextRow } from "./InputRow";

interface Props {
  enquiry: Enquiry;
  appointment: AppointmentAnswer;
}

export function AppointmentInput({ enquiry, appointment }: Props) {
  const { showError } = useAlerts();
  const showContent = useFullscreenContent();
  const { result, text } = useForm();
  const onChanged = (changed: AppointmentAnswer) =>
    result.onEnquiryValueChanged(enquiry, { ...appointment, ...changed });

  const onDatePressed = () =>
    showContent((close) => (
      <DatePicker
        initialDate={appointment.date}
        onSelected={(date) => {
          close();
          onChanged({ date: DateTimeHelper.toDateString(date) });
        }}
        onClosed={close}
        onError={() => {
          close();
          showError(text("JOB_SCRIPT_STEP_ENQUIRY_APPOINTMENT_FIELD_DATE_ERROR_PICKER_TEXT"));
        }}
      />
    ));

  const onTimePressed = () =>
    showContent((close) => (
      <TimePicker
        initialTime={appointment.time}
        onSelected={(time) => {
          close();
          onChanged({ time: DateTimeHelper.toTimeString(time) });
        }}
        onClosed={close}
        onError={() => {
          close();
          showError(text("JOB_SCRIPT_STEP_ENQUIRY_APPOINTMENT_FIELD_TIME_ERROR_PICKER_TEXT"));
        }}
      />
    ));

  return (
    <View>
      <PickerRow
        label={text("JOB_SCRIPT_STEP_ENQUIRY_APPOINTMENT_FIELD_DATE_TEXT")}
        value={appointment.date}
        onPress={onDatePressed}
      />
      <PickerRow
        label={text("JOB_SCRIPT_STEP_ENQUIRY_APPOINTMENT_FIELD_TIME_TEXT")}
        value={appointment.time}
        onPress={onTimePressed}
      />
      <TextRow
        multiline
        label={text("JOB_SCRIPT_STEP_ENQUIRY_APPOINTMENT_FIELD_NOTES_TEXT")}
        value={appointment.notes}
        onChangeText={(notes) => onChanged({ notes })}
      />
    </View>
  );
}
