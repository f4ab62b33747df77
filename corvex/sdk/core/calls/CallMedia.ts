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
 * Milliseconds in which a STUN or TURN server has answered. A silent one would hold back the end of the search for
 * addresses for 40 seconds.
 */
const LAST_CANDIDATE_PAUSE = 2000;

const noMedia = () => failure("ERR_WEBRTC", "Cannot get user media");
const noConnection = () => failure("ERR_WEBRTC", "Cannot init connection");

interface CallMediaOptions {
  device: CorvexDevice;
  iceServers: RTCIceServer[];
  hasVideo: boolean;
  onRemoteStream: (stream: MediaStream) => void;
  /** The other side has vanished, or was never reached. */
  onFailed: () => void;
}

/** Sound and picture of one call. Whatever still arrives after `close` is let go at once. */
export class CallMedia implements CorvexCallMedia {
  audioState: number = ON;
  videoState?: number;
  cameraType?: CameraType;
  localStream?: MediaStream;
  remoteStream?: MediaStream;
  private connection: RTCPeerConnection | null = null;
  private isClosed = false;
  private isAccepted = false;
  private stopPlaying = () => {};
  private readonly localCandidates: RTCIceCandidate[] = [];
  private sendCandidate: ((candidate: RTCIceCandidate) => void) | null = null;
  private onGathered = () => {};
  private lastCandidatePause: ReturnType<typeof setTimeout> | undefined;
  /** The other side's addresses that came before its description. */
  private earlyCandidates: RTCIceCandidateInit[] | null = [];
  private switching: Promise<unknown> = Promise.resolve();

  constructor(private readonly options: CallMediaOptions) {
    if (options.hasVideo) {
      this.videoState = ON;
      this.cameraType = FRONT;
    }
  }

  get isConnecting(): boolean {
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
    throw noMedia();
  }

  /** The description as it stands before any address is found. */
  async offer(): Promise<CallDescription> {
    try {
      const connection = this.connect();
      return await this.describe(connection, await connection.createOffer());
    } catch {
      throw noConnection();
    }
  }

  async answer(offer: CallDescription): Promise<CallDescription> {
    try {
      const connection = this.connect();
      await this.accept(offer);
      return await this.describe(connection, await connection.createAnswer());
    } catch {
      throw noConnection();
    }
  }

  /** Takes the other side's description; a second one changes nothing. */
  async accept(description: CallDescription): Promise<void> {
    if (!this.connection || this.isAccepted) return;
    this.isAccepted = true;
    await this.connection.setRemoteDescription(description);
    const candidates = this.earlyCandidates ?? [];
    this.earlyCandidates = null;
    for (const candidate of candidates) this.addCandidate(candidate);
  }

  addCandidate(candidate: RTCIceCandidateInit): void {
    if (this.earlyCandidates) this.earlyCandidates.push(candidate);
    // One address that cannot be used leaves the others.
    else this.connection?.addIceCandidate(candidate).catch(() => {});
  }

  /** Hands over the own addresses, those found already and each new one. */
  handOverCandidates(send: (candidate: RTCIceCandidate) => void): void {
    this.sendCandidate = send;
    for (const candidate of this.localCandidates) send(candidate);
  }

  /** The description together with all own addresses, in one text. */
  async gather({ sdp }: CallDescription): Promise<string> {
    await new Promise<void>((resolve) => {
      this.onGathered = resolve;
      if (this.connection?.iceGatheringState === "complete") resolve();
      else if (this.localCandidates.length > 0) this.waitForLastCandidate();
    });
    return sdp + this.localCandidates.map(({ candidate }) => `a=${candidate}\r\n`).join("");
  }

  /** Without a state, every track takes the other one than it has. */
  toggle(kind: "audio" | "video", state?: number): number {
    const tracks = this.tracks(kind);
    for (const track of tracks) track.enabled = state === undefined ? !track.enabled : state !== OFF;
    const result = tracks[0]?.enabled ? ON : OFF;
    if (kind === "audio") this.audioState = result;
    else this.videoState = result;
    return result;
  }

  tracks(kind: "audio" | "video"): MediaStreamTrack[] {
    return (kind === "audio" ? this.localStream?.getAudioTracks() : this.localStream?.getVideoTracks()) ?? [];
  }

  /** Two presses in a row lead back to the first camera. */
  switchCamera(): Promise<CameraType> {
    const switched = this.switching.then(async () => {
      const { localStream, connection } = this;
      if (!localStream) throw noMedia();
      const camera = this.cameraType === FRONT ? BACK : FRONT;
      await this.options.device.switchCamera(localStream, camera, connection).catch(() => {
        throw noMedia();
      });
      if (this.isClosed) this.options.device.release(localStream);
      this.cameraType = camera;
      return camera;
    });
    this.switching = switched.catch(() => {});
    return switched;
  }

  close(): void {
    this.isClosed = true;
    clearTimeout(this.lastCandidatePause);
    this.stopPlaying();
    if (this.connection) {
      // Browsers keep some closed connections for good, and with them whatever these would call.
      const nobody = { onicecandidate: null, ontrack: null, onconnectionstatechange: null };
      Object.assign(this.connection, nobody).close();
    }
    this.connection = null;
    if (this.localStream) this.options.device.release(this.localStream);
    this.localStream = undefined;
    this.remoteStream = undefined;
  }

  private connect(): RTCPeerConnection {
    const { device, iceServers, onFailed } = this.options;
    if (this.isClosed) throw noConnection();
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

  private async describe(
    connection: RTCPeerConnection,
    { type, sdp = "" }: RTCSessionDescriptionInit,
  ): Promise<CallDescription> {
    const description = { type, sdp } as CallDescription;
    await connection.setLocalDescription(description);
    if (this.isClosed) throw noConnection();
    return description;
  }

  private onRemoteTrack(track: MediaStreamTrack, stream: MediaStream): void {
    if (this.remoteStream !== stream) {
      this.remoteStream = stream;
      this.stopPlaying();
      this.stopPlaying = this.options.device.play(stream);
    }
    // Only now does the stream have something to show.
    if (track.kind === "video") this.options.onRemoteStream(stream);
  }

  private onLocalCandidate(candidate: RTCIceCandidate | null): void {
    // Browsers announce the end of each part with an empty candidate, and the end of all with none.
    if (candidate?.candidate === "") return;
    if (!candidate) {
      this.onGathered();
      return;
    }
    this.localCandidates.push(candidate);
    this.sendCandidate?.(candidate);
    this.waitForLastCandidate();
  }

  private waitForLastCandidate(): void {
    clearTimeout(this.lastCandidatePause);
    this.lastCandidatePause = setTimeout(() => this.onGathered(), LAST_CANDIDATE_PAUSE);
  }
}
