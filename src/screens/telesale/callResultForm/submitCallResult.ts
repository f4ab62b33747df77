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
import type { CallResultHost, SubmittedCall } from "./CallResultHost";
import { toCallResultItems, toCallResultUpdate } from "./callResultRules";

interface Submission {
  host: CallResultHost;
  job: Job;
  result: CallResult;
  call: SubmittedCall;
}

/**
 * Whether the server holds answers for a call. No request reads a single call, so it is looked for in the log of
 * its job. Rejects when the log cannot be read: answers sent on a guess could be paid twice.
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
    ({ call_at }) => Number(call_at),
    { since: at, isFound: isCall },
  );
  return Boolean(calls.find(isCall)?.results?.length);
}

/**
 * Stores a result: first what concerns the call, then the answers. The first answers of a call are paid, so
 * they are created once and replaced from then on.
 */
export async function submitCallResult(
  session: AuthenticatedData,
  { host, job, result, call }: Submission,
): Promise<CallResultsReply> {
  const { token } = session;
  const inputs = result.getSnapshot();

  const logged = async <Reply>(data: object, request: Promise<Reply>): Promise<Reply> => {
    try {
      return await request;
    } catch (error) {
      if (host.logsRefusals && error instanceof RefusedError) {
        DiagnosticLog.send(token, { type: error.url, data, extra: error.reply });
      }
      throw error;
    }
  };

  const update = toCallResultUpdate(job, inputs, call);
  await logged(update, updateCall(token, call.id, update));

  const areStored =
    inputs.callSubmited || (result.awaitsAnswer && (await hasStoredResults(session, job, call)));
  const store = areStored ? updateCallResults : createCallResults;
  const items = toCallResultItems(job, inputs);
  result.awaitsAnswer = true;
  try {
    const reply = await logged(callResultsBody(items), store(token, call.id, items));
    result.onSubmited();
    return reply;
  } catch (error) {
    // A refusal is an answer; without one the results may have been stored all the same.
    if (error instanceof RefusedError) result.awaitsAnswer = false;
    throw error;
  }
}
