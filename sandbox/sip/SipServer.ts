import { randomBytes } from "node:crypto";
import type { IncomingMessage, Server } from "node:http";
import type { Duplex } from "node:stream";
import { type WebSocket, WebSocketServer } from "ws";
import { type Caller, ContactCall, type OfferMethod, type SipCallRecord } from "./ContactCall";
import { Digest } from "./digest";
import {
  createResponse,
  getContactUri,
  getHeader,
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
  delayFactor?: number;
}

/** Optional behaviour that tests turn on to simulate other SIP servers and slow connections. */
interface SipQuirks {
  /** The authentication realm for calls, if it differs from the one for registrations. */
  callRealm?: string;
  /** Rejects every re-INVITE with status 488. */
  rejectsReinvites?: boolean;
  /** Sends an offer at the same time as the agent, for each of the agent's next re-INVITEs. */
  crossingOffers?: OfferMethod[];
  /** Sends no response to OPTIONS requests. */
  ignoresOptions?: boolean;
  /** Responds to OPTIONS requests after this many milliseconds. */
  optionsDelayMs?: number;
  /** Sends no response to a REGISTER without a contact, which only queries the registrations. */
  ignoresQueries?: boolean;
  /** The "Contact" of another device of the agent, which the response to a successful registration also lists. */
  otherDevice?: string;
  /** Rejects a second REGISTER over the same connection with status 403. */
  refusesRenewals?: boolean;
  /** Rejects every registration with this status. */
  registerStatus?: 403 | 408;
  /** Does not send messages that match this expression. */
  droppedMessages?: RegExp;
  /** Sends all messages this many milliseconds later. */
  delayMs?: number;
}

const REALM = "kestrel-sandbox";

interface Line {
  socket: WebSocket;
  uri: string;
}

/**
 * A SIP server over WebSocket with simulated contacts, whom agents can call. The last digit of the dialled phone
 * number decides how the contact reacts, see `contactBehaviour.ts`.
 */
export class SipServer {
  quirks: SipQuirks = {};
  rejectedReinvites = 0;
  private readonly sockets = new WebSocketServer({ noServer: true });
  private readonly digest = new Digest();
  private readonly lines = new Map<string, Line>();
  private readonly activeCalls = new Map<string, ContactCall>();
  private readonly records: SipCallRecord[] = [];

  constructor(private readonly options: SipServerOptions) {
    this.sockets.on("connection", (socket) => this.addSocket(socket));
    options.server.on("upgrade", this.onUpgrade);
  }

  /** Every call so far, the oldest first. */
  get calls(): readonly SipCallRecord[] {
    return this.records;
  }

  isRegistered(user: string): boolean {
    return this.lines.has(user);
  }

  /** Starts a call to an agent. Returns the call id. Throws if the agent's line is not registered. */
  ring(user: string, caller: Caller = {}): string {
    const line = this.lines.get(user);
    if (!line) throw new Error(`The SIP user ${user} is not registered`);
    return this.add(ContactCall.toAgent(user, line.uri, caller, this.sendTo(user), this.delayFactor));
  }

  /** Ends a call from the contact's side. Does nothing if the call has already ended. */
  hangUp(callId: string): void {
    this.activeCalls.get(callId)?.hangUp();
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
  makeHalfOpen(user: string): void {
    const socket = this.lines.get(user)?.socket;
    socket?.pause();
    if (socket) socket.send = () => {};
  }

  /** Lets an agent's registration expire. The connection stays open. */
  expireRegistration(user: string): void {
    this.lines.delete(user);
  }

  /** Closes an agent's SIP and audio connections, as when a phone changes its network. */
  async dropWithAudio(user: string): Promise<void> {
    const calls = [...this.activeCalls.values()].filter(({ record }) => record.user === user);
    await Promise.all(calls.map((call) => call.closeAudio()));
    this.drop(user);
  }

  async close(): Promise<void> {
    this.options.server.off("upgrade", this.onUpgrade);
    for (const call of this.activeCalls.values()) call.close();
    for (const socket of this.sockets.clients) socket.terminate();
    await new Promise((resolve) => this.sockets.close(resolve));
  }

  private get delayFactor(): number {
    return this.options.delayFactor ?? 1;
  }

  private readonly onUpgrade = (request: IncomingMessage, socket: Duplex, head: Buffer) => {
    if (request.url?.split("?")[0] !== this.options.path) return;
    this.sockets.handleUpgrade(request, socket, head, (connection) =>
      this.sockets.emit("connection", connection, request),
    );
  };

  private addSocket(socket: WebSocket): void {
    const send: (message: string) => void = socket.send.bind(socket);
    socket.send = (message: string) => {
      if (this.quirks.droppedMessages?.test(message)) return;
      if (this.quirks.delayMs) setTimeout(send, this.quirks.delayMs, message);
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
    const call = this.activeCalls.get(getHeader(message, "call-id"));
    if (this.quirks.rejectsReinvites && message.method === "INVITE" && isInDialog(message)) {
      this.rejectedReinvites += 1;
      socket.send(createResponse(message, 488));
    } else if (call && (message.status || message.method === "CANCEL" || isInDialog(message))) {
      const crossingOffer = message.method === "INVITE" && this.quirks.crossingOffers?.shift();
      if (crossingOffer) call.sendOffer(crossingOffer);
      call.receive(message, (answer) => socket.send(answer));
    } else if (message.method === "OPTIONS") {
      const { ignoresOptions, optionsDelayMs: optionsDelay } = this.quirks;
      if (!ignoresOptions) setTimeout(() => socket.send(createResponse(message, 200)), optionsDelay ?? 0);
    } else if (message.method === "REGISTER") {
      if (this.quirks.ignoresQueries && !getHeader(message, "contact")) return;
      if (this.authenticate(message, socket, 401)) this.register(message, socket);
    } else if (message.method === "INVITE" && !isInDialog(message)) {
      if (this.authenticate(message, socket, 407)) {
        this.add(
          ContactCall.fromAgent(message, this.sendTo(userOf(getHeader(message, "from"))), this.delayFactor),
        );
      }
    } else if (message.method && message.method !== "ACK") {
      socket.send(createResponse(message, 481));
    }
  }

  /** Returns whether a request is authenticated. If not, sends a challenge, or 403 after wrong credentials. */
  private authenticate(message: SipMessage, socket: WebSocket, status: 401 | 407): boolean {
    const [challengeHeader, credentialsHeader] =
      status === 401 ? ["WWW-Authenticate", "authorization"] : ["Proxy-Authenticate", "proxy-authorization"];
    const user = userOf(getHeader(message, "from"));
    const credentials = getHeader(message, credentialsHeader);
    if (
      credentials &&
      this.digest.accepts(credentials, message.method ?? "", user, this.options.passwordOf(user))
    ) {
      return true;
    }
    const realm = (status === 407 && this.quirks.callRealm) || REALM;
    const headers = { [challengeHeader]: this.digest.challenge(realm) };
    socket.send(credentials ? createResponse(message, 403) : createResponse(message, status, { headers }));
    return false;
  }

  private register(message: SipMessage, socket: WebSocket): void {
    const user = userOf(getHeader(message, "from"));
    const contact = getHeader(message, "contact");
    if (!contact) {
      socket.send(createResponse(message, 200));
      return;
    }
    if (this.quirks.registerStatus) {
      socket.send(createResponse(message, this.quirks.registerStatus));
      return;
    }
    if (this.quirks.refusesRenewals && this.lines.get(user)?.socket === socket) {
      socket.send(createResponse(message, 403));
      return;
    }
    const expires = /;expires=(\d+)/.exec(contact)?.[1] ?? (getHeader(message, "expires") || "3600");
    if (Number(expires) > 0) this.lines.set(user, { socket, uri: getContactUri(contact) });
    else if (this.lines.get(user)?.socket === socket) this.lines.delete(user);
    const { otherDevice } = this.quirks;
    const devices = otherDevice ? `${otherDevice}, ${contact}` : contact;
    socket.send(createResponse(message, 200, { headers: { Contact: devices } }));
  }

  private add(call: ContactCall): string {
    const { id } = call.record;
    this.activeCalls.set(id, call);
    this.records.push(call.record);
    // Removes an ended call after 5 seconds, because some messages, such as the last ACK, arrive after its end.
    call.onEnd = () => setTimeout(() => this.activeCalls.delete(id), 5000).unref();
    return id;
  }

  private sendTo(user: string) {
    return (message: string) => this.lines.get(user)?.socket.send(message);
  }
}
