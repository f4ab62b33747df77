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

/** The contact to call, and the number to call from; null unless the agent has chosen one. */
export interface JobCallTarget {
  job: Job;
  contact: Contact;
  number: JobNumber | null;
}

interface JobCallOptions {
  token: string;
  getSipCore: () => TelephoneLine | null;
  notice: CallNotice;
  /** Called when the server has registered a call. */
  onRegistered: (job: Job) => void;
  /** Called when a registered call has ended unanswered, so that the agent submits no result. */
  onGivenBack: () => void;
}

/** The status that is sent to the server after an unanswered call. */
const toldEnds: Partial<Record<CallEnd, string>> = {
  refused: DomainConstants.JOB_CALL_STATUS_REJECT,
  notAnswered: DomainConstants.JOB_CALL_STATUS_NOT_ANSWER,
  invalid: DomainConstants.JOB_CALL_STATUS_INVALID,
  cancelled: DomainConstants.JOB_CALL_STATUS_CANCEL,
  failed: DomainConstants.JOB_CALL_STATUS_ERROR,
  notPlaced: DomainConstants.JOB_CALL_STATUS_ERROR,
};

const tooLate = () => {
  throw new Error("The server did not respond in time");
};

const checkThatGoesOn = (over: AbortSignal) => {
  if (over.aborted) throw new Error("The call has already ended");
};

/**
 * Places the calls to the contacts of a job, one at a time. Each call is registered at the server before it is dialled.
 * The server receives its status changes, and the contact returns to the pool if it did not answer.
 */
export class JobCall extends SnapshotSource<{ readonly registeredCall: Call | null }> {
  readonly line: LineCall;
  /** The target of the current or the last call. */
  private target: JobCallTarget | null = null;
  /** Resolves after the latest status update. They are sent in sequence, so that no older one arrives last. */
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
   * Calls the contact. Does nothing during a call, and after a conversation until `reset`. Resolves when dialling
   * begins or the call has failed: with the error if the server rejected the call, otherwise with null.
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
        // Until the call is dialled, the agent cannot stop it. The timeout ends it if the server does not respond.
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

  /** Resets the state for the next contact. Returns false, and does nothing, during a call. */
  reset(): boolean {
    if (!this.line.forget()) return false;
    this.change({ registeredCall: null });
    return true;
  }

  /** Registers the call and resolves with the number to dial. A call that has ended in the meantime is cancelled. */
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

  /** Returns the contact of an unanswered call to the pool, and sends the call's status to the server. */
  private giveBack(target: JobCallTarget, call: Call, end: CallEnd, extra?: EndedCall["extra"]): void {
    const { job, contact } = target;
    // After a late response, the agent may already be calling the same contact again.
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

  /** Sends in the background. Errors are ignored: after a conversation, the result contains the same data again. */
  private tellServer(call: Call | null, update: CallStatusUpdate): void {
    if (!call) return;
    const tell = () => updateCall(this.options.token, call.id, update).catch(() => {});
    this.told = this.told.then(tell);
  }
}
