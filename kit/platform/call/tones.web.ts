import { Asset } from "expo-asset";
import type { LoadTones } from "./tonesTypes";

/** Loads the whole file. By itself, a browser may load only the beginning before playback. */
async function load(player: HTMLAudioElement, url: string): Promise<void> {
  const response = await fetch(url);
  player.src = URL.createObjectURL(await response.blob());
}

export const loadTones: LoadTones = (sources) => {
  const players = new Map(
    Object.entries<number>(sources).map(([name, source]) => {
      const player = new Audio();
      const url = Asset.fromModule(source).uri;
      load(player, url).catch(() => {
        player.src = url;
      });
      return [name, player];
    }),
  );
  let currentPlayer: HTMLAudioElement | undefined;
  return {
    play(name, isLooping = false) {
      currentPlayer?.pause();
      currentPlayer = name ? players.get(name) : undefined;
      if (!currentPlayer) return;
      currentPlayer.loop = isLooping;
      currentPlayer.currentTime = 0;
      // Browsers reject playback before the first user interaction with the page.
      currentPlayer.play().catch(() => {});
    },
    release() {
      for (const player of players.values()) {
        player.pause();
        URL.revokeObjectURL(player.src);
      }
    },
  };
};
