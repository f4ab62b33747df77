import { createAudioPlayer } from "expo-audio";
import type { LoadTones } from "./tonesTypes";

/** Milliseconds within which a phone has closed the sound of the last call, and with it a tone that has just begun. */
const CALL_CLOSED_AFTER = 600;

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
  const playOnceMore = setTimeout(play, CALL_CLOSED_AFTER);
  return () => {
    clearTimeout(playOnceMore);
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
