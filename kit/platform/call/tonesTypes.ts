export interface Tones<Name extends string> {
  /** Sounds again and again, until another one or none is played. */
  play(name: Name | null): void;
  release(): void;
}

/** Gets tones ready before they are needed: when a call has ended, the network may be gone. */
export type LoadTones = <Name extends string>(sources: Record<Name, number>) => Tones<Name>;
