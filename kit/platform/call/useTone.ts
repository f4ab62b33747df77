import { useEffect, useRef } from "react";
import { loadTones } from "./tones";
import type { Tones } from "./tonesTypes";
import { useScreenOn } from "./useScreenOn";

/**
 * Plays the given tone in a loop, and none while it is null. Browsers preload all sources on mount.
 *
 * @param sources the same object in every render
 */
export function useTone<Name extends string>(sources: Record<Name, number>, tone: Name | null): void {
  const tones = useRef<Tones<Name> | null>(null);
  useEffect(() => {
    const loaded = loadTones(sources);
    tones.current = loaded;
    return () => loaded.release();
  }, [sources]);
  useEffect(() => tones.current?.play(tone), [tone]);
  useScreenOn(tone !== null);
}
