/*
 * Implements `CorvexDevice` on phones with React Native and its WebRTC library. The library's
 * streams and connections are cast to the browser's types here, so callers use the same types on
 * both platforms. A stream that `capture` returns stays open until it is passed to `release`.
 */
import { requestMicrophone } from "kit/platform/call/microphone";
import { Dimensions, Platform } from "react-native";
import {
  mediaDevices,
  RTCPeerConnection as PhoneConnection,
  type MediaStream as PhoneStream,
  type MediaStreamTrack as PhoneTrack,
} from "react-native-webrtc";
import { platformConstants } from "../constants/otherConstants";
import type { CorvexDevice } from "./deviceTypes";
import { videoConstraints } from "./videoConstraints";

const { PLATFORM_ANDROID, PLATFORM_IOS, PLATFORM_WEB } = platformConstants;
/**
 * Other values of `Platform.OS` have no entry, and `device.platform` is then `PLATFORM_WEB`.
 */
const platforms: Partial<Record<typeof Platform.OS, number>> = {
  android: PLATFORM_ANDROID,
  ios: PLATFORM_IOS,
};

type PhoneConfiguration = ConstructorParameters<typeof PhoneConnection>[0];

const release = (stream: MediaStream) => (stream as unknown as PhoneStream).release();

export const device: CorvexDevice = {
  platform: platforms[Platform.OS] ?? PLATFORM_WEB,

  screenSize: () => {
    // The size can have fractions, so 411.4 by 890.3 becomes "411x890".
    const { width, height } = Dimensions.get("window");
    return `${Math.round(width)}x${Math.round(height)}`;
  },

  async capture(camera) {
    // Asked first, so that after a refusal no device has been opened.
    if (!(await requestMicrophone())) throw new Error("Not allowed");
    const constraints = { audio: true, video: camera ? videoConstraints(camera) : false };
    const stream = (await mediaDevices.getUserMedia(constraints)) as unknown as MediaStream;
    // `getUserMedia` also succeeds if the user allows only one of microphone and camera.
    const isComplete = stream.getAudioTracks().length > 0 && (!camera || stream.getVideoTracks().length > 0);
    if (isComplete) return stream;
    // Otherwise the device that was allowed would stay open after the rejection, with nobody
    // holding its stream.
    release(stream);
    throw new Error("Not allowed");
  },

  release,

  createConnection({ iceServers = [], ...configuration }) {
    // The library modifies these objects, so it gets copies.
    const copies = iceServers.map((server) => ({ ...server }));
    const connection = new PhoneConnection({ ...configuration, iceServers: copies } as PhoneConfiguration);
    return connection as unknown as RTCPeerConnection;
  },

  async switchCamera(stream, camera) {
    for (const track of stream.getVideoTracks() as unknown as PhoneTrack[]) {
      // The id belongs to the current camera and would conflict with the new `facingMode`. The
      // track itself stays the same, so the connection needs no new one.
      const { deviceId: _, ...settings } = track.getSettings();
      await track.applyConstraints({ ...settings, facingMode: camera });
    }
  },

  // Does nothing, because phones play received audio automatically.
  play: () => () => {},
};
