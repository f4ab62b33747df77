import { callConstants } from "../constants/callConstants";
import type { CameraType, CorvexDevice } from "../device/deviceTypes";
import { failure } from "../failure";
import type { CallDescription, CorvexCallMedia } from "../records/calls";

const {
  CALL_WEBRTC_AUDIO_STATE_ON: ON,
  CALL_WEBRTC_AUDIO_STATE_OFF: OFF,
  CALL_WEBRTC_CAMERA_TYPE_FRONT: FRONT,
  CALL_WEBRTC_CAMERA_TYPE_BACK: BACK,
  CALL_WEBRTC_BUNBLE_POLICY_TYPE_BALANCED: bundlePolicy,
} = callConstants;

/**
 * ICE gathering counts as complete this long after the last candidate. Otherwise, a STUN or TURN server that does not
 * respond would delay it by 40 seconds.
 */
const LAST_CANDIDATE_TIMEOUT_MS = 2000;

const mediaError = () => failure("ERR_WEBRTC", "Cannot get user media");
const connectionError = () => failure("ERR_WEBRTC", "Cannot init connection");

interface CallMediaOptions {
  device: CorvexDevice;
  iceServers: RTCIceServer[];
  hasVideo: boolean;
  onRemoteStream: (stream: MediaStream) => void;
  /** Called when the connection to the other side is lost or cannot be established. */
  onFailed: () => void;
}

/** The audio and video of one call. A stream that is opened after `close` is released at once. */
export class CallMedia implements CorvexCallMedia {
  audioState: number = ON;
  videoState?: number;
  cameraType?: CameraType;
  localStream?: MediaStream;
  remoteStream?: MediaStream;
  private connection: RTCPeerConnection | null = null;
  private isClosed = false;
  private hasRemoteDescription = false;
  private stopPlaying = () => {};
  private readonly localCandidates: RTCIceCandidate[] = [];
  private sendCandidate: ((candidate: RTCIceCandidate) => void) | null = null;
  private onGathered = () => {};
  private lastCandidateTimer: ReturnType<typeof setTimeout> | undefined;
  /** Candidates that arrive before the remote description. null once it is set. */
  private pendingRemoteCandidates: RTCIceCandidateInit[] | null = [];
  private currentSwitch: Promise<unknown> = Promise.resolve();

  constructor(private readonly options: CallMediaOptions) {
    if (options.hasVideo) {
      this.videoState = ON;
      this.cameraType = FRONT;
    }
  }

  get hasConnection(): boolean {
    return this.connection !== null;
  }

  async capture(): Promise<MediaStream> {
    const { device } = this.options;
    const stream = await device.capture(this.cameraType ?? null).catch(() => null);
    if (stream && !this.isClosed) {
      this.localStream = stream;
      return stream;
    }
    if (stream) device.release(stream);
    throw mediaError();
  }

  /** Creates the offer and starts to gather ICE candidates. The offer does not contain them yet. */
  async createOffer(): Promise<CallDescription> {
    try {
      const connection = this.connect();
      return await this.setLocalDescription(connection, await connection.createOffer());
    } catch {
      throw connectionError();
    }
  }

  async createAnswer(offer: CallDescription): Promise<CallDescription> {
    try {
      const connection = this.connect();
      await this.setRemoteDescription(offer);
      return await this.setLocalDescription(connection, await connection.createAnswer());
    } catch {
      throw connectionError();
    }
  }

  /** Sets the remote description. Only the first description is used, later ones are ignored. */
  async setRemoteDescription(description: CallDescription): Promise<void> {
    if (!this.connection || this.hasRemoteDescription) return;
    this.hasRemoteDescription = true;
    await this.connection.setRemoteDescription(description);
    const candidates = this.pendingRemoteCandidates ?? [];
    this.pendingRemoteCandidates = null;
    for (const candidate of candidates) this.addCandidate(candidate);
  }

  addCandidate(candidate: RTCIceCandidateInit): void {
    if (this.pendingRemoteCandidates) this.pendingRemoteCandidates.push(candidate);
    // If a candidate is unusable, the others still work.
    else this.connection?.addIceCandidate(candidate).catch(() => {});
  }

  /** Sends the local ICE candidates: those found so far, and each new one. */
  sendLocalCandidates(send: (candidate: RTCIceCandidate) => void): void {
    this.sendCandidate = send;
    for (const candidate of this.localCandidates) send(candidate);
  }

  /** Resolves with the description and all local ICE candidates in one SDP text. */
  async gatherCandidates({ sdp }: CallDescription): Promise<string> {
    await new Promise<void>((resolve) => {
      this.onGathered = resolve;
      if (this.connection?.iceGatheringState === "complete") resolve();
      else if (this.localCandidates.length > 0) this.restartCandidateTimer();
    });
    return sdp + this.localCandidates.map(({ candidate }) => `a=${candidate}\r\n`).join("");
  }

  /** Turns the local audio or video on or off. Without `state`, inverts each track. Returns the new state. */
  toggle(kind: "audio" | "video", state?: number): number {
    const tracks = this.getLocalTracks(kind);
    for (const track of tracks) track.enabled = state === undefined ? !track.enabled : state !== OFF;
    const result = tracks[0]?.enabled ? ON : OFF;
    if (kind === "audio") this.audioState = result;
    else this.videoState = result;
    return result;
  }

  getLocalTracks(kind: "audio" | "video"): MediaStreamTrack[] {
    return (kind === "audio" ? this.localStream?.getAudioTracks() : this.localStream?.getVideoTracks()) ?? [];
  }

  /**
   * Switches between the front and the back camera. If a switch is still in progress, the next one starts after it. So
   * two quick presses return to the first camera.
   */
  switchCamera(): Promise<CameraType> {
    const switched = this.currentSwitch.then(async () => {
      const { localStream, connection } = this;
      if (!localStream) throw mediaError();
      const camera = this.cameraType === FRONT ? BACK : FRONT;
      await this.options.device.switchCamera(localStream, camera, connection).catch(() => {
        throw mediaError();
      });
      if (this.isClosed) this.options.device.release(localStream);
      this.cameraType = camera;
      return camera;
    });
    this.currentSwitch = switched.catch(() => {});
    return switched;
  }

  close(): void {
    this.isClosed = true;
    clearTimeout(this.lastCandidateTimer);
    this.stopPlaying();
    if (this.connection) {
      // Removes the handlers, because browsers never free some closed connections, nor the objects that handlers use.
      const noHandlers = { onicecandidate: null, ontrack: null, onconnectionstatechange: null };
      Object.assign(this.connection, noHandlers).close();
    }
    this.connection = null;
    if (this.localStream) this.options.device.release(this.localStream);
    this.localStream = undefined;
    this.remoteStream = undefined;
  }

  private connect(): RTCPeerConnection {
    const { device, iceServers, onFailed } = this.options;
    if (this.isClosed) throw connectionError();
    const connection = device.createConnection({ iceServers, bundlePolicy });
    this.connection = connection;
    connection.onicecandidate = ({ candidate }) => this.onLocalCandidate(candidate);
    connection.ontrack = ({ track, streams: [stream] }) => {
      if (stream && !this.isClosed) this.onRemoteTrack(track, stream);
    };
    connection.onconnectionstatechange = () => {
      if (connection.connectionState === "failed" && !this.isClosed) onFailed();
    };
    const { localStream } = this;
    for (const track of localStream?.getTracks() ?? [])
      connection.addTrack(track, localStream as MediaStream);
    return connection;
  }

  private async setLocalDescription(
    connection: RTCPeerConnection,
    { type, sdp = "" }: RTCSessionDescriptionInit,
  ): Promise<CallDescription> {
    const description = { type, sdp } as CallDescription;
    await connection.setLocalDescription(description);
    if (this.isClosed) throw connectionError();
    return description;
  }

  private onRemoteTrack(track: MediaStreamTrack, stream: MediaStream): void {
    if (this.remoteStream !== stream) {
      this.remoteStream = stream;
      this.stopPlaying();
      this.stopPlaying = this.options.device.play(stream);
    }
    // The application only needs the stream to display its video. `device.play` plays the audio.
    if (track.kind === "video") this.options.onRemoteStream(stream);
  }

  private onLocalCandidate(candidate: RTCIceCandidate | null): void {
    // Browsers emit an empty candidate when one ICE transport has all its candidates, and null when all have.
    if (candidate?.candidate === "") return;
    if (!candidate) {
      this.onGathered();
      return;
    }
    this.localCandidates.push(candidate);
    this.sendCandidate?.(candidate);
    this.restartCandidateTimer();
  }

  private restartCandidateTimer(): void {
    clearTimeout(this.lastCandidateTimer);
    this.lastCandidateTimer = setTimeout(() => this.onGathered(), LAST_CANDIDATE_TIMEOUT_MS);
  }
}
