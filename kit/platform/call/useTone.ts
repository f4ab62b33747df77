import { useEffect, useRef } from "react";
import { loadTones } from "./tones";
import type { Tones } from "./tonesTypes";
import { useScreenOn } from "./useScreenOn";

/**
 * Plays the given tone, and none while it is null. Browsers preload all sources on mount.
 *
 * @param sources the same object in every render
 * @param loopingTones the other tones play once. In the background Android stops the timers that end a tone, so only
 * tones that play while a call rings may loop.
 */
export function useTone<Name extends string>(
  sources: Record<Name, number>,
  tone: Name | null,
  loopingTones: readonly Name[],
): void {
  const tones = useRef<Tones<Name> | null>(null);
  useEffect(() => {
    const loaded = loadTones(sources);
    tones.current = loaded;
    return () => loaded.release();
  }, [sources]);
  const isLooping = tone !== null && loopingTones.includes(tone);
  useEffect(() => tones.current?.play(tone, isLooping), [tone, isLooping]);
  useScreenOn(tone !== null);
}
