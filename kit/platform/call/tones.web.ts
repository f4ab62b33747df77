import { Asset } from "expo-asset";
import type { LoadTones } from "./tonesTypes";

/** A browser may load only the beginning of a sound that it is not asked to play yet. */
async function load(player: HTMLAudioElement, address: string): Promise<void> {
  const response = await fetch(address);
  player.src = URL.createObjectURL(await response.blob());
}

export const loadTones: LoadTones = (sources) => {
  const players = new Map(
    Object.entries<number>(sources).map(([name, source]) => {
      const player = new Audio();
      player.loop = true;
      const address = Asset.fromModule(source).uri;
      load(player, address).catch(() => {
        player.src = address;
      });
      return [name, player];
    }),
  );
  let playing: HTMLAudioElement | undefined;
  return {
    play(name) {
      playing?.pause();
      playing = name ? players.get(name) : undefined;
      if (!playing) return;
      playing.currentTime = 0;
      // A page that was never pressed may not sound.
      playing.play().catch(() => {});
    },
    release() {
      for (const player of players.values()) {
        player.pause();
        URL.revokeObjectURL(player.src);
      }
    },
  };
};
