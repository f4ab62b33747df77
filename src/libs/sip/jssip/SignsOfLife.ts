import type { JsSipTransport } from "./Farewells";

type Question = "OPTIONS" | "REGISTER";

/** Milliseconds. */
export interface LifeTimes {
  /** Between two questions. */
  pause: number;
  /** A server that is there answers sooner. */
  silence: number;
}

const token = () => Math.random().toString(36).slice(2, 12);

/**
 * Notices when nobody answers at the other end of a connection. One that died without a goodbye, because the phone
 * slept, a network forgot it or a router began anew, looks open for hours.
 */
export class SignsOfLife {
  private readonly id = token();
  private count = 0;
  /** By the time of day, since other clocks may stand still while the device sleeps. */
  private heardAt = 0;
  private registration = { at: 0, lasts: Number.POSITIVE_INFINITY };
  /** What this server has answered. Silence says nothing of one that answers no questions. */
  private readonly answers = new Set<Question>();
  private waiting: { over: Promise<void>; end: () => void } | null = null;
  private timer: ReturnType<typeof setInterval> | undefined;

  constructor(
    private readonly transport: JsSipTransport,
    /** The line's own address and that of its server. */
    private readonly addresses: { line: string; server: string },
    private readonly onSilence: () => void,
    private readonly times: LifeTimes,
  ) {
    const { ondata } = transport;
    transport.ondata = (data) => {
      this.hear(data.message);
      ondata(data);
    };
  }

  /** Whether the server was heard a moment ago. */
  get areFresh(): boolean {
    return Math.abs(Date.now() - this.heardAt) < this.times.silence;
  }

  /** A device that slept may have missed the time to register again. */
  get registrationIsOld(): boolean {
    const { at, lasts } = this.registration;
    return Math.abs(Date.now() - at) > lasts / 2;
  }

  /** Asks at once, and from then on again and again. */
  watch(): void {
    this.rest();
    void this.ask();
    this.timer = setInterval(() => void this.ask(), this.times.pause);
  }

  rest(): void {
    clearInterval(this.timer);
    this.forget();
  }

  /** Resolves at the next sign of life, and also when there is none: then the silence has been reported. */
  async ask(): Promise<void> {
    if (!this.transport.isConnected()) return;
    this.send("OPTIONS");
    if (!this.answers.has("OPTIONS")) this.send("REGISTER");
    if (this.answers.size > 0) this.waiting ??= this.wait();
    await this.waiting?.over;
  }

  /** To be called when the connection is lost: nothing is to be heard from it any more. */
  forget(): void {
    this.waiting?.end();
  }

  private wait() {
    let end = () => {};
    const over = new Promise<void>((resolve) => {
      const timeout = setTimeout(() => {
        end();
        // It may have stopped answering just these.
        this.answers.delete("OPTIONS");
        this.onSilence();
      }, this.times.silence);
      end = () => {
        clearTimeout(timeout);
        this.waiting = null;
        resolve();
      };
    });
    return { over, end };
  }

  private hear(message: string): void {
    this.heardAt = Date.now();
    this.waiting?.end();
    const question = /^cseq:\s*\d+\s+(OPTIONS|REGISTER)/im.exec(message)?.[1] as Question | undefined;
    if (!question || !message.startsWith("SIP/2.0")) return;
    if (message.includes(this.id)) this.answers.add(question);
    else if (message.startsWith("SIP/2.0 200")) {
      const times = [...message.matchAll(/expires[=:]\s*(\d+)/gi)].map(
        ([, seconds]) => Number(seconds) * 1000,
      );
      this.registration = { at: this.heardAt, lasts: Math.min(...times) };
    }
  }

  /** A registration without a contact changes nothing: it only asks who is registered. */
  private send(question: Question): void {
    const { id, transport, addresses } = this;
    this.count += 1;
    const lines = [
      `${question} ${addresses.server} SIP/2.0`,
      `Via: SIP/2.0/${transport.via_transport} ${id}.invalid;branch=z9hG4bK${id}${this.count}`,
      "Max-Forwards: 70",
      `From: <${addresses.line}>;tag=${id}`,
      `To: <${question === "REGISTER" ? addresses.line : addresses.server}>`,
      `Call-ID: ${id}`,
      `CSeq: ${this.count} ${question}`,
      "Content-Length: 0",
    ];
    transport.send(`${lines.join("\r\n")}\r\n\r\n`);
  }
}
