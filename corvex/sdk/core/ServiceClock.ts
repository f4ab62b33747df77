const DAY = 24 * 60 * 60 * 1000;
/** Milliseconds that a message may be on its way: less than that does not tell that the device is ahead. */
const ON_THE_WAY = 1000;
/** Milliseconds in which a device that wakes up reads what waited for it, and finds the connection gone. */
const WAKING = 5000;

/** False also for what is no time at all. */
const isPlausible = (difference: number) => Math.abs(difference) < DAY;

/**
 * The service's clock, as far as its messages tell. The device's time of day may be minutes off, and may be set at any
 * moment; its other clock, which nobody sets, may stand still while the device sleeps.
 */
export class ServiceClock {
  /** How far the service is ahead of the device's time of day, in milliseconds. */
  private difference = 0;
  /** How far it is ahead of the other clock at least, since nothing comes before it has happened. */
  private least = Number.NEGATIVE_INFINITY;
  private setBack = { at: Number.NEGATIVE_INFINITY, from: 0 };

  /** @param onSetBack hears what time it is there when it is earlier than was believed */
  constructor(private readonly onSetBack: (now: number) => void) {}

  readonly now = (): number =>
    Math.max(Date.now() + this.difference, Math.round(performance.now() + this.least));

  /** Something has happened there just now. */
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

  /** Something had happened there by now. */
  read(time: number): void {
    const difference = time - Date.now();
    if (!isPlausible(difference)) return;
    this.least = Math.max(this.least, time - performance.now());
    this.difference = Math.max(this.difference, difference);
  }

  onLostConnection(): void {
    // The device had slept, and the message had waited for it.
    if (performance.now() - this.setBack.at < WAKING) this.difference = this.setBack.from;
    // What the next connection tells may correct all that is known.
    this.difference = this.now() - Date.now();
    this.least = Number.NEGATIVE_INFINITY;
  }
}
