export interface Tones<Name extends string> {
  /** Stops the current tone and plays another one, once or in a loop, or none. */
  play(name: Name | null, isLooping?: boolean): void;
  release(): void;
}

/** Preloads the tones, because the connection may already be lost when the tone for the end of a call is needed. */
export type LoadTones = <Name extends string>(sources: Record<Name, number>) => Tones<Name>;
