import type { CallDelegate } from "../CorvexDelegates";
import { callConstants } from "../constants/callConstants";
import type { CorvexDevice } from "../device/deviceTypes";
import { failure } from "../failure";
import type { CorvexCallData } from "../records/calls";
import type { CorvexError } from "../records/users";
import { CallMedia } from "./CallMedia";

type CallPacket = [service: number, body: object];

/** What a call uses of everything around it. */
export interface CallHost {
  device: CorvexDevice;
  iceServers: RTCIceServer[];
  callDelegate: CallDelegate;
  /** Answers whether the packet is on its way. */
  send: (...packet: CallPacket) => boolean;
  /** Sends it now or, while the connection is away, when it is back. Answers whether it went out now. */
  deliver: (call: CorvexCall, ...packet: CallPacket) => boolean;
  /** The call is over: what it still had to say is dropped, and another one may begin. */
  release: (call: CorvexCall) => void;
}

interface CallOptions {
  callId: number;
  isCaller: boolean;
  mediaType?: number;
}

/**
 * One call, from its first packet to its end. What comes late reaches only this object, never the next call.
 */
export abstract class CorvexCall implements CorvexCallData {
  abstract readonly callType: string;
  abstract callStatus: number;
  readonly callId: number;
  readonly isCaller: boolean;
  readonly mediaType: number;
  readonly webRTC: CallMedia;
  isOver = false;
  private fail: (reason: CorvexError) => void = () => {};
  private readonly ended = new Promise<never>((_, reject) => {
    this.fail = reject;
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
      onFailed: () => this.breakOff(),
    });
    this.ended.catch(() => {});
  }

  /** Ends the call here: nothing of it is left, and whoever waits for it hears the reason. */
  end(reason = failure("ERR_UNEXPECTED_DATA", "Cannot go on when the call has ended")): void {
    if (this.isOver) return;
    this.isOver = true;
    this.webRTC.close();
    this.host.release(this);
    this.fail(reason);
  }

  /** Ends the call here and for the other side. Answers whether the other side could be told at once. */
  hangUp(status: number, reason?: CorvexError, tags?: string): boolean {
    const packet = this.farewell(status, tags);
    this.end(reason);
    return this.host.deliver(this, ...packet);
  }

  /** What tells the other side of the end. */
  protected abstract farewell(status: number, tags?: string): CallPacket;

  /** Ends the call for a reason that nobody has asked for, and says so to everybody. */
  abstract breakOff(): void;

  /** The outcome of a step, unless the call ends first. */
  protected during<Outcome>(step: Promise<Outcome>): Promise<Outcome> {
    return Promise.race([step, this.ended]);
  }

  protected async capture(): Promise<void> {
    const stream = await this.during(this.webRTC.capture());
    if (this.webRTC.cameraType) this.host.callDelegate("onLocalStreamArrived", null, { stream });
  }
}
