import {
  MediaStream,
  MediaStreamTrack,
  RTCPeerConnection,
  RTCRtpCodecParameters,
  RtpHeader,
  RtpPacket,
} from "werift";

const PACKET_MS = 20;
const SAMPLES_PER_PACKET = 160;
const MU_LAW_BIAS = 0x84;

/** Encodes a 16-bit sample as one byte of G.711 µ-law. */
function encodeSample(sample: number): number {
  const sign = sample < 0 ? 0x80 : 0;
  const magnitude = Math.min(Math.abs(sample), 32635) + MU_LAW_BIAS;
  const exponent = Math.max(0, 31 - Math.clz32(magnitude) - 7);
  return ~(sign | (exponent << 4) | ((magnitude >> (exponent + 3)) & 0x0f)) & 0xff;
}

function decodeAmplitude(byte: number): number {
  const value = ~byte & 0xff;
  return ((((value & 0x0f) << 3) + MU_LAW_BIAS) << ((value & 0x70) >> 4)) - MU_LAW_BIAS;
}

/** Two seconds of a voice that speaks no words: five syllables, then a pause. */
const speech = Buffer.from(
  Array.from({ length: 2 * 8000 }, (_, position) => {
    const time = position / 8000;
    const syllable = Math.floor(time / 0.25);
    const pitch = [180, 210, 195, 230, 170][syllable];
    if (pitch === undefined) return encodeSample(0);
    const volume = Math.sin(((time % 0.25) / 0.25) * Math.PI);
    const wave = (harmonic: number) => Math.sin(2 * Math.PI * pitch * harmonic * time) / harmonic;
    return encodeSample(Math.round(5000 * volume * (wave(1) + wave(2) + wave(3))));
  }),
);

/** The audio and video that a contact received from the agent. */
export interface ReceivedMedia {
  packets: number;
  /** The loudest sample, 0 to 32124. */
  loudest: number;
  /** The number of video packets, in a video call. */
  pictures?: number;
}

/** The video that a contact sends in a video call. */
interface VideoSource {
  track: MediaStreamTrack;
  play: () => void;
  stop: () => void;
}

/** The contact's side of the media connection: sends a synthetic voice and measures the agent's audio. */
export class ContactVoice {
  readonly heard: ReceivedMedia = { packets: 0, loudest: 0 };
  private readonly track = new MediaStreamTrack({ kind: "audio" });
  private readonly stream = new MediaStream();
  private readonly peer: RTCPeerConnection;
  private voiceTimer?: NodeJS.Timeout;

  constructor(private readonly videoSource?: VideoSource) {
    this.peer = new RTCPeerConnection({
      iceServers: [],
      // Uses one transport for audio and video. By default, there is a second one, whose sockets are never closed.
      bundlePolicy: "max-bundle",
      codecs: {
        audio: [
          new RTCRtpCodecParameters({ mimeType: "audio/PCMU", clockRate: 8000, channels: 1, payloadType: 0 }),
        ],
        ...(videoSource && {
          video: [new RTCRtpCodecParameters({ mimeType: "video/VP8", clockRate: 90000 })],
        }),
      },
    });
    this.peer.onTrack.subscribe((track) => {
      track.onReceiveRtp.subscribe(({ payload }) => {
        if (track.kind === "video") {
          this.heard.pictures = (this.heard.pictures ?? 0) + 1;
          return;
        }
        this.heard.packets += 1;
        for (const byte of payload) this.heard.loudest = Math.max(this.heard.loudest, decodeAmplitude(byte));
      });
    });
  }

  async createOffer(): Promise<string> {
    this.peer.addTransceiver(this.track, { direction: "sendrecv" });
    if (this.videoSource) this.peer.addTransceiver(this.videoSource.track, { direction: "sendrecv" });
    this.addTracksToStream();
    return this.setLocalDescription(await this.peer.createOffer());
  }

  /** Returns the current description as an offer. */
  getCurrentOffer(): string {
    return (this.peer.localDescription?.sdp ?? "").replace(/^a=setup:.*$/gm, "a=setup:actpass");
  }

  async receiveAnswer(sdp: string): Promise<void> {
    await this.peer.setRemoteDescription({ type: "answer", sdp: adaptCandidates(sdp) });
  }

  async createAnswer(offer: string): Promise<string> {
    await this.peer.setRemoteDescription({ type: "offer", sdp: adaptCandidates(offer) });
    const transceivers = this.peer.getTransceivers();
    if (!transceivers.some(({ kind }) => kind === "audio")) throw new Error("The offer has no audio");
    for (const transceiver of transceivers) {
      const track = transceiver.kind === "audio" ? this.track : this.videoSource?.track;
      if (!track) continue;
      transceiver.setDirection("sendrecv");
      await transceiver.sender.replaceTrack(track);
    }
    this.addTracksToStream();
    return this.setLocalDescription(await this.peer.createAnswer());
  }

  /** Adds an ICE candidate, for clients that send them one by one (trickle ICE). */
  async addCandidate(candidate: {
    candidate: string;
    sdpMid?: string;
    sdpMLineIndex?: number;
  }): Promise<void> {
    // Ignores mDNS candidates, see `adaptCandidates`.
    if (!/\.local /.test(candidate.candidate)) await this.peer.addIceCandidate(candidate);
  }

  startSpeaking(): void {
    this.startVideo();
    const startedAt = performance.now();
    let sentPackets = 0;
    this.voiceTimer = setInterval(() => {
      // Sends all packets that are due by now. There can be several, because timers are late on a busy machine.
      for (
        const duePackets = (performance.now() - startedAt) / PACKET_MS;
        sentPackets < duePackets;
        sentPackets += 1
      ) {
        const start = (sentPackets * SAMPLES_PER_PACKET) % speech.length;
        const rtp = new RtpHeader({
          payloadType: 0,
          sequenceNumber: sentPackets & 0xffff,
          timestamp: sentPackets * SAMPLES_PER_PACKET,
          marker: sentPackets === 0,
        });
        this.track.writeRtp(new RtpPacket(rtp, speech.subarray(start, start + SAMPLES_PER_PACKET)));
      }
    }, PACKET_MS);
  }

  /**
   * Starts the video once the connection is established. Frames that are sent earlier would be lost, including the
   * first key frame, and without it the client cannot decode the frames that follow.
   */
  private startVideo(): void {
    const { videoSource, peer } = this;
    if (!videoSource) return;
    const connected: Promise<unknown> =
      peer.connectionState === "connected"
        ? Promise.resolve()
        : peer.connectionStateChange.watch((state) => state === "connected");
    connected.then(() => videoSource.play()).catch(() => {});
  }

  async closeTransports(): Promise<void> {
    for (const { connection } of this.peer.iceTransports) await connection.close();
  }

  async close(): Promise<void> {
    clearInterval(this.voiceTimer);
    this.videoSource?.stop();
    this.track.stop();
    await this.peer.close();
  }

  /** Adds the tracks to a stream, because some clients play only streams. */
  private addTracksToStream(): void {
    for (const { sender } of this.peer.getTransceivers()) sender.setStreams([this.stream]);
  }

  private async setLocalDescription(description: { type: string; sdp: string }): Promise<string> {
    // By default, each transport sends requests to a public STUN server, which local calls do not need.
    for (const { connection } of this.peer.iceTransports) connection.stunServer = undefined;
    await this.peer.setLocalDescription(description as { type: "offer" | "answer"; sdp: string });
    return this.peer.localDescription?.sdp ?? "";
  }
}

/**
 * Removes the mDNS candidates, and the generation of the others. Browsers use such ".local" names to hide their IP
 * address, and resolving them would need a network lookup. The generation counts all ICE restarts, but werift expects a
 * count without the rejected ones, and would send nothing to the candidates.
 */
const adaptCandidates = (sdp: string) =>
  sdp.replace(/^a=candidate:.*\.local .*\r\n/gm, "").replace(/^(a=candidate:.*) generation \d+/gm, "$1");
