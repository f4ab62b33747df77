const DAY_MS = 24 * 60 * 60 * 1000;
/** A new message may be this old when it arrives. Only if it looks older can the device's clock be ahead. */
const MAX_TRANSIT_MS = 1000;
/** When a device wakes up, it receives delayed messages first. Within this time, it notices the lost connection. */
const WAKE_UP_MS = 5000;

/** Whether a difference is less than a day. False for the NaN that results from an invalid time. */
const isPlausible = (difference: number) => Math.abs(difference) < DAY_MS;

/**
 * Estimates the server's time from the times in its messages. It combines two clocks of the device: the system clock
 * may be minutes off and can be changed at any moment, and the monotonic clock may stop while the device sleeps.
 */
export class ServiceClock {
  /** The server's time minus the system clock, in milliseconds. */
  private systemClockOffset = 0;
  /**
   * The server's time minus the monotonic clock is at least this, in milliseconds. Messages can only raise the limit,
   * because none arrives before it was sent.
   */
  private minMonotonicOffset = Number.NEGATIVE_INFINITY;
  private lastSetBack = { time: Number.NEGATIVE_INFINITY, previousOffset: 0 };

  /** @param onSetBack called with the server's time when it is earlier than estimated */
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
    // If the clock was set back just before, the reason was a message that had been delayed while the device slept.
    // So the previous offset was right.
    if (performance.now() - this.lastSetBack.time < WAKE_UP_MS)
      this.systemClockOffset = this.lastSetBack.previousOffset;
    // Keeps the estimate, but without the lower limit: the next connection's messages can then also lower it.
    this.systemClockOffset = this.now() - Date.now();
    this.minMonotonicOffset = Number.NEGATIVE_INFINITY;
  }
}
