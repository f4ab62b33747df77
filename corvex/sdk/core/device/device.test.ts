import { device } from "./device";

class FakeStream {
  readonly tracks = [{ enabled: true, stop: () => {} }];
  getVideoTracks = () => [...this.tracks];
  addTrack = (track: FakeStream["tracks"][number]) => this.tracks.push(track);
  removeTrack = (track: FakeStream["tracks"][number]) => this.tracks.splice(this.tracks.indexOf(track), 1);
}

test("video that is turned off while the camera is being switched stays off", async () => {
  const stream = new FakeStream();
  const getUserMedia = async () => {
    for (const track of stream.tracks) track.enabled = false;
    return new FakeStream();
  };
  Object.assign(globalThis, { navigator: { mediaDevices: { getUserMedia } } });
  await device.switchCamera(stream as unknown as MediaStream, "environment", null);
  expect(stream.tracks).toMatchObject([{ enabled: false }]);
});
