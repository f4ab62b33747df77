import { createAudioPlayer } from "expo-audio";
import { loadTones } from "./tones";

/** Players that the phone would start again when its application comes back into view, and those that sound. */
const known = new Set<object>();
const sounding = new Set<object>();

jest.mock("expo-audio", () => ({ createAudioPlayer: jest.fn() }));
jest.mocked(createAudioPlayer).mockImplementation(() => {
  const player = {
    play: () => sounding.add(player),
    pause: () => sounding.delete(player),
    remove: () => known.delete(player),
    release: () => sounding.delete(player),
  };
  known.add(player);
  return player as unknown as ReturnType<typeof createAudioPlayer>;
});

test("one tone sounds at a time, and none is left when its call or its screen is gone", () => {
  const tones = loadTones({ ringing: 1, ended: 2 });
  tones.play("ringing");
  tones.play("ended");
  expect([known.size, sounding.size]).toEqual([1, 1]);
  tones.play(null);
  expect([known.size, sounding.size]).toEqual([0, 0]);
  tones.play("ringing");
  tones.release();
  expect([known.size, sounding.size]).toEqual([0, 0]);
});
