import type { Job } from "../../../api/records/job";
import type { Id } from "../../../api/records/user";
import { DomainConstants } from "../../../constants/DomainConstants";
import { type EventName, EventNames } from "../../../constants/EventNames";
import type { TextTable } from "../../../languages/TextTables";
import type { NameWith } from "../../../themes/ThemeStyles";
import { type FormTexts, jobCallFormTexts } from "./jobCallFormTexts";
import { pastCallFormTexts } from "./pastCallFormTexts";

/** The settings of the form that depend on the screen. */
export interface FormVariant {
  look: NameWith<"FORM_PART_LABEL_STYLE">;
  formTexts: (texts: TextTable) => FormTexts;
  /** Whether the steps of the script show their introductions. */
  showsStepIntros: boolean;
  /** The option that is preselected in the list of times to call again, until the agent has chosen one. In seconds. */
  initialCallAgain: number;
  /** Whether rejected requests are sent to the diagnostic log. */
  logsRefusals: boolean;
  /** The events to emit after a result was stored. */
  eventsAfterSubmit: (job: Job) => EventName[];
  /** The events to emit after a failed submit. The server may have stored a part of the result. */
  eventsAfterFailure: EventName[];
}

/** The call that a result belongs to. `status` and `duration` are set only for a new call. */
export interface SubmittedCall {
  id: Id;
  status?: string;
  /** In seconds. */
  duration?: number;
  /** When a past call was made, in seconds since the epoch. Absent for a new call. */
  at?: number;
}

export const jobCallVariant: FormVariant = {
  look: "TELESALE_JOB_CALL",
  formTexts: jobCallFormTexts,
  showsStepIntros: true,
  initialCallAgain: 3600,
  logsRefusals: true,
  eventsAfterSubmit: ({ type }) =>
    type === DomainConstants.JOB_KIND_FOLLOWING
      ? [
          EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED,
          EventNames.EVENT_NAME_TELESALE_FOLLOWING_DATA_FOLLOWING_SHOULD_REFRESH,
        ]
      : [EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED],
  eventsAfterFailure: [EventNames.EVENT_NAME_AUTHENTICATION_IN_DOUBT],
};

export const pastCallVariant: FormVariant = {
  look: "TELESALE_CALL_RESULT",
  formTexts: pastCallFormTexts,
  showsStepIntros: false,
  initialCallAgain: 10800,
  logsRefusals: false,
  eventsAfterSubmit: () => [
    EventNames.EVENT_NAME_TELESALE_CALL_RESULT_UPDATED,
    EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED,
  ],
  eventsAfterFailure: [EventNames.EVENT_NAME_TELESALE_CALL_RESULT_UPDATED],
};
