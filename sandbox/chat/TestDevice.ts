/*
 * Drives the chat server from a test over a real socket.io connection. Incoming packets are parsed
 * and queued in `unreadPackets`, and `waitForPacket` takes them out by service number, so a
 * response that arrives before the test waits for it is not lost. Apart from the server address
 * and the authentication, the server handles requests only after a successful `login`.
 */
import { constants, publicEncrypt } from "node:crypto";
import { io, type Socket } from "socket.io-client";
import { readSetting } from "../readSetting";
import { type Body, services } from "./protocol";

const publicKey = `-----BEGIN PUBLIC KEY-----\n${readSetting("EXPO_PUBLIC_CORVEX_PUBLIC_KEY")}\n-----END PUBLIC KEY-----`;

/**
 * The padding contains random bytes, so two tokens for the same user differ.
 */
const createToken = (corVexUserID: string) =>
  publicEncrypt(
    { key: publicKey, padding: constants.RSA_PKCS1_PADDING },
    Buffer.from(JSON.stringify({ corVexUserID })),
  ).toString("base64");

interface Packet {
  service: number;
  body: Body;
}

/** A chat client for tests that sends and receives packets directly, without the chat SDK. */
export class TestDevice {
  userId = 0;
  private readonly socket: Socket;
  private unreadPackets: Packet[] = [];
  private onPacket = () => {};

  constructor(url: string) {
    // Without `reconnection: false`, the client would connect again after a simulated connection
    // failure, as a new session that is not logged in.
    this.socket = io(url, { transports: ["websocket"], forceNew: true, reconnection: false });
    this.socket.on("WebPacket", ({ service, body }: { service: number; body: string }) => {
      // An empty body is kept as it is, because `JSON.parse` would throw on it.
      this.unreadPackets.push({ service, body: body && JSON.parse(body) });
      this.onPacket();
    });
  }

  async login(username: string, token = createToken(username)): Promise<Body> {
    const { ip, port } = await this.sendRequest(services.serverAddress, { corVexUserId: username });
    const appId = readSetting("EXPO_PUBLIC_CORVEX_APP_ID");
    this.send(services.authenticate, { slaveIp: ip, slavePort: port, token, appId });
    const user = await this.waitForPacket(services.authenticated);
    this.userId = Number(user.userId);
    return user;
  }

  send(service: number, body: Body) {
    this.socket.emit("WebPacket", { service, body: JSON.stringify(body) });
  }

  sendRequest(service: number, body: Body): Promise<Body> {
    this.send(service, body);
    // Works only where the response has the number of the request. For others, such as
    // authentication, call `send` and then `waitForPacket` with the response's number, as `login`
    // does.
    return this.waitForPacket(service);
  }

  /** Waits for a packet with this service number and returns its body. Every packet is returned once. */
  async waitForPacket(service: number): Promise<Body> {
    // A packet of any service ends the sleep, so the queue is searched again each time. `onPacket`
    // holds a single resolver, which means that only one wait may be in progress per device.
    for (;;) {
      const matchingPacket = this.unreadPackets.find((packet) => packet.service === service);
      if (matchingPacket) {
        // Compares by identity, so a second packet with the same content stays in the queue for
        // the next wait.
        this.unreadPackets = this.unreadPackets.filter((packet) => packet !== matchingPacket);
        return matchingPacket.body;
      }
      await new Promise<void>((resolve) => {
        this.onPacket = resolve;
      });
    }
  }

  hasUnread(service: number): boolean {
    return this.unreadPackets.some((packet) => packet.service === service);
  }

  async waitForDisconnect(): Promise<void> {
    // If the connection has already ended, the event will not come again, and waiting for it would
    // never finish.
    if (this.socket.connected) {
      await new Promise((resolve) => this.socket.once("disconnect", resolve));
    }
  }

  close() {
    this.socket.close();
  }
}
