/*
 * Turns a past call into initial inputs for the form, with empty values for what the call lacks.
 */
import type { PastCall } from "../../../../api/records/call";
import type { Job } from "../../../../api/records/job";
import type { CallResultInputs } from "../../callResultForm/CallResult";
import { secondsToCallAgain } from "../../callResultForm/callResultRules";
import { EnquiryHelper } from "../../callResultForm/EnquiryHelper";

/** The stored result of a past call, as the initial inputs of the form. */
export function storedInputs(job: Job, call: PastCall, now = Date.now()): Partial<CallResultInputs> {
  // Seconds since the epoch become milliseconds. The values 0 (no) and null (not answered) are no
  // moments: they give null here, and callAgain below takes them over unconverted.
  const callAgainAt = call.try_again ? call.try_again * 1000 : null;
  return {
    enquiries: EnquiryHelper.mapStoredResults(job.scripts, call.results),
    notes: call.notes ?? "",
    level: call.level_id ?? null,
    callStatus: call.conversation_status ?? null,
    conversationReason: call.conversation_reason ?? "",
    callAgain: callAgainAt === null ? (call.try_again ?? null) : secondsToCallAgain(callAgainAt, now),
    callAgainAt,
  };
}
