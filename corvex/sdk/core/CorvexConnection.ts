import type { Logger } from "kit/sdk/Logger";
import type { Socket } from "socket.io-client";
import { ConnectionAttempt, lostConnection } from "./ConnectionAttempt";
import type { CallDelegate } from "./CorvexDelegates";
import type { CorvexSettings } from "./config";
import { serviceTypes } from "./constants/serviceTypes";
import type { CorvexDevice } from "./device/deviceTypes";
import { failure } from "./failure";
import type { WebPacket } from "./protocol";
import type { CorvexAuthenticatedUser, CorvexAuthenticatingData, CorvexError } from "./records/users";

interface ConnectionHost {
  address: string;
  device: Pick<CorvexDevice, "platform" | "screenSize">;
  settings: CorvexSettings;
  authenticatingData: CorvexAuthenticatingData;
  logger: Logger;
  callDelegate: CallDelegate;
  onPacket: (packet: WebPacket) => void;
  onAuthenticated: (user: CorvexAuthenticatedUser, iceServers: RTCIceServer[]) => void;
  /** No answer can come any more. */
  onLost: () => void;
}

type AttemptKind = "connecting" | "reconnecting" | "autoReconnecting";
type Report = (error: CorvexError | null, user: CorvexAuthenticatedUser | null) => void;

const socketFailures: Record<AttemptKind, string> = {
  connecting: "Cannot connect to slave socket",
  reconnecting: "Cannot reconnect to slave socket",
  autoReconnecting: "Cannot auto reconnect to slave socket",
};

/** Milliseconds. A silent service must not hold up the next attempt for long. */
const ATTEMPT_LIMIT = 30_000;
/** Milliseconds. What the service reads together with the end of a connection, it ignores. */
const LAST_WORDS = 50;

/**
 * The line to the chat service. It is down, waits for its next attempt, is busy with one, or is connected; only
 * one of these at a time, and `close` ends them all.
 */
export class CorvexConnection {
  user: CorvexAuthenticatedUser | null = null;
  /** Whom the connection, or the attempt at one, is for. */
  corVexUserId: string | null = null;
  private socket: Socket | null = null;
  private current: { kind: AttemptKind; attempt: ConnectionAttempt; report: Report } | null = null;
  private nextAttempt: ReturnType<typeof setTimeout> | undefined;
  private pings: ReturnType<typeof setInterval> | undefined;
  /** Attempts of its own since the connection was lost. */
  private tries = 0;

  constructor(private readonly host: ConnectionHost) {}

  /** Packets can be sent. The user may still be about to be authenticated. */
  get isOpen(): boolean {
    return this.socket !== null;
  }

  /** The service knows over this connection who the user is. */
  get isAuthenticated(): boolean {
    return this.isOpen && this.user !== null && this.current === null;
  }

  get state(): AttemptKind | null {
    return this.current?.kind ?? (this.nextAttempt === undefined ? null : "autoReconnecting");
  }

  /** Hears the outcome before anything follows from it. */
  open(kind: AttemptKind, report: Report): void {
    const { address, device, authenticatingData, logger } = this.host;
    const attempt = new ConnectionAttempt({
      address,
      device,
      authenticatingData: { ...authenticatingData },
      socketFailure: socketFailures[kind],
      onOpen: (socket) => this.adopt(socket),
    });
    this.current = { kind, attempt, report };
    this.corVexUserId = authenticatingData.corVexUserId;
    logger.log("INFO", { message: `Connection: ${kind}` });
    const giveUp = () => attempt.end(failure("ERR_SOCKET_CONNECT", socketFailures[kind]));
    const limit = setTimeout(giveUp, ATTEMPT_LIMIT);
    const outcome = attempt.run().finally(() => clearTimeout(limit));
    outcome.then(
      ({ userId, username, fullname, ice_server }) => {
        if (this.current?.attempt !== attempt) return;
        this.current = null;
        this.tries = 0;
        this.user = { userId, corVexUserId: username, fullname };
        this.host.onAuthenticated(this.user, ice_server.map(iceServerOf).filter(isUsable));
        report(null, this.user);
      },
      (error: CorvexError) => {
        if (this.current?.attempt !== attempt) return;
        this.current = null;
        this.release();
        attempt.end(error);
        logger.log("ERROR", { message: `Connection: ${error.message}` });
        report(error, null);
        if (attempt.isRefused) this.tries = 0;
        else this.tryAgain();
      },
    );
  }

  /** Gives up the attempt that is under way; the next one follows as after every failure. */
  giveUp(error: CorvexError): void {
    this.current?.attempt.end(error);
  }

  /** Logs the user out of the service. Nothing goes out afterwards, and nothing is tried again. */
  close(): void {
    clearTimeout(this.nextAttempt);
    this.nextAttempt = undefined;
    this.tries = 0;
    this.user = null;
    this.corVexUserId = null;
    const { current } = this;
    this.current = null;
    this.release(LAST_WORDS);
    current?.attempt.end(lostConnection);
    if (current && current.kind !== "autoReconnecting") current.report(lostConnection, null);
  }

  /** A connection over a network that is gone looks open for long, so it is made anew and at once. */
  onNetworkChange(): void {
    const { current, socket } = this;
    if (current) {
      this.current = null;
      this.release();
      current.attempt.end(lostConnection);
      this.open(current.kind, current.report);
    } else if (this.nextAttempt !== undefined) {
      this.tryNow();
    } else if (socket) {
      this.onDrop(0);
    }
  }

  /** Answers whether the packet is on its way. */
  send(service: number, body: object): boolean {
    // The service drops what a user sends before it knows him again.
    if (!this.socket || (this.current && this.user)) return false;
    this.socket.emit("WebPacket", { service, body: JSON.stringify(body) });
    // After sleep the socket still looks connected, but keeps what it is given.
    return this.socket.sendBuffer.length === 0;
  }

  private adopt(socket: Socket): void {
    this.socket = socket;
    this.pings = setInterval(() => this.send(serviceTypes.PING, {}), this.host.settings.intervalPingTime);
    socket.on("WebPacket", (packet: WebPacket) => this.host.onPacket(packet));
    socket.on("disconnect", () => {
      // During an attempt, its failure tells the rest.
      if (this.socket === socket && !this.current) this.onDrop();
    });
  }

  private onDrop(pause?: number): void {
    this.release();
    this.host.logger.log("INFO", { message: "Connection: lost" });
    this.host.callDelegate("onDisconnected", null, null);
    this.tryAgain(pause);
  }

  private release(pause = 0): void {
    const { socket } = this;
    if (!socket) return;
    this.socket = null;
    clearInterval(this.pings);
    socket.off();
    if (pause) setTimeout(() => socket.disconnect(), pause);
    else socket.disconnect();
    this.host.onLost();
  }

  private tryAgain(pause = this.host.settings.autoReconnectIntervalTime): void {
    const { autoReconnect, autoReconnectLimitTries: limit } = this.host.settings;
    // Whoever heard of the failure may have connected or logged out already.
    if (!autoReconnect || this.state || this.socket || this.corVexUserId === null) return;
    if (limit && this.tries >= limit) {
      this.tries = 0;
      const error = failure("ERR_UNEXPECTED_DATA", "Stop auto reconnect, trieds exceed limit");
      this.host.callDelegate("onAutoReconnectedStop", error, null);
      return;
    }
    this.nextAttempt = setTimeout(() => this.tryNow(), pause);
    if (this.tries === 0) this.host.callDelegate("onAutoReconnectStart", null, null);
  }

  private tryNow(): void {
    clearTimeout(this.nextAttempt);
    this.nextAttempt = undefined;
    this.tries += 1;
    this.open("autoReconnecting", (error, user) => this.host.callDelegate("onAutoReconnected", error, user));
  }
}

const iceServerOf = ({ url, username, password }: { url: string; username?: string; password?: string }) => ({
  urls: url,
  username,
  credential: password,
});

/** Browsers refuse the whole call for a relay without a user. */
const isUsable = ({ urls, username, credential }: ReturnType<typeof iceServerOf>) =>
  Boolean(urls) && (!urls.startsWith("turn") || Boolean(username && credential));
