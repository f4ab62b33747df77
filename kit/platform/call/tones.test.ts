/*
 * Checks the tones of a call with simulated players and timers. A player enters one set when it is
 * created and another when it plays, and leaves them through `remove` and `release`. The sizes of
 * the sets therefore show what still sounds and what would resume later.
 */
import { createAudioPlayer } from "expo-audio";
import { loadTones } from "./tones";

/** The players that are resumed when the application returns to the foreground, and those that are playing. */
const resumablePlayers = new Set<object>();
const playingPlayers = new Set<object>();
/** iPhones reject playback during a telephone call. */
let isPlaybackRejected = false;

jest.mock("expo-audio", () => ({ createAudioPlayer: jest.fn() }));
jest.mocked(createAudioPlayer).mockImplementation(() => {
  const player = {
    play: () => {
      if (isPlaybackRejected) throw new Error("The session could not be activated");
      // Adding a player twice has no effect, just as a replay has none on a tone that still plays.
      playingPlayers.add(player);
    },
    pause: () => playingPlayers.delete(player),
    remove: () => resumablePlayers.delete(player),
    release: () => playingPlayers.delete(player),
  };
  resumablePlayers.add(player);
  return player as unknown as ReturnType<typeof createAudioPlayer>;
});

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test("one tone plays at a time, and none after it was stopped or the tones were released", () => {
  const tones = loadTones({ ringing: 1, ended: 2 });
  tones.play("ringing");
  tones.play("ended");
  // Starting the second tone has removed and released the first player, so one is left in each
  // set.
  expect([resumablePlayers.size, playingPlayers.size]).toEqual([1, 1]);
  tones.play(null);
  expect([resumablePlayers.size, playingPlayers.size]).toEqual([0, 0]);
  tones.play("ringing");
  tones.release();
  expect([resumablePlayers.size, playingPlayers.size]).toEqual([0, 0]);
});

test("only a looping tone is repeated, so that the tone of a call's end does not play on in the background", () => {
  const tones = loadTones({ ringing: 1, ended: 2 });
  tones.play("ringing", true);
  tones.play("ended");
  // Earlier tests have created players through the same mock, so only the last two belong to this
  // test.
  const players = jest.mocked(createAudioPlayer).mock.results.slice(-2);
  expect(players.map(({ value }) => value.loop)).toEqual([true, false]);
  tones.release();
});

test("a tone that an iPhone stops while it closes the last call plays again, unless the application has stopped it", () => {
  const tones = loadTones({ ended: 1 });
  // Each stop comes before a different replay: after 100 ms the one at 600 ms starts the tone
  // again, after 1500 ms the one at 2000 ms, and after 3000 ms the one at 4000 ms.
  for (const stopDelayMs of [100, 1500, 3000]) {
    tones.play("ended");
    jest.advanceTimersByTime(stopDelayMs);
    // Stands for the iPhone stopping the sound, without the application's own `play(null)`.
    playingPlayers.clear();
    jest.advanceTimersByTime(1000);
    expect(playingPlayers.size).toBe(1);
  }
  tones.play("ended");
  tones.play(null);
  // This goes past the last replay at 4000 ms, so a timer that was not cleared would start the
  // tone again.
  jest.advanceTimersByTime(5000);
  expect(playingPlayers.size).toBe(0);
});

test("a rejected tone causes no error, and the next one plays", () => {
  const tones = loadTones({ ringing: 1, ended: 2 });
  isPlaybackRejected = true;
  tones.play("ringing");
  // Lets the replay at 600 ms be rejected too. An error that escaped from the timer would fail the
  // test here.
  jest.advanceTimersByTime(1000);
  isPlaybackRejected = false;
  tones.play("ended");
  expect(playingPlayers.size).toBe(1);
  tones.release();
});
