export interface ConnectionTimings {
  pingIntervalMs: number;
  /** The timeout of a ping at first. */
  pingTimeoutMs: number;
  /** The timeout for opening a connection at first. */
  connectTimeoutMs: number;
}

const EXTENSION_FACTOR = 3;

/** Adapts the timeouts to the response times, so that a slow server does not count as a dead connection. */
export class ServerTimeouts {
  /** Infinite for a server that ignores all pings. */
  pingTimeoutMs: number;
  private readonly extendedPingTimeoutMs: number;

  constructor(readonly initial: ConnectionTimings) {
    this.pingTimeoutMs = initial.pingTimeoutMs;
    this.extendedPingTimeoutMs = EXTENSION_FACTOR * initial.pingTimeoutMs;
  }

  get isInitial(): boolean {
    return this.pingTimeoutMs === this.initial.pingTimeoutMs;
  }

  get connectTimeoutMs(): number {
    return this.initial.connectTimeoutMs * (this.isInitial ? 1 : EXTENSION_FACTOR);
  }

  /** For the first response to an INVITE. */
  get inviteTimeoutMs(): number {
    return this.pingTimeoutMs === this.extendedPingTimeoutMs ? 30_000 : 5000;
  }

  /** Adapts the timeout to the response time of a ping. Returns whether that was below the initial timeout. */
  adapt(responseTimeMs: number): boolean {
    const isFast = responseTimeMs < this.initial.pingTimeoutMs;
    if (isFast) this.pingTimeoutMs = this.initial.pingTimeoutMs;
    else if (responseTimeMs < this.extendedPingTimeoutMs) {
      this.pingTimeoutMs = Math.min(this.pingTimeoutMs, this.extendedPingTimeoutMs);
    }
    return isFast;
  }

  /** To be called after a timeout. */
  extend(ignoresPings = false): void {
    const extended = ignoresPings ? Number.POSITIVE_INFINITY : this.extendedPingTimeoutMs;
    this.pingTimeoutMs = Math.max(this.pingTimeoutMs, extended);
  }
}
