import {
  AudioQuality,
  IOSOutputFormat,
  requestRecordingPermissionsAsync,
  useAudioRecorder,
} from "expo-audio";
import { useEffect, useRef } from "react";
import { setSoundMode } from "../call/soundMode";
import { PermissionRefusedError } from "../device/PermissionRefusedError";
import { describeFile } from "./describeFile";
import type { UseSoundRecorder } from "./soundRecorderTypes";

/** A low quality, which is sufficient for speech. */
const options = {
  extension: ".m4a",
  sampleRate: 22_050,
  numberOfChannels: 1,
  bitRate: 32_000,
  android: { outputFormat: "mpeg4", audioEncoder: "aac" },
  ios: { outputFormat: IOSOutputFormat.MPEG4AAC, audioQuality: AudioQuality.LOW },
  web: {},
} as const;

export const useSoundRecorder: UseSoundRecorder = () => {
  const recorder = useAudioRecorder(options);
  const isMounted = useRef(true);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
      void setSoundMode("playing");
    };
  }, []);
  return {
    start: async () => {
      if (!(await requestRecordingPermissionsAsync()).granted)
        throw new PermissionRefusedError("RECORD_AUDIO");
      // The component may have been unmounted during the permission request.
      if (!isMounted.current) return;
      await setSoundMode("recording");
      try {
        // The options make iPhones start a new file. Without them, the previous voice note would be overwritten.
        await recorder.prepareToRecordAsync(options);
        recorder.record();
      } catch (error) {
        await setSoundMode("playing");
        throw error;
      }
    },
    stop: async () => {
      await recorder.stop();
      await setSoundMode("playing");
      if (!recorder.uri) throw new Error("Nothing was recorded");
      return describeFile(recorder.uri, "audio/mp4");
    },
  };
};
