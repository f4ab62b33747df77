import type { CallNotice } from "kit/platform/call/backgroundCallTypes";
import type { Position } from "kit/platform/device/currentPosition";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { withinTime } from "kit/sdk/timeLimit";
import { createCall, pingCall, updateCall } from "../../../api/calls";
import { unblockContact } from "../../../api/contacts";
import type { Call, CallStatusUpdate } from "../../../api/records/call";
import type { Contact } from "../../../api/records/contact";
import type { Job, JobNumber } from "../../../api/records/job";
import { RefusedError } from "../../../api/request";
import { Config } from "../../../Config";
import { DomainConstants } from "../../../constants/DomainConstants";
import type { CallEnd } from "../../../services/calls/callEnds";
import { type EndedCall, LineCall, type TelephoneLine } from "../../../services/calls/LineCall";
import { hasTalked, isCalling } from "../../../services/calls/lineCallStates";
import { callCreateRequest, sipDialString } from "./callRequests";

/** Whom to call, and from which number when the agent has chosen one. */
export interface JobCallTarget {
  job: Job;
  contact: Contact;
  number: JobNumber | null;
}

interface JobCallOptions {
  token: string;
  getSipCore: () => TelephoneLine | null;
  notice: CallNotice;
  /** The server has taken a call for this job. */
  onRegistered: (job: Job) => void;
  /** Nobody was reached, and no result will follow. */
  onGivenBack: () => void;
}

/** What the server is told of a call that did not become a conversation. */
const toldEnds: Partial<Record<CallEnd, string>> = {
  refused: DomainConstants.JOB_CALL_STATUS_REJECT,
  notAnswered: DomainConstants.JOB_CALL_STATUS_NOT_ANSWER,
  invalid: DomainConstants.JOB_CALL_STATUS_INVALID,
  cancelled: DomainConstants.JOB_CALL_STATUS_CANCEL,
  failed: DomainConstants.JOB_CALL_STATUS_ERROR,
  notPlaced: DomainConstants.JOB_CALL_STATUS_ERROR,
};

const tooLate = () => {
  throw new Error("The server did not answer in time");
};

const checkThatGoesOn = (over: AbortSignal) => {
  if (over.aborted) throw new Error("The call is over already");
};

/**
 * The calls to one job's contacts: the server registers each of them before it is placed, is kept informed, and
 * gets the contact back when nobody was reached.
 */
export class JobCall extends SnapshotSource<{ readonly registeredCall: Call | null }> {
  readonly line: LineCall;
  /** Of the last call. */
  private target: JobCallTarget | null = null;
  /** What the server has been told so far. A report that overtakes an earlier one would not last. */
  private told: Promise<unknown> = Promise.resolve();
  private intervalInCallSendPing: ReturnType<typeof setInterval> | undefined;

  constructor(private readonly options: JobCallOptions) {
    super({ registeredCall: null });
    const { getSipCore, notice } = options;
    this.line = new LineCall({
      getSipCore,
      notice,
      onRinging: () =>
        this.tellServer(this.snapshot.registeredCall, { status: DomainConstants.JOB_CALL_STATUS_CALLING }),
      onEnded: (call) => this.onEnded(call),
    });
  }

  /**
   * Calls the contact. Does nothing while a call is on and after a conversation. Resolves when the contact is
   * being dialled or nothing came of it, with the refusal if the server said no.
   */
  async startCall(target: JobCallTarget, position: Promise<Position | null>): Promise<RefusedError | null> {
    if (hasTalked(this.line.getSnapshot())) return null;
    let refusal: RefusedError | null = null;
    await this.line.place(async (over) => {
      this.target = target;
      this.change({ registeredCall: null });
      const place = await position;
      checkThatGoesOn(over);
      try {
        // Nothing can be stopped yet: a server that does not answer must not hold the agent up.
        return await withinTime(
          this.register(target, place, over),
          Config.SIP.CONFIG.PROCESS_TIMEOUT,
          tooLate,
        );
      } catch (error) {
        if (error instanceof RefusedError && !over.aborted) refusal = error;
        throw error;
      }
    });
    return refusal;
  }

  /** Forgets the last call for another contact. Answers false while that would lose a call. */
  reset(): boolean {
    if (!this.line.forget()) return false;
    this.change({ registeredCall: null });
    return true;
  }

  /** Answers what to dial. However late the server takes the call, it hears of it when the call is over by then. */
  private async register(target: JobCallTarget, place: Position | null, over: AbortSignal): Promise<string> {
    const { token, onRegistered } = this.options;
    const reply = await createCall(token, callCreateRequest(target, place));
    const { call } = reply;
    try {
      checkThatGoesOn(over);
      const phoneNumber = sipDialString(target, reply);
      await updateCall(token, call.id, { tags: phoneNumber });
      checkThatGoesOn(over);
      this.change({ registeredCall: call });
      this.intervalInCallSendPing = setInterval(
        () => pingCall(token, call.id).catch(() => {}),
        Config.CALL.IN_CALL_SEND_PING_TIME,
      );
      onRegistered(target.job);
      return phoneNumber;
    } catch (error) {
      this.giveBack(target, call, over.aborted ? "cancelled" : "notPlaced");
      throw error;
    }
  }

  private onEnded({ end, talkTime, extra }: EndedCall): void {
    clearInterval(this.intervalInCallSendPing);
    const { registeredCall } = this.snapshot;
    if (!this.target || !registeredCall) return;
    if (talkTime === null) this.giveBack(this.target, registeredCall, end, extra);
    else {
      const status = DomainConstants.JOB_CALL_STATUS_SUCCESS;
      this.tellServer(registeredCall, { status, duration: talkTime });
    }
  }

  /** Gives a contact back who was not reached, and tells why. */
  private giveBack(target: JobCallTarget, call: Call, end: CallEnd, extra?: EndedCall["extra"]): void {
    const { job, contact } = target;
    // By the time a slow server has answered, the agent may have the same contact on the line again.
    const line = this.line.getSnapshot();
    const isCalledAgain =
      this.target !== target &&
      this.target?.contact.id === contact.id &&
      (isCalling(line) || hasTalked(line));
    if (job.type === DomainConstants.JOB_KIND_STANDARD && !isCalledAgain) {
      unblockContact(this.options.token, contact.id).catch(() => {});
    }
    this.tellServer(call, { status: toldEnds[end], ...(extra && { extra: JSON.stringify(extra) }) });
    this.options.onGivenBack();
  }

  /** The call does not wait for the server, and the result that the agent sends says the same again. */
  private tellServer(call: Call | null, update: CallStatusUpdate): void {
    if (!call) return;
    const tell = () => updateCall(this.options.token, call.id, update).catch(() => {});
    this.told = this.told.then(tell);
  }
}
