import { PeerConnectionWithoutStun } from "kit/testing/PeerConnectionWithoutStun";
import {
  MediaStream as NodeStream,
  MediaStreamTrack as NodeTrack,
  RTCRtpCodecParameters,
  RtpHeader,
  RtpPacket,
} from "werift";
import type { CorvexDevice } from "../device/deviceTypes";

const audioCodec = new RTCRtpCodecParameters({
  mimeType: "audio/PCMU",
  clockRate: 8000,
  channels: 1,
  payloadType: 0,
});
const videoCodec = new RTCRtpCodecParameters({ mimeType: "video/VP8", clockRate: 90000, payloadType: 96 });

/** A device for tests in Node, with generated audio instead of a microphone. */
export class NodeDevice implements CorvexDevice {
  readonly platform = 3;
  /** The streams that are still open, so that tests can check that a call has released its streams. */
  readonly streams = new Set<MediaStream>();
  readonly connections: PeerConnectionWithoutStun[] = [];
  /** The ICE servers for the last connection. It does not use them. */
  iceServers: RTCIceServer[] | undefined;
  /** Opening the microphone waits for this promise. Tests replace it to delay or deny the permission. */
  permission: Promise<unknown> = Promise.resolve();
  receivedAudioPackets = 0;
  private readonly audioTimers = new Map<MediaStream, NodeJS.Timeout>();
  private sentPackets = 0;

  screenSize = () => "360x640";

  async capture(camera: string | null): Promise<MediaStream> {
    await this.permission;
    const audioTrack = new NodeTrack({ kind: "audio" });
    const tracks = camera ? [audioTrack, new NodeTrack({ kind: "video" })] : [audioTrack];
    const stream = new NodeStream(tracks) as unknown as MediaStream;
    this.streams.add(stream);
    this.audioTimers.set(
      stream,
      setInterval(() => this.sendAudio(audioTrack), 20),
    );
    return stream;
  }

  release(stream: MediaStream): void {
    this.streams.delete(stream);
    clearInterval(this.audioTimers.get(stream));
    for (const track of stream.getTracks()) track.stop();
  }

  createConnection({ iceServers }: RTCConfiguration): RTCPeerConnection {
    this.iceServers = iceServers;
    const connection = new PeerConnectionWithoutStun({
      iceServers: [],
      // Sends audio and video over the same sockets. With other policies, the connection opens additional sockets for
      // the video and does not close them.
      bundlePolicy: "max-bundle",
      codecs: { audio: [audioCodec], video: [videoCodec] },
    });
    this.connections.push(connection);
    return connection as unknown as RTCPeerConnection;
  }

  async switchCamera(): Promise<void> {}

  play(stream: MediaStream) {
    for (const track of stream.getAudioTracks() as unknown as NodeTrack[]) {
      track.onReceiveRtp.subscribe(() => {
        this.receivedAudioPackets += 1;
      });
    }
    return () => {};
  }

  private sendAudio(audioTrack: NodeTrack): void {
    this.sentPackets += 1;
    const header = { payloadType: 0, sequenceNumber: this.sentPackets, timestamp: this.sentPackets * 160 };
    audioTrack.writeRtp(new RtpPacket(new RtpHeader(header), Buffer.alloc(160, 0x80)));
  }
}
