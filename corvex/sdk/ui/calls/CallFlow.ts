import { callAudio } from "kit/platform/call/callAudio";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { withinTime } from "kit/sdk/timeLimit";
import { callConstants } from "../../core/constants/callConstants";
import type { CorvexCallData, CorvexCallStatusChange } from "../../core/records/calls";
import type { CorvexError } from "../../core/records/users";
import type { CorvexSdk } from "../CorvexSdk";
import type { VoiceCallData } from "../router/screenOptions";
import type { CallKind, CallTone } from "./callKinds";
import { tellMediaRefused } from "./tellMediaRefused";

const {
  CALL_WEBRTC_AUDIO_STATE_OFF: OFF,
  CALL_WEBRTC_AUDIO_STATE_ON: ON,
  CALL_WEBRTC_CAMERA_TYPE_FRONT: FRONT,
} = callConstants;

// Milliseconds.
const RINGS_FOR = 30_000;
const END_SHOWN_FOR = 1500;
const PREVIEW_AFTER = 500;
/** The host's tags are worth less than a call that can be answered and ended. */
const TAGS_LIMIT = 3000;

interface CallState {
  /** "ringing" here, or "calling" the other side. */
  phase: "ringing" | "calling" | "talking" | "over";
  /** Chooses the message. */
  status: number | null;
  tone: CallTone | null;
  /** When the two began to talk, on the clock of `performance`, which nobody sets. */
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
 * The one call of a call screen, from its opening to its end. What it asks of the core only ever reaches its own
 * call, never the next one.
 */
export class CallFlow extends SnapshotSource<CallState> {
  /** The core's record of this call. */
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

  /** Calls, or lets it ring. Answers what to do when the screen is gone: no call goes on unseen. */
  readonly start = (): (() => void) => {
    const { callData } = this.options;
    const { statuses } = this.options.kind;
    this.listen();
    if (callData.isCaller) {
      this.change({ status: statuses.connecting });
      void this.place();
    } else if (callData.call === this.host.CorvexCore.Call.callData) {
      this.call = callData.call;
      this.change({ status: statuses.ringing, tone: "ringingIn" });
      this.after(RINGS_FOR, () => this.refuse("notAnswer"));
    } else {
      // The caller was quicker than the screen.
      this.close();
    }
    return this.leave;
  };

  readonly answer = (): void => {
    if (this.snapshot.phase !== "ringing") return;
    this.talk(this.options.kind.statuses.answered);
    // A call that could not be answered is over.
    this.act("answer").catch(() => this.end(this.options.kind.statuses.stopped, "ended"));
  };

  readonly reject = (): void => this.refuse("reject");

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
      // The camera that is on stays on.
    }
  };

  private async place(): Promise<void> {
    try {
      await this.act("start");
      if (this.isOver) return;
      this.startCallAudio();
      // What was pressed before there was anything to switch off.
      this.applyMedia();
    } catch (error) {
      if (this.isOver) return;
      const { code, status } = error as CorvexError;
      this.end(status || this.options.kind.statuses.failed, "error");
      if (code === "ERR_WEBRTC") tellMediaRefused(this.host.Language);
    }
  }

  private refuse(act: "reject" | "notAnswer"): void {
    if (this.snapshot.phase !== "ringing") return;
    const { rejected, notAnswered } = this.options.kind.statuses;
    if (act === "reject") this.end(rejected, "rejected");
    else this.end(notAnswered);
    this.hangUp(act);
  }

  /** The call is over here, whether or not the service could be told by now. */
  private hangUp(act: "reject" | "notAnswer" | "stop"): void {
    this.act(act).catch(() => {});
  }

  private async act(name: keyof CallKind["acts"]): Promise<void> {
    const { kind, callData } = this.options;
    const { CorvexCore, Call } = this.host;
    let tags = "";
    if (kind.isPaid && name !== "stop") {
      tags = await withinTime(Call.getPaidCallTags(), TAGS_LIMIT, () => "").catch(() => "");
    }
    // The call may have ended while the host looked for its tags.
    if (name === "start" ? this.isOver : this.call !== CorvexCore.Call.callData) return;
    const done = kind.acts[name]?.(CorvexCore, callData, tags);
    if (name === "start") this.call = CorvexCore.Call.callData;
    await done;
  }

  private listen(): void {
    const { EventEmitter } = this.host;
    const { event, eventByMe } = this.options.kind;
    this.subscriptions = [
      EventEmitter.addListener(event, ({ result }) => {
        if (result && !this.isOver) this.onStatus(result);
      }),
      EventEmitter.addListener("EVENT_NAME_REMOTE_STREAM_ARRIVED", ({ result }) => {
        if (result && !this.isOver) this.showVideo(result.stream);
      }),
    ];
    if (!eventByMe) return;
    this.subscriptions.push(
      EventEmitter.addListener(eventByMe, () => {
        // Of another device that only rings, too, the call goes on.
        if (!this.isOver && this.call !== this.host.CorvexCore.Call.callData) this.close();
      }),
    );
  }

  private onStatus({ status }: CorvexCallStatusChange): void {
    const step = this.options.kind.steps[status];
    if (step?.phase === "over") this.end(step.shownAs ?? status, step.tone);
    else if (step?.phase === "talking") this.talk(status);
    else this.change({ status, ...(step && { tone: step.tone ?? null }) });
  }

  private talk(status: number): void {
    this.startCallAudio();
    const answeredAt = this.snapshot.phase === "talking" ? this.snapshot.answeredAt : performance.now();
    this.change({ phase: "talking", status, tone: null, answeredAt });
  }

  /** Own pictures never show before those of the other side. */
  private showVideo(remoteStream: MediaStream): void {
    this.change({ remoteStream });
    this.after(PREVIEW_AFTER, () => this.change({ localStream: this.call?.webRTC.localStream ?? null }));
  }

  private end(status: number, tone: CallTone | null = null): void {
    if (this.isOver) return;
    this.clearTimers();
    this.change({ phase: "over", status, tone, localStream: null, remoteStream: null });
    this.after(END_SHOWN_FOR, this.options.onCallEnded);
  }

  private close(): void {
    this.change({ phase: "over", tone: null });
    this.options.onCallEnded();
  }

  private readonly leave = (): void => {
    for (const { remove } of this.subscriptions) remove();
    this.stop();
    this.clearTimers();
    this.endCallAudio?.();
  };

  /** Once the microphone is open. An incoming call rings without: at the ear nobody would hear it. */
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

  private after(milliseconds: number, act: () => void): void {
    this.timers.add(setTimeout(act, milliseconds));
  }

  private clearTimers(): void {
    for (const timer of this.timers) clearTimeout(timer);
    this.timers.clear();
  }
}
