import { wait } from "kit/sdk/timeout";
import type { Transport } from "./jsSipInternals";
import type { ServerTimeouts } from "./ServerTimeouts";

/** If a timer fires later than this multiple of its delay, the device has slept. */
const SLEEP_FACTOR = 1.2;

const randomToken = () => Math.random().toString(36).slice(2, 12);

interface Ping {
  sentAt: number;
  timeout: AbortController;
}

/**
 * Detects dead connections by pinging the server. If the phone slept, the network dropped the connection or a router
 * restarted, a half-open connection looks open for hours.
 *
 * A ping carries its send time, and the response returns it. So an old response, which a device reads from its buffer
 * after sleep or which the server sends late, does not count for later pings. All times are system times, since
 * monotonic clocks may stop while the device sleeps.
 */
export class KeepAlive {
  private readonly id = randomToken();
  private readonly pendingPings = new Set<Ping>();
  /** The send time of the last ping that got a response; 0 after a timeout. */
  private respondedPingSentAt = 0;
  private supportsOptions = false;
  private registration = { at: 0, expiresInMs: Number.POSITIVE_INFINITY };
  private timer: ReturnType<typeof setInterval> | undefined;

  constructor(
    private readonly transport: Transport,
    /** The SIP URIs of the account and of its server, and the user part of this device's contact URI. */
    private readonly addresses: { account: string; server: string; device: string },
    private readonly timeouts: ServerTimeouts,
    private readonly onTimeout: () => void,
  ) {
    const { ondata } = transport;
    transport.ondata = (data) => {
      this.receive(data.message);
      ondata(data);
    };
  }

  get hasRecentResponse(): boolean {
    return Math.abs(Date.now() - this.respondedPingSentAt) < this.timeouts.initial.pingTimeoutMs;
  }

  get isPingPending(): boolean {
    return this.pendingPings.size > 0;
  }

  /** Whether more than half of the registration's lifetime is over: JsSIP's timer is late after sleep. */
  get isRegistrationOld(): boolean {
    const { at, expiresInMs } = this.registration;
    return Math.abs(Date.now() - at) > expiresInMs / 2;
  }

  /** Pings now and at regular intervals. */
  start(): void {
    this.stop();
    void this.ping();
    this.timer = setInterval(() => void this.ping(), this.timeouts.initial.pingIntervalMs);
  }

  /** Stops the regular pings. A pending ping continues. */
  stop(): void {
    clearInterval(this.timer);
  }

  /** Resolves after the response or the timeout, or at once if the server is known to be slow. */
  async ping(): Promise<void> {
    const { isInitial } = this.timeouts;
    const done = this.sendPing();
    if (isInitial) await done;
  }

  /** To be called when the connection is lost. */
  cancelPings(): void {
    for (const { timeout } of this.pendingPings) timeout.abort();
    this.pendingPings.clear();
  }

  private async sendPing(): Promise<void> {
    if (!this.transport.isConnected()) return;
    const { pingTimeoutMs } = this.timeouts;
    const ping = { sentAt: Date.now(), timeout: new AbortController() };
    this.send("OPTIONS", ping);
    if (!this.supportsOptions) this.send("REGISTER", ping);
    if (pingTimeoutMs === Number.POSITIVE_INFINITY) return;

    this.pendingPings.add(ping);
    await wait(pingTimeoutMs, ping.timeout.signal);
    if (!this.pendingPings.delete(ping)) return;
    if (Date.now() - ping.sentAt > SLEEP_FACTOR * pingTimeoutMs) return this.sendPing();

    this.timeouts.extend(this.respondedPingSentAt === 0);
    this.respondedPingSentAt = 0;
    this.supportsOptions = false;
    this.cancelPings();
    this.onTimeout();
  }

  private receive(message: string): void {
    const [, time, method] = new RegExp(`${this.id}-(\\d+)-(\\w+)`).exec(message) ?? [];
    if (!time) {
      this.readRegistration(message);
      return;
    }
    const sentAt = Number(time);
    this.respondedPingSentAt = sentAt;
    if (this.timeouts.adapt(Date.now() - sentAt) && method === "OPTIONS") this.supportsOptions = true;
    for (const ping of this.pendingPings) {
      if (ping.sentAt > sentAt) continue;
      this.pendingPings.delete(ping);
      ping.timeout.abort();
    }
  }

  /** Reads when this device's registration expires. The response lists all devices of the agent. */
  private readRegistration(message: string): void {
    const contact = new RegExp(`^SIP/2.0 200[^]*${this.addresses.device}@([^,\\r]*)`).exec(message)?.[1];
    if (contact === undefined) return;
    const [, seconds] = /;expires=(\d+)/i.exec(contact) ?? /^expires:\s*(\d+)/im.exec(message) ?? [];
    if (seconds) this.registration = { at: Date.now(), expiresInMs: Number(seconds) * 1000 };
  }

  /** A REGISTER without a contact only queries the registrations. */
  private send(method: "OPTIONS" | "REGISTER", { sentAt }: Ping): void {
    const { id, transport, addresses } = this;
    const pingId = `${id}-${sentAt}-${method}`;
    const lines = [
      `${method} ${addresses.server} SIP/2.0`,
      `Via: SIP/2.0/${transport.via_transport} ${id}.invalid;branch=z9hG4bK${pingId}`,
      "Max-Forwards: 70",
      `From: <${addresses.account}>;tag=${id}`,
      `To: <${method === "REGISTER" ? addresses.account : addresses.server}>`,
      `Call-ID: ${pingId}`,
      `CSeq: 1 ${method}`,
      "Content-Length: 0",
    ];
    transport.send(`${lines.join("\r\n")}\r\n\r\n`);
  }
}
