import { useRecord } from "kit/hooks/useRecord";
import { getJob } from "../../api/jobs";
import type { Id } from "../../api/records/user";
import { useToken } from "../../store/hooks";

/** A job together with the agent's own subscription to it. */
export function useJob(jobId: Id) {
  const token = useToken();
  const { record: job, ...rest } = useRecord(async () => (await getJob(token, jobId)).job, jobId);
  return { job, ...rest };
}
