import { playStream } from "kit/platform/call/playStream";
import { platformConstants } from "../constants/otherConstants";
import type { CameraType, CorvexDevice } from "./deviceTypes";
import { pictureOf } from "./pictureOf";

const stop = (tracks: MediaStreamTrack[]) => {
  for (const track of tracks) track.stop();
};

const capturePicture = async (camera: CameraType) => {
  const [picture] = (
    await navigator.mediaDevices.getUserMedia({ video: pictureOf(camera) })
  ).getVideoTracks();
  if (!picture) throw new Error("No video track");
  return picture;
};

export const device: CorvexDevice = {
  platform: platformConstants.PLATFORM_WEB,
  screenSize: () => `${Math.round(window.innerWidth)}x${Math.round(window.innerHeight)}`,

  capture: (camera) =>
    navigator.mediaDevices.getUserMedia({ audio: true, video: camera ? pictureOf(camera) : false }),

  release: (stream) => stop(stream.getTracks()),

  createConnection: (configuration) => new RTCPeerConnection(configuration),

  async switchCamera(stream, camera, connection) {
    const former = stream.getVideoTracks();
    const isShown = former[0]?.enabled ?? true;
    // Many phones can open only one camera at a time.
    stop(former);
    const other: CameraType = camera === "user" ? "environment" : "user";
    const picture = await capturePicture(camera).catch(() => capturePicture(other));
    picture.enabled = isShown;
    for (const track of former) stream.removeTrack(track);
    stream.addTrack(picture);
    const sender = connection?.getSenders().find(({ track }) => track && former.includes(track));
    await sender?.replaceTrack(picture);
  },

  play: playStream,
};
