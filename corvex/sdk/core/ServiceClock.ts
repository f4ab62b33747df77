const DAY = 24 * 60 * 60 * 1000;
/** Milliseconds that a message may be on its way: less than that does not tell that the device is ahead. */
const ON_THE_WAY = 1000;
/** Milliseconds in which a device that wakes up reads what waited for it, and finds the connection gone. */
const WAKING = 5000;

/** False also for what is no time at all. */
const isPlausible = (difference: number) => Math.abs(difference) < DAY;

/** The service's clock, as far as its messages tell: the device's own may be minutes off. */
export class ServiceClock {
  /** How far the service is ahead of the device, in milliseconds. */
  private difference = 0;
  /** It cannot be less, since nothing comes before it has happened. */
  private least = Number.NEGATIVE_INFINITY;
  private setBack = { at: 0, from: 0 };

  /** @param onSetBack hears what time it is there when it is earlier than was believed */
  constructor(private readonly onSetBack: (now: number) => void) {}

  readonly now = (): number => Date.now() + this.difference;

  /** Something has happened there just now. */
  hear(time: number): void {
    const at = Date.now();
    const difference = time - at;
    const isLate = difference < this.least;
    this.read(time);
    if (isLate || !isPlausible(difference) || this.difference - difference < ON_THE_WAY) return;
    this.setBack = { at, from: this.difference };
    this.difference = difference;
    this.onSetBack(time);
  }

  /** Something had happened there by now. */
  read(time: number): void {
    const difference = time - Date.now();
    if (!isPlausible(difference)) return;
    this.least = Math.max(this.least, difference);
    this.difference = Math.max(this.difference, difference);
  }

  onLostConnection(): void {
    // The device had slept, and the message had waited for it.
    if (Date.now() - this.setBack.at < WAKING) this.difference = this.setBack.from;
    // Somebody may set the device's clock.
    this.least = Number.NEGATIVE_INFINITY;
  }
}
