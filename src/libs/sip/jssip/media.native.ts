import NetInfo from "@react-native-community/netinfo";
import { AppState } from "react-native";
import { mediaDevices, type MediaStream as PhoneStream, registerGlobals } from "react-native-webrtc";
import type { CallMedia } from "./CallMedia";

// JsSIP uses the global WebRTC classes of browsers.
registerGlobals();

export const media: CallMedia = {
  openMicrophone: async () => (await mediaDevices.getUserMedia({ audio: true })) as unknown as MediaStream,

  closeMicrophone(stream) {
    (stream as unknown as PhoneStream).release();
  },

  // react-native-webrtc plays received audio without a media element.
  play: () => () => {},

  watchNetwork(onChange) {
    let last: string | null = null;
    return NetInfo.addEventListener(({ type, isConnected }) => {
      if (type === "unknown" || isConnected === null) return;
      // A change from Wi-Fi to mobile data closes all connections, although the phone is never offline.
      const network = isConnected ? type : "none";
      const isChanged = last === null ? !isConnected : network !== last;
      last = network;
      if (isChanged) onChange(isConnected);
    });
  },

  watchForeground(onChange) {
    onChange(AppState.currentState === "active");
    const subscription = AppState.addEventListener("change", (state) => onChange(state === "active"));
    return () => subscription.remove();
  },
};
