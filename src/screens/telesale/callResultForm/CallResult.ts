import { SnapshotSource } from "kit/sdk/SnapshotSource";
import type { Enquiry, OrderLine } from "../../../api/records/job";
import type { Id } from "../../../api/records/user";
import { DomainConstants } from "../../../constants/DomainConstants";
import { changeAnswer, type EnquiryAnswer, type EnquiryAnswers } from "./answers";

/** What the agent records about one call. */
export interface CallResultInputs {
  enquiries: EnquiryAnswers;
  notes: string;
  /** Empty for an unknown level. */
  level: Id | null;
  /** One of the `JOB_CALL_RESULT_STATUS_` values. */
  callStatus: string | null;
  /** One of the `JOB_CALL_CONVERSATION_REASON_` values. */
  conversationReason: number | "" | null;
  /** null: not answered, 0: no, 1: yes at an unknown time, else seconds after the choice. */
  callAgain: number | null;
  /** Milliseconds since the epoch: the customer's appointment, which stays while the agent writes. */
  callAgainAt: number | null;
  /** Set together, when `callAgain` was chosen as a date and a time. */
  callAgainSelectedDate: Date | null;
  callAgainSelectedTime: Date | null;
}

interface CallResultState extends Readonly<CallResultInputs> {
  /** The server holds a result for this call: the next one replaces it. */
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

/** The result of one call while it is written down. The next contact gets a new one. */
export class CallResult extends SnapshotSource<CallResultState> {
  /** Answers went out and nothing came back: the server may have stored them. */
  awaitsAnswer = false;

  constructor(inputs: Partial<CallResultInputs> = {}, callSubmited = false) {
    super({ ...emptyInputs, ...inputs, callSubmited });
  }

  /** Takes the whole answer, the option to tick or untick, or the order line to change. */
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

  /** A reason belongs to the status that it was chosen for. */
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

  /** Calls again on the day of one date at the hour and minute of the other; false when that is past. */
  onCallAgainDateTimeChosen(date: Date, time: Date, now = new Date()): boolean {
    const target = new Date(date);
    target.setHours(time.getHours(), time.getMinutes(), 0, 0);
    const wait = target.getTime() - now.getTime();
    if (wait < 0) return false;
    this.change({
      callAgain: Math.round(wait / 1000),
      callAgainAt: target.getTime(),
      callAgainSelectedDate: date,
      callAgainSelectedTime: time,
    });
    return true;
  }

  onSubmited() {
    this.awaitsAnswer = false;
    this.change({ callSubmited: true });
  }
}
