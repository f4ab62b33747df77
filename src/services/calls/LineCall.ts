import type { CallNotification } from "kit/platform/call/backgroundCallTypes";
import { callAudio } from "kit/platform/call/callAudio";
import { callLock } from "kit/platform/call/callLock";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { wait } from "kit/sdk/timeout";
import { Config } from "../../Config";
import type { SipCallResult } from "../../libs/sip/callResults";
import { SipConstants } from "../../libs/sip/SipConstants";
import type { SipCore } from "../../libs/sip/SipCore";
import { type CallEnd, type CallEndReason, callEnds, toEndReason } from "./callEnds";
import { hasSipCall, type LineCallSnapshot, noCall } from "./lineCallStates";

const { call: statuses, event } = SipConstants;

/** After a call, the screen shows for this long how it ended. */
const END_SHOWN_MS = 2000;
const HANG_UP_RETRY_DELAY_MS = 2000;

export interface EndedCall {
  end: CallEnd;
  /** In seconds; null if the call was not answered. */
  talkTime: number | null;
  /** The last SIP reason and status code. Only set if the line has reported the end of an outgoing call. */
  extra?: SipCallResult["extra"];
}

export type TelephoneLine = Pick<
  SipCore,
  | "stateControls"
  | "listen"
  | "prepareCallout"
  | "startCallout"
  | "hangupCallout"
  | "answerCallin"
  | "declineCallin"
  | "hangupCallin"
>;

interface LineCallOptions {
  getSipCore: () => TelephoneLine | null;
  notice: CallNotification;
  /**
   * The agent can stop a ringing call only after a delay. While the delay is running, each further report that the phone
   * rings restarts it, unless this option is true.
   */
  startsStopDelayOnce?: boolean;
  /** Runs each time the line reports that the other side's phone rings. */
  onRinging?: () => void;
  onTalking?: () => void;
  onEnded?: (call: EndedCall) => void;
}

/** The state of one call, and what has to be released when it ends. */
interface CurrentCall {
  readonly isIncoming: boolean;
  /** Aborted when the call ends, so that late results and events do not affect the next one. */
  readonly abortController: AbortController;
  /** Functions that stop the timers, listeners and call audio when the call ends. */
  readonly cleanups: (() => void)[];
  isHangingUp: boolean;
  releasePhone: () => void;
  /** Updates the ringing or talking time every second, or allows the agent to stop the call after a delay. */
  timer?: ReturnType<typeof setTimeout>;
  updateTime: () => void;
}

/**
 * Places and receives a screen's calls over the SIP line, one at a time, and tracks their state. Each call holds the
 * `callLock` until it has ended, so that no second call can start on this phone.
 */
export class LineCall extends SnapshotSource<LineCallSnapshot> {
  private call: CurrentCall | null = null;
  /** Whether the screen has the focus. Calls end when it loses the focus. */
  private isFocused = false;
  private hideEndTimeout: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly options: LineCallOptions) {
    super(noCall);
  }

  /** Allows calls while the screen has the focus. Returns the function to run when the screen loses the focus. */
  readonly enter = () => {
    this.isFocused = true;
    return () => this.leave();
  };

  /**
   * Places a call: locks the phone, waits for the number and dials it. The call fails if `findNumber` rejects. Does
   * nothing during another call. Resolves when dialling begins or the call has failed.
   */
  async placeCall(findNumber: (signal: AbortSignal) => Promise<string>): Promise<void> {
    if (this.call || !this.isFocused) return;
    const call = this.createCall("preparing", false);
    if (!call) return this.showEnd("notPlaced");
    const { signal } = call.abortController;
    this.options.getSipCore()?.prepareCallout();
    call.cleanups.push(callAudio.start(this.options.notice));
    try {
      const phoneNumber = await findNumber(signal);
      if (!signal.aborted) void this.dial(call, phoneNumber);
    } catch {
      if (!signal.aborted) this.end("notPlaced");
    }
  }

  /**
   * Makes the line's incoming call the current call of this screen. It rings until the agent answers or refuses it.
   *
   * If the screen does not have the focus, or another call has locked the phone, declines the call as busy and returns
   * false.
   */
  receive({ callId }: Pick<SipCallResult, "callId">): boolean {
    const sipCore = this.options.getSipCore();
    const call = this.call || !this.isFocused ? null : this.createCall("ringing", true);
    if (!call) {
      sipCore?.declineCallin().catch(() => {});
      return false;
    }
    this.change({ callId });
    this.startClock(call, "ringTime");
    this.listen(call);
    // The caller may have hung up before the screen was ready.
    if (!sipCore?.stateControls.onCall) this.end("ringing_stop");
    return true;
  }

  /** Answers the incoming call. Resolves with false if that fails: the call keeps ringing, unless it has ended. */
  async answer(): Promise<boolean> {
    const { call } = this;
    const sipCore = this.options.getSipCore();
    if (!sipCore || !call?.isIncoming || this.snapshot.state !== "ringing") return false;
    const answered = await this.untilCallEnds(sipCore.answerCallin()).catch(() => null);
    if (!answered || call.abortController.signal.aborted) return false;
    this.onConnected(call);
    return true;
  }

  /**
   * Resolves with the promise's value, or with null if the call ends before that. Also resolves with null if there is
   * no call.
   */
  async untilCallEnds<Value>(promise: Promise<Value>): Promise<Value | null> {
    const signal = this.call?.abortController.signal;
    if (!signal) return null;
    const callEnded = new Promise<null>((resolve) => signal.addEventListener("abort", () => resolve(null)));
    return Promise.race([promise, callEnded]);
  }

  /**
   * Hangs up, or refuses an incoming call that is still ringing. Resolves with false if that fails: the call goes on,
   * and the agent can press Stop again.
   */
  async stop(): Promise<boolean> {
    const { call } = this;
    if (!call) return true;
    if (!hasSipCall(this.snapshot) || call.isHangingUp) return false;
    call.isHangingUp = true;
    const hasEnded = await this.hangUp(call);
    call.isHangingUp = false;
    if (call.abortController.signal.aborted) return true;
    if (hasEnded) this.end(call.isIncoming ? "refusedHere" : "hungUpHere");
    else this.change({ allowCancel: true });
    return hasEnded;
  }

  /** Resets the state after a call. Returns false, and does nothing, during a call. */
  reset(): boolean {
    if (this.call) return false;
    clearTimeout(this.hideEndTimeout);
    this.change(noCall);
    return true;
  }

  /** Ends the current call and all timers. The phone stays locked until the line has hung up. */
  private leave(): void {
    this.isFocused = false;
    const { call } = this;
    if (call) {
      const { releasePhone } = call;
      const isPlaced = hasSipCall(this.snapshot);
      if (isPlaced) call.releasePhone = () => void this.hangUpWithRetries(call).then(releasePhone);
      this.end(call.isIncoming ? "refusedHere" : "hungUpHere");
    }
    this.hideEnd();
  }

  private createCall(state: LineCallSnapshot["state"], isIncoming: boolean): CurrentCall | null {
    const releasePhone = callLock.take("line");
    if (!releasePhone) return null;
    clearTimeout(this.hideEndTimeout);
    const abortController = new AbortController();
    const call: CurrentCall = {
      isIncoming,
      abortController,
      cleanups: [() => abortController.abort(), () => clearTimeout(call.timer)],
      isHangingUp: false,
      releasePhone,
      updateTime: () => {},
    };
    this.call = call;
    this.change({ ...noCall, state });
    return call;
  }

  private async dial(call: CurrentCall, phoneNumber: string): Promise<void> {
    this.change({ state: "dialling" });
    this.allowCancelAfter(call, Config.CALL.WAIT_TO_ALLOW_CANCEL_WHEN_CONNECTING);
    this.listen(call);
    const { signal } = call.abortController;
    try {
      const sipCore = this.options.getSipCore();
      if (!sipCore) throw new Error("There is no telephone line");
      const { call: sipCall } = await sipCore.startCallout({ phoneNumber });
      if (!signal.aborted) this.change({ callId: sipCall.callId });
    } catch {
      // If the agent has pressed Stop in the meantime, `stop` ends the call.
      if (!signal.aborted && !call.isHangingUp) this.end("notPlaced");
    }
  }

  private listen(call: CurrentCall): void {
    const name = call.isIncoming
      ? event.EVENT_NAME_ON_CALLIN_STATUS_CHANGED
      : event.EVENT_NAME_ON_CALLOUT_STATUS_CHANGED;
    const handler = (error: unknown, report: SipCallResult) => {
      if (!error && !call.abortController.signal.aborted) this.onSipCallStatusChanged(call, report);
    };
    const unlisten = this.options.getSipCore()?.listen({ name, handler });
    if (unlisten) call.cleanups.push(unlisten);
  }

  private onSipCallStatusChanged(call: CurrentCall, report: SipCallResult): void {
    const reason = toEndReason(report);
    if (reason) this.end(reason, report.extra);
    else if (this.snapshot.state === "talking") {
      // The call is already connected, so reports such as "ringing" are outdated and ignored.
    } else if (report.status === statuses.CALL_STATUS_RINGING) {
      // Telephone servers may report every minute that the phone still rings. That must not disable Stop again.
      const keepsDelay = this.snapshot.allowCancel || this.options.startsStopDelayOnce;
      if (this.snapshot.state !== "ringing" || !keepsDelay) {
        this.change({ state: "ringing", allowCancel: false });
        this.allowCancelAfter(call, Config.CALL.WAIT_TO_ALLOW_CANCEL_WHEN_RINGING);
      }
      this.options.onRinging?.();
    } else if (report.status === statuses.CALL_STATUS_CONNECTED) this.onConnected(call);
  }

  private onConnected(call: CurrentCall): void {
    if (this.snapshot.state === "talking") return;
    if (call.isIncoming) call.cleanups.push(callAudio.start(this.options.notice));
    this.change({ state: "talking", answered: true, allowCancel: true });
    this.startClock(call, "talkTime");
    this.options.onTalking?.();
  }

  /**
   * Timers are delayed while the application is in the background, so the seconds are read from the monotonic clock.
   * That clock may stop while a phone sleeps, but phones do not sleep during a call.
   */
  private startClock(call: CurrentCall, name: "ringTime" | "talkTime"): void {
    clearTimeout(call.timer);
    const start = performance.now();
    call.updateTime = () => this.change({ [name]: Math.floor((performance.now() - start) / 1000) });
    call.timer = setInterval(call.updateTime, 1000);
  }

  private allowCancelAfter(call: CurrentCall, milliseconds: number): void {
    clearTimeout(call.timer);
    call.timer = setTimeout(() => this.change({ allowCancel: true }), milliseconds);
  }

  /** Resolves with true if the line has no call any more. */
  private async hangUp({ isIncoming }: CurrentCall): Promise<boolean> {
    const sipCore = this.options.getSipCore();
    if (!sipCore) return true;
    // The line accepts `hangupCallin` only for connected calls, and `declineCallin` only before that.
    const operations = isIncoming
      ? (["hangupCallin", "declineCallin"] as const)
      : (["hangupCallout"] as const);
    for (const operation of operations) {
      try {
        await sipCore[operation]();
        return true;
      } catch {
        // Errors are ignored. The result depends on whether the line still has a call.
      }
    }
    return !sipCore.stateControls.onCall;
  }

  private async hangUpWithRetries(call: CurrentCall): Promise<void> {
    while (!(await this.hangUp(call))) await wait(HANG_UP_RETRY_DELAY_MS);
  }

  private end(reason: CallEndReason, extra?: SipCallResult["extra"]): void {
    const { call } = this;
    if (!call) return;
    call.updateTime();
    const { answered, talkTime } = this.snapshot;
    const outcome = callEnds[reason][answered ? "answered" : "unanswered"];
    this.call = null;
    this.showEnd(outcome);
    for (const stop of call.cleanups) stop();
    call.releasePhone();
    this.options.onEnded?.({ end: outcome, talkTime: answered ? talkTime : null, ...(extra && { extra }) });
  }

  private showEnd(end: CallEnd): void {
    clearTimeout(this.hideEndTimeout);
    this.change({ state: "free", allowCancel: false, end, isEndShown: true });
    this.hideEndTimeout = setTimeout(() => this.hideEnd(), END_SHOWN_MS);
  }

  private hideEnd(): void {
    clearTimeout(this.hideEndTimeout);
    if (this.snapshot.isEndShown) this.change({ isEndShown: false });
  }
}
