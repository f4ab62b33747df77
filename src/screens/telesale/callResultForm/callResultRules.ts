/*
 * Decides which inputs a call result needs and turns those inputs into the data that is sent. The
 * small predicates on the status and the job are shared by the check and the conversion, so a
 * field that is hidden for a status is neither demanded nor sent. `findInputError` reads the
 * inputs without changing them, while `toCallResultUpdate` and `toCallResultItems` build the
 * call's own fields and its script answers separately. None of these functions keeps state between
 * calls.
 */
import type { CallResultItem, CallResultUpdate } from "../../../api/records/call";
import type { Enquiry, Job } from "../../../api/records/job";
import type { Appointment } from "../../../common/fields/AppointmentInput";
import { DomainConstants } from "../../../constants/DomainConstants";
import type { AddressAnswer, EnquiryAnswer } from "./answers";
import type { CallResultInputs } from "./CallResult";
import type { SubmittedCall } from "./FormVariant";
import type { FormTexts } from "./jobCallFormTexts";
import { stepsOf } from "./scriptSteps";

const {
  JOB_CALL_RESULT_STATUS_BUSY: busy,
  JOB_CALL_RESULT_STATUS_NO_SIGNAL: noSignal,
  JOB_CALL_RESULT_STATUS_NO_NEED: noNeed,
  JOB_CALL_RESULT_STATUS_REJECT: reject,
  JOB_SETTINGS_CALL_AGAIN_ON: callAgainOn,
  JOB_CALL_RESULT_CALL_AGAIN_YES: yes,
  JOB_SCRIPT_STEP_ENQUIRY_TYPE_ADDRESSBOX_VALUE_UNKNOWN: unknownAddress,
} = DomainConstants;

type CallStatus = CallResultInputs["callStatus"];

/** Whether the script is shown, checked and submitted. False for the statuses without a conversation. */
export const usesScript = (status: CallStatus) =>
  status !== busy && status !== noSignal && status !== noNeed && status !== reject;

/**
 * Used twice: `findInputError` demands a reason for these two statuses, and `toCallResultUpdate`
 * sends one for them alone. A reason left over from an earlier status is therefore dropped.
 */
export const needsReason = (status: CallStatus) => status === noSignal || status === noNeed;

/**
 * A job without the setting, or with an empty one, counts as allowing another call, because `||`
 * falls back to `callAgainOn` before the comparison.
 */
export const offersCallAgain = (job: Job, status: CallStatus) =>
  status !== noNeed && status !== reject && (job.settings?.try_again || callAgainOn) === callAgainOn;

/**
 * Stricter than `offersCallAgain`: other statuses may offer the choice, but only a busy line makes
 * it mandatory, and only if the job allows it.
 */
export const requiresCallAgain = (job: Job, status: CallStatus) =>
  status === busy && offersCallAgain(job, status);

const enquiriesOf = (job: Job) => stepsOf(job).flatMap((step) => step.enquiries ?? []);

/**
 * Decides by the enquiry's type what counts as an answer. `undefined` means that there is no entry
 * for the enquiry, and it fails for every type listed here; a type that is not listed passes
 * without an answer.
 */
function isAnswered(enquiry: Enquiry, answer: EnquiryAnswer | undefined): boolean {
  const isFilledList = Array.isArray(answer) && answer.length > 0;
  switch (enquiry.type) {
    case "text":
      return answer !== undefined && answer !== null && answer !== "";
    case "combobox":
      // Unlike for a text, an empty string or 0 is accepted here, since a chosen option may have
      // such a value.
      return answer !== undefined && answer !== null;
    case "checkbox":
      return isFilledList;
    case "order":
      // For an order, null is a valid answer, whereas an empty list or no answer is not.
      // `encodeAnswer` later writes null as "[]".
      return answer === null || isFilledList;
    case "addressbox": {
      // The fallback to an empty object lets a null or missing answer be destructured; each part
      // is then undefined and the result is false.
      const { country, province, district, ward, address } = (answer ?? {}) as AddressAnswer;
      return Boolean(country && province && district && ward && address);
    }
    case "appointment": {
      const { date, time, notes } = (answer ?? {}) as Appointment;
      return Boolean(date && time && notes);
    }
    default:
      return true;
  }
}

/** The error message for the first missing input; null if the result can be submitted. */
export function findInputError(job: Job, inputs: CallResultInputs, text: FormTexts): string | null {
  const { callStatus, conversationReason, callAgain, notes, enquiries } = inputs;
  // While no status is chosen, `usesScript` is true, so a gap in the script is reported before the
  // missing status. Inactive and optional enquiries are skipped, and `find` returns the first gap
  // in script order.
  const missingEnquiry = usesScript(callStatus)
    ? enquiriesOf(job).find(
        (enquiry) => enquiry.active && enquiry.required && !isAnswered(enquiry, enquiries[enquiry.id]),
      )
    : undefined;
  if (missingEnquiry) {
    return `${text.missing.enquiryStart} ${missingEnquiry.title} ${text.missing.enquiryEnd}`;
  }
  if (!notes) return text.missing.notes;
  if (!callStatus) return text.missing.status;
  if (needsReason(callStatus) && !conversationReason) {
    return text.missing.reason;
  }
  // Only null means that no choice was made. A falsy test would also refuse a choice stored as 0.
  if (requiresCallAgain(job, callStatus) && callAgain === null) {
    return text.missing.callAgain;
  }
  return null;
}

/**
 * Converts the time to call again into seconds from `now`. Both parameters are in milliseconds since the epoch. A time
 * in the past becomes "yes, at an unknown time".
 */
export const secondsToCallAgain = (time: number, now: number) =>
  time > now ? Math.max(yes, Math.round((time - now) / 1000)) : yes;

/**
 * Builds the fields of the call itself, without the script answers. `now` is a parameter so that a
 * fixed time gives a repeatable result: a `callAgainAt` 90,500 ms later rounds to 91 seconds, and
 * one 400 ms later rounds to 0, where `Math.max` keeps it from falling below `yes`.
 */
export function toCallResultUpdate(
  job: Job,
  inputs: CallResultInputs,
  { status, duration }: SubmittedCall,
  now = Date.now(),
): CallResultUpdate {
  const { notes, level, callStatus, conversationReason, callAgain, callAgainAt } = inputs;
  // Spreading `false` adds nothing, so a field that does not apply is absent from the update
  // rather than null.
  return {
    status,
    duration,
    notes,
    level_id: level,
    conversation_status: callStatus,
    ...(needsReason(callStatus) && { conversation_reason: conversationReason }),
    ...(offersCallAgain(job, callStatus) && {
      try_again: callAgainAt === null ? callAgain : secondsToCallAgain(callAgainAt, now),
    }),
  };
}

function encodeAnswer({ type }: Enquiry, answer: EnquiryAnswer): CallResultItem["data"] {
  switch (type) {
    case "order":
      return JSON.stringify(answer ?? []);
    case "addressbox":
      // The replacer visits every nested value, so each address part that holds the marker for an
      // unknown value is written as null and the other parts stay as they are.
      return JSON.stringify(answer, (_, value) => (value === unknownAddress ? null : value));
    case "checkbox":
    case "appointment":
      return JSON.stringify(answer);
    default:
      return answer as CallResultItem["data"];
  }
}

/** Returns one item for each answer, sorted by enquiry id. Answers that the agent has cleared are included. */
export function toCallResultItems(job: Job, { callStatus, enquiries }: CallResultInputs): CallResultItem[] {
  if (!usesScript(callStatus)) return [];
  // The keys are strings because `Object.entries` returns the ids as strings; a numeric key would
  // never match in the lookup below.
  const enquiriesById = new Map(enquiriesOf(job).map((enquiry) => [String(enquiry.id), enquiry]));
  // `Object.entries` lists integer keys in ascending order, so the items are sorted.
  return Object.entries(enquiries).flatMap(([id, answer]) => {
    const enquiry = enquiriesById.get(id);
    // An answer whose id is not in the job's script is dropped. A null answer is kept, which is
    // how a cleared answer reaches the server.
    return enquiry && answer !== undefined ? [{ enquiry_id: id, data: encodeAnswer(enquiry, answer) }] : [];
  });
}
