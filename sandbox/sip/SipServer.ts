import { randomBytes } from "node:crypto";
import type { IncomingMessage, Server } from "node:http";
import type { Duplex } from "node:stream";
import { type WebSocket, WebSocketServer } from "ws";
import { type Caller, ContactCall, type SipCallRecord } from "./ContactCall";
import { Digest } from "./digest";
import {
  addressIn,
  answerTo,
  header,
  isInDialog,
  parseSipMessage,
  type SipMessage,
  userOf,
  writeSipMessage,
} from "./sipMessage";

interface SipServerOptions {
  /** The HTTP server whose port the SIP WebSocket shares. */
  server: Server;
  path: string;
  /** Returns the SIP password of a user, or undefined for an unknown user. */
  passwordOf: (user: string) => string | undefined;
  /** Factor for the times for which contacts ring and talk, so that tests can run faster. */
  pace?: number;
}

/** Optional behaviour that tests turn on to simulate other SIP servers and slow connections. */
interface SipHabits {
  /** The authentication realm for calls, if it differs from the one for registrations. */
  callRealm?: string;
  /** Rejects every re-INVITE with status 488. */
  refusesReinvites?: boolean;
  /** Sends no response to OPTIONS requests. */
  ignoresOptions?: boolean;
  /** Responds to OPTIONS requests after this many milliseconds. */
  optionsDelay?: number;
  /** Sends no response to a REGISTER without a contact, which only queries the registrations. */
  ignoresQuestions?: boolean;
  /** The "Contact" of another device, which every response to a REGISTER lists, too. */
  otherDevice?: string;
  /** Rejects a second REGISTER over the same connection with status 403. */
  refusesRenewals?: boolean;
  /** Rejects every registration with this status. */
  registerStatus?: 403 | 408;
  /** Does not send messages that match this expression. */
  omits?: RegExp;
  /** Sends all messages this many milliseconds later. */
  delay?: number;
}

const REALM = "kestrel-sandbox";

interface Line {
  socket: WebSocket;
  uri: string;
}

/**
 * A SIP server over WebSocket with simulated contacts, whom agents can call. The last digit of the dialled phone
 * number decides how the contact reacts, see `contactBehaviour`.
 */
export class SipServer {
  habits: SipHabits = {};
  refusedReinvites = 0;
  private readonly sockets = new WebSocketServer({ noServer: true });
  private readonly digest = new Digest();
  private readonly lines = new Map<string, Line>();
  private readonly running = new Map<string, ContactCall>();
  private readonly records: SipCallRecord[] = [];

  constructor(private readonly options: SipServerOptions) {
    this.sockets.on("connection", (socket) => this.listen(socket));
    options.server.on("upgrade", this.onUpgrade);
  }

  /** Every call so far, the oldest first. */
  get calls(): readonly SipCallRecord[] {
    return this.records;
  }

  registered(user: string): boolean {
    return this.lines.has(user);
  }

  /** Starts a call to an agent. Returns the call id. Throws if the agent's line is not registered. */
  ring(user: string, caller: Caller = {}): string {
    const line = this.lines.get(user);
    if (!line) throw new Error(`The SIP user ${user} is not registered`);
    return this.add(ContactCall.toAgent(user, line.uri, caller, this.sendTo(user), this.pace));
  }

  /** Ends a call from the contact's side. Does nothing if the call has already ended. */
  hangUp(callId: string): void {
    this.running.get(callId)?.hangUp();
  }

  /** Sends an OPTIONS request to an agent's device, as some servers do to detect dead connections. */
  ping(user: string): void {
    const line = this.lines.get(user);
    const id = randomBytes(8).toString("hex");
    const headers = {
      Via: `SIP/2.0/WS sandbox.invalid;branch=z9hG4bK${id}`,
      From: `<sip:sandbox.invalid>;tag=${id}`,
      To: `<sip:${user}@sandbox.invalid>`,
      "Call-ID": id,
      CSeq: "1 OPTIONS",
    };
    line?.socket.send(writeSipMessage(`OPTIONS ${line.uri} SIP/2.0`, headers));
  }

  /** Closes an agent's connection. */
  drop(user: string): void {
    this.lines.get(user)?.socket.terminate();
  }

  /** Makes an agent's connection half-open: it is not closed, but no data arrives in either direction. */
  mute(user: string): void {
    const socket = this.lines.get(user)?.socket;
    socket?.pause();
    if (socket) socket.send = () => {};
  }

  /** Lets an agent's registration expire. The connection stays open. */
  forget(user: string): void {
    this.lines.delete(user);
  }

  /** Closes an agent's SIP and audio connections, as when a phone changes its network. */
  async dropWithSound(user: string): Promise<void> {
    const calls = [...this.running.values()].filter(({ record }) => record.user === user);
    await Promise.all(calls.map((call) => call.loseSound()));
    this.drop(user);
  }

  async close(): Promise<void> {
    this.options.server.off("upgrade", this.onUpgrade);
    for (const call of this.running.values()) call.close();
    for (const socket of this.sockets.clients) socket.terminate();
    await new Promise((resolve) => this.sockets.close(resolve));
  }

  private get pace(): number {
    return this.options.pace ?? 1;
  }

  private readonly onUpgrade = (request: IncomingMessage, socket: Duplex, head: Buffer) => {
    if (request.url?.split("?")[0] !== this.options.path) return;
    this.sockets.handleUpgrade(request, socket, head, (connection) =>
      this.sockets.emit("connection", connection, request),
    );
  };

  private listen(socket: WebSocket): void {
    const send: (message: string) => void = socket.send.bind(socket);
    socket.send = (message: string) => {
      if (this.habits.omits?.test(message)) return;
      if (this.habits.delay) setTimeout(send, this.habits.delay, message);
      else send(message);
    };
    socket.on("message", (data) => {
      const message = parseSipMessage(data.toString());
      if (message) this.receive(message, socket);
    });
    socket.on("error", () => socket.terminate());
    socket.on("close", () => {
      for (const [user, line] of this.lines) if (line.socket === socket) this.lines.delete(user);
    });
  }

  private receive(message: SipMessage, socket: WebSocket): void {
    const call = this.running.get(header(message, "call-id"));
    if (this.habits.refusesReinvites && message.method === "INVITE" && isInDialog(message)) {
      this.refusedReinvites += 1;
      socket.send(answerTo(message, 488));
    } else if (call && (message.status || message.method === "CANCEL" || isInDialog(message))) {
      call.receive(message, (answer) => socket.send(answer));
    } else if (message.method === "OPTIONS") {
      const { ignoresOptions, optionsDelay } = this.habits;
      if (!ignoresOptions) setTimeout(() => socket.send(answerTo(message, 200)), optionsDelay ?? 0);
    } else if (message.method === "REGISTER") {
      if (this.habits.ignoresQuestions && !header(message, "contact")) return;
      if (this.admits(message, socket, 401)) this.register(message, socket);
    } else if (message.method === "INVITE" && !isInDialog(message)) {
      if (this.admits(message, socket, 407)) {
        this.add(ContactCall.fromAgent(message, this.sendTo(userOf(header(message, "from"))), this.pace));
      }
    } else if (message.method && message.method !== "ACK") {
      socket.send(answerTo(message, 481));
    }
  }

  /** Returns whether a request is authenticated. If not, sends a challenge, or 403 after wrong credentials. */
  private admits(message: SipMessage, socket: WebSocket, status: 401 | 407): boolean {
    const [asks, answers] =
      status === 401 ? ["WWW-Authenticate", "authorization"] : ["Proxy-Authenticate", "proxy-authorization"];
    const user = userOf(header(message, "from"));
    const proof = header(message, answers);
    if (proof && this.digest.accepts(proof, message.method ?? "", user, this.options.passwordOf(user))) {
      return true;
    }
    const realm = (status === 407 && this.habits.callRealm) || REALM;
    const headers = { [asks]: this.digest.challenge(realm) };
    socket.send(proof ? answerTo(message, 403) : answerTo(message, status, { headers }));
    return false;
  }

  private register(message: SipMessage, socket: WebSocket): void {
    const user = userOf(header(message, "from"));
    const contact = header(message, "contact");
    if (!contact) {
      socket.send(answerTo(message, 200));
      return;
    }
    if (this.habits.registerStatus) {
      socket.send(answerTo(message, this.habits.registerStatus));
      return;
    }
    if (this.habits.refusesRenewals && this.lines.get(user)?.socket === socket) {
      socket.send(answerTo(message, 403));
      return;
    }
    const expires = /;expires=(\d+)/.exec(contact)?.[1] ?? (header(message, "expires") || "3600");
    if (Number(expires) > 0) this.lines.set(user, { socket, uri: addressIn(contact) });
    else if (this.lines.get(user)?.socket === socket) this.lines.delete(user);
    const { otherDevice } = this.habits;
    const devices = otherDevice ? `${otherDevice}, ${contact}` : contact;
    socket.send(answerTo(message, 200, { headers: { Contact: devices } }));
  }

  private add(call: ContactCall): string {
    const { id } = call.record;
    this.running.set(id, call);
    this.records.push(call.record);
    // The last messages of a call arrive after its end, so it is removed later.
    call.onEnd = () => setTimeout(() => this.running.delete(id), 5000).unref();
    return id;
  }

  private sendTo(user: string) {
    return (message: string) => this.lines.get(user)?.socket.send(message);
  }
}
