const DAY_MS = 24 * 60 * 60 * 1000;
/** A message normally arrives within this time. If it looks older, it was delayed or the device's clock is ahead. */
const MAX_TRANSIT_MS = 1000;
/**
 * A device that wakes up may first receive delayed messages, and then detect that the connection is lost. This is the
 * longest time between the two.
 */
const WAKE_UP_MS = 5000;

/** Whether a difference is less than a day. False for the NaN that results from an invalid time. */
const isPlausible = (difference: number) => Math.abs(difference) < DAY_MS;

/**
 * Estimates the server's time from the times in its messages. It combines two clocks of the device: the system clock
 * may be minutes off and can be changed at any moment, and the monotonic clock may stop while the device sleeps.
 */
export class ServerClock {
  /** The server's time minus the system clock, in milliseconds. */
  private systemClockOffset = 0;
  /**
   * The lower limit of the server's time minus the monotonic clock, in milliseconds. Messages can only raise it: when a
   * message arrives, the server's time is at least the time at which the message was sent.
   */
  private minMonotonicOffset = Number.NEGATIVE_INFINITY;
  private lastSetBack = { time: Number.NEGATIVE_INFINITY, previousOffset: 0 };

  /** @param onSetBack called with the corrected time when a message shows that the estimate was ahead of the server */
  constructor(private readonly onSetBack: (now: number) => void) {}

  readonly now = (): number =>
    Math.max(Date.now() + this.systemClockOffset, Math.round(performance.now() + this.minMonotonicOffset));

  /** Corrects the estimate with the time of an event that has just happened on the server. */
  syncWithEvent(time: number): void {
    const monotonicTime = performance.now();
    const offset = time - Date.now();
    const isEstimateAhead = this.now() - time >= MAX_TRANSIT_MS;
    const isMessageDelayed = monotonicTime + this.minMonotonicOffset - time >= MAX_TRANSIT_MS;
    this.syncWithPastTime(time);
    if (isMessageDelayed || !isEstimateAhead || !isPlausible(offset)) return;
    this.lastSetBack = { time: monotonicTime, previousOffset: this.systemClockOffset };
    this.systemClockOffset = offset;
    this.onSetBack(time);
  }

  /** Raises the estimate if it is below `time`, which is now or in the past on the server. */
  syncWithPastTime(time: number): void {
    const offset = time - Date.now();
    if (!isPlausible(offset)) return;
    this.minMonotonicOffset = Math.max(this.minMonotonicOffset, time - performance.now());
    this.systemClockOffset = Math.max(this.systemClockOffset, offset);
  }

  onLostConnection(): void {
    // If a message has set this clock back shortly before the connection was lost, that message was probably an old one
    // that was delivered after the device had slept. Its time was not the current one, so the change is undone.
    if (performance.now() - this.lastSetBack.time < WAKE_UP_MS)
      this.systemClockOffset = this.lastSetBack.previousOffset;
    // Keeps the estimated time, but removes its lower limit, so that messages of the next connection can also lower it.
    this.systemClockOffset = this.now() - Date.now();
    this.minMonotonicOffset = Number.NEGATIVE_INFINITY;
  }
}
