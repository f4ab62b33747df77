import { Emitter } from "kit/sdk/Emitter";
import { Logger, type LogLevel } from "kit/sdk/Logger";
import { runListener } from "kit/sdk/runListener";
import { CorvexConnection } from "./CorvexConnection";
import { type CallDelegate, createDelegates } from "./CorvexDelegates";
import { CorvexRequests } from "./CorvexRequests";
import { CorvexValidator } from "./CorvexValidator";
import { type CallLock, CorvexCalls } from "./calls/CorvexCalls";
import { authenticatingDataOf, type CorvexSettings, settingsOf } from "./config";
import { logLevelConstants } from "./constants/otherConstants";
import { serviceTypes } from "./constants/serviceTypes";
import type { CorvexDevice } from "./device/deviceTypes";
import { events } from "./events";
import { type Body, readBody, type WebPacket } from "./protocol";
import type { ChatMessage } from "./records/chat";
import type { CorvexAuthenticatedUser, CorvexAuthenticatingData } from "./records/users";
import { ServerClock } from "./ServerClock";

export interface CorvexCoreConfig extends Partial<CorvexSettings> {
  /** The URL of the chat server, such as "https://chat.example.com:9199". */
  address: string;
  device: CorvexDevice;
  callLock: CallLock;
  /**
   * The origin of uploaded files, such as "http://localhost:4800". Needed if it is in a private network, because
   * messages can otherwise only contain URLs on the public web.
   */
  fileHost?: string;
  logLevel?: LogLevel;
  authenticatingData?: Partial<CorvexAuthenticatingData>;
}

interface CorvexCoreEvents {
  /** Emitted after each successful connect, reconnect and automatic reconnect. */
  authenticated: CorvexAuthenticatedUser;
  /**
   * Emitted when a message from the server shows that the time of `Clock` was ahead. The value is the corrected time.
   * Messages that the user has just sent may have a later time, which listeners must correct.
   */
  clockSetBack: number;
}

const secretFields = ["password", "credential", "userCredentials", "publicKey", "token", "deviceToken"];
const nowInSeconds = () => Math.round(Date.now() / 1000);

/** The base of `CorvexCore`: creates connection, requests, calls and delegates, and dispatches packets to them. */
export class CorvexCoreBase {
  readonly Logger = new Logger({ prefix: logLevelConstants.LOG_PREFIX, secrets: secretFields });
  readonly Delegates = createDelegates(this.Logger);
  readonly Events = new Emitter<CorvexCoreEvents>();
  readonly Clock = new ServerClock((now) => this.Events.emit("clockSetBack", now));
  readonly Validator: CorvexValidator;
  readonly Call: CorvexCalls;
  /** The last id for a message or call, including the ids that the user's other devices have used. */
  uniqueId = nowInSeconds();
  protected readonly authenticatingData: CorvexAuthenticatingData;
  protected readonly connection: CorvexConnection;
  protected readonly requests: CorvexRequests;
  /** The timeout of every request in milliseconds. */
  readonly requestTimeout: number;
  /** A value of `platformConstants`. */
  readonly devicePlatformOS: number;

  constructor(config: CorvexCoreConfig) {
    const { address, device, callLock, fileHost, logLevel } = config;
    const { callDelegate, Logger: logger } = this;
    const settings = settingsOf(config);
    logger.setLogLevel(logLevel);
    this.requestTimeout = settings.requestTimeout;
    this.devicePlatformOS = device.platform;
    this.Validator = new CorvexValidator(fileHost);
    this.authenticatingData = authenticatingDataOf(config.authenticatingData);
    this.connection = new CorvexConnection({
      address,
      device,
      settings,
      authenticatingData: this.authenticatingData,
      logger,
      callDelegate,
      onPacket: (packet) => this.receive(packet),
      onAuthenticated: (user, iceServers) => {
        // Requests from before the authentication fail, because the server does not respond to them.
        this.requests.failAll();
        this.Call.onAuthenticated(iceServers);
        this.Events.emit("authenticated", user);
      },
      onSocketClosed: () => {
        this.requests.failAll();
        this.Call.onLostConnection();
        this.Clock.onLostConnection();
      },
    });
    const send = this.connection.send.bind(this.connection);
    this.Call = new CorvexCalls({ device, callLock, callDelegate, send });
    this.requests = new CorvexRequests({
      validator: this.Validator,
      logger,
      callDelegate,
      timeoutMs: this.requestTimeout,
      connection: this.connection,
      newId: () => this.newId(),
      now: this.Clock.now,
    });
  }

  /** Sets `uniqueId` to the current time in seconds, or to the previous id + 1 if that is higher. */
  newUniqueId(): void {
    this.uniqueId = Math.max(nowInSeconds(), this.uniqueId + 1);
  }

  protected newId(): number {
    this.newUniqueId();
    return this.uniqueId;
  }

  /** Avoids ids that the user's other devices have used, because the server drops a message with a used id. */
  private skipUsedId(message: Partial<Pick<ChatMessage, "senderId" | "msgId">> | null): void {
    if (message?.senderId !== this.connection.user?.userId) return;
    this.uniqueId = Math.max(this.uniqueId, Number(message?.msgId) || 0);
  }

  private readonly callDelegate: CallDelegate = (name, error, result) => {
    const delegate = this.Delegates[name];
    if (typeof delegate === "function") runListener(delegate, error, result);
  };

  /** Handles a packet from the server. Never throws, even if the packet is malformed. */
  private receive(packet: WebPacket | null): void {
    const { service, body } = packet ?? {};
    // `ConnectionAttempt` handles this packet.
    if (service === serviceTypes.AUTHENTICATION_RECEIVE_AUTHENTICATE) return;
    const content = body ? readBody(body) : null;
    this.Logger.log("DEBUG", { message: `Packet ${service}`, payload: content });
    try {
      if (typeof service === "number" && this.dispatch(service, content)) return;
      this.Logger.log("ERROR", { message: `Packet ${service}: no request or event for it` });
    } catch {
      this.Logger.log("ERROR", { message: `Packet ${service}: cannot be read` });
    }
  }

  private dispatch(service: number, body: Body | null): boolean {
    if (this.Call.receive(service, body)) return true;
    const event = events[service];
    const record = body && event?.read(body, () => this.ownId());
    if (record && "created" in record) {
      this.Clock.syncWithEvent(record.created);
      this.skipUsedId(record);
    }
    if (event && record) this.callDelegate(event.delegate, null, record);
    for (const entry of Array.isArray(body?.list) ? body.list : []) {
      this.Clock.syncWithPastTime(entry?.modified);
      this.skipUsedId(entry);
    }
    // Some events and responses have the same service number. Then only the response contains a result code.
    const isResponse = !event || !body || body.r !== undefined;
    return (isResponse && this.requests.receive(service, body)) || Boolean(record);
  }

  private ownId(): number {
    const { user } = this.connection;
    if (!user) throw new Error("No user is authenticated");
    return user.userId;
  }
}
