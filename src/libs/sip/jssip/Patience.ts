/** Milliseconds. */
export interface LifeTimes {
  /** Between two questions whether the server is there. */
  pause: number;
  /** A quick server answers sooner. */
  silence: number;
  /** A quick server opens a connection sooner. */
  opening: number;
}

const SLOW = 3;

/** How long a line's server may take. It gets more time once it was waited for in vain. */
export class Patience {
  /** Milliseconds for an answer; a server that answers nothing may take for ever. */
  limit: number;

  constructor(readonly times: LifeTimes) {
    this.limit = times.silence;
  }

  get isShort(): boolean {
    return this.limit === this.times.silence;
  }

  /** Milliseconds for a connection. */
  get opening(): number {
    return this.times.opening * (this.isShort ? 1 : SLOW);
  }

  /** Whether an answer came quickly. If so, the next ones have to, too. */
  isQuick(time: number): boolean {
    const quick = time < this.times.silence;
    if (quick) this.limit = this.times.silence;
    return quick;
  }

  lengthen(answersNothing = false): void {
    const limit = answersNothing ? Number.POSITIVE_INFINITY : SLOW * this.times.silence;
    this.limit = Math.max(this.limit, limit);
  }
}
