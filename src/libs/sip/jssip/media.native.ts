import NetInfo from "@react-native-community/netinfo";
import { mediaDevices, type MediaStream as PhoneStream, registerGlobals } from "react-native-webrtc";
import type { CallMedia } from "./CallMedia";

// JsSIP looks for WebRTC where a browser has it.
registerGlobals();

export const media: CallMedia = {
  openMicrophone: async () => (await mediaDevices.getUserMedia({ audio: true })) as unknown as MediaStream,

  closeMicrophone(stream) {
    (stream as unknown as PhoneStream).release();
  },

  // The phone plays what it receives by itself.
  play: () => () => {},

  watchNetwork(onChange) {
    let online = true;
    return NetInfo.addEventListener(({ isConnected }) => {
      // null means that it is not known yet.
      if (isConnected === null || isConnected === online) return;
      online = isConnected;
      onChange(online);
    });
  },
};
