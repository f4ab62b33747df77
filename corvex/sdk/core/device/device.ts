/*
 * Implements `CorvexDevice` in browsers. Capturing and connecting go straight to the browser's own
 * functions, while `switchCamera` replaces the video track inside the existing stream and
 * connection, so that callers can keep using both.
 */
import { playStream } from "kit/platform/call/playStream";
import { platformConstants } from "../constants/otherConstants";
import type { CameraType, CorvexDevice } from "./deviceTypes";
import { videoConstraints } from "./videoConstraints";

const stopTracks = (tracks: MediaStreamTrack[]) => {
  for (const track of tracks) track.stop();
};

/**
 * Requests video alone, so the microphone track of the current stream is not affected.
 */
const captureVideo = async (camera: CameraType) => {
  const [videoTrack] = (
    await navigator.mediaDevices.getUserMedia({ video: videoConstraints(camera) })
  ).getVideoTracks();
  if (!videoTrack) throw new Error("No video track");
  return videoTrack;
};

export const device: CorvexDevice = {
  platform: platformConstants.PLATFORM_WEB,
  screenSize: () => `${Math.round(window.innerWidth)}x${Math.round(window.innerHeight)}`,

  capture: (camera) =>
    navigator.mediaDevices.getUserMedia({ audio: true, video: camera ? videoConstraints(camera) : false }),

  release: (stream) => stopTracks(stream.getTracks()),

  createConnection: (configuration) => new RTCPeerConnection(configuration),

  async switchCamera(stream, camera, connection) {
    const previousTracks = stream.getVideoTracks();
    // Many phones can open only one camera at a time.
    stopTracks(previousTracks);
    const otherCamera: CameraType = camera === "user" ? "environment" : "user";
    // The previous camera is already stopped, so it has to be opened anew if the requested one
    // fails. If "environment" fails, "user" is tried. If that fails too, the method rejects before
    // it changes the stream.
    const videoTrack = await captureVideo(camera).catch(() => captureVideo(otherCamera));
    // Read only now, because the user may have turned the video off while the camera was opening.
    videoTrack.enabled = previousTracks[0]?.enabled ?? true;
    for (const track of previousTracks) stream.removeTrack(track);
    stream.addTrack(videoTrack);
    // A sender can have no track, and the one for audio has a track that is not in the list.
    // `replaceTrack` exchanges the video without a new negotiation.
    const sender = connection?.getSenders().find(({ track }) => track && previousTracks.includes(track));
    await sender?.replaceTrack(videoTrack);
  },

  play: playStream,
};
