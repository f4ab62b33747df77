import { NativeEventEmitter, NativeModules, Platform } from "react-native";
import InCallManager from "react-native-incall-manager";
import { keepCallRunning } from "./backgroundCall";
import type { CallAudio } from "./callAudioTypes";
import { keepScreenOn } from "./keepScreenOn";
import { overrideSoundMode } from "./soundMode";

/** Milliseconds until a phone has started or stopped call audio. */
const SETTLE_DELAY_MS = 600;

/**
 * The native module keeps the screen on when call audio starts, and lets it turn off when call audio stops, whatever
 * `keepScreenOn` has set. On Android it does so with a delay. This function requests `keepScreenOn` now and releases it
 * after that delay, which sets the correct state again.
 */
const restoreKeepScreenOn = () => setTimeout(keepScreenOn(), SETTLE_DELAY_MS);

const isHeadsetPluggedIn = async () =>
  (await InCallManager.getIsWiredHeadsetPluggedIn()).isWiredHeadsetPluggedIn;

const activeRequests = new Set<object>();

export const callAudio: CallAudio = {
  start(notification) {
    const ownRequest = {};
    activeRequests.add(ownRequest);
    // "audio" is also used for video calls, because "video" would turn the loudspeaker on.
    InCallManager.start({ media: "audio" });
    restoreKeepScreenOn();
    const cleanups = [overrideSoundMode()];
    if (notification) cleanups.push(keepCallRunning(notification), keepScreenOn());
    return () => {
      if (!activeRequests.delete(ownRequest)) return;
      for (const cleanup of cleanups) cleanup();
      if (activeRequests.size > 0) return;
      InCallManager.stop();
      restoreKeepScreenOn();
    };
  },

  hasLoudspeaker: true,

  // `false` would force the earpiece, even with a headset. The library's types lack `null`.
  setLoudspeaker: (on) => InCallManager.setForceSpeakerphoneOn((on || null) as boolean),

  isHeadsetPluggedIn,

  onHeadsetChange(listener) {
    // iPhones send these events only to an emitter that was created with the module.
    const events = new NativeEventEmitter(Platform.OS === "ios" ? NativeModules.InCallManager : undefined);
    const subscription = events.addListener("WiredHeadset", ({ isPlugged }: { isPlugged: boolean }) => {
      // Reads the state instead of using the event: Android reports an unplugged jack even if a USB headset is still
      // plugged in.
      isHeadsetPluggedIn().then(listener, () => listener(isPlugged));
    });
    return () => subscription.remove();
  },
};
