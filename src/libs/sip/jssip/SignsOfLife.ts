import { wait } from "kit/sdk/timeLimit";
import type { JsSipTransport } from "./Farewells";
import type { Patience } from "./Patience";

/** A timer that is later than this, as a share of its time, has slept with the device. */
const SLEPT = 1.2;

const token = () => Math.random().toString(36).slice(2, 12);

interface Question {
  askedAt: number;
  over: AbortController;
}

/**
 * Notices when nobody answers at the other end of a connection. One that died without a goodbye, because the phone
 * slept, a network forgot it or a router began anew, looks open for hours.
 *
 * Each question carries the time at which it left, and its answer brings that back: what a device that slept finds
 * in its buffer, or a server says late, tells nothing of the moments since. Times are by the time of day, since other
 * clocks may stand still while the device sleeps.
 */
export class SignsOfLife {
  private readonly id = token();
  private readonly questions = new Set<Question>();
  /** When the question left that was answered last. */
  private answeredAt = 0;
  private answersOptions = false;
  private registration = { at: 0, lasts: Number.POSITIVE_INFINITY };
  private timer: ReturnType<typeof setInterval> | undefined;

  constructor(
    private readonly transport: JsSipTransport,
    /** The line's own address, that of its server, and the name under which this device is registered. */
    private readonly addresses: { line: string; server: string; device: string },
    private readonly patience: Patience,
    private readonly onSilence: () => void,
  ) {
    const { ondata } = transport;
    transport.ondata = (data) => {
      this.hear(data.message);
      ondata(data);
    };
  }

  /** Whether the server was there a moment ago. */
  get areFresh(): boolean {
    return Math.abs(Date.now() - this.answeredAt) < this.patience.times.silence;
  }

  /** Whether it is still open if the server is there. */
  get areAwaited(): boolean {
    return this.questions.size > 0;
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
    this.timer = setInterval(() => void this.ask(), this.patience.times.pause);
  }

  /** Asks nothing more by itself. Whoever waits for an answer still gets it. */
  rest(): void {
    clearInterval(this.timer);
  }

  /**
   * Resolves with the answer, or when there is none: then the silence has been reported. Nobody waits for a server
   * that is known to take its time.
   */
  async ask(): Promise<void> {
    const { isShort } = this.patience;
    const silence = this.listen();
    if (isShort) await silence;
  }

  /** To be called when the connection is lost: nothing is to be heard from it any more. */
  forget(): void {
    for (const { over } of this.questions) over.abort();
    this.questions.clear();
  }

  private async listen(): Promise<void> {
    if (!this.transport.isConnected()) return;
    const { limit } = this.patience;
    const question = { askedAt: Date.now(), over: new AbortController() };
    this.send("OPTIONS", question);
    if (!this.answersOptions) this.send("REGISTER", question);
    if (limit === Number.POSITIVE_INFINITY) return;

    this.questions.add(question);
    await wait(limit, question.over.signal);
    if (!this.questions.delete(question)) return;
    if (Date.now() - question.askedAt > SLEPT * limit) return this.listen();

    this.patience.lengthen(this.answeredAt === 0);
    this.answeredAt = 0;
    this.answersOptions = false;
    this.forget();
    this.onSilence();
  }

  private hear(message: string): void {
    const [, askedAt, method] = new RegExp(`${this.id}-(\\d+)-(\\w+)`).exec(message) ?? [];
    if (!askedAt) {
      this.noteRegistration(message);
      return;
    }
    const time = Number(askedAt);
    this.answeredAt = time;
    if (this.patience.learn(Date.now() - time) && method === "OPTIONS") this.answersOptions = true;
    for (const question of this.questions) {
      if (question.askedAt > time) continue;
      this.questions.delete(question);
      question.over.abort();
    }
  }

  /** The server lists every device on which the agent is registered, each with a time of its own. */
  private noteRegistration(message: string): void {
    const own = new RegExp(`^SIP/2.0 200[^]*${this.addresses.device}@([^,\\r]*)`).exec(message)?.[1];
    if (own === undefined) return;
    const [, seconds] = /;expires=(\d+)/i.exec(own) ?? /^expires:\s*(\d+)/im.exec(message) ?? [];
    if (seconds) this.registration = { at: Date.now(), lasts: Number(seconds) * 1000 };
  }

  /** A registration without a contact changes nothing: it only asks who is registered. */
  private send(method: "OPTIONS" | "REGISTER", { askedAt }: Question): void {
    const { id, transport, addresses } = this;
    const name = `${id}-${askedAt}-${method}`;
    const lines = [
      `${method} ${addresses.server} SIP/2.0`,
      `Via: SIP/2.0/${transport.via_transport} ${id}.invalid;branch=z9hG4bK${name}`,
      "Max-Forwards: 70",
      `From: <${addresses.line}>;tag=${id}`,
      `To: <${method === "REGISTER" ? addresses.line : addresses.server}>`,
      `Call-ID: ${name}`,
      `CSeq: 1 ${method}`,
      "Content-Length: 0",
    ];
    transport.send(`${lines.join("\r\n")}\r\n\r\n`);
  }
}
