/*
 * Requests one page of at most ten successful calls of the session's user, and returns the page
 * without its envelope. Without a session, the request still goes out, with an empty token and
 * user id.
 */
import { getCalls } from "../../../api/calls";
import type { AuthenticatedData, Id } from "../../../api/records/user";
import { DomainConstants } from "../../../constants/DomainConstants";

/** The agent's conversations, the latest first. */
export async function loadCalls(
  session: AuthenticatedData | null,
  page: number,
  keywords: string,
  jobId: Id = DomainConstants.JOB_CALL_FILTER_TYPE_ALL,
) {
  const { calls } = await getCalls(session?.token ?? "", jobId, {
    page,
    limit: 10,
    uid: session?.user.uid ?? "",
    status: DomainConstants.JOB_CALL_STATUS_SUCCESS,
    keywords,
  });
  return calls;
}
