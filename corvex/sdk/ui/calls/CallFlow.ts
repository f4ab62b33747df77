import { callAudio } from "kit/platform/call/callAudio";
import { callLock } from "kit/platform/call/callLock";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { withTimeout } from "kit/sdk/timeout";
import { callConstants } from "../../core/constants/callConstants";
import type { CorvexCallData, CorvexCallStatusChange } from "../../core/records/calls";
import type { CorvexError } from "../../core/records/users";
import type { CorvexSdk } from "../CorvexSdk";
import type { VoiceCallData } from "../router/screenOptions";
import type { CallKind, CallTone } from "./callKinds";
import { showMediaPermissionError } from "./showMediaPermissionError";

const {
  CALL_WEBRTC_AUDIO_STATE_OFF: OFF,
  CALL_WEBRTC_AUDIO_STATE_ON: ON,
  CALL_WEBRTC_CAMERA_TYPE_FRONT: FRONT,
} = callConstants;

const RINGING_TIMEOUT_MS = 30_000;
const END_DISPLAY_MS = 1500;
const PREVIEW_DELAY_MS = 500;
/** If the host does not return the tags of a paid call within this time, the call continues without them. */
const TAGS_TIMEOUT_MS = 3000;

interface CallState {
  /** Until the call is answered, "ringing" for incoming calls and "calling" for outgoing calls. */
  phase: "ringing" | "calling" | "talking" | "over";
  /** A CALL_STATUS_ value of `callConstants`, which selects the message. null until the call starts. */
  status: number | null;
  tone: CallTone | null;
  /** When the call was answered, from `performance.now()`, which does not change when the system clock is set. */
  answeredAt: number;
  isAudioOn: boolean;
  isVideoOn: boolean;
  isSpeakerOn: boolean;
  isFrontCamera: boolean;
  remoteStream: MediaStream | null;
  localStream: MediaStream | null;
}

type FlowHost = Pick<CorvexSdk, "CorvexCore" | "EventEmitter" | "Call" | "Language">;

interface FlowOptions {
  kind: CallKind;
  callData: Partial<VoiceCallData> & { isCaller: boolean };
  onCallEnded: () => void;
}

/**
 * The state of the call that a call screen shows, and the operations for its buttons. Some operations wait for the tags
 * of a paid call. They are skipped if the call has ended in the meantime, because they would affect the next call.
 */
export class CallFlow extends SnapshotSource<CallState> {
  /** The core's data of this call. When the call has ended, the core's current data is a different object. */
  private call: CorvexCallData | undefined;
  private readonly timers = new Set<ReturnType<typeof setTimeout>>();
  private subscriptions: { remove: () => void }[] = [];
  private endCallAudio: (() => void) | null = null;

  constructor(
    private readonly host: FlowHost,
    private readonly options: FlowOptions,
  ) {
    super({
      phase: options.callData.isCaller ? "calling" : "ringing",
      status: null,
      tone: null,
      answeredAt: 0,
      isAudioOn: true,
      isVideoOn: true,
      isSpeakerOn: false,
      isFrontCamera: true,
      remoteStream: null,
      localStream: null,
    });
  }

  private get isOver(): boolean {
    return this.snapshot.phase === "over";
  }

  /** Starts an outgoing call, or lets an incoming one ring. Returns a cleanup function that ends the call. */
  readonly start = (): (() => void) => {
    const { callData } = this.options;
    const { statuses } = this.options.kind;
    this.addListeners();
    if (callData.isCaller) {
      this.change({ status: statuses.connecting });
      void this.startOutgoingCall();
    } else if (callData.call === this.host.CorvexCore.Call.callData) {
      this.call = callData.call;
      this.change({ status: statuses.ringing, tone: "ringingIn" });
      this.schedule(RINGING_TIMEOUT_MS, () => this.endRinging("notAnswer"));
    } else {
      // The call ended before its screen opened.
      this.close();
    }
    return this.cleanUp;
  };

  readonly answer = (): void => {
    if (this.snapshot.phase !== "ringing") return;
    this.onAnswered(this.options.kind.statuses.answered);
    // If answering fails, the call ends.
    this.runOperation("answer").catch(() => this.end(this.options.kind.statuses.stopped, "ended"));
  };

  readonly reject = (): void => this.endRinging("reject");

  readonly stop = (): void => {
    if (this.isOver) return;
    this.end(this.options.kind.statuses.stopped, "ended");
    this.hangUp("stop");
  };

  readonly toggleAudio = (): void => {
    this.change({ isAudioOn: !this.snapshot.isAudioOn });
    this.applyMedia();
  };

  readonly toggleVideo = (): void => {
    this.change({ isVideoOn: !this.snapshot.isVideoOn });
    this.applyMedia();
  };

  readonly toggleSpeaker = (): void => {
    this.change({ isSpeakerOn: !this.snapshot.isSpeakerOn });
    if (this.endCallAudio) callAudio.setLoudspeaker(this.snapshot.isSpeakerOn);
  };

  readonly switchCamera = async (): Promise<void> => {
    try {
      const { cameraType } = await this.host.CorvexCore.switchCameraType();
      this.change({ isFrontCamera: cameraType === FRONT });
    } catch {
      // If the switch fails, the current camera stays on.
    }
  };

  private async startOutgoingCall(): Promise<void> {
    try {
      await this.runOperation("start");
      if (this.isOver) return;
      this.startCallAudio();
      // Applies the settings for microphone and camera that the user changed while the call was starting.
      this.applyMedia();
    } catch (error) {
      if (this.isOver) return;
      const { code, status } = error as CorvexError;
      this.end(status || this.options.kind.statuses.failed, "error");
      if (code === "ERR_WEBRTC") showMediaPermissionError(this.host.Language);
    }
  }

  private endRinging(operation: "reject" | "notAnswer"): void {
    if (this.snapshot.phase !== "ringing") return;
    const { rejected, notAnswered } = this.options.kind.statuses;
    if (operation === "reject") this.end(rejected, "rejected");
    else this.end(notAnswered);
    this.hangUp(operation);
  }

  /**
   * Ends the call in the core. Errors are ignored: if the device is offline, the core notifies the service after the
   * reconnect.
   */
  private hangUp(operation: "reject" | "notAnswer" | "stop"): void {
    this.runOperation(operation).catch(() => {});
  }

  private async runOperation(operation: keyof CallKind["operations"]): Promise<void> {
    const { kind, callData } = this.options;
    const { CorvexCore, Call } = this.host;
    let tags = "";
    if (kind.isPaid && operation !== "stop") {
      tags = await withTimeout(Call.getPaidCallTags(), TAGS_TIMEOUT_MS, () => "").catch(() => "");
    }
    // The call may have ended while the tags were loading.
    if (operation === "start" ? this.isOver : this.call !== CorvexCore.Call.callData) return;
    const operationPromise = kind.operations[operation]?.(CorvexCore, callData, tags);
    if (operation === "start") this.call = CorvexCore.Call.callData;
    await operationPromise;
  }

  private addListeners(): void {
    const { EventEmitter } = this.host;
    const { event, eventByMe } = this.options.kind;
    this.subscriptions = [
      EventEmitter.addListener(event, ({ result }) => {
        if (result && !this.isOver) this.onStatus(result);
      }),
      EventEmitter.addListener("EVENT_NAME_REMOTE_STREAM_ARRIVED", ({ result }) => {
        if (result && !this.isOver) this.showVideo(result.stream);
      }),
      {
        // When the call has ended, call audio stays on for the end tone, but only until another call takes the lock.
        // Otherwise, the other call would ring at the earpiece or start on the loudspeaker.
        remove: callLock.subscribe(() => {
          if (this.isOver && callLock.isTaken) this.endCallAudio?.();
        }),
      },
    ];
    if (!eventByMe) return;
    this.subscriptions.push(
      EventEmitter.addListener(eventByMe, () => {
        // Another device of the user has reported a status. If the call was answered or ended there, the core has
        // removed it, and the screen closes. If the call only rings there, the screen stays open.
        if (!this.isOver && this.call !== this.host.CorvexCore.Call.callData) this.close();
      }),
    );
  }

  private onStatus({ status }: CorvexCallStatusChange): void {
    const transition = this.options.kind.transitions[status];
    if (transition?.phase === "over") this.end(transition.shownStatus ?? status, transition.tone);
    else if (transition?.phase === "talking") this.onAnswered(status);
    else this.change({ status, ...(transition && { tone: transition.tone ?? null }) });
  }

  private onAnswered(status: number): void {
    this.startCallAudio();
    const answeredAt = this.snapshot.phase === "talking" ? this.snapshot.answeredAt : performance.now();
    this.change({ phase: "talking", status, tone: null, answeredAt });
  }

  /** Shows the other user's video at once, and the user's own video after `PREVIEW_DELAY_MS`. */
  private showVideo(remoteStream: MediaStream): void {
    this.change({ remoteStream });
    this.schedule(PREVIEW_DELAY_MS, () =>
      this.change({ localStream: this.call?.webRTC.localStream ?? null }),
    );
  }

  private end(status: number, tone: CallTone | null = null): void {
    if (this.isOver) return;
    this.clearTimers();
    this.change({ phase: "over", status, tone, localStream: null, remoteStream: null });
    this.schedule(END_DISPLAY_MS, this.options.onCallEnded);
  }

  private close(): void {
    this.change({ phase: "over", tone: null });
    this.options.onCallEnded();
  }

  private readonly cleanUp = (): void => {
    for (const { remove } of this.subscriptions) remove();
    this.stop();
    this.clearTimers();
    this.endCallAudio?.();
  };

  /**
   * Switches the device to call audio. Not called while an incoming call rings, because the ringtone would play in the
   * earpiece.
   */
  private startCallAudio(): void {
    if (this.endCallAudio) return;
    const { Language } = this.host;
    this.endCallAudio = callAudio.start({
      title: Language.getText("CALL_NOTICE_TITLE_TEXT"),
      text: Language.getText("CALL_NOTICE_TEXT"),
    });
    if (this.snapshot.isSpeakerOn) callAudio.setLoudspeaker(true);
  }

  private applyMedia(): void {
    if (this.isOver) return;
    const { CorvexCore } = this.host;
    const { isAudioOn, isVideoOn } = this.snapshot;
    CorvexCore.toggleAudioState({ state: isAudioOn ? ON : OFF });
    if (this.options.kind.hasVideo) CorvexCore.toggleVideoState({ state: isVideoOn ? ON : OFF });
  }

  private schedule(milliseconds: number, callback: () => void): void {
    this.timers.add(setTimeout(callback, milliseconds));
  }

  private clearTimers(): void {
    for (const timer of this.timers) clearTimeout(timer);
    this.timers.clear();
  }
}
