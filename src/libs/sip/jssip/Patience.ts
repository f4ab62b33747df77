/** Milliseconds. */
export interface LifeTimes {
  /** Between two questions whether the server is there. */
  pause: number;
  /** A quick server answers sooner. */
  silence: number;
  /** A quick server opens a connection sooner. */
  opening: number;
}

const LONGER = 3;

/** How long a line's server may take. It gets more time once it was waited for in vain. */
export class Patience {
  /** Milliseconds for an answer; a server that answers nothing may take for ever. */
  limit: number;
  private readonly longer: number;

  constructor(readonly times: LifeTimes) {
    this.limit = times.silence;
    this.longer = LONGER * times.silence;
  }

  get isShort(): boolean {
    return this.limit === this.times.silence;
  }

  /** Milliseconds for a connection. */
  get opening(): number {
    return this.times.opening * (this.isShort ? 1 : LONGER);
  }

  /** Milliseconds until a server that is there has said that it tries to reach a contact. */
  get trying(): number {
    return this.limit === this.longer ? 30_000 : 5000;
  }

  /** As an answer took, so may the next ones. Tells whether that was quick. */
  learn(time: number): boolean {
    const isQuick = time < this.times.silence;
    if (isQuick) this.limit = this.times.silence;
    else if (time < this.longer) this.limit = Math.min(this.limit, this.longer);
    return isQuick;
  }

  lengthen(answersNothing = false): void {
    this.limit = Math.max(this.limit, answersNothing ? Number.POSITIVE_INFINITY : this.longer);
  }
}
