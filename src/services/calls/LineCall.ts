import type { CallNotice } from "kit/platform/call/backgroundCallTypes";
import { callAudio } from "kit/platform/call/callAudio";
import { phoneInUse } from "kit/platform/call/phoneInUse";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { wait } from "kit/sdk/timeLimit";
import { Config } from "../../Config";
import type { SipCallResult } from "../../libs/sip/callResults";
import { SipConstants } from "../../libs/sip/SipConstants";
import type { SipCore } from "../../libs/sip/SipCore";
import { type CallEnd, type CallEnding, callEnds, reportedEnding } from "./callEnds";
import { isOnLine, type LineCallSnapshot, noCall } from "./lineCallStates";

const { call: reports, event } = SipConstants;

/** Milliseconds for which a screen says how a call ended. */
const END_SHOWN_FOR = 2000;
const HANG_UP_AGAIN_AFTER = 2000;

export interface EndedCall {
  end: CallEnd;
  /** Seconds; null when nobody has answered. */
  talkTime: number | null;
  /** What the line said last, when it was the line that ended the call. */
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
  notice: CallNotice;
  /** The wait for Stop begins when the other side's phone is first reported to ring, not anew with each report. */
  waitsFromFirstRinging?: boolean;
  /** The phone of the other side rings. */
  onRinging?: () => void;
  onTalking?: () => void;
  onEnded?: (call: EndedCall) => void;
}

/** All that belongs to one call. */
interface CurrentCall {
  readonly isIncoming: boolean;
  /** Aborted when the call is over: what comes later is not for the next one. */
  readonly over: AbortController;
  /** Ends all that goes on with the call. */
  readonly endings: (() => void)[];
  isHangingUp: boolean;
  freePhone: () => void;
  /** The clock of the state that the call is in, or the wait until it may be given up. */
  timer?: ReturnType<typeof setTimeout>;
  countTime: () => void;
}

/**
 * The telephone of a screen. It places calls or takes those that come in, one at a time, and follows each to its
 * end. While a call is on, the phone is in use for all others.
 */
export class LineCall extends SnapshotSource<LineCallSnapshot> {
  private call: CurrentCall | null = null;
  /** Whether the agent sees the call; none goes on behind another screen. */
  private inView = false;
  private timeoutShowEnd: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly options: LineCallOptions) {
    super(noCall);
  }

  /** The agent sees the call from now on, until the returned function is called. */
  readonly enter = () => {
    this.inView = true;
    return () => this.leave();
  };

  /**
   * Calls the number that is found while the phone is taken already; when none is, the call has failed. Does
   * nothing while a call is on. Resolves when the number is being dialled or nothing came of it.
   */
  async place(findNumber: (over: AbortSignal) => Promise<string>): Promise<void> {
    if (this.call || !this.inView) return;
    const call = this.begin("preparing", false);
    if (!call) return this.showEnd("notPlaced");
    const { signal } = call.over;
    this.options.getSipCore()?.prepareCallout();
    call.endings.push(callAudio.start(this.options.notice));
    try {
      const phoneNumber = await findNumber(signal);
      if (!signal.aborted) void this.dial(call, phoneNumber);
    } catch {
      if (!signal.aborted) this.end("notPlaced");
    }
  }

  /**
   * Lets a call ring that has come in, once the agent sees the screen. Answers false, and the caller hears that the
   * agent is busy, while another call has the phone.
   */
  receive({ callId }: Pick<SipCallResult, "callId">): boolean {
    const sipCore = this.options.getSipCore();
    const call = this.call || !this.inView ? null : this.begin("ringing", true);
    if (!call) {
      sipCore?.declineCallin().catch(() => {});
      return false;
    }
    this.change({ callId });
    this.startClock(call, "ringTime");
    this.listen(call);
    // The caller was quicker than the screen.
    if (!sipCore?.stateControls.onCall) this.end("ringing_stop");
    return true;
  }

  /** Answers false when the call could not be answered; unless it is over, it rings on. */
  async answer(): Promise<boolean> {
    const { call } = this;
    const sipCore = this.options.getSipCore();
    if (!sipCore || !call?.isIncoming || this.snapshot.state !== "ringing") return false;
    const answered = await this.whileOn(sipCore.answerCallin()).catch(() => null);
    if (!answered || call.over.signal.aborted) return false;
    this.talk(call);
    return true;
  }

  /** Waits for something that the call needs, but not longer than there is a call: then it resolves with null. */
  async whileOn<Needed>(needed: Promise<Needed>): Promise<Needed | null> {
    const signal = this.call?.over.signal;
    if (!signal) return null;
    const over = new Promise<null>((resolve) => signal.addEventListener("abort", () => resolve(null)));
    return Promise.race([needed, over]);
  }

  /**
   * Ends the call for certain, or refuses one that rings here. Answers false when the line does not let it go:
   * then the call goes on and can be ended again.
   */
  async stop(): Promise<boolean> {
    const { call } = this;
    if (!call) return true;
    if (!isOnLine(this.snapshot) || call.isHangingUp) return false;
    call.isHangingUp = true;
    const isGone = await this.hangUp(call);
    call.isHangingUp = false;
    if (call.over.signal.aborted) return true;
    if (isGone) this.end(call.isIncoming ? "refusedHere" : "hungUpHere");
    else this.change({ allowCancel: true });
    return isGone;
  }

  /** Forgets the last call. Answers false while one is on. */
  forget(): boolean {
    if (this.call) return false;
    clearTimeout(this.timeoutShowEnd);
    this.change(noCall);
    return true;
  }

  /** No call goes on unseen: it ends, and with it every timer. */
  private leave(): void {
    this.inView = false;
    const { call } = this;
    if (call) {
      const { freePhone } = call;
      const isPlaced = isOnLine(this.snapshot);
      if (isPlaced) call.freePhone = () => void this.hangUpForCertain(call).then(freePhone);
      this.end(call.isIncoming ? "refusedHere" : "hungUpHere");
    }
    this.hideEnd();
  }

  private begin(state: LineCallSnapshot["state"], isIncoming: boolean): CurrentCall | null {
    const freePhone = phoneInUse.take("line");
    if (!freePhone) return null;
    clearTimeout(this.timeoutShowEnd);
    const over = new AbortController();
    const call: CurrentCall = {
      isIncoming,
      over,
      endings: [() => over.abort(), () => clearTimeout(call.timer)],
      isHangingUp: false,
      freePhone,
      countTime: () => {},
    };
    this.call = call;
    this.change({ ...noCall, state });
    return call;
  }

  private async dial(call: CurrentCall, phoneNumber: string): Promise<void> {
    this.change({ state: "dialling" });
    this.allowCancelAfter(call, Config.CALL.WAIT_TO_ALLOW_CANCEL_WHEN_CONNECTING);
    this.listen(call);
    const { signal } = call.over;
    try {
      const sipCore = this.options.getSipCore();
      if (!sipCore) throw new Error("There is no telephone line");
      const { call: placed } = await sipCore.startCallout({ phoneNumber });
      if (!signal.aborted) this.change({ callId: placed.callId });
    } catch {
      // A call that was stopped while it was placed ends with the hang-up.
      if (!signal.aborted && !call.isHangingUp) this.end("notPlaced");
    }
  }

  private listen(call: CurrentCall): void {
    const name = call.isIncoming
      ? event.EVENT_NAME_ON_CALLIN_STATUS_CHANGED
      : event.EVENT_NAME_ON_CALLOUT_STATUS_CHANGED;
    const handler = (error: unknown, report: SipCallResult) => {
      if (!error && !call.over.signal.aborted) this.onSipCallStatusChanged(call, report);
    };
    const unlisten = this.options.getSipCore()?.listen({ name, handler });
    if (unlisten) call.endings.push(unlisten);
  }

  private onSipCallStatusChanged(call: CurrentCall, report: SipCallResult): void {
    const ending = reportedEnding(report);
    if (ending) this.end(ending, report.extra);
    else if (this.snapshot.state === "talking") {
      // Whatever else is reported now comes too late.
    } else if (report.status === reports.CALL_STATUS_RINGING) {
      const isWaiting = this.snapshot.state === "ringing" && !this.snapshot.allowCancel;
      if (!(isWaiting && this.options.waitsFromFirstRinging)) {
        this.change({ state: "ringing", allowCancel: false });
        this.allowCancelAfter(call, Config.CALL.WAIT_TO_ALLOW_CANCEL_WHEN_RINGING);
      }
      this.options.onRinging?.();
    } else if (report.status === reports.CALL_STATUS_CONNECTED) this.talk(call);
  }

  private talk(call: CurrentCall): void {
    if (this.snapshot.state === "talking") return;
    if (call.isIncoming) call.endings.push(callAudio.start(this.options.notice));
    this.change({ state: "talking", answered: true, allowCancel: true });
    this.startClock(call, "talkTime");
    this.options.onTalking?.();
  }

  /**
   * Behind other applications timers come late, so a clock counts: the one that nobody sets. It may stand still while
   * a phone sleeps, which no phone does in a call.
   */
  private startClock(call: CurrentCall, name: "ringTime" | "talkTime"): void {
    clearTimeout(call.timer);
    const start = performance.now();
    call.countTime = () => this.change({ [name]: Math.floor((performance.now() - start) / 1000) });
    call.timer = setInterval(call.countTime, 1000);
  }

  private allowCancelAfter(call: CurrentCall, milliseconds: number): void {
    clearTimeout(call.timer);
    call.timer = setTimeout(() => this.change({ allowCancel: true }), milliseconds);
  }

  /** Answers whether there is no call any more. */
  private async hangUp({ isIncoming }: CurrentCall): Promise<boolean> {
    const sipCore = this.options.getSipCore();
    if (!sipCore) return true;
    // Which of the two an incoming call takes depends on how far the line is with answering it.
    const ways = isIncoming ? (["hangupCallin", "declineCallin"] as const) : (["hangupCallout"] as const);
    for (const way of ways) {
      try {
        await sipCore[way]();
        return true;
      } catch {
        // What counts is whether the call is gone.
      }
    }
    return !sipCore.stateControls.onCall;
  }

  private async hangUpForCertain(call: CurrentCall): Promise<void> {
    while (!(await this.hangUp(call))) await wait(HANG_UP_AGAIN_AFTER);
  }

  private end(ending: CallEnding, extra?: SipCallResult["extra"]): void {
    const { call } = this;
    if (!call) return;
    call.countTime();
    const { answered, talkTime } = this.snapshot;
    const end = callEnds[ending][answered ? "answered" : "unanswered"];
    this.call = null;
    this.showEnd(end);
    for (const stop of call.endings) stop();
    call.freePhone();
    this.options.onEnded?.({ end, talkTime: answered ? talkTime : null, ...(extra && { extra }) });
  }

  private showEnd(end: CallEnd): void {
    clearTimeout(this.timeoutShowEnd);
    this.change({ state: "free", allowCancel: false, end, endIsNew: true });
    this.timeoutShowEnd = setTimeout(() => this.hideEnd(), END_SHOWN_FOR);
  }

  private hideEnd(): void {
    clearTimeout(this.timeoutShowEnd);
    if (this.snapshot.endIsNew) this.change({ endIsNew: false });
  }
}
