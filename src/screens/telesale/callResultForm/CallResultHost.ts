import type { Job } from "../../../api/records/job";
import type { Id } from "../../../api/records/user";
import type { Loading } from "../../../common/LoadingLayer";
import { DomainConstants } from "../../../constants/DomainConstants";
import { type EventName, EventNames } from "../../../constants/EventNames";
import type { TextTable } from "../../../languages/TextTables";
import { type FormTexts, jobCallFormTexts } from "./jobCallFormTexts";
import { pastCallFormTexts } from "./pastCallFormTexts";

/** What the screens that show the form have set differently, each for good. */
export interface CallResultHost {
  formTexts: (texts: TextTable) => FormTexts;
  /** An open script step begins with its introduction. */
  showsStepIntros: boolean;
  /** Seconds that the list of call-again times opens on while none is chosen. */
  callAgainStart: number;
  /** The wait message while a result is stored. */
  loadingLook: Loading["look"];
  /** The frame of each part of the form. */
  partStyle: "TELESALE_JOB_CALL_FORM_PART_BLOCK_STYLE" | "TELESALE_CALL_RESULT_FORM_PART_BLOCK_STYLE";
  /** Keeps the submit button clear of the screen's lower edge. */
  endsWithSpace: boolean;
  /** Refused requests go into the diagnostic log. */
  logsRefusals: boolean;
  /** What the application is told once a result is stored. */
  submittedEvents: (job: Job) => EventName[];
  /** And when that failed: a part may have been stored all the same. */
  failedEvents: EventName[];
}

/** The call that a result belongs to, with what is sent about the call itself. */
export interface SubmittedCall {
  id: Id;
  status?: string;
  /** Seconds. */
  duration?: number;
}

export const jobCallHost: CallResultHost = {
  formTexts: jobCallFormTexts,
  showsStepIntros: true,
  callAgainStart: 3600,
  loadingLook: "TELESALE_JOB_CALL",
  partStyle: "TELESALE_JOB_CALL_FORM_PART_BLOCK_STYLE",
  endsWithSpace: true,
  logsRefusals: true,
  submittedEvents: ({ type }) =>
    type === DomainConstants.JOB_KIND_FOLLOWING
      ? [
          EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED,
          EventNames.EVENT_NAME_TELESALE_FOLLOWING_DATA_FOLLOWING_SHOULD_REFRESH,
        ]
      : [EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED],
  failedEvents: [],
};

export const pastCallHost: CallResultHost = {
  formTexts: pastCallFormTexts,
  showsStepIntros: false,
  callAgainStart: 10800,
  loadingLook: "TELESALE_CALL_RESULT",
  partStyle: "TELESALE_CALL_RESULT_FORM_PART_BLOCK_STYLE",
  endsWithSpace: false,
  logsRefusals: false,
  submittedEvents: () => [
    EventNames.EVENT_NAME_TELESALE_CALL_RESULT_UPDATED,
    EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED,
  ],
  failedEvents: [EventNames.EVENT_NAME_TELESALE_CALL_RESULT_UPDATED],
};
