import type { Socket } from "socket.io";
import type { Body } from "./protocol";

/** One connected device. */
export class Session {
  /** 0 until the device has proved who it is. */
  userId = 0;
  username = "";
  /** Hears nothing more, though it is still connected for a moment. */
  isMute = false;
  /** How this device writes the sandbox's own address, which is "sandbox://" in everything that is kept. */
  private readonly origin: string;

  constructor(readonly socket: Socket) {
    const { secure, headers } = socket.handshake;
    this.origin = `${secure ? "https" : "http"}://${headers.host}/`;
  }

  /** A text goes out as it stands, so that tests can send what cannot be read. */
  send(service: number, body: unknown) {
    if (this.isMute) {
      return;
    }
    const text = typeof body === "string" ? body : JSON.stringify(body);
    this.socket.emit("WebPacket", { service, body: text.replaceAll("sandbox://", this.origin) });
  }

  /** The body of a received packet; an unreadable one is empty. */
  read(text: unknown): Body {
    try {
      const body = JSON.parse(String(text).replaceAll(this.origin, "sandbox://"));
      return typeof body === "object" && body ? body : {};
    } catch {
      return {};
    }
  }

  /**
   * Lets the device believe that it is connected, while nothing reaches it or comes from it any more: what
   * a phone finds after sleep or in a lift.
   */
  freeze() {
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
