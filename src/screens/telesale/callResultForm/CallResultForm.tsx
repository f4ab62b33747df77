import { useSnapshot } from "kit/hooks/useSnapshot";
import { type StyleProp, TextInput, type ViewStyle } from "react-native";
import type { Job } from "../../../api/records/job";
import { DomainConstants } from "../../../constants/DomainConstants";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { CallAgain } from "./CallAgain";
import type { CallResult } from "./CallResult";
import { needsReason } from "./callResultRules";
import type { DataByCode } from "./EnquiryHelper";
import { ChoicePart, FormPart } from "./FormPart";
import type { FormVariant, SubmittedCall } from "./FormVariant";
import { FormContext, useForm } from "./formContext";
import { Script } from "./Script";
import { SubmitButton } from "./SubmitButton";

interface CallResultFormProps {
  variant: FormVariant;
  firstPartStyle?: StyleProp<ViewStyle>;
  job: Job;
  result: CallResult;
  /** The values for the placeholders in the introductions of the script's steps. */
  contactData?: DataByCode | null;
  /**
   * The call that the result belongs to; null while no result can be submitted, for example before the end of the call.
   */
  call: SubmittedCall | null;
  /** Must update `job` with `withStepToggled`, to open or close the pressed step. */
  onScriptStepPressed: (position: number) => void;
  /** Loads the next contact. In standard jobs, the alert after a successful submit has a button for this. */
  onNextButtonPressed?: () => void;
  /** Runs when the agent presses Submit, before the inputs are checked. */
  onSubmitStarted?: () => void;
}

/** The form for the result of a call. The screen that contains it provides the scroll view. */
export function CallResultForm({ variant, job, result, ...props }: CallResultFormProps) {
  const text = variant.formTexts(useTexts());
  return (
    <FormContext value={{ variant, job, result, text }}>
      <ResultStatus style={props.firstPartStyle} />
      <Script contactData={props.contactData} onScriptStepPressed={props.onScriptStepPressed} />
      <Notes />
      <ResultLevel />
      <ResultStatus />
      <ConversationReason />
      <CallAgain />
      <SubmitButton
        call={props.call}
        onNextButtonPressed={props.onNextButtonPressed}
        onSubmitStarted={props.onSubmitStarted}
      />
    </FormContext>
  );
}

/**
 * The choice of the result's status. The form contains it twice, above and below the script, because the agent has
 * usually scrolled down by the end of the call.
 */
function ResultStatus({ style }: { style?: StyleProp<ViewStyle> }) {
  const { result, text } = useForm();
  const callStatus = useSnapshot(result, (state) => state.callStatus);
  return (
    <ChoicePart
      label={`${text.status.title} *`}
      style={style}
      options={[
        { value: DomainConstants.JOB_CALL_RESULT_STATUS_BUSY, title: text.status.busy },
        { value: DomainConstants.JOB_CALL_RESULT_STATUS_CAN_TALK, title: text.status.canTalk },
        { value: DomainConstants.JOB_CALL_RESULT_STATUS_NO_SIGNAL, title: text.status.noSignal },
        { value: DomainConstants.JOB_CALL_RESULT_STATUS_NO_NEED, title: text.status.noNeed },
        { value: DomainConstants.JOB_CALL_RESULT_STATUS_REJECT, title: text.status.reject },
      ]}
      isChosen={(status) => status === callStatus}
      onChosen={(status) => result.onCallResultStatusChanged(status)}
    />
  );
}

function Notes() {
  const theme = useTheme();
  const { variant, result, text } = useForm();
  const notes = useSnapshot(result, (state) => state.notes);
  const label = `${text.notesTitle} *`;
  return (
    <FormPart label={label}>
      <TextInput
        {...theme[`${variant.look}_FORM_PART_INPUT_PROP_STYLE`]}
        style={theme[`${variant.look}_FORM_PART_INPUT_STYLE`]}
        accessibilityLabel={label}
        multiline
        numberOfLines={5}
        autoCapitalize="none"
        value={notes}
        onChangeText={(changed) => result.onNotesTextChanged(changed)}
      />
    </FormPart>
  );
}

function ResultLevel() {
  const { job, result, text } = useForm();
  const level = useSnapshot(result, (state) => state.level);
  if (!job.levels?.length) return null;
  const levels = job.levels.map(({ id, title }) => ({ value: id, title }));
  return (
    <ChoicePart
      label={text.level.title}
      options={[{ value: "", title: text.level.unknown }, ...levels]}
      isChosen={(id) => id === (level ?? "")}
      onChosen={(id) => result.onCallResultLevelChanged(id)}
    />
  );
}

/**
 * The choice of a reason for the status "no signal" or "no need". The reasons of each status have consecutive values,
 * in the order of their titles.
 */
function ConversationReason() {
  const { result, text } = useForm();
  const callStatus = useSnapshot(result, (state) => state.callStatus);
  const chosenReason = useSnapshot(result, (state) => state.conversationReason);
  if (!needsReason(callStatus)) return null;
  const isNoSignal = callStatus === DomainConstants.JOB_CALL_RESULT_STATUS_NO_SIGNAL;
  const firstReason = isNoSignal
    ? DomainConstants.JOB_CALL_CONVERSATION_REASON_NO_SIGNAL_CONTACT_STOP
    : DomainConstants.JOB_CALL_CONVERSATION_REASON_NO_NEED_NO_INTEREST;
  return (
    <ChoicePart
      label={`${text.reason.title} *`}
      options={(isNoSignal ? text.reason.noSignal : text.reason.noNeed).map((title, position) => ({
        value: firstReason + position,
        title,
      }))}
      isChosen={(reason) => reason === chosenReason}
      onChosen={(reason) => result.onConversationReasonStatusChanged(reason)}
    />
  );
}
