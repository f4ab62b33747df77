// Runs in the browser: a SIP line, controlled by the test through `window.line`.
import type { SipCallResult } from "../src/libs/sip/callResults";
import { SipCore } from "../src/libs/sip/SipCore";

const connections: RTCPeerConnection[] = [];
window.RTCPeerConnection = class extends RTCPeerConnection {
  constructor(configuration?: RTCConfiguration) {
    super(configuration);
    connections.push(this);
  }
};

const microphones: MediaStreamTrack[] = [];
const { mediaDevices } = navigator;
const getUserMedia = mediaDevices.getUserMedia.bind(mediaDevices);
mediaDevices.getUserMedia = async (constraints) => {
  const stream = await getUserMedia(constraints);
  microphones.push(...stream.getTracks());
  return stream;
};

const statuses: string[] = [];
const core = new SipCore({ webSocketUrl: `ws://${location.host}/sip` });
const recordStatus = (_error: null, { status }: SipCallResult) => {
  statuses.push(status);
};
core.listen({ name: "EVENT_NAME_ON_CALLOUT_STATUS_CHANGED", handler: recordStatus });
core.listen({ name: "EVENT_NAME_ON_CALLIN_STATUS_CHANGED", handler: recordStatus });
core.listen({ name: "EVENT_NAME_ON_CALLIN_START", handler: recordStatus });

async function getReceivedAudio() {
  const reports = [...((await connections.at(-1)?.getStats())?.values() ?? [])];
  return reports.find(({ type }) => type === "inbound-rtp");
}

const line = {
  core,
  statuses,
  async open(username: string, password: string) {
    await core.init();
    await core.connect({ authenticationData: { name: username, username, password } });
  },
  /** The audio energy received from the other side so far. */
  getReceivedAudioEnergy: async (): Promise<number> => (await getReceivedAudio())?.totalAudioEnergy ?? 0,
  /** The audio packets received so far. Unlike the energy, their number stays the same while the audio is interrupted. */
  countReceivedPackets: async (): Promise<number> => (await getReceivedAudio())?.packetsReceived ?? 0,
  countOpenMicrophones: () => microphones.filter(({ readyState }) => readyState === "live").length,
  /** Releases the recorded objects of earlier calls, so that they can be garbage-collected. */
  clearRecords() {
    connections.length = 0;
    microphones.length = 0;
    statuses.length = 0;
  },
};

export type SipPageLine = typeof line;
Object.assign(window, { line });
