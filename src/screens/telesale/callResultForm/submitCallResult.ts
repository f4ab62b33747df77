import {
  callResultsBody,
  createCallResults,
  getCalls,
  updateCall,
  updateCallResults,
} from "../../../api/calls";
import { readNewest } from "../../../api/readNewest";
import type { CallResultsReply, PastCall } from "../../../api/records/call";
import type { Job } from "../../../api/records/job";
import type { AuthenticatedData } from "../../../api/records/user";
import { RefusedError } from "../../../api/request";
import { DomainConstants } from "../../../constants/DomainConstants";
import { DiagnosticLog } from "../../../services/DiagnosticLog";
import type { CallResult } from "./CallResult";
import { toCallResultItems, toCallResultUpdate } from "./callResultRules";
import type { FormVariant, SubmittedCall } from "./FormVariant";

interface Submission {
  variant: FormVariant;
  job: Job;
  result: CallResult;
  call: SubmittedCall;
}

/**
 * Returns whether the server has stored answers for a call. There is no request for a single call, so this searches the
 * job's call log. Rejects if the log cannot be loaded. The answers are then not sent, because creating them a second
 * time could pay the agent twice.
 */
async function hasStoredResults(
  { token, user }: AuthenticatedData,
  job: Job,
  { id, at }: SubmittedCall,
): Promise<boolean> {
  const filter = { uid: user.uid, status: DomainConstants.JOB_CALL_STATUS_SUCCESS, keywords: "" };
  const isCall = (call: PastCall) => String(call.id) === String(id);
  const calls = await readNewest(
    async (page) => (await getCalls(token, job.id, { page, limit: 10, ...filter })).calls,
    ({ call_at }) => Number(call_at) || Number.NaN,
    { since: at, isFound: isCall },
  );
  return Boolean(calls.find(isCall)?.results?.length);
}

/**
 * Sends a result to the server: first the status and notes of the call, then the answers. The agent is paid when the
 * answers are created, so they are created only once, and later submits replace them.
 */
export async function submitCallResult(
  session: AuthenticatedData,
  { variant, job, result, call }: Submission,
): Promise<CallResultsReply> {
  const { token } = session;
  const inputs = result.getSnapshot();

  const withRejectionLog = async <Reply>(data: object, request: Promise<Reply>): Promise<Reply> => {
    try {
      return await request;
    } catch (error) {
      if (variant.logsRefusals && error instanceof RefusedError) {
        DiagnosticLog.send(token, { type: error.url, data, extra: error.reply });
      }
      throw error;
    }
  };

  const update = toCallResultUpdate(job, inputs, call);
  await withRejectionLog(update, updateCall(token, call.id, update));

  const hasResults =
    inputs.callSubmited || (result.isUnconfirmed && (await hasStoredResults(session, job, call)));
  const sendResults = hasResults ? updateCallResults : createCallResults;
  const items = toCallResultItems(job, inputs);
  result.isUnconfirmed = true;
  try {
    const response = await withRejectionLog(callResultsBody(items), sendResults(token, call.id, items));
    result.onSubmited();
    return response;
  } catch (error) {
    // If the server has rejected the answers, it has not stored them. After any other error, it may have stored them.
    if (error instanceof RefusedError) result.isUnconfirmed = false;
    throw error;
  }
}
