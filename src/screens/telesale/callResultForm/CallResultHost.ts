import type { Job } from "../../../api/records/job";
import type { Id } from "../../../api/records/user";
import { DomainConstants } from "../../../constants/DomainConstants";
import { type EventName, EventNames } from "../../../constants/EventNames";
import type { TextTable } from "../../../languages/TextTables";
import type { NameWith } from "../../../themes/ThemeStyles";
import { type FormTexts, jobCallFormTexts } from "./jobCallFormTexts";
import { pastCallFormTexts } from "./pastCallFormTexts";

/** What the screens that show the form have set differently, each for good. */
export interface CallResultHost {
  look: NameWith<"FORM_PART_LABEL_STYLE">;
  formTexts: (texts: TextTable) => FormTexts;
  /** An open script step begins with its introduction. */
  showsStepIntros: boolean;
  /** Seconds that the list of call-again times opens on while none is chosen. */
  callAgainStart: number;
  /** Refused requests go into the diagnostic log. */
  logsRefusals: boolean;
  /** What the application is told once a result is stored. */
  submittedEvents: (job: Job) => EventName[];
  /** And when that failed: a part may have been stored all the same. */
  failedEvents: EventName[];
}

/** The call that a result belongs to, with what is known of the call itself. */
export interface SubmittedCall {
  id: Id;
  status?: string;
  /** Seconds. */
  duration?: number;
  /** When a past call was made, in seconds since the epoch; a call just made is the newest. */
  at?: number;
}

export const jobCallHost: CallResultHost = {
  look: "TELESALE_JOB_CALL",
  formTexts: jobCallFormTexts,
  showsStepIntros: true,
  callAgainStart: 3600,
  logsRefusals: true,
  submittedEvents: ({ type }) =>
    type === DomainConstants.JOB_KIND_FOLLOWING
      ? [
          EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED,
          EventNames.EVENT_NAME_TELESALE_FOLLOWING_DATA_FOLLOWING_SHOULD_REFRESH,
        ]
      : [EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED],
  failedEvents: [EventNames.EVENT_NAME_AUTHENTICATION_IN_DOUBT],
};

export const pastCallHost: CallResultHost = {
  look: "TELESALE_CALL_RESULT",
  formTexts: pastCallFormTexts,
  showsStepIntros: false,
  callAgainStart: 10800,
  logsRefusals: false,
  submittedEvents: () => [
    EventNames.EVENT_NAME_TELESALE_CALL_RESULT_UPDATED,
    EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED,
  ],
  failedEvents: [EventNames.EVENT_NAME_TELESALE_CALL_RESULT_UPDATED],
};
