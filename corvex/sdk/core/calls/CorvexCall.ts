import type { CallDelegate } from "../CorvexDelegates";
import { callConstants } from "../constants/callConstants";
import type { CorvexDevice } from "../device/deviceTypes";
import { failure } from "../failure";
import type { CorvexCallData } from "../records/calls";
import type { CorvexError } from "../records/users";
import { CallMedia } from "./CallMedia";

type CallPacket = [service: number, body: object];

/** The data and functions that `CorvexCalls` provides to each call. */
export interface CallHost {
  device: CorvexDevice;
  iceServers: RTCIceServer[];
  callDelegate: CallDelegate;
  /** Returns whether the packet was sent. */
  send: (...packet: CallPacket) => boolean;
  /** Sends the packet now or after the next reconnect. Returns whether it was sent now. */
  sendOrQueue: (call: CorvexCall, ...packet: CallPacket) => boolean;
  /** Called when the call ends. Drops the packets that were queued during the call, and allows the next call. */
  onEnded: (call: CorvexCall) => void;
}

interface CallOptions {
  callId: number;
  isCaller: boolean;
  mediaType?: number;
}

/** One call from its first packet to its end. Late packets and media affect only this object, not the next call. */
export abstract class CorvexCall implements CorvexCallData {
  abstract readonly callType: string;
  abstract callStatus: number;
  readonly callId: number;
  readonly isCaller: boolean;
  readonly mediaType: number;
  readonly webRTC: CallMedia;
  isOver = false;
  private rejectEndPromise: (reason: CorvexError) => void = () => {};
  private readonly endPromise = new Promise<never>((_, reject) => {
    this.rejectEndPromise = reject;
  });

  constructor(
    protected readonly host: CallHost,
    { callId, isCaller, mediaType = callConstants.CALL_MEDIA_TYPE_AUDIO }: CallOptions,
  ) {
    this.callId = callId;
    this.isCaller = isCaller;
    this.mediaType = mediaType;
    const { device, iceServers, callDelegate } = host;
    this.webRTC = new CallMedia({
      device,
      iceServers,
      hasVideo: mediaType === callConstants.CALL_MEDIA_TYPE_VIDEO,
      onRemoteStream: (stream) => callDelegate("onRemoteStreamArrived", null, { stream }),
      onFailed: () => this.abort(),
    });
    this.endPromise.catch(() => {});
  }

  /** Ends the call on this side: closes its media and rejects pending steps with `reason`. */
  end(reason = failure("ERR_UNEXPECTED_DATA", "Cannot go on when the call has ended")): void {
    if (this.isOver) return;
    this.isOver = true;
    this.webRTC.close();
    this.host.onEnded(this);
    this.rejectEndPromise(reason);
  }

  /** Ends the call on both sides. Returns false if the other side can only be notified after a reconnect. */
  hangUp(status: number, reason?: CorvexError, tags?: string): boolean {
    const packet = this.createEndPacket(status, tags);
    this.end(reason);
    return this.host.sendOrQueue(this, ...packet);
  }

  /** Creates the packet that ends the call on the other side. */
  protected abstract createEndPacket(status: number, tags?: string): CallPacket;

  /** Ends the call after a failure or logout, and notifies the other side and the application. */
  abstract abort(): void;

  /** Resolves with the result of `step`. Rejects if the call ends first. */
  protected unlessEnded<Outcome>(step: Promise<Outcome>): Promise<Outcome> {
    return Promise.race([step, this.endPromise]);
  }

  protected async capture(): Promise<void> {
    const stream = await this.unlessEnded(this.webRTC.capture());
    if (this.webRTC.cameraType) this.host.callDelegate("onLocalStreamArrived", null, { stream });
  }
}
