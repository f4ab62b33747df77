import { useEffect, useRef } from "react";
import { PermissionRefusedError } from "../device/PermissionRefusedError";
import { encodeWav } from "./encodeWav";
import type { UseSoundRecorder } from "./soundRecorderTypes";

/** AAC in MP4, which phones can play, too. Without the codec's name, browsers may choose another codec. */
const UNIVERSAL_TYPE = "audio/mp4;codecs=mp4a.40.2";
/** In Hz. Sufficient for speech. */
const sampleRate = 22_050;

async function openMicrophone() {
  try {
    return await navigator.mediaDevices.getUserMedia({ audio: true });
  } catch {
    throw new PermissionRefusedError("RECORD_AUDIO");
  }
}

/** Converts a recording to WAV, because iPhones cannot play the default format of most browsers. */
async function toWav(recording: Blob) {
  const context = new OfflineAudioContext(1, 1, sampleRate);
  const sound = await context.decodeAudioData(await recording.arrayBuffer());
  return new Blob([encodeWav(sound.getChannelData(0), sampleRate)], { type: "audio/wav" });
}

function closeMicrophone(microphone: MediaStream | undefined) {
  for (const track of microphone?.getTracks() ?? []) track.stop();
}

export const useSoundRecorder: UseSoundRecorder = () => {
  const recorder = useRef<MediaRecorder | null>(null);
  /** Resolves when the recorder stops, even if it stops by itself because the microphone was unplugged. */
  const recording = useRef<Promise<Blob> | null>(null);
  const isMounted = useRef(true);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
      closeMicrophone(recorder.current?.stream);
    };
  }, []);
  return {
    start: async () => {
      const mimeType = MediaRecorder.isTypeSupported(UNIVERSAL_TYPE) ? UNIVERSAL_TYPE : undefined;
      const microphone = await openMicrophone();
      // The component may have been unmounted during the permission request.
      if (!isMounted.current) return closeMicrophone(microphone);
      const current = new MediaRecorder(microphone, { mimeType });
      recorder.current = current;
      recording.current = new Promise((resolve) => {
        current.ondataavailable = ({ data }) => resolve(data);
      });
      current.start();
    },
    stop: async () => {
      const current = recorder.current;
      if (!current || !recording.current) throw new Error("Nothing was recorded");
      if (current.state !== "inactive") current.stop();
      const data = await recording.current;
      closeMicrophone(current.stream);
      const isUniversal = current.mimeType.startsWith("audio/mp4");
      const sound = isUniversal ? new Blob([data], { type: "audio/mp4" }) : await toWav(data);
      const name = isUniversal ? "voice.m4a" : "voice.wav";
      return { uri: URL.createObjectURL(sound), mimeType: sound.type, name, size: sound.size };
    },
  };
};
