import type { Job } from "../../../api/records/job";
import type { CallResult } from "./CallResult";
import type { CallResultHost, SubmittedCall } from "./CallResultHost";
import type { DataByCode } from "./EnquiryHelper";

export interface CallResultFormProps {
  host: CallResultHost;
  job: Job;
  result: CallResult;
  /** Fills the introductions of the script's steps. */
  contactData?: DataByCode | null;
  /** null while no result can be sent. */
  call: SubmittedCall | null;
  /** The open steps belong to the job record: `withStepToggled`. */
  onScriptStepPressed: (position: number) => void;
  /** Offered once the result of a standard job's call is stored. */
  onNextButtonPressed?: () => void;
  /** Called first thing when the agent submits. */
  onSubmitStarted?: () => void;
}

/** Everything that the agent records about a call. It lies in the scroll view of its host. */
export function CallResultForm(_: CallResultFormProps) {
  return null;
}
