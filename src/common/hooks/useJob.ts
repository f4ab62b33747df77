import { useRecord } from "kit/hooks/useRecord";
import { getJob } from "../../api/jobs";
import type { Id } from "../../api/records/user";
import { nullIfRejected } from "../../api/request";
import { useToken } from "../../store/hooks";

/** Loads a job, which includes the agent's own subscription to it. `job` is null if there is no such job. */
export function useJob(jobId: Id) {
  const token = useToken();
  const { record: job, ...rest } = useRecord(
    async () => (await nullIfRejected(getJob(token, jobId)))?.job ?? null,
    jobId,
  );
  return { job, ...rest };
}
