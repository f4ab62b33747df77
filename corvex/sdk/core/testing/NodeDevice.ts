import { QuietConnection } from "kit/testing/QuietConnection";
import {
  MediaStream as NodeStream,
  MediaStreamTrack as NodeTrack,
  RTCRtpCodecParameters,
  RtpHeader,
  RtpPacket,
} from "werift";
import type { CorvexDevice } from "../device/deviceTypes";

const telephony = new RTCRtpCodecParameters({
  mimeType: "audio/PCMU",
  clockRate: 8000,
  channels: 1,
  payloadType: 0,
});
const picture = new RTCRtpCodecParameters({ mimeType: "video/VP8", clockRate: 90000, payloadType: 96 });

/** A device for tests in Node, with generated audio instead of a microphone. Tests can check what is still open. */
export class NodeDevice implements CorvexDevice {
  readonly platform = 3;
  /** The streams that are still open. */
  readonly streams = new Set<MediaStream>();
  readonly connections: QuietConnection[] = [];
  /** Settles when the user has allowed or denied the microphone. */
  question: Promise<unknown> = Promise.resolve();
  heardPackets = 0;
  private readonly voices = new Map<MediaStream, NodeJS.Timeout>();
  private sentPackets = 0;

  screenSize = () => "360x640";

  async capture(camera: string | null): Promise<MediaStream> {
    await this.question;
    const voice = new NodeTrack({ kind: "audio" });
    const tracks = camera ? [voice, new NodeTrack({ kind: "video" })] : [voice];
    const stream = new NodeStream(tracks) as unknown as MediaStream;
    this.streams.add(stream);
    this.voices.set(
      stream,
      setInterval(() => this.speak(voice), 20),
    );
    return stream;
  }

  release(stream: MediaStream): void {
    this.streams.delete(stream);
    clearInterval(this.voices.get(stream));
    for (const track of stream.getTracks()) track.stop();
  }

  createConnection(): RTCPeerConnection {
    const connection = new QuietConnection({
      iceServers: [],
      // With other policies, sockets for the video stay open although it is sent over those of the audio.
      bundlePolicy: "max-bundle",
      codecs: { audio: [telephony], video: [picture] },
    });
    this.connections.push(connection);
    return connection as unknown as RTCPeerConnection;
  }

  async switchCamera(): Promise<void> {}

  play(stream: MediaStream) {
    for (const track of stream.getAudioTracks() as unknown as NodeTrack[]) {
      track.onReceiveRtp.subscribe(() => {
        this.heardPackets += 1;
      });
    }
    return () => {};
  }

  private speak(voice: NodeTrack): void {
    this.sentPackets += 1;
    const header = { payloadType: 0, sequenceNumber: this.sentPackets, timestamp: this.sentPackets * 160 };
    voice.writeRtp(new RtpPacket(new RtpHeader(header), Buffer.alloc(160, 0x80)));
  }
}
