import { NativeEventEmitter, NativeModules, Platform } from "react-native";
import InCallManager from "react-native-incall-manager";
import { keepCallRunning } from "./backgroundCall";
import type { CallAudio } from "./callAudioTypes";
import { keepScreenOn } from "./keepScreenOn";
import { overrideSoundMode } from "./soundMode";

/** Milliseconds within which a phone has begun or ended call audio. */
const SETTLED_AFTER = 600;

/**
 * Call audio keeps the screen on by itself, and at its end lets it go out, whoever else needs it. On Android
 * both come a moment late: only after that is the phone told who does.
 */
const correctScreen = () => setTimeout(keepScreenOn(), SETTLED_AFTER);

const isHeadsetPluggedIn = async () =>
  (await InCallManager.getIsWiredHeadsetPluggedIn()).isWiredHeadsetPluggedIn;

const users = new Set<object>();

export const callAudio: CallAudio = {
  start(notice) {
    const user = {};
    users.add(user);
    // For video calls too: "video" would turn the loudspeaker on.
    InCallManager.start({ media: "audio" });
    correctScreen();
    const ends = [overrideSoundMode()];
    if (notice) ends.push(keepCallRunning(notice), keepScreenOn());
    return () => {
      if (!users.delete(user)) return;
      for (const end of ends) end();
      if (users.size > 0) return;
      InCallManager.stop();
      correctScreen();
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
