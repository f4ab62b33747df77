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
  /** The socket is closed, so pending requests get no response any more. */
  onLost: () => void;
}

type AttemptKind = "connecting" | "reconnecting" | "autoReconnecting";
type Report = (error: CorvexError | null, user: CorvexAuthenticatedUser | null) => void;

const socketFailures: Record<AttemptKind, string> = {
  connecting: "Cannot connect to slave socket",
  reconnecting: "Cannot reconnect to slave socket",
  autoReconnecting: "Cannot auto reconnect to slave socket",
};

/** Aborts an attempt without a response, so that the next one can start. */
const ATTEMPT_LIMIT = 30_000;
/** The socket disconnects this much later: the server ignores packets that arrive together with the disconnect. */
const LAST_WORDS = 50;

/**
 * The connection to the chat server. It is closed, waiting for a retry, connecting or connected. There is only one
 * attempt at a time. `close` ends the connection, the attempt or the wait.
 */
export class CorvexConnection {
  user: CorvexAuthenticatedUser | null = null;
  /** The user of the connection or of the current attempt. null after a logout. */
  corVexUserId: string | null = null;
  private socket: Socket | null = null;
  private current: { kind: AttemptKind; attempt: ConnectionAttempt; report: Report } | null = null;
  private nextAttempt: ReturnType<typeof setTimeout> | undefined;
  private pings: ReturnType<typeof setInterval> | undefined;
  /** Automatic attempts since the connection was lost. */
  private tries = 0;

  constructor(private readonly host: ConnectionHost) {}

  /** Packets can be sent. The user may not be authenticated yet. */
  get isOpen(): boolean {
    return this.socket !== null;
  }

  /** The server has authenticated the user on the current connection. */
  get isAuthenticated(): boolean {
    return this.isOpen && this.user !== null && this.current === null;
  }

  get state(): AttemptKind | null {
    return this.current?.kind ?? (this.nextAttempt === undefined ? null : "autoReconnecting");
  }

  /** Starts an attempt. `onResult` is called before a retry is scheduled. */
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

  /** Aborts the current attempt. A retry follows, as after any failure. */
  giveUp(error: CorvexError): void {
    this.current?.attempt.end(error);
  }

  /** Logs the user out: closes the socket and cancels attempts and retries. */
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

  /** Reconnects at once, because a socket of the previous network would look open for a long time. */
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

  /** Returns whether the packet was sent. */
  send(service: number, body: object): boolean {
    // During a reconnect, the server drops packets that arrive before the authentication.
    if (!this.socket || (this.current && this.user)) return false;
    this.socket.emit("WebPacket", { service, body: JSON.stringify(body) });
    // After the device has slept, the socket still reports that it is connected, but only buffers packets.
    return this.socket.sendBuffer.length === 0;
  }

  private adopt(socket: Socket): void {
    this.socket = socket;
    this.pings = setInterval(() => this.send(serviceTypes.PING, {}), this.host.settings.intervalPingTime);
    socket.on("WebPacket", (packet: WebPacket) => this.host.onPacket(packet));
    socket.on("disconnect", () => {
      // During an attempt, `ConnectionAttempt` handles the disconnect.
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
    // A callback or delegate may have connected or logged out in response to the failure.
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

/** Browsers reject the whole configuration if a TURN server has no user name or password. */
const isUsable = ({ urls, username, credential }: ReturnType<typeof iceServerOf>) =>
  Boolean(urls) && (!urls.startsWith("turn") || Boolean(username && credential));
