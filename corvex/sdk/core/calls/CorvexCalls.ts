/*
 * Keeps at most one call per user session and connects three sides to it: operations of the
 * application, packets from the server, and the state of the socket. An operation first checks
 * through a `require` method that the current call has the right kind and status, then lets the
 * call object do the work. Incoming packets go through `receive`, which starts new calls or passes
 * the packet to the current call if the id matches. When a call ends, it reports back through
 * `onEnded`, which frees the phone lock. End packets that cannot be sent wait in a queue until the
 * next authentication.
 */
import type { CorvexRequest } from "../CorvexRequest";
import { callConstants } from "../constants/callConstants";
import { serviceTypes } from "../constants/serviceTypes";
import { failure } from "../failure";
import type { CallDescription, CorvexCallData } from "../records/calls";
import { Callin, type CallinStart, createCallinStatusPacket } from "./Callin";
import type { CallMedia } from "./CallMedia";
import { Callout } from "./Callout";
import type { CallHost, CorvexCall } from "./CorvexCall";
import { FreeCall, type FreeCallData } from "./FreeCall";

/** A lock that allows one call at a time on this phone, including calls outside this SDK. */
export interface CallLock {
  /** Acquires the lock. Returns a function that releases it, or null if another call holds it. */
  take: (owner: string) => (() => void) | null;
}

/**
 * The omitted members come from `CorvexCalls` itself: `createCall` adds them for each new call.
 */
interface CallsHost extends Omit<CallHost, "sendOrQueue" | "onEnded" | "iceServers"> {
  callLock: CallLock;
}

/** The fields of packets about calls. */
interface CallBody extends CallinStart, Omit<FreeCallData, "type"> {
  /**
   * Tells a session description from an ICE candidate in `FREE_CALL_DATA` packets.
   */
  type: number;
  /**
   * Free calls report their progress here, while callouts and callins use `code`.
   */
  status: number;
  code: number;
  chargingError?: number;
  /**
   * May be missing or null, which `onFreeCall` treats as an audio call.
   */
  mediaType?: number;
  sdp: CallDescription;
}

const {
  CALL_STATUS_FREE_CALL_ANSWERED,
  CALL_STATUS_FREE_CALL_BUSY,
  CALL_STATUS_FREE_CALL_NOT_ANSWERED,
  CALL_STATUS_FREE_CALL_REJECTED,
  CALL_STATUS_FREE_CALL_STOP,
  CALL_STATUS_CALLOUT_STATUS_STOP,
  CALL_STATUS_CALLIN_STATUS_BUSY,
  CALL_STATUS_CALLIN_STATUS_NOT_ANSWERED,
  CALL_STATUS_CALLIN_STATUS_RINGING,
  CALL_STATUS_CALLIN_STATUS_RINGING_STOP,
  CALL_STATUS_CALLIN_STATUS_STOP,
  CALL_MEDIA_TYPE_AUDIO,
  CALL_MEDIA_TYPE_VIDEO,
} = callConstants;

/**
 * Returns the error instead of throwing it, so that the `throw` at each use lets TypeScript narrow
 * the types after the check.
 */
const notAllowedError = (message: string) => failure("ERR_UNEXPECTED_DATA", message);

/**
 * Throws if the other side could not be notified that the call has ended, so that the operation reports an error. The
 * call has ended on this side nevertheless, and the packet is sent after a reconnect.
 */
function throwUnlessSent(isSent: boolean, action: string): null {
  // With the action "stop callin", the message is "Cannot send stop callin data, stop callin
  // fail".
  if (!isSent) throw failure("ERR_SOCKET_NOT_CONNECTED", `Cannot send ${action} data, ${action} fail`);
  return null;
}

/** Manages the current call. There is one at a time, and its state determines which operations are allowed. */
export class CorvexCalls {
  /**
   * Set together with `releasePhone` in `createCall` and cleared in `onEnded`, so a call that is
   * current also holds the phone lock.
   */
  private current: CorvexCall | null = null;
  /**
   * The call that ended last. `onFreeCall` needs it to recognize a repeated start packet of a call
   * that is already over.
   */
  private previous: CorvexCall | null = null;
  /** The request that started the current call. */
  private startRequest: CorvexRequest<null> | null = null;
  /**
   * Does nothing until the first call replaces it with the function that releases its lock.
   */
  private releasePhone = () => {};
  /**
   * Replaced at each authentication. A call receives the list that is current when it is created.
   */
  private iceServers: RTCIceServer[] = [];
  /** Packets of calls that could not be sent yet. They are sent after a reconnect. */
  private unsentPackets: { call: CorvexCall; service: number; body: object }[] = [];

  constructor(private readonly host: CallsHost) {}

  /**
   * Without a call, the result still has a `webRTC` object, so that reading
   * `callData.webRTC.localStream` gives undefined instead of throwing.
   */
  get callData(): CorvexCallData {
    return this.current ?? { webRTC: {} };
  }

  startFreeCall(
    options: ConstructorParameters<typeof FreeCall>[1],
    request: CorvexRequest<null>,
  ): Promise<null> {
    // Taking the lock is the only check here. It fails during a call of this SDK as well as during
    // one outside it.
    const call = this.createCall((host) => new FreeCall(host, options));
    if (!call) throw notAllowedError("Cannot start free call when currently on call");
    return this.start(call, request);
  }

  stopFreeCall(): null {
    const call = this.requireFreeCall("stop");
    // Must come before the hang-up. Ending the call rejects a `start` that still waits for the
    // microphone or the offer, and the cancelled request should not report that as a failure.
    this.startRequest?.cancel();
    return throwUnlessSent(call.hangUp(CALL_STATUS_FREE_CALL_STOP), "stop free call");
  }

  /**
   * Needs no `throwUnlessSent`, because `FreeCall.answer` hangs up and throws by itself if the
   * packet cannot be sent.
   */
  answerFreeCall(): null {
    return this.requireRingingFreeCall("answer").answer();
  }

  rejectFreeCall(): null {
    return throwUnlessSent(
      this.requireRingingFreeCall("reject").hangUp(CALL_STATUS_FREE_CALL_REJECTED),
      "reject free call",
    );
  }

  notAnswerFreeCall(): null {
    const call = this.requireRingingFreeCall("not answer");
    return throwUnlessSent(call.hangUp(CALL_STATUS_FREE_CALL_NOT_ANSWERED), "not answer free call");
  }

  startCallout(
    options: ConstructorParameters<typeof Callout>[1],
    request: CorvexRequest<null>,
  ): Promise<null> {
    const call = this.createCall((host) => new Callout(host, options));
    if (!call) throw notAllowedError("Cannot start callout when currently on call");
    return this.start(call, request);
  }

  /**
   * Checks the class directly and accepts each status of a callout, so it also works while `start`
   * is pending.
   */
  stopCallout(): null {
    const { current } = this;
    if (!(current instanceof Callout))
      throw notAllowedError("Cannot stop callout when not currently on callout");
    this.startRequest?.cancel();
    return throwUnlessSent(current.hangUp(CALL_STATUS_CALLOUT_STATUS_STOP), "stop callout");
  }

  answerCallin(tags: string | undefined, request: CorvexRequest<null>): Promise<null> {
    const call = this.requireRingingCallin("answer", "answer");
    // A timeout ends the call on both sides. The timeout error becomes the reason with which steps
    // still pending in the call reject.
    request.onTimeout = (error) => call.hangUp(CALL_STATUS_CALLIN_STATUS_STOP, error);
    return call.answer(tags);
  }

  rejectCallin(tags: string | undefined): null {
    const call = this.requireRingingCallin("reject", "reject");
    return throwUnlessSent(
      call.hangUp(CALL_STATUS_CALLIN_STATUS_RINGING_STOP, undefined, tags),
      "reject callin",
    );
  }

  notAnsweredCallin(tags: string | undefined): null {
    const call = this.requireRingingCallin("send not answered", "not answer");
    const isSent = call.hangUp(CALL_STATUS_CALLIN_STATUS_NOT_ANSWERED, undefined, tags);
    return throwUnlessSent(isSent, "not answered callin");
  }

  /**
   * Unlike rejecting, this does not require the ringing status, so it can also end an answered
   * call.
   */
  stopCallin(): null {
    return throwUnlessSent(this.requireCallin("stop").hangUp(CALL_STATUS_CALLIN_STATUS_STOP), "stop callin");
  }

  /**
   * A missing `state` switches to the opposite state. After `{ state: 0 }`, a toggle without a
   * state returns 1.
   */
  toggleAudioState(state: number | undefined) {
    return { audioState: this.requireMedia("toggle audio state", "audio").toggle("audio", state) };
  }

  toggleVideoState(state: number | undefined) {
    return { videoState: this.requireMedia("toggle video state", "video").toggle("video", state) };
  }

  async switchCameraType() {
    return { cameraType: await this.requireMedia("switch camera type", "video").switchCamera() };
  }

  /** Handles packets about calls. Returns false for all others. Throws if the packet is malformed. */
  receive(service: number, body: unknown): boolean {
    const packet = body as CallBody;
    const { current } = this;
    // The null check must come first, because reading `callId` from null would throw. A packet
    // with the id of an earlier call matches nothing and has no effect on the current one.
    const isCurrent = body !== null && current?.callId === packet.callId;
    const freeCall = isCurrent && current instanceof FreeCall ? current : null;
    const callin = isCurrent && current instanceof Callin ? current : null;
    // A body that cannot be parsed contains no call id. The current callout still receives such a packet: if it is one
    // of the server's first responses, the callout must end.
    const callout = (isCurrent || body === null) && current instanceof Callout ? current : null;
    // Known services return true even if no call takes the packet, so a late packet counts as
    // handled.
    switch (service) {
      case serviceTypes.FREE_CALL_START:
        this.onFreeCall(packet);
        return true;
      case serviceTypes.FREE_CALL_DATA:
        freeCall?.onData(packet);
        return true;
      case serviceTypes.FREE_CALL_STATUS_CHANGED:
        freeCall?.onStatus(packet.status);
        return true;
      case serviceTypes.FREE_CALL_STATUS_CHANGED_BY_ME:
        freeCall?.onStatusByMe(packet.status);
        return true;
      case serviceTypes.CALLOUT_START_INITIAL:
        callout?.onFirstResponse(packet);
        return true;
      case serviceTypes.CALLOUT_START_DONE:
        callout?.onAccepted(packet);
        return true;
      case serviceTypes.CALLOUT_DATA_STATUS_CHANGED:
        callout?.onStatus(packet.code, packet.sdp_candidate);
        return true;
      case serviceTypes.CALLIN_START:
        this.onCallin(packet);
        return true;
      case serviceTypes.CALLIN_STATUS_CHANGED:
        callin?.onStatus(packet.code);
        return true;
      case serviceTypes.CALLIN_STATUS_CHANGED_BY_ME:
        callin?.onStatusByMe(packet.code);
        return true;
      default:
        return false;
    }
  }

  onAuthenticated(iceServers: RTCIceServer[]): void {
    this.iceServers = iceServers;
    const { unsentPackets: packets } = this;
    // Empties the queue before sending. `sendOrQueue` puts a packet that fails again into the new
    // array, so it is kept for the next reconnect and the loop still ends.
    this.unsentPackets = [];
    for (const { call, service, body } of packets) this.sendOrQueue(call, service, body);
  }

  onLostConnection(): void {
    // Free calls and callins continue without the socket, and their end packets are queued if
    // necessary.
    if (this.current instanceof Callout) this.current.onLostConnection();
  }

  /** Ends the current call when the user logs out. */
  endAll(): void {
    // Aborting can queue an end packet, so the queue is cleared afterwards. In the opposite order,
    // that packet would be sent after the next login.
    this.current?.abort();
    this.unsentPackets = [];
  }

  private createCall<Call extends CorvexCall>(create: (host: CallHost) => Call): Call | null {
    // Taken before the call object exists, so a refused call opens no media connection.
    const releasePhone = this.host.callLock.take("chat");
    if (!releasePhone) return null;
    const { host, iceServers } = this;
    const call = create({
      ...host,
      iceServers,
      sendOrQueue: (...packet) => this.sendOrQueue(...packet),
      onEnded: (ended) => this.onEnded(ended),
    });
    this.releasePhone = releasePhone;
    this.current = call;
    return call;
  }

  private start(call: FreeCall | Callout, request: CorvexRequest<null>): Promise<null> {
    this.startRequest = request;
    // Ends the call on this side only. For a free call, `start` resolves as soon as the offer is
    // sent, so a start that is still pending has no ringing call to cancel.
    request.onTimeout = (error) => call.end(error);
    return call.start();
  }

  private onEnded(call: CorvexCall): void {
    // `hangUp` ends the call before it sends the end packet. Older packets of the call are
    // therefore dropped here, while the end packet is queued later and survives.
    this.unsentPackets = this.unsentPackets.filter((packet) => packet.call !== call);
    this.current = null;
    this.previous = call;
    this.releasePhone();
  }

  private sendOrQueue(call: CorvexCall, service: number, body: object): boolean {
    const isSent = this.host.send(service, body);
    // Keeps the call with the packet, so that `onEnded` can drop the packets of one call and leave
    // those of others.
    if (!isSent) this.unsentPackets.push({ call, service, body });
    return isSent;
  }

  private onFreeCall({ callId, from, to, sdp, ...body }: CallBody): void {
    // In free calls, `from` and `to` are user ids. In paid calls, they are phone numbers.
    const [fromUserId, toUserId] = [Number(from), Number(to)];
    // Ids that are zero or not numeric fail here too, because `Number` turns the latter into NaN.
    if (!callId || !fromUserId || !sdp?.sdp) throw new TypeError("A call needs an id, a caller and an offer");
    const isSameCall = (call: CorvexCall | null) =>
      call instanceof FreeCall && call.callId === callId && call.fromUserId === fromUserId;
    // After a reconnect, the server sends the start of a ringing call again. It is ignored if this device already
    // handles the call or has ended it.
    if (isSameCall(this.current) || isSameCall(this.previous)) return;
    // Sends without queueing, as no call object exists to which a queued packet could belong.
    const reject = (status: number) =>
      this.host.send(serviceTypes.FREE_CALL_STATUS_CHANGED, { callId, to: fromUserId, status });
    const mediaType = body.mediaType ?? CALL_MEDIA_TYPE_AUDIO;
    if (mediaType !== CALL_MEDIA_TYPE_AUDIO && mediaType !== CALL_MEDIA_TYPE_VIDEO) {
      // The user interface cannot show calls of an unknown media type.
      reject(CALL_STATUS_FREE_CALL_REJECTED);
      return;
    }
    const options = { callId, isCaller: false, mediaType, fromUserId, toUserId, offer: { ...sdp } };
    const call = this.createCall((host) => new FreeCall(host, options));
    // Not awaited, because `ring` waits for the microphone and handles a failure to open it by
    // rejecting the call.
    if (call) void call.ring();
    else reject(CALL_STATUS_FREE_CALL_BUSY);
  }

  private onCallin(start: CallBody): void {
    const { current } = this;
    if (!start.callId || !start.sdp_candidate) throw new TypeError("A call needs an id and an offer");
    // A repeated start of the current callin would find the lock taken and be answered with
    // "busy".
    if (current instanceof Callin && current.callId === start.callId) return;
    const call = this.createCall((host) => new Callin(host, start));
    if (call) void call.ring();
    else this.host.send(...createCallinStatusPacket(start, { code: CALL_STATUS_CALLIN_STATUS_BUSY }));
  }

  private requireFreeCall(action: string): FreeCall {
    if (this.current instanceof FreeCall) return this.current;
    throw notAllowedError(`Cannot ${action} free call when not currently on free call`);
  }

  private requireRingingFreeCall(action: string): FreeCall {
    const call = this.requireFreeCall(action);
    if (call.isCaller) throw notAllowedError(`Cannot ${action} free call when is caller`);
    // An incoming free call starts as ringing, and a call that ended is no longer current, so only
    // the answered status has to be excluded.
    if (call.callStatus !== CALL_STATUS_FREE_CALL_ANSWERED) return call;
    throw notAllowedError(`Cannot ${action} free call when current status is not connecting or ringing`);
  }

  private requireCallin(action: string): Callin {
    if (this.current instanceof Callin) return this.current;
    throw notAllowedError(`Cannot ${action} callin when not currently on callin`);
  }

  /**
   * The two texts exist because the messages differ. For `notAnsweredCallin` they are "Cannot send
   * not answered callin when not currently on callin" and "Cannot not answer callin when current
   * status is not ringing".
   */
  private requireRingingCallin(action: string, actionWhileRinging: string): Callin {
    const call = this.requireCallin(action);
    if (call.callStatus === CALL_STATUS_CALLIN_STATUS_RINGING) return call;
    throw notAllowedError(`Cannot ${actionWhileRinging} callin when current status is not ringing`);
  }

  private requireMedia(action: string, kind: "audio" | "video"): CallMedia {
    const { current } = this;
    if (!current) throw notAllowedError(`Cannot ${action} when not currently on call`);
    const { webRTC } = current;
    // There is no local stream until the microphone is open, so toggling fails during the first
    // moments of a call.
    if (!webRTC.localStream) throw notAllowedError(`Cannot ${action}, local stream not found`);
    // Comes before the track check, so that an audio call reports "no video used" and not a
    // missing video stream.
    if (kind === "video" && !webRTC.cameraType) throw notAllowedError(`Cannot ${action}, no video used`);
    if (webRTC.getLocalTracks(kind).length === 0)
      throw notAllowedError(`Cannot ${action}, no ${kind} stream found`);
    return webRTC;
  }
}
