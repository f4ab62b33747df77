/*
 * Two tests drive `CallMedia` with a fake connection and fake timers. The fake has only the
 * methods that these paths use, and the tests play the browser by calling the handlers that
 * `CallMedia` has set on it. `createOffer` must therefore come first, because it creates the
 * connection and its handlers.
 */
import type { CorvexDevice } from "../device/deviceTypes";
import { CallMedia } from "./CallMedia";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function createMedia() {
  const connection = {
    createOffer: async () => ({ type: "offer", sdp: "v=0\r\n" }),
    setLocalDescription: async () => {},
    close: () => {},
  } as unknown as { -readonly [Name in keyof RTCPeerConnection]: RTCPeerConnection[Name] };
  const stopPlaying = jest.fn();
  const onFailed = jest.fn();
  const device = { createConnection: () => connection, play: () => stopPlaying };
  const media = new CallMedia({
    device: device as unknown as CorvexDevice,
    iceServers: [],
    hasVideo: false,
    onRemoteStream: () => {},
    onFailed,
  });
  return { media, connection, stopPlaying, onFailed };
}

test("gathering includes the ICE candidates from servers, but does not wait for a server that does not respond", async () => {
  const { media, connection } = createMedia();
  const addCandidate = (candidate: string) =>
    connection.onicecandidate?.({ candidate: { candidate } } as RTCPeerConnectionIceEvent);

  // Not awaited yet: the promise resolves only when the timer fires, and the test has to advance
  // the timer itself.
  const gathered = media.gatherCandidates(await media.createOffer());
  addCandidate("candidate:1 own");
  await jest.advanceTimersByTimeAsync(1000);
  addCandidate("candidate:2 told by a server");
  // No null candidate ends the gathering. The second candidate, at 1000 ms, restarts the 2000 ms
  // timeout, so it ends at 3000 ms, well within these 5000.
  await jest.advanceTimersByTimeAsync(5000);
  expect(await gathered).toBe("v=0\r\na=candidate:1 own\r\na=candidate:2 told by a server\r\n");
});

test("reports that the connection to the other side has failed, and stops the received audio when closed", async () => {
  const { media, connection, stopPlaying, onFailed } = createMedia();
  await media.createOffer();
  connection.ontrack?.({ track: { kind: "audio" }, streams: [{}] } as unknown as RTCTrackEvent);
  // The check at the start of each round proves that neither "connected" nor "disconnected" is
  // reported.
  for (const state of ["connected", "disconnected", "failed"] as const) {
    expect(onFailed).not.toHaveBeenCalled();
    connection.connectionState = state;
    connection.onconnectionstatechange?.(new Event("connectionstatechange"));
  }
  expect(onFailed).toHaveBeenCalledTimes(1);
  expect(stopPlaying).not.toHaveBeenCalled();
  media.close();
  expect(stopPlaying).toHaveBeenCalledTimes(1);
});
