import { useTone } from "kit/platform/call/useTone";

const sources = {
  ringing: require("../../static/audio/ringing_on.wav"),
  rejected: require("../../static/audio/call_rejected.wav"),
  notAnswered: require("../../static/audio/call_not_answer.wav"),
  ended: require("../../static/audio/call_end.wav"),
  error: require("../../static/audio/call_error.wav"),
};

export type CallTone = keyof typeof sources;

/** Plays the given tone, and none while it is null. The ringtone is repeated. */
export const useCallTone = (tone: CallTone | null): void => useTone(sources, tone, ["ringing"]);
