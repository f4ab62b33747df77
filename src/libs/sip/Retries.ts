const FIRST_PAUSE = 5000;
const LONGEST_PAUSE = 120_000;

/** Tries again what has failed, more and more slowly, until it is told to stop. */
export class Retries {
  private pause = FIRST_PAUSE;
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly attempt: () => void) {}

  later(): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(this.attempt, this.pause);
    this.pause = Math.min(this.pause * 2, LONGEST_PAUSE);
  }

  /** What kept it from succeeding may be over. */
  now(): void {
    this.stop();
    this.attempt();
  }

  stop(): void {
    clearTimeout(this.timer);
    this.pause = FIRST_PAUSE;
  }
}
