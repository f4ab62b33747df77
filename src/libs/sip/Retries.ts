const INITIAL_DELAY_MS = 5000;
const MAX_DELAY_MS = 120_000;

/** Schedules retries with exponential backoff. `stop` cancels them and resets the delay. */
export class Retries {
  private delayMs = INITIAL_DELAY_MS;
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly attempt: () => void) {}

  schedule(): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(this.attempt, this.delayMs);
    this.delayMs = Math.min(this.delayMs * 2, MAX_DELAY_MS);
  }

  /** Retries at once and resets the delay. To be called when the cause of the failure may be over. */
  runNow(): void {
    this.stop();
    this.attempt();
  }

  stop(): void {
    clearTimeout(this.timer);
    this.delayMs = INITIAL_DELAY_MS;
  }
}
