const DAY = 24 * 60 * 60 * 1000;
/** Messages may take this long to arrive. A smaller difference does not mean that the device's clock is ahead. */
const ON_THE_WAY = 1000;
/** A device that wakes up receives delayed messages, and notices within this time that the connection is lost. */
const WAKING = 5000;

/** Also false for NaN, which results from an invalid time. */
const isPlausible = (difference: number) => Math.abs(difference) < DAY;

/**
 * Estimates the server's time from the times in its messages. It combines two clocks of the device: the system clock
 * may be minutes off and can be changed at any moment, and the monotonic clock may stop while the device sleeps.
 */
export class ServiceClock {
  /** The server's time minus the system clock, in milliseconds. */
  private difference = 0;
  /** A lower limit of the server's time minus the monotonic clock: no message arrives before it was sent. */
  private least = Number.NEGATIVE_INFINITY;
  private setBack = { at: Number.NEGATIVE_INFINITY, from: 0 };

  /** @param onSetBack called with the server's time when it is earlier than estimated */
  constructor(private readonly onSetBack: (now: number) => void) {}

  readonly now = (): number =>
    Math.max(Date.now() + this.difference, Math.round(performance.now() + this.least));

  /** Corrects the estimate with the time of an event that has just happened on the server. */
  hear(time: number): void {
    const at = performance.now();
    const difference = time - Date.now();
    const isAhead = this.now() - time >= ON_THE_WAY;
    const isLate = at + this.least - time >= ON_THE_WAY;
    this.read(time);
    if (isLate || !isAhead || !isPlausible(difference)) return;
    this.setBack = { at, from: this.difference };
    this.difference = difference;
    this.onSetBack(time);
  }

  /** Raises the estimate if it is below `time`, which is now or in the past on the server. */
  read(time: number): void {
    const difference = time - Date.now();
    if (!isPlausible(difference)) return;
    this.least = Math.max(this.least, time - performance.now());
    this.difference = Math.max(this.difference, difference);
  }

  onLostConnection(): void {
    // The clock was set back because of a message that was delayed while the device slept.
    if (performance.now() - this.setBack.at < WAKING) this.difference = this.setBack.from;
    // Without the lower limit, messages of the next connection can correct the estimate in both directions.
    this.difference = this.now() - Date.now();
    this.least = Number.NEGATIVE_INFINITY;
  }
}
