/*
 * Follows a call's tone from the line's state through `callTone` into `useCallTone`, and checks on
 * the audio player how often it starts and whether it loops.
 */
import { renderHook } from "@testing-library/react-native";
import { createAudioPlayer } from "expo-audio";
import { type LineCallSnapshot, noCall } from "../../services/calls/lineCallStates";
import { type CallWording, callTone } from "./callWording";
import { type CallTone, useCallTone } from "./useCallTone";

/**
 * Only the refused end is filled in, so the test can use no other end.
 */
const wording = { ends: { refused: { tone: "rejected" } } } as CallWording;
const toneOf = (line: Partial<LineCallSnapshot>) => callTone(wording, { ...noCall, ...line });

test("the ringtone is repeated, and the tone for the end of a call plays once", () => {
  const player = createAudioPlayer(null);
  const play = jest.spyOn(player, "play");
  const { rerender } = renderHook(({ tone }: { tone: CallTone | null }) => useCallTone(tone), {
    initialProps: { tone: "ringing" },
  });
  expect(play).toHaveBeenCalledTimes(1);
  expect(player.loop).toBe(true);
  rerender({ tone: toneOf({ end: "refused", isEndShown: true }) });
  expect(play).toHaveBeenCalledTimes(2);
  expect(player.loop).toBe(false);
  // The end is no longer shown, so `callTone` gives null and nothing plays again.
  rerender({ tone: toneOf({ end: "refused" }) });
  expect(play).toHaveBeenCalledTimes(2);
});
