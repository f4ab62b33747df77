import { useSnapshot } from "kit/hooks/useSnapshot";
import { CommonPicker } from "../../../common/CommonPicker";
import { DatePicker } from "../../../common/DatePicker";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { useFullscreenContent } from "../../../common/hooks/useFullscreenContent";
import { TimePicker } from "../../../common/TimePicker";
import { DomainConstants } from "../../../constants/DomainConstants";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import { useTexts } from "../../../languages/useTexts";
import { Choices } from "./Choices";
import { customCallAgain, getCallAfterTimeString } from "./callAgainTexts";
import { offersCallAgain, requiresCallAgain } from "./callResultRules";
import { FormPart } from "./FormPart";
import { useForm } from "./formContext";

const no = DomainConstants.JOB_CALL_RESULT_CALL_AGAIN_NO;
const yes = DomainConstants.JOB_CALL_RESULT_CALL_AGAIN_YES;

/** Whether the contact is to be called again, and when. */
export function CallAgain() {
  const texts = useTexts();
  const { showError } = useAlerts();
  const showContent = useFullscreenContent();
  const { host, job, result, text } = useForm();
  const callStatus = useSnapshot(result, (state) => state.callStatus);
  const callAgain = useSnapshot(result, (state) => state.callAgain);
  const date = useSnapshot(result, (state) => state.callAgainSelectedDate);
  const time = useSnapshot(result, (state) => state.callAgainSelectedTime);
  if (!offersCallAgain(job, callStatus)) return null;

  const timeText = (seconds: number) =>
    getCallAfterTimeString(
      seconds,
      { callAgainSelectedDate: date, callAgainSelectedTime: time },
      texts,
      text,
    );

  const onTimeSelected = (newDate: Date, newTime: Date) => {
    if (!result.onCallAgainDateTimeChosen(newDate, newTime)) {
      showError(text("JOB_RESULT_CALL_AGAIN_CUSTOM_ERROR_BEFORE_PICKER_TEXT"));
    }
  };

  const onDateSelected = (newDate: Date) =>
    showContent((close) => (
      <TimePicker
        initialTime={time && DateTimeHelper.toTimeString(time)}
        onSelected={(newTime) => {
          close();
          onTimeSelected(newDate, newTime);
        }}
        onClosed={close}
        onError={() => {
          close();
          showError(text("JOB_RESULT_CALL_AGAIN_CUSTOM_ERROR_TIME_PICKER_TEXT"));
        }}
      />
    ));

  const onCallAgainAfterTimeSelected = (seconds: number) => {
    if (seconds !== customCallAgain) {
      result.onCallAgainStatusChanged(seconds);
      return;
    }
    showContent((close) => (
      <DatePicker
        initialDate={date && DateTimeHelper.toDateString(date)}
        onSelected={(newDate) => {
          close();
          onDateSelected(newDate);
        }}
        onClosed={close}
        onError={() => {
          close();
          showError(text("JOB_RESULT_CALL_AGAIN_CUSTOM_ERROR_DATE_PICKER_TEXT"));
        }}
      />
    ));
  };

  const onCallAgainAfterTimePickerShouldShow = () =>
    showContent((close) => (
      <CommonPicker
        options={DomainConstants.JOB_CALL_RESULT_CALL_AGAIN_TIMES.map((seconds) => ({
          title: timeText(seconds),
          value: seconds as number,
        }))}
        selectedValue={callAgain ? (date && time ? customCallAgain : callAgain) : host.callAgainStart}
        onSelected={(seconds) => {
          close();
          onCallAgainAfterTimeSelected(seconds);
        }}
        onCancelled={close}
      />
    ));

  const yesTitle = text("JOB_RESULT_CALL_AGAIN_YES_TEXT");
  const isTimed = callAgain !== null && callAgain !== no && callAgain !== yes;
  const label = `${text("JOB_RESULT_CALL_AGAIN_TITLE_TEXT")} ${requiresCallAgain(job, callStatus) ? "*" : ""}`;
  return (
    <FormPart label={label} hint={text("JOB_RESULT_CALL_AGAIN_HINT_TEXT")}>
      <Choices
        label={label}
        options={[
          { value: false, title: text("JOB_RESULT_CALL_AGAIN_NO_TEXT") },
          {
            value: true,
            title: isTimed
              ? `${yesTitle}, ${text("JOB_RESULT_CALL_AGAIN_IN_TEXT")} ${timeText(callAgain)}`
              : yesTitle,
          },
        ]}
        isChosen={(again) => callAgain !== null && again === (callAgain !== no)}
        onChosen={(again) =>
          again ? onCallAgainAfterTimePickerShouldShow() : result.onCallAgainAfterTimeZeroClicked()
        }
      />
    </FormPart>
  );
}
