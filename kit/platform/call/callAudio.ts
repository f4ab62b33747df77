import { NativeEventEmitter, NativeModules, Platform } from "react-native";
import InCallManager from "react-native-incall-manager";
import type { CallAudio } from "./callAudioTypes";

const isHeadsetPluggedIn = async () =>
  (await InCallManager.getIsWiredHeadsetPluggedIn()).isWiredHeadsetPluggedIn;

export const callAudio: CallAudio = {
  start: () => InCallManager.start({ media: "audio" }),
  stop: () => InCallManager.stop(),
  isHeadsetPluggedIn,

  onHeadsetChange(listener) {
    // An iPhone sends the module's events only to listeners that name the module.
    const events = new NativeEventEmitter(Platform.OS === "ios" ? NativeModules.InCallManager : undefined);
    const subscription = events.addListener("WiredHeadset", ({ isPlugged }: { isPlugged: boolean }) => {
      // Android tells at once of an unplugged jack, also while a headset is in the USB port.
      isHeadsetPluggedIn().then(listener, () => listener(isPlugged));
    });
    return () => subscription.remove();
  },
};
