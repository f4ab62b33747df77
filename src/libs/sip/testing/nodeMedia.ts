import { PeerConnectionWithoutStun } from "kit/testing/PeerConnectionWithoutStun";
import { MediaStream as NodeStream, MediaStreamTrack as NodeTrack, RTCRtpCodecParameters } from "werift";
import { WebSocket } from "ws";
import type { CallMedia } from "../jssip/CallMedia";

class BrowserConnection extends PeerConnectionWithoutStun {
  constructor() {
    const telephony = { mimeType: "audio/PCMU", clockRate: 8000, channels: 1, payloadType: 0 };
    super({ iceServers: [], codecs: { audio: [new RTCRtpCodecParameters(telephony)] } });
  }

  // JsSIP passes null instead of options, which werift does not accept.
  override createOffer: PeerConnectionWithoutStun["createOffer"] = () => super.createOffer();
}

class BrowserDescription {
  constructor(description: { type: string; sdp: string }) {
    Object.assign(this, description);
  }
}

/** Installs the browser globals that JsSIP needs in Node. */
export function installBrowserGlobals(): void {
  // JsSIP starts timers of up to 32 seconds, which would keep the process running after the tests.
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

/** A fake microphone, network and application state that tests can change. */
export class NodeMedia implements CallMedia {
  openMicrophones = 0;
  /** The user's permission for the microphone. */
  permission: Promise<unknown> = Promise.resolve();
  receivedPackets = 0;
  connection: RTCPeerConnection | undefined;
  setOnline: (online: boolean) => void = () => {};
  setForeground: (inView: boolean) => void = () => {};

  async openMicrophone(): Promise<MediaStream> {
    await this.permission;
    this.openMicrophones += 1;
    return new NodeStream([new NodeTrack({ kind: "audio" })]) as unknown as MediaStream;
  }

  closeMicrophone(stream: MediaStream): void {
    this.openMicrophones -= 1;
    for (const track of stream.getTracks()) track.stop();
  }

  play(connection: RTCPeerConnection) {
    this.connection = connection;
    const peer = connection as unknown as PeerConnectionWithoutStun;
    peer.onTrack.subscribe((track) => {
      track.onReceiveRtp.subscribe(() => {
        this.receivedPackets += 1;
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

  watchForeground(onChange: (inView: boolean) => void) {
    this.setForeground = onChange;
    onChange(true);
    return () => {
      this.setForeground = () => {};
    };
  }
}
