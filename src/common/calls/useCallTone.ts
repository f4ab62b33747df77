import { loadTones } from "kit/platform/call/tones";
import type { Tones } from "kit/platform/call/tonesTypes";
import { useEffect, useRef } from "react";

const sources = {
  ringing: require("../../static/audio/ringing_on.wav"),
  rejected: require("../../static/audio/call_rejected.wav"),
  notAnswered: require("../../static/audio/call_not_answer.wav"),
  ended: require("../../static/audio/call_end.wav"),
  error: require("../../static/audio/call_error.wav"),
};

export type CallTone = keyof typeof sources;

/** Sounds for as long as there is a tone. All of them are loaded with the screen. */
export function useCallTone(tone: CallTone | null): void {
  const tones = useRef<Tones<CallTone> | null>(null);
  useEffect(() => {
    const loaded = loadTones(sources);
    tones.current = loaded;
    return () => loaded.release();
  }, []);
  useEffect(() => tones.current?.play(tone), [tone]);
}
