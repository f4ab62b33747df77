/*
 * Asks whether to call the contact again and, if so, when. "No" is stored at once, while "yes"
 * opens a list of times, in which the custom entry leads to a date dialog and then a time dialog.
 * The answer lives in the shared result, which also supplies the start values of the dialogs and
 * the time in the title of the "yes" option. Until a time is picked, the earlier answer stays.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { useTrackVisibility } from "kit/hooks/useTrackVisibility";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { usePickers } from "../../../common/hooks/usePickers";
import { DomainConstants } from "../../../constants/DomainConstants";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import { useTexts } from "../../../languages/useTexts";
import { customCallAgain, getCallAfterTimeString } from "./callAgainTexts";
import { offersCallAgain, requiresCallAgain } from "./callResultRules";
import { ChoicePart } from "./FormPart";
import { useForm } from "./formContext";

const no = DomainConstants.JOB_CALL_RESULT_CALL_AGAIN_NO;
const yes = DomainConstants.JOB_CALL_RESULT_CALL_AGAIN_YES;

/** The choice whether and when to call the contact again. */
export function CallAgain() {
  const texts = useTexts();
  const { showError } = useAlerts();
  const { pickDate, pickTime, pickOption } = usePickers();
  const trackVisibility = useTrackVisibility();
  const { variant, job, result, text } = useForm();
  const callStatus = useSnapshot(result, (state) => state.callStatus);
  const callAgain = useSnapshot(result, (state) => state.callAgain);
  const date = useSnapshot(result, (state) => state.callAgainSelectedDate);
  const time = useSnapshot(result, (state) => state.callAgainSelectedTime);
  // This return has to follow the hooks above, because React needs the same hooks in every render.
  if (!offersCallAgain(job, callStatus)) return null;

  const timeText = (seconds: number) =>
    getCallAfterTimeString(
      seconds,
      { callAgainSelectedDate: date, callAgainSelectedTime: time },
      texts,
      text,
    );

  const onCustomTimeChosen = async () => {
    // Called before the dialog opens, so that the check below covers the time while it is open.
    const checkStillVisible = trackVisibility();
    const newDate = await pickDate({
      initialDate: date && DateTimeHelper.toDateString(date),
      errorText: text.callAgain.datePickerError,
    });
    // A call may have come in while the date dialog was open, because Android keeps the dialog on top. Then the time
    // dialog must not open, as it would cover the call.
    if (!newDate || !checkStillVisible()) return;
    const newTime = await pickTime({
      initialTime: time && DateTimeHelper.toTimeString(time),
      errorText: text.callAgain.timePickerError,
    });
    // The date is stored only together with the time, so closing the second dialog drops the new
    // date, too. A moment in the past is refused by the result, which then keeps the earlier
    // answer.
    if (newTime && !result.onCallAgainDateTimeChosen(newDate, newTime)) showError(text.callAgain.pastError);
  };

  const onYesPressed = async () => {
    // An exact time selects the custom entry, since its seconds need not be in the list. If there
    // is no answer yet, or the answer is "no" (0), the list starts at the default of the variant.
    const seconds = await pickOption<number>({
      options: DomainConstants.JOB_CALL_RESULT_CALL_AGAIN_TIMES.map((value) => ({
        title: timeText(value),
        value,
      })),
      selectedValue: callAgain ? (date && time ? customCallAgain : callAgain) : variant.initialCallAgain,
    });
    if (seconds === customCallAgain) await onCustomTimeChosen();
    else if (seconds !== null) result.onCallAgainStatusChanged(seconds);
  };

  const yesTitle = text.callAgain.yes;
  // The values for "no" and for "yes, at an unknown time" are markers; as durations they would
  // read as 0 and 1 seconds.
  const isTimed = callAgain !== null && callAgain !== no && callAgain !== yes;
  // While callAgain is null, neither option is marked as chosen.
  return (
    <ChoicePart
      label={`${text.callAgain.title} ${requiresCallAgain(job, callStatus) ? "*" : ""}`}
      hint={text.callAgain.hint}
      options={[
        { value: false, title: text.callAgain.no },
        {
          value: true,
          title: isTimed ? `${yesTitle}, ${text.callAgain.in} ${timeText(callAgain)}` : yesTitle,
        },
      ]}
      isChosen={(again) => callAgain !== null && again === (callAgain !== no)}
      onChosen={(again) => (again ? onYesPressed() : result.onCallAgainAfterTimeZeroClicked())}
    />
  );
}
