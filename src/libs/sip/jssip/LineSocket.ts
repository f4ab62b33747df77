import { WebSocketInterface } from "jssip";
import { webSocketOf } from "./jsSipInternals";
import type { ServerTimeouts } from "./ServerTimeouts";

/** An older attempt to connect may hang, because the device had no network for a moment. */
const ATTEMPT_MAX_AGE_MS = 3000;

/** The WebSocket of an account, with a timeout for opening a connection: without it, a device may wait for minutes. */
export class LineSocket extends WebSocketInterface {
  /** Once set, no other connection is opened. */
  isClosed = false;
  private connectTimer: ReturnType<typeof setTimeout> | undefined;
  /** A system time, since monotonic clocks may stop while the device sleeps. */
  private connectingSince = 0;
  private isReplacement = false;

  constructor(
    url: string,
    private readonly timeouts: ServerTimeouts,
  ) {
    super(url);
  }

  override connect(): void {
    if (this.isClosed) return;
    super.connect();
    this.connectingSince = Date.now();
    this.isReplacement = false;
    clearTimeout(this.connectTimer);
    this.connectTimer = setTimeout(() => {
      if (!this.isConnecting()) return;
      this.timeouts.extend();
      this.drop();
    }, this.timeouts.connectTimeoutMs);
  }

  override disconnect(): void {
    clearTimeout(this.connectTimer);
    const webSocket = webSocketOf(this);
    super.disconnect();
    // On Android, `close` does nothing while the connection opens.
    if (webSocket) webSocket.onopen = () => webSocket.close();
  }

  /**
   * Replaces an old attempt to connect. On a slow network, the replacement needs its full time. After sleep, which stops
   * the timer of the attempt, the replacement may be older than that and is replaced, too.
   */
  replaceOldAttempt(): void {
    const maxAgeMs = this.isReplacement ? this.timeouts.connectTimeoutMs : ATTEMPT_MAX_AGE_MS;
    if (!this.isConnecting() || Math.abs(Date.now() - this.connectingSince) <= maxAgeMs) return;
    this.disconnect();
    this.connect();
    this.isReplacement = true;
  }

  /** Closes the connection and reports it as lost. A half-open one would not report that for hours. */
  drop(): void {
    if (!this.isConnected() && !this.isConnecting()) return;
    this.disconnect();
    this.ondisconnect(true);
  }
}
