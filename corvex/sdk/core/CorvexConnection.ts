import type { Logger } from "kit/sdk/Logger";
import type { Socket } from "socket.io-client";
import { ConnectionAttempt, connectionLostError } from "./ConnectionAttempt";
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
  /** Called when the socket has closed, also after a logout. Pending requests can get no response any more. */
  onSocketClosed: () => void;
}

type AttemptKind = "connecting" | "reconnecting" | "autoReconnecting";
type ResultCallback = (error: CorvexError | null, user: CorvexAuthenticatedUser | null) => void;

const connectErrorMessages: Record<AttemptKind, string> = {
  connecting: "Cannot connect to slave socket",
  reconnecting: "Cannot reconnect to slave socket",
  autoReconnecting: "Cannot auto reconnect to slave socket",
};

/** An attempt to connect is aborted after this time, so that a missing response cannot block the next attempt. */
const ATTEMPT_TIMEOUT_MS = 30_000;
/**
 * After a logout, the socket disconnects with this delay. The server ignores packets that arrive together with the
 * disconnect, such as the end of a call.
 */
const DISCONNECT_DELAY_MS = 50;

/**
 * The connection to the chat server. It is closed, waiting for a retry, connecting or connected. There is only one
 * attempt at a time. `close` ends the connection, the attempt or the wait.
 */
export class CorvexConnection {
  user: CorvexAuthenticatedUser | null = null;
  /** The user of the connection or of the current attempt. null before the first attempt and after a logout. */
  corVexUserId: string | null = null;
  private socket: Socket | null = null;
  private current: { kind: AttemptKind; attempt: ConnectionAttempt; onResult: ResultCallback } | null = null;
  private retryTimer: ReturnType<typeof setTimeout> | undefined;
  private pingTimer: ReturnType<typeof setInterval> | undefined;
  /** The number of automatic attempts since the connection was lost. */
  private retryCount = 0;

  constructor(private readonly host: ConnectionHost) {}

  /** Whether the socket is open. The user may not be authenticated yet. */
  get isOpen(): boolean {
    return this.socket !== null;
  }

  /** Whether the server has authenticated the user on the current connection. */
  get isAuthenticated(): boolean {
    return this.isOpen && this.user !== null && this.current === null;
  }

  get state(): AttemptKind | null {
    return this.current?.kind ?? (this.retryTimer === undefined ? null : "autoReconnecting");
  }

  /** Starts an attempt to connect. If it fails, `onResult` is called first, and then a retry is scheduled. */
  open(kind: AttemptKind, onResult: ResultCallback): void {
    const { address, device, authenticatingData, logger } = this.host;
    const attempt = new ConnectionAttempt({
      address,
      device,
      authenticatingData: { ...authenticatingData },
      connectErrorMessage: connectErrorMessages[kind],
      onOpen: (socket) => this.attachSocket(socket),
    });
    this.current = { kind, attempt, onResult };
    this.corVexUserId = authenticatingData.corVexUserId;
    logger.log("INFO", { message: `Connection: ${kind}` });
    const onTimeout = () => attempt.end(failure("ERR_SOCKET_CONNECT", connectErrorMessages[kind]));
    const timeoutTimer = setTimeout(onTimeout, ATTEMPT_TIMEOUT_MS);
    const outcome = attempt.run().finally(() => clearTimeout(timeoutTimer));
    outcome.then(
      ({ userId, username, fullname, ice_server }) => {
        if (this.current?.attempt !== attempt) return;
        this.current = null;
        this.retryCount = 0;
        this.user = { userId, corVexUserId: username, fullname };
        this.host.onAuthenticated(this.user, ice_server.map(iceServerOf).filter(isUsable));
        onResult(null, this.user);
      },
      (error: CorvexError) => {
        if (this.current?.attempt !== attempt) return;
        this.current = null;
        this.closeSocket();
        attempt.end(error);
        logger.log("ERROR", { message: `Connection: ${error.message}` });
        onResult(error, null);
        if (attempt.isPermanentFailure) this.retryCount = 0;
        else this.scheduleRetry();
      },
    );
  }

  /** Aborts the current attempt. If `autoReconnect` is on, a retry is scheduled. */
  abortAttempt(error: CorvexError): void {
    this.current?.attempt.end(error);
  }

  /** Logs the user out: closes the socket and cancels attempts and retries. */
  close(): void {
    clearTimeout(this.retryTimer);
    this.retryTimer = undefined;
    this.retryCount = 0;
    this.user = null;
    this.corVexUserId = null;
    const { current } = this;
    this.current = null;
    this.closeSocket(DISCONNECT_DELAY_MS);
    current?.attempt.end(connectionLostError);
    if (current && current.kind !== "autoReconnecting") current.onResult(connectionLostError, null);
  }

  /**
   * Reconnects at once. The existing socket belongs to the previous network and no longer works, but this would only
   * be detected when a ping times out.
   */
  onNetworkChange(): void {
    const { current, socket } = this;
    if (current) {
      this.current = null;
      this.closeSocket();
      current.attempt.end(connectionLostError);
      this.open(current.kind, current.onResult);
    } else if (this.retryTimer !== undefined) {
      this.retryNow();
    } else if (socket) {
      this.onConnectionLost(0);
    }
  }

  /** Returns whether the packet was sent. */
  send(service: number, body: object): boolean {
    // During a reconnect, the server drops packets until the user is authenticated again. Returning false lets the
    // caller report an error or queue the packet.
    if (!this.socket || (this.current && this.user)) return false;
    this.socket.emit("WebPacket", { service, body: JSON.stringify(body) });
    // After the device has slept, the socket may still look connected, but only buffer the packet. Then the packet
    // counts as not sent.
    return this.socket.sendBuffer.length === 0;
  }

  private attachSocket(socket: Socket): void {
    this.socket = socket;
    this.pingTimer = setInterval(() => this.send(serviceTypes.PING, {}), this.host.settings.intervalPingTime);
    socket.on("WebPacket", (packet: WebPacket) => this.host.onPacket(packet));
    socket.on("disconnect", () => {
      // During an attempt, `ConnectionAttempt` handles the disconnect.
      if (this.socket === socket && !this.current) this.onConnectionLost();
    });
  }

  private onConnectionLost(retryDelayMs?: number): void {
    this.closeSocket();
    this.host.logger.log("INFO", { message: "Connection: lost" });
    this.host.callDelegate("onDisconnected", null, null);
    this.scheduleRetry(retryDelayMs);
  }

  private closeSocket(delayMs = 0): void {
    const { socket } = this;
    if (!socket) return;
    this.socket = null;
    clearInterval(this.pingTimer);
    socket.off();
    if (delayMs) setTimeout(() => socket.disconnect(), delayMs);
    else socket.disconnect();
    this.host.onSocketClosed();
  }

  private scheduleRetry(delayMs = this.host.settings.autoReconnectIntervalTime): void {
    const { autoReconnect, autoReconnectLimitTries: limit } = this.host.settings;
    // No retry is needed if a callback or delegate has connected or logged out in response to the failure.
    if (!autoReconnect || this.state || this.socket || this.corVexUserId === null) return;
    if (limit && this.retryCount >= limit) {
      this.retryCount = 0;
      const error = failure("ERR_UNEXPECTED_DATA", "Stop auto reconnect, trieds exceed limit");
      this.host.callDelegate("onAutoReconnectedStop", error, null);
      return;
    }
    this.retryTimer = setTimeout(() => this.retryNow(), delayMs);
    if (this.retryCount === 0) this.host.callDelegate("onAutoReconnectStart", null, null);
  }

  private retryNow(): void {
    clearTimeout(this.retryTimer);
    this.retryTimer = undefined;
    this.retryCount += 1;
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
