import { SnapshotSource } from "kit/sdk/SnapshotSource";
import type { Enquiry, OrderLine } from "../../../api/records/job";
import type { Id } from "../../../api/records/user";
import { DomainConstants } from "../../../constants/DomainConstants";
import { changeAnswer, type EnquiryAnswer, type EnquiryAnswers } from "./answers";

/** What the agent records about one call. */
export interface CallResultInputs {
  enquiries: EnquiryAnswers;
  notes: string;
  /** The id of the contact's level. An empty string or null means that the level is unknown. */
  level: Id | null;
  /** One of the `JOB_CALL_RESULT_STATUS_` values. */
  callStatus: string | null;
  /** One of the `JOB_CALL_CONVERSATION_REASON_` values. */
  conversationReason: number | "" | null;
  /**
   * Whether and when to call the contact again. null: not answered, 0: no, 1: yes, at an unknown time. Other values are
   * the seconds from the choice to the call.
   */
  callAgain: number | null;
  /** The exact time to call again, in milliseconds since the epoch; null if a duration or nothing was chosen. */
  callAgainAt: number | null;
  /** The inputs of the date and time pickers. Both are null unless the agent has chosen an exact time. */
  callAgainSelectedDate: Date | null;
  callAgainSelectedTime: Date | null;
}

interface CallResultState extends Readonly<CallResultInputs> {
  /** Whether the server has already stored a result for this call. If so, the next submit replaces it. */
  callSubmited: boolean;
}

const emptyInputs: CallResultInputs = {
  enquiries: {},
  notes: "",
  level: "",
  callStatus: null,
  conversationReason: "",
  callAgain: null,
  callAgainAt: null,
  callAgainSelectedDate: null,
  callAgainSelectedTime: null,
};

/** The inputs of the result form for one call. The next contact gets a new instance. */
export class CallResult extends SnapshotSource<CallResultState> {
  /** Whether answers were sent that the server has neither accepted nor rejected. It may have stored them. */
  isUnconfirmed = false;

  constructor(inputs: Partial<CallResultInputs> = {}, callSubmited = false) {
    super({ ...emptyInputs, ...inputs, callSubmited });
  }

  /**
   * `value` is the new answer, except for two types of enquiries: for a checkbox, it is the option to tick or untick,
   * and for an order, the line to add, change or remove.
   */
  onEnquiryValueChanged(enquiry: Enquiry, value: EnquiryAnswer | OrderLine) {
    const { enquiries } = this.snapshot;
    const answer = changeAnswer(enquiry, enquiries[enquiry.id], value);
    if (answer !== undefined) this.change({ enquiries: { ...enquiries, [enquiry.id]: answer } });
  }

  onNotesTextChanged(notes: string) {
    this.change({ notes });
  }

  onCallResultLevelChanged(level: Id) {
    this.change({ level });
  }

  /** Also resets the conversation reason, because each status has its own reasons. */
  onCallResultStatusChanged(callStatus: string) {
    this.change({ callStatus, conversationReason: "" });
  }

  onConversationReasonStatusChanged(conversationReason: number) {
    this.change({ conversationReason });
  }

  onCallAgainStatusChanged(callAgain: number) {
    this.change({
      callAgain,
      callAgainAt: null,
      callAgainSelectedDate: null,
      callAgainSelectedTime: null,
    });
  }

  onCallAgainAfterTimeZeroClicked() {
    this.onCallAgainStatusChanged(DomainConstants.JOB_CALL_RESULT_CALL_AGAIN_NO);
  }

  /** Combines the day of `date` with the hour and minute of `time`. Returns false if the result is in the past. */
  onCallAgainDateTimeChosen(date: Date, time: Date, now = new Date()): boolean {
    const target = new Date(date);
    target.setHours(time.getHours(), time.getMinutes(), 0, 0);
    const delayMs = target.getTime() - now.getTime();
    if (delayMs < 0) return false;
    this.change({
      callAgain: Math.round(delayMs / 1000),
      callAgainAt: target.getTime(),
      callAgainSelectedDate: date,
      callAgainSelectedTime: time,
    });
    return true;
  }

  onSubmited() {
    this.isUnconfirmed = false;
    this.change({ callSubmited: true });
  }
}
