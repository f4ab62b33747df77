import { type AudioPlayer, createAudioPlayer } from "expo-audio";
import type { LoadTones } from "./tonesTypes";

export const loadTones: LoadTones = (sources) => {
  const players = new Map(
    Object.entries<number>(sources).map(([name, source]) => {
      // On iPhones the end of a tone would silence the next call.
      const player = createAudioPlayer(source, { keepAudioSessionActive: true });
      player.loop = true;
      return [name, player];
    }),
  );
  let playing: AudioPlayer | undefined;
  return {
    play(name) {
      playing?.pause();
      playing = name ? players.get(name) : undefined;
      void playing?.seekTo(0);
      playing?.play();
    },
    release() {
      for (const player of players.values()) player.remove();
    },
  };
};
