import { QuietConnection } from "kit/testing/QuietConnection";
import { MediaStream as NodeStream, MediaStreamTrack as NodeTrack, RTCRtpCodecParameters } from "werift";
import { WebSocket } from "ws";
import type { CallMedia } from "../jssip/CallMedia";

class BrowserConnection extends QuietConnection {
  constructor() {
    const telephony = { mimeType: "audio/PCMU", clockRate: 8000, channels: 1, payloadType: 0 };
    super({ iceServers: [], codecs: { audio: [new RTCRtpCodecParameters(telephony)] } });
  }

  // JsSIP passes null for "no options".
  override createOffer: QuietConnection["createOffer"] = () => super.createOffer();
}

class BrowserDescription {
  constructor(description: { type: string; sdp: string }) {
    Object.assign(this, description);
  }
}

/** Gives JsSIP in plain Node what a browser has. */
export function installBrowserGlobals(): void {
  // It waits up to half a minute for late messages of lines that are closed; no process need wait for that.
  const { setTimeout } = globalThis;
  const start = (callback: () => void, time?: number, ...values: []) => {
    const timer = setTimeout(callback, time, ...values);
    return (time ?? 0) < 2000 ? timer : timer.unref();
  };
  Object.assign(globalThis, {
    setTimeout: start,
    window: globalThis,
    WebSocket,
    RTCPeerConnection: BrowserConnection,
    RTCSessionDescription: BrowserDescription,
  });
}

/** A microphone that a test can watch and take away, and a network that it can switch off. */
export class NodeMedia implements CallMedia {
  openMicrophones = 0;
  /** What the user takes to allow the microphone. */
  question: Promise<unknown> = Promise.resolve();
  heardPackets = 0;
  connection: RTCPeerConnection | undefined;
  setOnline: (online: boolean) => void = () => {};
  setInView: (inView: boolean) => void = () => {};

  async openMicrophone(): Promise<MediaStream> {
    await this.question;
    this.openMicrophones += 1;
    return new NodeStream([new NodeTrack({ kind: "audio" })]) as unknown as MediaStream;
  }

  closeMicrophone(stream: MediaStream): void {
    this.openMicrophones -= 1;
    for (const track of stream.getTracks()) track.stop();
  }

  play(connection: RTCPeerConnection) {
    this.connection = connection;
    const peer = connection as unknown as QuietConnection;
    peer.onTrack.subscribe((track) => {
      track.onReceiveRtp.subscribe(() => {
        this.heardPackets += 1;
      });
    });
    return () => {};
  }

  watchNetwork(onChange: (online: boolean) => void) {
    this.setOnline = onChange;
    return () => {
      this.setOnline = () => {};
    };
  }

  watchView(onChange: (inView: boolean) => void) {
    this.setInView = onChange;
    onChange(true);
    return () => {
      this.setInView = () => {};
    };
  }
}
