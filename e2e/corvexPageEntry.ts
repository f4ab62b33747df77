// Runs in the browser: a user of the chat service, controlled by the test through `window.user`.
import { CorvexCore } from "corvex/sdk/core/CorvexCore";
import { device } from "corvex/sdk/core/device/device";
import { CallLock } from "kit/platform/call/callLock";

const connections: RTCPeerConnection[] = [];
const tracks: MediaStreamTrack[] = [];

const core = new CorvexCore({
  address: location.origin,
  callLock: new CallLock(),
  device: {
    ...device,
    async capture(camera) {
      const stream = await device.capture(camera);
      tracks.push(...stream.getTracks());
      return stream;
    },
    createConnection(configuration) {
      const connection = device.createConnection(configuration);
      connections.push(connection);
      return connection;
    },
  },
});

const user = {
  core,
  /** The audio energy and the number of video frames received from the other side so far. */
  async getReceivedMedia() {
    const reports = [...((await connections.at(-1)?.getStats())?.values() ?? [])];
    const find = (kind: string) => reports.find((one) => one.type === "inbound-rtp" && one.kind === kind);
    return { loudness: find("audio")?.totalAudioEnergy ?? 0, frames: find("video")?.framesDecoded ?? 0 };
  },
  countOpenDevices: () => tracks.filter(({ readyState }) => readyState === "live").length,
};

export type CorvexPageUser = typeof user;
Object.assign(window, { user });
