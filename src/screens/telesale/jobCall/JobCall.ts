import type { CallNotification } from "kit/platform/call/backgroundCallTypes";
import type { Position } from "kit/platform/device/getCurrentPosition";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { withTimeout } from "kit/sdk/timeout";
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
import { isCalling, wasAnswered } from "../../../services/calls/lineCallStates";
import { callCreateRequest, sipDialString } from "./callRequests";

/** The contact to call, and the number to call from. `number` is null unless the agent has chosen one. */
export interface JobCallTarget {
  job: Job;
  contact: Contact;
  number: JobNumber | null;
}

interface JobCallOptions {
  token: string;
  getSipCore: () => TelephoneLine | null;
  notice: CallNotification;
  /** Runs when the server has created a record for a call, before the call is dialled. */
  onRegistered: (job: Job) => void;
  /**
   * Runs when a call for which the server has a record has ended unanswered. For such a call, the agent submits no
   * result.
   */
  onUnanswered: () => void;
}

/** The status that is sent to the server after an unanswered call. */
const unansweredStatuses: Partial<Record<CallEnd, string>> = {
  refused: DomainConstants.JOB_CALL_STATUS_REJECT,
  notAnswered: DomainConstants.JOB_CALL_STATUS_NOT_ANSWER,
  invalid: DomainConstants.JOB_CALL_STATUS_INVALID,
  cancelled: DomainConstants.JOB_CALL_STATUS_CANCEL,
  failed: DomainConstants.JOB_CALL_STATUS_ERROR,
  notPlaced: DomainConstants.JOB_CALL_STATUS_ERROR,
};

const throwTimeoutError = () => {
  throw new Error("The server did not respond in time");
};

const throwIfEnded = (signal: AbortSignal) => {
  if (signal.aborted) throw new Error("The call has already ended");
};

/**
 * Places the calls to the contacts of a job, one at a time. Before a call is dialled, the server creates a record for
 * it, the `registeredCall`. Changes of the call's status are sent to the server. In standard jobs, a contact who has
 * not answered returns to the pool.
 */
export class JobCall extends SnapshotSource<{ readonly registeredCall: Call | null }> {
  readonly line: LineCall;
  /** The target of the current or the last call. */
  private target: JobCallTarget | null = null;
  /**
   * Resolves after the latest status update. Each update is sent only after the previous one has finished, so that they
   * arrive in the right order.
   */
  private lastUpdate: Promise<unknown> = Promise.resolve();
  private pingInterval: ReturnType<typeof setInterval> | undefined;

  constructor(private readonly options: JobCallOptions) {
    super({ registeredCall: null });
    const { getSipCore, notice } = options;
    this.line = new LineCall({
      getSipCore,
      notice,
      onRinging: () =>
        this.sendStatus(this.snapshot.registeredCall, { status: DomainConstants.JOB_CALL_STATUS_CALLING }),
      onEnded: (call) => this.onEnded(call),
    });
  }

  /**
   * Calls the contact. Does nothing during a call. After a conversation, does nothing until `reset` has been called.
   *
   * Resolves when dialling begins or the call has failed. The value is the error if the server has rejected the call,
   * otherwise null.
   */
  async startCall(target: JobCallTarget, position: Promise<Position | null>): Promise<RefusedError | null> {
    if (wasAnswered(this.line.getSnapshot())) return null;
    let refusal: RefusedError | null = null;
    await this.line.placeCall(async (signal) => {
      this.target = target;
      this.change({ registeredCall: null });
      const currentPosition = await position;
      throwIfEnded(signal);
      try {
        // Until the call is dialled, the agent cannot stop it. The timeout ends it if the server does not respond.
        return await withTimeout(
          this.register(target, currentPosition, signal),
          Config.SIP.CONFIG.PROCESS_TIMEOUT,
          throwTimeoutError,
        );
      } catch (error) {
        if (error instanceof RefusedError && !signal.aborted) refusal = error;
        throw error;
      }
    });
    return refusal;
  }

  /** Resets the state for the next contact. Returns false, and does nothing, during a call. */
  reset(): boolean {
    if (!this.line.reset()) return false;
    this.change({ registeredCall: null });
    return true;
  }

  /**
   * Creates the call's record on the server and resolves with the string to dial. If the call has ended in the
   * meantime, reports it to the server as cancelled.
   */
  private async register(
    target: JobCallTarget,
    currentPosition: Position | null,
    signal: AbortSignal,
  ): Promise<string> {
    const { token, onRegistered } = this.options;
    const response = await createCall(token, callCreateRequest(target, currentPosition));
    const { call } = response;
    try {
      throwIfEnded(signal);
      const phoneNumber = sipDialString(target, response);
      await updateCall(token, call.id, { tags: phoneNumber });
      throwIfEnded(signal);
      this.change({ registeredCall: call });
      this.pingInterval = setInterval(
        () => pingCall(token, call.id).catch(() => {}),
        Config.CALL.IN_CALL_SEND_PING_TIME,
      );
      onRegistered(target.job);
      return phoneNumber;
    } catch (error) {
      this.reportUnanswered(target, call, signal.aborted ? "cancelled" : "notPlaced");
      throw error;
    }
  }

  private onEnded({ end, talkTime, extra }: EndedCall): void {
    clearInterval(this.pingInterval);
    const { registeredCall } = this.snapshot;
    if (!this.target || !registeredCall) return;
    if (talkTime === null) this.reportUnanswered(this.target, registeredCall, end, extra);
    else {
      const status = DomainConstants.JOB_CALL_STATUS_SUCCESS;
      this.sendStatus(registeredCall, { status, duration: talkTime });
    }
  }

  /** Sends the status of an unanswered call to the server. In standard jobs, also returns the contact to the pool. */
  private reportUnanswered(
    target: JobCallTarget,
    call: Call,
    end: CallEnd,
    extra?: EndedCall["extra"],
  ): void {
    const { job, contact } = target;
    // A late response to an earlier call may arrive while the agent is already calling the same contact again. Then the
    // contact must not return to the pool.
    const line = this.line.getSnapshot();
    const isCalledAgain =
      this.target !== target &&
      this.target?.contact.id === contact.id &&
      (isCalling(line) || wasAnswered(line));
    if (job.type === DomainConstants.JOB_KIND_STANDARD && !isCalledAgain) {
      unblockContact(this.options.token, contact.id).catch(() => {});
    }
    this.sendStatus(call, {
      status: unansweredStatuses[end],
      ...(extra && { extra: JSON.stringify(extra) }),
    });
    this.options.onUnanswered();
  }

  /**
   * Sends a status update in the background and ignores errors. After a conversation, the status and the duration are
   * sent again with the agent's result.
   */
  private sendStatus(call: Call | null, update: CallStatusUpdate): void {
    if (!call) return;
    const sendUpdate = () => updateCall(this.options.token, call.id, update).catch(() => {});
    this.lastUpdate = this.lastUpdate.then(sendUpdate);
  }
}
