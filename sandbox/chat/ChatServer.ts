import { Server as HttpServer, type IncomingMessage } from "node:http";
import type { Duplex } from "node:stream";
import type { Server as SocketServer } from "socket.io";
import { readSetting } from "../readSetting";
import { type ChatFault, ChatFaults } from "./ChatFaults";
import { Colleagues } from "./Colleagues";
import { callRequests, FreeCalls } from "./calls/FreeCalls";
import { PaidCalls, paidCallRequests } from "./calls/PaidCalls";
import { type Body, results, services } from "./protocol";
import { groupRequests } from "./requests/groups";
import { listRequests } from "./requests/lists";
import { messageRequests } from "./requests/messages";
import { otherRequests } from "./requests/otherRequests";
import type { RequestHandlers } from "./requests/request";
import { Session } from "./Session";
import { readToken } from "./token";
import type { ChatPerson, ChatWorld } from "./world/ChatWorld";

interface ChatServerOptions {
  /** The HTTP server of the sandbox, whose port the chat's WebSocket shares. */
  server: HttpServer;
  world: () => ChatWorld;
  /** If true, errors in request handlers are not printed. */
  quiet: boolean;
}

interface ReceivedPacket {
  service: number;
  username: string;
  body: Body;
  at: number;
}

const SOCKET_PATH = "/socket.io/";
const MAX_STORED_PACKETS = 5000;
const requestHandlers: RequestHandlers = {
  ...messageRequests,
  ...listRequests,
  ...groupRequests,
  ...otherRequests,
  ...callRequests,
  ...paidCallRequests,
};

const appId = readSetting("EXPO_PUBLIC_CORVEX_APP_ID");

/** The response to `services.serverAddress`. Clients must repeat it when they authenticate. */
const serverAddress = { ip: "127.0.0.1", port: 9200 };

/** The service numbers of responses that differ from the number of the request. */
const responseServices: Record<number, number> = {
  [services.authenticate]: services.authenticated,
  [services.registerDevice]: services.deviceRegistered,
  [services.unregisterDevice]: services.deviceUnregistered,
  [services.calloutStart]: services.calloutResult,
};

/** The chat service: messages, calls between users, and paid calls to and from phones. */
export class ChatServer {
  readonly faults = new ChatFaults();
  readonly colleagues = new Colleagues(this);
  readonly freeCalls = new FreeCalls(this);
  readonly paidCalls = new PaidCalls(this);
  /** Factor for all delays, so that tests can run faster. */
  delayFactor = 1;
  /** Whether new connections are rejected, to simulate maintenance of the service. */
  isClosed = false;
  private packets: ReceivedPacket[] = [];
  private readonly sessions = new Set<Session>();
  private readonly timers = new Set<NodeJS.Timeout>();
  private sockets?: Promise<{ upgradeServer: HttpServer; io: SocketServer }>;

  constructor(private readonly options: ChatServerOptions) {
    options.server.on("upgrade", this.onUpgrade);
  }

  get world(): ChatWorld {
    return this.options.world();
  }

  findPackets(service?: number, username?: string): ReceivedPacket[] {
    return this.packets.filter(
      (packet) => (!service || packet.service === service) && (!username || packet.username === username),
    );
  }

  isOnline(person: ChatPerson): boolean {
    return this.isSimulating(person) ? !person.isAway : this.sessionsOf(person.userId).length > 0;
  }

  /** Whether the sandbox simulates a person now. It stops while a device is logged in with the person's user name. */
  isSimulating({ isSimulated, userId }: ChatPerson): boolean {
    return isSimulated && this.sessionsOf(userId).length === 0;
  }

  sessionsOf(userId: number): Session[] {
    return [...this.sessions].filter((session) => session.userId === userId);
  }

  /** Sends a packet to all devices of a user, except to the device `except`. */
  sendToUser(userId: number, service: number, body: unknown, except?: Session) {
    for (const session of this.sessionsOf(userId)) {
      if (session !== except) {
        session.send(service, body);
      }
    }
  }

  /** Runs a function after a delay in milliseconds. `reset` and `close` cancel it. */
  schedule(delayMs: number, callback: () => void): NodeJS.Timeout {
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      callback();
    }, delayMs * this.delayFactor);
    this.timers.add(timer);
    return timer;
  }

  cancel(timer: NodeJS.Timeout | undefined) {
    clearTimeout(timer);
    if (timer) {
      this.timers.delete(timer);
    }
  }

  /** Sets the ping interval and the ping timeout of new connections, in milliseconds. */
  async setPing(pingInterval: number, pingTimeout: number) {
    const { io } = await this.loadSocketServer();
    Object.assign(io.engine.opts, { pingInterval, pingTimeout });
  }

  reset() {
    for (const timer of this.timers) {
      clearTimeout(timer);
    }
    this.timers.clear();
    this.freeCalls.clear();
    this.paidCalls.clear();
    this.faults.clear();
    this.packets = [];
    this.delayFactor = 1;
    this.isClosed = false;
    this.drop();
  }

  /**
   * Closes the connections of one user or, without a `userId`, of all users. With `isSilent` they stay open, but
   * transfer no data. Returns the number of connections.
   */
  drop(userId?: number, isSilent = false): number {
    const affected = [...this.sessions].filter((session) => !userId || session.userId === userId);
    for (const session of affected) {
      if (isSilent) {
        session.makeHalfOpen();
      } else {
        session.drop();
      }
    }
    return affected.length;
  }

  async close() {
    this.options.server.off("upgrade", this.onUpgrade);
    this.reset();
    const sockets = await this.sockets;
    sockets?.io.disconnectSockets(true);
    sockets?.io.engine.close();
  }

  /** Loads socket.io only when the first device connects, because the sandbox often runs without any chat. */
  private loadSocketServer() {
    this.sockets ??= import("socket.io").then(({ Server }) => {
      // socket.io gets an HTTP server of its own, which listens on no port: `onUpgrade` passes the chat connections on
      // to it. On the sandbox's main server, socket.io would also intercept the requests for other routes.
      const upgradeServer = new HttpServer();
      const io = new Server(upgradeServer, {
        transports: ["websocket"],
        serveClient: false,
        pingInterval: 10_000,
        pingTimeout: 10_000,
      });
      io.on("connection", (socket) => this.addSession(new Session(socket)));
      return { upgradeServer, io };
    });
    return this.sockets;
  }

  private readonly onUpgrade = (request: IncomingMessage, socket: Duplex, head: Buffer) => {
    if (!request.url?.startsWith(SOCKET_PATH)) {
      return;
    }
    if (this.isClosed) {
      socket.destroy();
      return;
    }
    void this.loadSocketServer().then(({ upgradeServer }) =>
      upgradeServer.emit("upgrade", request, socket, head),
    );
  };

  private addSession(session: Session) {
    this.sessions.add(session);
    session.socket.on("disconnect", () => {
      this.sessions.delete(session);
      const person = this.world.findPerson(session.userId);
      if (person) {
        person.lastVisit = Math.floor(Date.now() / 1000);
      }
    });
    session.socket.on("WebPacket", (packet: { service?: unknown; body?: unknown } | undefined) => {
      const service = Number(packet?.service);
      this.receive(session, service, session.parseBody(packet?.body));
    });
  }

  private receive(session: Session, service: number, body: Body) {
    // Stores tokens decrypted, so that tests can read them.
    const storedBody = body.token ? { ...body, token: readToken(body.token) } : body;
    this.packets.push({ service, username: session.username, body: storedBody, at: Date.now() });
    this.packets.splice(0, this.packets.length - MAX_STORED_PACKETS);
    const fault = this.faults.takeMatching(service, session.username);
    if (fault?.delay) {
      this.schedule(fault.delay / this.delayFactor, () =>
        this.handleWithFault(session, service, body, fault),
      );
    } else {
      this.handleWithFault(session, service, body, fault);
    }
  }

  private handleWithFault(session: Session, service: number, body: Body, fault: ChatFault = { service }) {
    const respond = (response: unknown) =>
      session.send(fault.replyService ?? responseServices[service] ?? service, response);
    if (fault.drop) {
      session.isClosing = true;
      if (fault.drop === "after") {
        this.handleRequest(session, service, body);
      }
      session.drop();
    } else if (fault.refuse !== undefined) {
      const rejection = typeof fault.refuse === "number" ? { r: fault.refuse } : fault.refuse;
      respond({ ...body, from: body.to, ...rejection });
    } else if (fault.reply !== undefined || fault.replyService) {
      respond(fault.reply ?? {});
    } else if (!fault.ignore) {
      this.handleRequest(session, service, body);
    }
  }

  private handleRequest(session: Session, service: number, body: Body) {
    if (service === services.serverAddress) {
      session.send(service, serverAddress);
    } else if (service === services.authenticate) {
      this.authenticate(session, body);
    } else if (session.userId) {
      try {
        requestHandlers[service]?.({ chat: this, session, me: session.userId, service, body });
      } catch (error) {
        if (!this.options.quiet) {
          console.error(error);
        }
        session.send(service, { ...body, r: results.rejected });
      }
    }
  }

  private authenticate(session: Session, body: Body) {
    const username = readToken(body.token)?.corVexUserID;
    const isValid =
      body.appId === appId &&
      body.slaveIp === serverAddress.ip &&
      Number(body.slavePort) === serverAddress.port;
    if (!username || !isValid) {
      // Rejects the login with an empty response, because clients treat any readable response as success.
      session.send(services.authenticated, "");
      return;
    }
    const person = this.world.findOrAddPerson(username, String(body.fullname ?? ""));
    session.userId = person.userId;
    session.username = username;
    session.send(services.authenticated, {
      userId: person.userId,
      username,
      fullname: person.fullname,
      ice_server: [],
    });
    this.freeCalls.deliverPending(person.userId);
  }
}
