import { useEffect, useRef } from "react";
import { loadTones } from "./tones";
import type { Tones } from "./tonesTypes";
import { useScreenOn } from "./useScreenOn";

/**
 * Plays the given tone, and none while it is null. Browsers preload all sources on mount.
 *
 * @param sources the same object in every render
 * @param loopingTones these tones are repeated, all others play once. Only tones that play while a call rings may loop:
 * after a call, Android may stop the timers of an application in the background, and a looping tone would never end.
 */
export function useTone<Name extends string>(
  sources: Record<Name, number>,
  tone: Name | null,
  loopingTones: readonly Name[],
): void {
  const tones = useRef<Tones<Name> | null>(null);
  useEffect(() => {
    const loadedTones = loadTones(sources);
    tones.current = loadedTones;
    return () => loadedTones.release();
  }, [sources]);
  const isLooping = tone !== null && loopingTones.includes(tone);
  useEffect(() => tones.current?.play(tone, isLooping), [tone, isLooping]);
  useScreenOn(tone !== null);
}
