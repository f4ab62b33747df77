import { useEffect, useRef } from "react";
import { loadTones } from "./tones";
import type { Tones } from "./tonesTypes";
import { useScreenOn } from "./useScreenOn";

/**
 * Sounds for as long as there is a tone. A browser loads all of them with the screen.
 *
 * @param sources stay the same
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
