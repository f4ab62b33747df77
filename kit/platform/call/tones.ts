import { type AudioPlayer, createAudioPlayer } from "expo-audio";
import type { LoadTones } from "./tonesTypes";

/** The application itself brings the sounds along: nothing has to be loaded beforehand. */
export const loadTones: LoadTones = (sources) => {
  let player: AudioPlayer | null = null;
  const stop = () => {
    // A player that only pauses would sound again when the agent comes back to the application.
    player?.remove();
    player?.release();
    player = null;
  };
  return {
    play(name) {
      stop();
      if (!name) return;
      // On iPhones the end of a tone would silence the next call.
      player = createAudioPlayer(sources[name], { keepAudioSessionActive: true });
      player.loop = true;
      player.play();
    },
    release: stop,
  };
};
