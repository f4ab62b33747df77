import { loadCode } from "kit/sdk/loadCode";
import { io, type Socket } from "socket.io-client";
import { serviceTypes } from "./constants/serviceTypes";
import type { CorvexDevice } from "./device/deviceTypes";
import type { encrypt as Encrypt } from "./encrypt";
import { failure } from "./failure";
import { readBody, type WebPacket } from "./protocol";
import type { CorvexAuthenticatingData, CorvexError } from "./records/users";

export const sdkVersion = "2.2.4";

/** The error if the connection is lost or closed before the user is authenticated. */
export const connectionLostError = failure(
  "ERR_SOCKET_NOT_CONNECTED",
  "Cannot send authentication data, connect fail",
);

interface AttemptOptions {
  address: string;
  authenticatingData: CorvexAuthenticatingData;
  device: Pick<CorvexDevice, "platform" | "screenSize">;
  /** The error message if the socket that authenticates the user cannot connect. */
  connectErrorMessage: string;
  /** Called when the socket that authenticates the user is connected, before the authentication. */
  onOpen: (socket: Socket) => void;
}

interface AuthenticateResponse {
  userId: number;
  username: string;
  fullname: string;
  ice_server: { url: string; username?: string; password?: string }[];
}

/**
 * One attempt to connect and to authenticate the user. A first socket only fetches the address of the user's server.
 * A second socket authenticates the user and then stays open. `end` aborts the attempt at any step.
 */
export class ConnectionAttempt {
  /** Whether a retry would fail, too, because the server rejected the user or the public key is invalid. */
  isPermanentFailure = false;
  private socket: Socket | null = null;
  private isOver = false;
  private fail: (error: CorvexError) => void = () => {};
  private readonly failurePromise = new Promise<never>((_, reject) => {
    this.fail = reject;
  });

  constructor(private readonly options: AttemptOptions) {
    this.failurePromise.catch(() => {});
  }

  run(): Promise<AuthenticateResponse> {
    return Promise.race([this.connectAndAuthenticate(), this.failurePromise]);
  }

  end(error: CorvexError): void {
    this.isOver = true;
    this.fail(error);
    this.socket?.disconnect();
  }

  private async connectAndAuthenticate(): Promise<AuthenticateResponse> {
    // Loads the encryption module while the server address is fetched.
    const encryptModule = loadCode(() => import("./encrypt"));
    encryptModule.catch(() => {});
    const server = await this.fetchServerAddress();
    const socket = await this.openSocket(this.options.connectErrorMessage, connectionLostError);
    this.options.onOpen(socket);
    const token = this.createToken((await encryptModule).encrypt);
    const { authenticatingData, device } = this.options;
    const { fullname, namespace, appId } = authenticatingData;
    const response = this.receivePacket(socket, serviceTypes.AUTHENTICATION_RECEIVE_AUTHENTICATE);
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
    const { body } = await response;
    const user = readBody(body) as unknown as AuthenticateResponse | null;
    if (Array.isArray(user?.ice_server)) return user;
    this.isPermanentFailure = true;
    throw failure("ERR_SOCKET_PARSE_BODY", "Cannot get authenticated data, connect fail");
  }

  /**
   * Fetches the IP and the port of the user's server. The client does not connect there, but sends both values back in
   * the authentication packet. All sockets connect to `address`.
   */
  private async fetchServerAddress(): Promise<{ ip: unknown; port: unknown }> {
    const connectError = failure("ERR_SOCKET_CONNECT", "Cannot connect to master socket");
    const socket = await this.openSocket(connectError.message, connectError);
    const response = this.receivePacket(socket);
    const { corVexUserId } = this.options.authenticatingData;
    send(socket, serviceTypes.AUTHENTICATION_GET_SERVER_ADDR, { corVexUserId });
    const { service, body } = await response;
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
  private openSocket(connectErrorMessage: string, disconnectError: CorvexError): Promise<Socket> {
    if (this.isOver) return this.failurePromise;
    const socket = io(this.options.address, {
      transports: ["websocket"],
      reconnection: false,
      forceNew: true,
    });
    this.socket = socket;
    return new Promise((resolve, reject) => {
      socket.once("connect", () => resolve(socket));
      socket.once("connect_error", () => reject(failure("ERR_SOCKET_CONNECT", connectErrorMessage)));
      socket.once("disconnect", () => {
        if (this.socket === socket) this.fail(disconnectError);
      });
    });
  }

  private receivePacket(socket: Socket, expectedService?: number): Promise<WebPacket> {
    return new Promise((resolve) => {
      const onPacket = (packet: WebPacket) => {
        if (expectedService && packet?.service !== expectedService) return;
        socket.off("WebPacket", onPacket);
        resolve(packet);
      };
      socket.on("WebPacket", onPacket);
    });
  }

  private createToken(encrypt: typeof Encrypt): string {
    const { namespace, corVexUserId, userCredentials, publicKey } = this.options.authenticatingData;
    const text = JSON.stringify({ sdkVersion, namespace, corVexUserID: corVexUserId, userCredentials });
    const token = encrypt(text, publicKey);
    if (token) return token;
    this.isPermanentFailure = true;
    throw failure("ERR_UNEXPECTED_DATA", "Cannot encrypt authenticating data");
  }
}

const send = (socket: Socket, service: number, body: object) =>
  socket.emit("WebPacket", { service, body: JSON.stringify(body) });
