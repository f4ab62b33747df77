import { createAudioPlayer } from "expo-audio";
import type { LoadTones } from "./tonesTypes";

/**
 * An iPhone that closes the audio session of the last call also stops a tone that has just started. This mostly takes
 * less than 600 ms, but not always. Playing a tone that still sounds changes nothing.
 */
const PLAY_AGAIN_AFTER_MS = [600, 2000];

/** Sounds again and again until the returned function is called. */
function sound(source: number): () => void {
  // On iPhones the end of a tone would silence the next call.
  const player = createAudioPlayer(source, { keepAudioSessionActive: true });
  player.loop = true;
  const play = () => {
    try {
      player.play();
    } catch {
      // An iPhone refuses during a telephone call and behind other applications. The call goes on without the tone.
    }
  };
  play();
  const timers = PLAY_AGAIN_AFTER_MS.map((delay) => setTimeout(play, delay));
  return () => {
    for (const timer of timers) clearTimeout(timer);
    // A player that only pauses would sound again when the agent comes back to the application.
    player.remove();
    player.release();
  };
}

/** The application itself brings the sounds along: nothing has to be loaded beforehand. */
export const loadTones: LoadTones = (sources) => {
  let stop = () => {};
  const play = (name: keyof typeof sources | null) => {
    stop();
    stop = name ? sound(sources[name]) : () => {};
  };
  return { play, release: () => play(null) };
};
