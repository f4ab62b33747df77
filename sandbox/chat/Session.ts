import type { Socket } from "socket.io";
import type { Body } from "./protocol";

/** One connected device. */
export class Session {
  /** 0 until the device has authenticated. */
  userId = 0;
  username = "";
  /** True once a simulated connection failure has begun. `send` then does nothing, so the device gets no response. */
  isClosing = false;
  /**
   * The URL under which this device reaches the sandbox. Stored messages contain "sandbox://" instead, because the URL
   * differs between devices.
   */
  private readonly origin: string;

  constructor(readonly socket: Socket) {
    const { secure, headers } = socket.handshake;
    this.origin = `${secure ? "https" : "http"}://${headers.host}/`;
  }

  /** Strings are sent unchanged, so that tests can send invalid JSON. */
  send(service: number, body: unknown) {
    if (this.isClosing) {
      return;
    }
    const text = typeof body === "string" ? body : JSON.stringify(body);
    this.socket.emit("WebPacket", { service, body: text.replaceAll("sandbox://", this.origin) });
  }

  /** Parses the body of a received packet. Returns an empty object for invalid JSON. */
  parseBody(text: unknown): Body {
    try {
      const body = JSON.parse(String(text).replaceAll(this.origin, "sandbox://"));
      return typeof body === "object" && body ? body : {};
    } catch {
      return {};
    }
  }

  /**
   * Makes the connection half-open: it is not closed, but no data arrives in either direction. This happens to
   * phones after sleep or in a lift.
   */
  makeHalfOpen() {
    const transport = this.socket.conn.transport as unknown as {
      socket?: { _socket?: import("node:net").Socket };
    };
    const connection = transport.socket?._socket;
    connection?.pause();
    connection?.cork();
  }

  drop() {
    this.socket.conn.close(true);
  }
}
