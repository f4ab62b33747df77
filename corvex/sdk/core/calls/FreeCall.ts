import { callConstants } from "../constants/callConstants";
import { serviceTypes } from "../constants/serviceTypes";
import { failure } from "../failure";
import type { CallDescription } from "../records/calls";
import type { CorvexError } from "../records/users";
import { type CallHost, CorvexCall } from "./CorvexCall";
import { createEndError, createStatusChange } from "./createStatusChange";

const {
  CALL_STATUS_FREE_CALL_CONNECTING: CONNECTING,
  CALL_STATUS_FREE_CALL_RINGING: RINGING,
  CALL_STATUS_FREE_CALL_ANSWERED: ANSWERED,
  CALL_STATUS_FREE_CALL_NOT_ANSWERED: NOT_ANSWERED,
  CALL_STATUS_FREE_CALL_BUSY: BUSY,
  CALL_STATUS_FREE_CALL_REJECTED: REJECTED,
  CALL_STATUS_FREE_CALL_STOP: STOP,
  CALL_WEBRTC_DATA_TYPE_SESSION_DESCRIPTION: DESCRIPTION,
  CALL_WEBRTC_DATA_TYPE_ICE_CANDIDATE: CANDIDATE,
} = callConstants;

const statusTexts: Partial<Record<number, string>> = {
  [CONNECTING]: "connecting",
  [RINGING]: "ringing",
  [ANSWERED]: "answered",
  [NOT_ANSWERED]: "not answered",
  [BUSY]: "busy",
  [REJECTED]: "rejected",
  [STOP]: "stop",
};

interface FreeCallOptions {
  callId: number;
  isCaller: boolean;
  mediaType: number;
  fromUserId: number;
  toUserId: number;
  /** The caller's offer. Only for incoming calls. */
  offer?: CallDescription;
}

export interface FreeCallData {
  type: number;
  data: CallDescription & { sdpMid: string | null; sdpMLineIndex: number | null };
}

/** A call between two users. The server forwards the packets of each side to the other. */
export class FreeCall extends CorvexCall {
  readonly callType = callConstants.CALL_TYPE_FREE_CALL;
  callStatus: number;
  readonly fromUserId: number;
  readonly toUserId: number;
  private readonly offer: CallDescription | undefined;

  constructor(host: CallHost, options: FreeCallOptions) {
    super(host, options);
    this.callStatus = options.isCaller ? CONNECTING : RINGING;
    this.fromUserId = options.fromUserId;
    this.toUserId = options.toUserId;
    this.offer = options.offer;
  }

  private get otherUserId(): number {
    return this.isCaller ? this.toUserId : this.fromUserId;
  }

  /** Resolves when the offer is sent. */
  async start(): Promise<null> {
    const { callId, mediaType, toUserId: to } = this;
    try {
      await this.capture();
      const sdp = await this.unlessEnded(this.webRTC.createOffer());
      if (!this.host.send(serviceTypes.FREE_CALL_START, { callId, mediaType, to, sdp })) {
        throw failure("ERR_SOCKET_NOT_CONNECTED", "Cannot send start free call data, start free call fail");
      }
    } catch (error) {
      this.end(error as CorvexError);
      throw error;
    }
    this.sendCandidates();
    return null;
  }

  /** Notifies the caller at once that the call rings, and the application as soon as microphone and camera are open. */
  async ring(): Promise<void> {
    const { mediaType, fromUserId, toUserId, host } = this;
    host.send(...this.createStatusPacket(RINGING));
    try {
      await this.capture();
    } catch (error) {
      if (this.isOver) return;
      // Rejects the call at once, because the user cannot answer it without a microphone and, in video calls, a camera.
      this.hangUp(REJECTED);
      host.callDelegate("onFreeCallStart", error as CorvexError, null);
      return;
    }
    host.callDelegate("onFreeCallStart", null, { mediaType, fromUserId, toUserId });
  }

  /** Returns as soon as the caller is notified. The media connection follows. */
  answer(): null {
    if (!this.host.send(...this.createStatusPacket(ANSWERED))) {
      this.hangUp(STOP);
      throw failure("ERR_SOCKET_NOT_CONNECTED", "Cannot send answer free call data, answer free call fail");
    }
    this.callStatus = ANSWERED;
    this.unlessEnded(this.webRTC.createAnswer(this.offer as CallDescription)).then(
      (answer) => {
        this.sendData(DESCRIPTION, answer);
        this.sendCandidates();
      },
      () => this.abort(),
    );
    return null;
  }

  /** Handles the session description and the ICE candidates of the other side. */
  onData({ type, data }: FreeCallData): void {
    if (type === DESCRIPTION && this.isCaller)
      this.webRTC.setRemoteDescription(data).catch(() => this.abort());
    if (type !== CANDIDATE) return;
    const { sdp: candidate, sdpMid, sdpMLineIndex } = data;
    this.webRTC.addCandidate({ candidate, sdpMid, sdpMLineIndex });
  }

  onStatus(status: number): void {
    const text = statusTexts[status];
    const endsCall = text !== undefined && status > ANSWERED;
    // Ignores "connecting", "ringing" and "answered" on the called side, because only that side may report them. The
    // caller ignores them after the answer: another device of the called user may report late that it rings.
    if (text && !endsCall && (!this.isCaller || this.callStatus === ANSWERED)) return;
    const change = createStatusChange("Free call", status, text, { endsCall });
    if (endsCall) this.end(createEndError(change));
    else if (text) this.callStatus = status;
    this.host.callDelegate("onFreeCallStatusChanged", null, change);
  }

  /** Handles a status from another device of the user. If that device answers or ends the call, it ends on this one. */
  onStatusByMe(status: number): void {
    const text = statusTexts[status];
    const endsCall = text !== undefined && status >= ANSWERED;
    const change = createStatusChange("Free call", status, text, { endsCall, byMe: true });
    if (endsCall) this.end(createEndError(change));
    this.host.callDelegate("onFreeCallStatusChangedByMe", null, change);
  }

  protected createEndPacket(status: number) {
    return this.createStatusPacket(status);
  }

  abort(): void {
    if (this.isOver) return;
    this.hangUp(STOP);
    this.host.callDelegate(
      "onFreeCallStatusChanged",
      null,
      createStatusChange("Free call", STOP, statusTexts[STOP], { endsCall: true }),
    );
  }

  private createStatusPacket(status: number): [number, object] {
    return [serviceTypes.FREE_CALL_STATUS_CHANGED, { callId: this.callId, to: this.otherUserId, status }];
  }

  private sendData(type: number, data: object): void {
    const body = { callId: this.callId, to: this.otherUserId, type, data };
    this.host.sendOrQueue(this, serviceTypes.FREE_CALL_DATA, body);
  }

  private sendCandidates(): void {
    this.webRTC.sendLocalCandidates(({ sdpMid, sdpMLineIndex, candidate }) =>
      this.sendData(CANDIDATE, { sdpMid, sdpMLineIndex, sdp: candidate }),
    );
  }
}
