import {
  AudioQuality,
  IOSOutputFormat,
  requestRecordingPermissionsAsync,
  setAudioModeAsync,
  useAudioRecorder,
} from "expo-audio";
import { useEffect } from "react";
import { Platform } from "react-native";
import { PermissionRefusedError } from "../device/PermissionRefusedError";
import { describeFile } from "./describeFile";
import type { UseSoundRecorder } from "./soundRecorderTypes";

/** A voice needs no more. */
const options = {
  extension: ".m4a",
  sampleRate: 22_050,
  numberOfChannels: 1,
  bitRate: 32_000,
  android: { outputFormat: "mpeg4", audioEncoder: "aac" },
  ios: { outputFormat: IOSOutputFormat.MPEG4AAC, audioQuality: AudioQuality.LOW },
  web: {},
} as const;

/**
 * iPhones record only while they are told that they may, and play more quietly then. Android needs no word, and
 * would send a call that begins meanwhile to the loudspeaker.
 */
async function allowRecording(allowsRecording: boolean): Promise<void> {
  if (Platform.OS === "ios") await setAudioModeAsync({ allowsRecording, playsInSilentMode: true });
}

export const useSoundRecorder: UseSoundRecorder = () => {
  const recorder = useAudioRecorder(options);
  useEffect(
    () => () => {
      allowRecording(false).catch(() => {});
    },
    [],
  );
  return {
    start: async () => {
      if (!(await requestRecordingPermissionsAsync()).granted)
        throw new PermissionRefusedError("RECORD_AUDIO");
      await allowRecording(true);
      // Without its options an iPhone's recorder would go on writing into the file of the note before.
      await recorder.prepareToRecordAsync(options);
      recorder.record();
    },
    stop: async () => {
      await recorder.stop();
      await allowRecording(false);
      if (!recorder.uri) throw new Error("Nothing was recorded");
      return describeFile(recorder.uri, "audio/mp4");
    },
  };
};
