import { NativeEventEmitter, NativeModules, Platform } from "react-native";
import InCallManager from "react-native-incall-manager";
import { keepCallRunning } from "./backgroundCall";
import type { CallAudio } from "./callAudioTypes";

const isHeadsetPluggedIn = async () =>
  (await InCallManager.getIsWiredHeadsetPluggedIn()).isWiredHeadsetPluggedIn;

const users = new Set<object>();

export const callAudio: CallAudio = {
  start(notice) {
    const user = {};
    users.add(user);
    // For video calls too: "video" would turn the loudspeaker on.
    InCallManager.start({ media: "audio" });
    const endCall = notice && keepCallRunning(notice);
    return () => {
      if (!users.delete(user)) return;
      endCall?.();
      if (users.size === 0) InCallManager.stop();
    };
  },

  hasLoudspeaker: true,

  // `false` would force the sound to the ear even with a headset plugged in; the library's types leave null out.
  setLoudspeaker: (on) => InCallManager.setForceSpeakerphoneOn((on || null) as boolean),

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
