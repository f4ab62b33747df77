import { loadCode } from "kit/sdk/loadCode";
import { io, type Socket } from "socket.io-client";
import { serviceTypes } from "./constants/serviceTypes";
import type { CorvexDevice } from "./device/deviceTypes";
import type { encrypt as Encrypt } from "./encrypt";
import { failure } from "./failure";
import { readBody, type WebPacket } from "./protocol";
import type { CorvexAuthenticatingData, CorvexError } from "./records/users";

export const sdkVersion = "2.2.4";

/** The error if the connection is lost before the user is authenticated. */
export const lostConnection = failure(
  "ERR_SOCKET_NOT_CONNECTED",
  "Cannot send authentication data, connect fail",
);

interface AttemptOptions {
  address: string;
  authenticatingData: CorvexAuthenticatingData;
  device: Pick<CorvexDevice, "platform" | "screenSize">;
  /** The error message if the second socket cannot connect. */
  socketFailure: string;
  /** Called when the second socket is connected, which stays open. The user is not authenticated yet. */
  onOpen: (socket: Socket) => void;
}

interface AuthenticateReply {
  userId: number;
  username: string;
  fullname: string;
  ice_server: { url: string; username?: string; password?: string }[];
}

/**
 * Connects and authenticates the user. A first socket fetches the server address, a second one stays open. `end`
 * aborts the attempt at any step.
 */
export class ConnectionAttempt {
  /** A retry would fail, too: the server rejected the user, or the public key is invalid. */
  isRefused = false;
  private socket: Socket | null = null;
  private isOver = false;
  private fail: (error: CorvexError) => void = () => {};
  private readonly failed = new Promise<never>((_, reject) => {
    this.fail = reject;
  });

  constructor(private readonly options: AttemptOptions) {
    this.failed.catch(() => {});
  }

  run(): Promise<AuthenticateReply> {
    return Promise.race([this.takeSteps(), this.failed]);
  }

  end(error: CorvexError): void {
    this.isOver = true;
    this.fail(error);
    this.socket?.disconnect();
  }

  private async takeSteps(): Promise<AuthenticateReply> {
    // Loads the module while the server address is fetched.
    const cipher = loadCode(() => import("./encrypt"));
    cipher.catch(() => {});
    const server = await this.findServer();
    const socket = await this.open(this.options.socketFailure, lostConnection);
    this.options.onOpen(socket);
    const token = this.writeToken((await cipher).encrypt);
    const { authenticatingData, device } = this.options;
    const { fullname, namespace, appId } = authenticatingData;
    const reply = this.answer(socket, serviceTypes.AUTHENTICATION_RECEIVE_AUTHENTICATE);
    send(socket, serviceTypes.AUTHENTICATION_SEND_AUTHENTICATE, {
      slaveIp: server.ip,
      slavePort: server.port,
      token,
      fullname,
      namespace,
      appId,
      platform: device.platform,
      sdkVersion,
      screenSize: device.screenSize(),
    });
    const { body } = await reply;
    const user = readBody(body) as unknown as AuthenticateReply | null;
    if (Array.isArray(user?.ice_server)) return user;
    this.isRefused = true;
    throw failure("ERR_SOCKET_PARSE_BODY", "Cannot get authenticated data, connect fail");
  }

  /** Fetches IP and port of the user's server. They are only sent back: both sockets connect to the same URL. */
  private async findServer(): Promise<{ ip: unknown; port: unknown }> {
    const cannotConnect = failure("ERR_SOCKET_CONNECT", "Cannot connect to master socket");
    const socket = await this.open(cannotConnect.message, cannotConnect);
    const reply = this.answer(socket);
    const { corVexUserId } = this.options.authenticatingData;
    send(socket, serviceTypes.AUTHENTICATION_GET_SERVER_ADDR, { corVexUserId });
    const { service, body } = await reply;
    this.socket = null;
    socket.disconnect();
    if (service !== serviceTypes.AUTHENTICATION_GET_SERVER_ADDR) {
      const message = "Got unknown packet from master socket, connect fail";
      throw failure("ERR_SOCKET_UNKNOWN_SERVICE", message);
    }
    const server = readBody(body) as { ip?: unknown; port?: unknown } | null;
    if (!server) throw failure("ERR_SOCKET_PARSE_BODY", "Cannot get server address, connect fail");
    return { ip: server.ip, port: server.port };
  }

  /** Opens a socket that does not reconnect automatically. If it disconnects, the attempt fails. */
  private open(cannotConnect: string, lost: CorvexError): Promise<Socket> {
    if (this.isOver) return this.failed;
    const socket = io(this.options.address, {
      transports: ["websocket"],
      reconnection: false,
      forceNew: true,
    });
    this.socket = socket;
    return new Promise((resolve, reject) => {
      socket.once("connect", () => resolve(socket));
      socket.once("connect_error", () => reject(failure("ERR_SOCKET_CONNECT", cannotConnect)));
      socket.once("disconnect", () => {
        if (this.socket === socket) this.fail(lost);
      });
    });
  }

  private answer(socket: Socket, awaited?: number): Promise<WebPacket> {
    return new Promise((resolve) => {
      const listen = (packet: WebPacket) => {
        if (awaited && packet?.service !== awaited) return;
        socket.off("WebPacket", listen);
        resolve(packet);
      };
      socket.on("WebPacket", listen);
    });
  }

  private writeToken(encrypt: typeof Encrypt): string {
    const { namespace, corVexUserId, userCredentials, publicKey } = this.options.authenticatingData;
    const text = JSON.stringify({ sdkVersion, namespace, corVexUserID: corVexUserId, userCredentials });
    const token = encrypt(text, publicKey);
    if (token) return token;
    this.isRefused = true;
    throw failure("ERR_UNEXPECTED_DATA", "Cannot encrypt authenticating data");
  }
}

const send = (socket: Socket, service: number, body: object) =>
  socket.emit("WebPacket", { service, body: JSON.stringify(body) });
