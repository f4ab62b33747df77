import NetInfo from "@react-native-community/netinfo";
import { AppState } from "react-native";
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
    let last: string | null = null;
    return NetInfo.addEventListener(({ type, isConnected }) => {
      if (type === "unknown" || isConnected === null) return;
      // From Wi-Fi to mobile data a phone is never offline, yet its connections are dead.
      const network = isConnected ? type : "none";
      const isNews = last === null ? !isConnected : network !== last;
      last = network;
      if (isNews) onChange(isConnected);
    });
  },

  watchView(onChange) {
    onChange(AppState.currentState === "active");
    const subscription = AppState.addEventListener("change", (state) => onChange(state === "active"));
    return () => subscription.remove();
  },
};
