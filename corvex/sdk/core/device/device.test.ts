/*
 * Tests how the browser version of `device` switches cameras, with a fake stream and a fake
 * `getUserMedia` on the global `navigator`. No connection is passed, so the tests cover only the
 * tracks of the stream.
 */
import { device } from "./device";

class FakeStream {
  readonly tracks = [{ enabled: true, stop: () => {} }];
  /**
   * Returns a copy, so the list that `switchCamera` holds does not change when it removes tracks
   * from the stream.
   */
  getVideoTracks = () => [...this.tracks];
  addTrack = (track: FakeStream["tracks"][number]) => this.tracks.push(track);
  removeTrack = (track: FakeStream["tracks"][number]) => this.tracks.splice(this.tracks.indexOf(track), 1);
}

test.each(["user", "environment"] as const)(
  "if the other camera cannot be opened, the video continues with the previous one (%s)",
  async (previousCamera) => {
    const stream = new FakeStream();
    const newStream = new FakeStream();
    const getUserMedia = async ({ video }: { video: { facingMode: string } }) => {
      if (video.facingMode !== previousCamera) throw new Error("The camera is in use");
      return newStream;
    };
    Object.assign(globalThis, { navigator: { mediaDevices: { getUserMedia } } });
    // The fake rejects this camera, so the switch has to open the previous one again.
    const otherCamera = previousCamera === "user" ? "environment" : "user";
    await device.switchCamera(stream as unknown as MediaStream, otherCamera, null);
    expect(stream.tracks[0]).toBe(newStream.tracks[0]);
  },
);

test("video that is turned off while the camera is being switched stays off", async () => {
  const stream = new FakeStream();
  const getUserMedia = async () => {
    // Acts as the user who turns the video off while the camera opens. The new track starts
    // enabled, so `switchCamera` must copy the state.
    for (const track of stream.tracks) track.enabled = false;
    return new FakeStream();
  };
  Object.assign(globalThis, { navigator: { mediaDevices: { getUserMedia } } });
  await device.switchCamera(stream as unknown as MediaStream, "environment", null);
  expect(stream.tracks).toMatchObject([{ enabled: false }]);
});
