export interface Tones<Name extends string> {
  /** Stops the current tone. Then plays the given one, once or in a loop, or none if `name` is null. */
  play(name: Name | null, isLooping?: boolean): void;
  release(): void;
}

/** Preloads the tones. When a call ends because the connection is lost, its tone could no longer be loaded. */
export type LoadTones = <Name extends string>(sources: Record<Name, number>) => Tones<Name>;
