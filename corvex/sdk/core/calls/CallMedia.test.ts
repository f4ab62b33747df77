import type { CorvexDevice } from "../device/deviceTypes";
import { CallMedia } from "./CallMedia";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test("gathering includes the ICE candidates from servers, but does not wait for a server that does not respond", async () => {
  const connection = {
    createOffer: async () => ({ type: "offer", sdp: "v=0\r\n" }),
    setLocalDescription: async () => {},
  } as unknown as RTCPeerConnection;
  const media = new CallMedia({
    device: { createConnection: () => connection } as unknown as CorvexDevice,
    iceServers: [],
    hasVideo: false,
    onRemoteStream: () => {},
    onFailed: () => {},
  });
  const addCandidate = (candidate: string) =>
    connection.onicecandidate?.({ candidate: { candidate } } as RTCPeerConnectionIceEvent);

  const gathered = media.gatherCandidates(await media.createOffer());
  addCandidate("candidate:1 own");
  await jest.advanceTimersByTimeAsync(1000);
  addCandidate("candidate:2 told by a server");
  await jest.advanceTimersByTimeAsync(5000);
  expect(await gathered).toBe("v=0\r\na=candidate:1 own\r\na=candidate:2 told by a server\r\n");
});
