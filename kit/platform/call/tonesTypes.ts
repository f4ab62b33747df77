export interface Tones<Name extends string> {
  /** Stops the current tone and plays another one in a loop, or none. */
  play(name: Name | null): void;
  release(): void;
}

/** Preloads the tones: when a call ends, the connection may be lost. */
export type LoadTones = <Name extends string>(sources: Record<Name, number>) => Tones<Name>;
