import { callAudio } from "kit/platform/call/callAudio";
import type { Position } from "kit/platform/device/currentPosition";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { createCall, pingCall, updateCall } from "../../../api/calls";
import { unblockContact } from "../../../api/contacts";
import type { Call, CallStatusUpdate } from "../../../api/records/call";
import type { Contact } from "../../../api/records/contact";
import type { Job, JobNumber } from "../../../api/records/job";
import { RefusedError, type Reply } from "../../../api/request";
import { Config } from "../../../Config";
import { DomainConstants } from "../../../constants/DomainConstants";
import type { SipCallResult } from "../../../libs/sip/callResults";
import { SipConstants } from "../../../libs/sip/SipConstants";
import type { SipCore } from "../../../libs/sip/SipCore";
import { callCreateRequest, sipDialString } from "./callRequests";
import { isCalling, isOnCall, type JobCallSnapshot, type JobCallStatus, noCall } from "./jobCallStates";

const {
  JOB_CALL_STATUS_CALLING,
  JOB_CALL_STATUS_RINGING,
  JOB_CALL_STATUS_SUCCESS,
  JOB_CALL_STATUS_REJECT,
  JOB_CALL_STATUS_NOT_ANSWER,
  JOB_CALL_STATUS_INVALID,
  JOB_CALL_STATUS_STOP,
  JOB_CALL_STATUS_ERROR,
  JOB_CALL_STATUS_CANCEL,
} = DomainConstants;

/** How long the dock says how a call ended. */
const END_SHOWN_FOR = 2000;

/** Whom to call, and from which number when the agent has chosen one. */
export interface JobCallTarget {
  job: Job;
  contact: Contact;
  number: JobNumber | null;
}

/** The server said no, to the call itself or to its tag. */
export interface JobCallRefusal {
  step: "creation" | "tagging";
  reply: Reply;
}

export type TelephoneLine = Pick<SipCore, "stateControls" | "listen" | "startCallout" | "hangupCallout">;

interface JobCallOptions {
  token: string;
  getSipCore: () => TelephoneLine | null;
  /** The server has taken a call for this job. */
  onRegistered: (job: Job) => void;
}

const failedEnds: Partial<Record<SipCallResult["status"], JobCallStatus>> = {
  [SipConstants.call.CALL_STATUS_INVALID]: JOB_CALL_STATUS_INVALID,
  [SipConstants.call.CALL_STATUS_BUSY]: JOB_CALL_STATUS_REJECT,
  [SipConstants.call.CALL_STATUS_NOT_ANSWER]: JOB_CALL_STATUS_NOT_ANSWER,
};

const nowInSeconds = () => Math.floor(Date.now() / 1000);

/**
 * The calls to one job's contacts, one at a time: each is registered with the server, placed over SIP and
 * followed to its end, while the server is kept informed.
 */
export class JobCall extends SnapshotSource<JobCallSnapshot> {
  /** Of the try under way; an earlier one finds another target here and gives up. */
  private target: JobCallTarget | null = null;
  private hangingUp = false;
  /** Whether the agent sees the call; no call begins behind another screen. */
  private inView = false;
  /** What the server has been told so far. A report that overtakes an earlier one would not last. */
  private told: Promise<unknown> = Promise.resolve();
  private endCallAudio = () => {};
  private unlistenOnSipCalloutStatusChanged: (() => void) | null = null;
  private timeoutRegistering: ReturnType<typeof setTimeout> | undefined;
  private timeoutAllowCancel: ReturnType<typeof setTimeout> | undefined;
  private timeoutClearCallStatus: ReturnType<typeof setTimeout> | undefined;
  private intervalInCallSendPing: ReturnType<typeof setInterval> | undefined;
  private intervalCallTime: ReturnType<typeof setInterval> | undefined;

  constructor(private readonly options: JobCallOptions) {
    super(noCall);
  }

  /**
   * Calls the contact. Does nothing while a call is on and after a conversation. Resolves when the contact is
   * being dialled or nothing came of it, with the server's answer if that was no.
   */
  async startCall(target: JobCallTarget, position: Promise<Position | null>): Promise<JobCallRefusal | null> {
    if (this.snapshot.state !== "idle" || !this.inView) return null;
    this.target = target;
    clearTimeout(this.timeoutClearCallStatus);
    this.change({ ...noCall, state: "locating", callStatus: JOB_CALL_STATUS_CALLING });
    this.endCallAudio = callAudio.start();
    const place = await position;
    if (this.target !== target) return null;
    return this.register(target, place);
  }

  /** Ends the call for certain. When the line refuses to, the call goes on and can be stopped again. */
  async onStopCallButtonPressed(): Promise<void> {
    const { target } = this;
    if (!target || !isOnCall(this.snapshot) || this.hangingUp) return;
    this.hangingUp = true;
    const ended = await this.hangUp();
    this.hangingUp = false;
    if (this.target !== target) return;
    if (ended) this.stop(target, true);
    else this.change({ allowCancel: true });
  }

  /** The agent sees the call from now on, until the returned function is called. */
  readonly enter = () => {
    this.inView = true;
    return () => this.leave();
  };

  /** No call goes on unseen: it ends, and with it every timer. */
  private leave(): void {
    this.inView = false;
    const { target } = this;
    if (target) {
      if (isOnCall(this.snapshot)) {
        void this.hangUp();
        this.stop(target, false);
      } else this.end(null, false);
    }
    this.clearStatus();
  }

  /** Forgets the last call for another contact. Answers false while that would lose a call. */
  reset(): boolean {
    if (isCalling(this.snapshot)) return false;
    clearTimeout(this.timeoutClearCallStatus);
    this.change(noCall);
    return true;
  }

  private async register(target: JobCallTarget, place: Position | null): Promise<JobCallRefusal | null> {
    const { token, onRegistered } = this.options;
    this.change({ state: "registering" });
    // Nothing can be stopped yet: a server that does not answer must not hold the agent up.
    this.timeoutRegistering = setTimeout(
      () => this.end(JOB_CALL_STATUS_ERROR, false),
      Config.SIP.CONFIG.PROCESS_TIMEOUT,
    );
    let call: Call | null = null;
    let phoneNumber: string;
    try {
      const reply = await createCall(token, callCreateRequest(target, place));
      call = reply.call;
      phoneNumber = sipDialString(target, reply);
      if (this.target === target) await updateCall(token, call.id, { tags: phoneNumber });
    } catch (error) {
      if (call) this.giveUp(target, call, { status: JOB_CALL_STATUS_ERROR });
      if (this.target !== target) return null;
      this.end(JOB_CALL_STATUS_ERROR, false);
      return error instanceof RefusedError
        ? { step: call ? "tagging" : "creation", reply: error.reply }
        : null;
    }
    if (this.target === target) {
      void this.dial(target, call, phoneNumber);
      onRegistered(target.job);
    } else this.giveUp(target, call, { status: JOB_CALL_STATUS_CANCEL });
    return null;
  }

  private async dial(target: JobCallTarget, registeredCall: Call, phoneNumber: string): Promise<void> {
    clearTimeout(this.timeoutRegistering);
    this.change({ state: "dialling", registeredCall });
    this.allowCancelAfter(Config.CALL.WAIT_TO_ALLOW_CANCEL_WHEN_CONNECTING);
    this.intervalInCallSendPing = setInterval(
      () => pingCall(this.options.token, registeredCall.id).catch(() => {}),
      Config.CALL.IN_CALL_SEND_PING_TIME,
    );
    const sipCore = this.options.getSipCore();
    this.unlistenOnSipCalloutStatusChanged =
      sipCore?.listen({
        name: SipConstants.event.EVENT_NAME_ON_CALLOUT_STATUS_CHANGED,
        handler: (error, result) => {
          if (!error) this.onSipCalloutStatusChanged(target, result);
        },
      }) ?? null;
    try {
      if (!sipCore) throw new Error("There is no telephone line");
      await sipCore.startCallout({ phoneNumber });
    } catch {
      // A call that was stopped while it was placed ends with the hang-up.
      if (this.target !== target || this.hangingUp) return;
      this.giveUp(target, registeredCall, { status: JOB_CALL_STATUS_ERROR });
      this.end(JOB_CALL_STATUS_ERROR, false);
    }
  }

  private onSipCalloutStatusChanged(target: JobCallTarget, { status, extra }: SipCallResult): void {
    const { state, registeredCall } = this.snapshot;
    // A phone that sleeps does not count the seconds.
    if (state === "talking") this.countTime();
    const failedEnd = failedEnds[status];
    if (failedEnd) {
      const update = { status: failedEnd, extra: JSON.stringify(extra) };
      if (state === "talking") this.tellServer(registeredCall, update);
      else this.giveUp(target, registeredCall, update);
      this.end(failedEnd, true);
    } else if (status === SipConstants.call.CALL_STATUS_STOPPED) {
      this.sendConversation();
      this.end(JOB_CALL_STATUS_STOP, false);
    } else if (state === "talking") {
      // Whatever else is reported now comes too late.
    } else if (status === SipConstants.call.CALL_STATUS_RINGING) {
      this.change({ state: "ringing", callStatus: JOB_CALL_STATUS_RINGING, allowCancel: false });
      this.allowCancelAfter(Config.CALL.WAIT_TO_ALLOW_CANCEL_WHEN_RINGING);
      this.tellServer(registeredCall, { status: JOB_CALL_STATUS_CALLING });
    } else if (status === SipConstants.call.CALL_STATUS_CONNECTED) {
      this.talk();
    }
  }

  private talk(): void {
    clearTimeout(this.timeoutAllowCancel);
    const now = nowInSeconds();
    this.change({
      state: "talking",
      callStatus: JOB_CALL_STATUS_SUCCESS,
      allowCancel: true,
      callStartTime: now,
      callEndTime: now,
    });
    this.intervalCallTime = setInterval(() => this.countTime(), 1000);
  }

  private countTime(): void {
    this.change({ callEndTime: nowInSeconds() });
  }

  /** Answers whether there is no call any more. */
  private async hangUp(): Promise<boolean> {
    const sipCore = this.options.getSipCore();
    try {
      await sipCore?.hangupCallout();
      return true;
    } catch {
      return !sipCore?.stateControls.onCall;
    }
  }

  private stop(target: JobCallTarget, playAudio: boolean): void {
    if (this.snapshot.state === "talking") {
      this.countTime();
      this.sendConversation();
    } else this.giveUp(target, this.snapshot.registeredCall, { status: JOB_CALL_STATUS_CANCEL });
    this.end(JOB_CALL_STATUS_STOP, playAudio);
  }

  /** Gives a contact back who was not reached, and tells why. */
  private giveUp({ job, contact }: JobCallTarget, call: Call | null, update: CallStatusUpdate): void {
    if (job.type === DomainConstants.JOB_KIND_STANDARD) {
      unblockContact(this.options.token, contact.id).catch(() => {});
    }
    this.tellServer(call, update);
  }

  private sendConversation(): void {
    const { registeredCall, callStartTime, callEndTime } = this.snapshot;
    const duration = callEndTime - callStartTime;
    this.tellServer(registeredCall, { status: JOB_CALL_STATUS_SUCCESS, duration });
  }

  /** The call does not wait for the server, and the result that the agent sends says the same again. */
  private tellServer(call: Call | null, update: CallStatusUpdate): void {
    if (!call) return;
    const tell = () => updateCall(this.options.token, call.id, update).catch(() => {});
    this.told = this.told.then(tell);
  }

  private end(callStatus: JobCallStatus | null, playAudio: boolean): void {
    const talked = this.snapshot.state === "talking";
    this.target = null;
    this.unlistenOnSipCalloutStatusChanged?.();
    this.unlistenOnSipCalloutStatusChanged = null;
    clearTimeout(this.timeoutRegistering);
    clearTimeout(this.timeoutAllowCancel);
    clearInterval(this.intervalInCallSendPing);
    clearInterval(this.intervalCallTime);
    this.endCallAudio();
    this.change({ state: talked ? "talked" : "idle", callStatus, playAudio, allowCancel: false });
    this.timeoutClearCallStatus = setTimeout(() => this.clearStatus(), END_SHOWN_FOR);
  }

  private clearStatus(): void {
    clearTimeout(this.timeoutClearCallStatus);
    this.change({ callStatus: null, playAudio: false });
  }

  private allowCancelAfter(wait: number): void {
    clearTimeout(this.timeoutAllowCancel);
    this.timeoutAllowCancel = setTimeout(() => this.change({ allowCancel: true }), wait);
  }
}
