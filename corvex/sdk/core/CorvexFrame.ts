import { callListener } from "kit/sdk/callListener";
import { Emitter } from "kit/sdk/Emitter";
import { Logger, type LogLevel } from "kit/sdk/Logger";
import { CorvexConnection } from "./CorvexConnection";
import { type CallDelegate, createDelegates } from "./CorvexDelegates";
import { CorvexRequests } from "./CorvexRequests";
import { CorvexValidator } from "./CorvexValidator";
import { CorvexCalls, type SharedPhone } from "./calls/CorvexCalls";
import { authenticatingDataOf, type CorvexSettings, settingsOf } from "./config";
import { logLevelConstants } from "./constants/otherConstants";
import { serviceTypes } from "./constants/serviceTypes";
import type { CorvexDevice } from "./device/deviceTypes";
import { events } from "./events";
import { type Body, readBody, type WebPacket } from "./protocol";
import type { ChatMessage } from "./records/chat";
import type { CorvexAuthenticatedUser, CorvexAuthenticatingData } from "./records/users";
import { ServiceClock } from "./ServiceClock";

export interface CorvexCoreConfig extends Partial<CorvexSettings> {
  /** Of the chat service, such as "https://chat.example.com:9199". */
  address: string;
  device: CorvexDevice;
  phone: SharedPhone;
  /** Where files of chats lie, if that is not on the public web. */
  fileHost?: string;
  logLevel?: LogLevel;
  authenticatingData?: Partial<CorvexAuthenticatingData>;
}

interface CorvexCoreEvents {
  /** Told after every connection, whoever asked for it. */
  authenticated: CorvexAuthenticatedUser;
  /** The device's clock is ahead: tells the service's time, after which nothing can have been written. */
  clockSetBack: number;
}

const secrets = ["password", "credential", "userCredentials", "publicKey", "token", "deviceToken"];
const now = () => Math.round(Date.now() / 1000);

/** What the operations of `CorvexCore` stand on: the connection, the requests, the call, and the way to delegates. */
export class CorvexFrame {
  readonly Logger = new Logger({ prefix: logLevelConstants.LOG_PREFIX, secrets });
  readonly Delegates = createDelegates(this.Logger);
  readonly Events = new Emitter<CorvexCoreEvents>();
  readonly Clock = new ServiceClock((now) => this.Events.emit("clockSetBack", now));
  readonly Validator: CorvexValidator;
  readonly Call: CorvexCalls;
  /** The last id that the user has used, on whatever device. */
  uniqueId = now();
  protected readonly authenticatingData: CorvexAuthenticatingData;
  protected readonly connection: CorvexConnection;
  protected readonly requests: CorvexRequests;
  /** Milliseconds that every request may take. */
  readonly requestTimeout: number;
  /** A value of `platformConstants`. */
  readonly devicePlatformOS: number;

  constructor(config: CorvexCoreConfig) {
    const { address, device, phone, fileHost, logLevel } = config;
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
        // What was asked before, nobody answers.
        this.requests.failAll();
        this.Call.onAuthenticated(iceServers);
        this.Events.emit("authenticated", user);
      },
      onLost: () => {
        this.requests.failAll();
        this.Call.onLostConnection();
        this.Clock.onLostConnection();
      },
    });
    const send = this.connection.send.bind(this.connection);
    this.Call = new CorvexCalls({ device, phone, callDelegate, send });
    this.requests = new CorvexRequests({
      validator: this.Validator,
      logger,
      callDelegate,
      timeLimit: this.requestTimeout,
      connection: this.connection,
      newId: () => this.newId(),
      now: this.Clock.now,
    });
  }

  /** Ids only grow, however many are taken in one second. */
  newUniqueId(): void {
    this.uniqueId = Math.max(now(), this.uniqueId + 1);
  }

  protected newId(): number {
    this.newUniqueId();
    return this.uniqueId;
  }

  /** The service drops a second message of one author with the same id, also when another device has written it. */
  private skipUsedId(message: Partial<Pick<ChatMessage, "senderId" | "msgId">> | null): void {
    if (message?.senderId !== this.connection.user?.userId) return;
    this.uniqueId = Math.max(this.uniqueId, Number(message?.msgId) || 0);
  }

  private readonly callDelegate: CallDelegate = (name, error, result) => {
    const delegate = this.Delegates[name];
    if (typeof delegate === "function") callListener(delegate, error, result);
  };

  /** Whatever comes, nothing is thrown here. */
  private receive(packet: WebPacket | null): void {
    const { service, body } = packet ?? {};
    // Awaited by the attempt to connect, which it belongs to.
    if (service === serviceTypes.AUTHENTICATION_RECEIVE_AUTHENTICATE) return;
    const content = body ? readBody(body) : null;
    this.Logger.log("DEBUG", { message: `Packet ${service}`, payload: content });
    try {
      if (typeof service === "number" && this.dispatch(service, content)) return;
      this.Logger.log("ERROR", { message: `Packet ${service}: nobody waits for it` });
    } catch {
      this.Logger.log("ERROR", { message: `Packet ${service}: cannot be read` });
    }
  }

  private dispatch(service: number, body: Body | null): boolean {
    if (this.Call.receive(service, body)) return true;
    const event = events[service];
    const record = body && event?.read(body, () => this.ownId());
    if (record && "created" in record) {
      this.Clock.hear(record.created);
      this.skipUsedId(record);
    }
    if (event && record) this.callDelegate(event.delegate, null, record);
    for (const entry of Array.isArray(body?.list) ? body.list : []) {
      this.Clock.read(entry?.modified);
      this.skipUsedId(entry);
    }
    // Under the number of an event, only a result marks the answer to a request.
    const isAnswer = !event || !body || body.r !== undefined;
    return (isAnswer && this.requests.receive(service, body)) || Boolean(record);
  }

  private ownId(): number {
    const { user } = this.connection;
    if (!user) throw new Error("Nobody is authenticated");
    return user.userId;
  }
}
