import { createAudioPlayer } from "expo-audio";
import type { LoadTones } from "./tonesTypes";

/**
 * Milliseconds after which a tone is started again, in case an iPhone has stopped it. This happens when the iPhone
 * closes the audio session of the last call: mostly within 600 ms, but sometimes later. After a chat call, it may close
 * the session only when the next call rings. Starting a tone that still plays has no effect.
 */
const REPLAY_DELAYS_MS = [600, 2000, 4000];

/** Plays a tone until it ends or the returned function runs. */
function playTone(source: number, isLooping: boolean): () => void {
  // The audio session stays active, because closing it at the end of a tone would silence the next call on iPhones.
  const player = createAudioPlayer(source, { keepAudioSessionActive: true });
  player.loop = isLooping;
  const play = () => {
    try {
      player.play();
    } catch {
      // iPhones reject playback during a telephone call and in the background. The call continues without the tone.
    }
  };
  play();
  const timers = REPLAY_DELAYS_MS.map((delay) => setTimeout(play, delay));
  return () => {
    for (const timer of timers) clearTimeout(timer);
    // A paused player would resume when the application returns to the foreground.
    player.remove();
    player.release();
  };
}

/** Nothing to preload: the sounds are bundled with the application. */
export const loadTones: LoadTones = (sources) => {
  let stop = () => {};
  const play = (name: keyof typeof sources | null, isLooping = false) => {
    stop();
    stop = name ? playTone(sources[name], isLooping) : () => {};
  };
  return { play, release: () => play(null) };
};
