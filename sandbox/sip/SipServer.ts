import type { Server } from "node:http";
import { WebSocketServer } from "ws";

export type SipServerOptions = {
  /** The SIP WebSocket lives beside whatever else this server answers. */
  server: Server;
  path: string;
  /** The SIP password of a user, undefined for an unknown one. */
  passwordOf: (user: string) => string | undefined;
};

export type CallEnding = "refused" | "not answered" | "cancelled" | "hung up by agent" | "hung up by contact";

export type SipCallLog = {
  id: string;
  user: string;
  direction: "outgoing" | "incoming";
  /** What the agent dialled, or the number that rang the agent. */
  number: string;
  /** Milliseconds since the epoch. */
  startedAt: number;
  answeredAt?: number;
  endedAt?: number;
  ending?: CallEnding;
  /** What the contact heard of the agent. */
  heard: { packets: number; loudest: number };
};

export type SipServer = {
  calls: SipCallLog[];
  registered: (user: string) => boolean;
  /** Rings an agent and returns the call's id; throws when the agent has no registered line. */
  ring: (user: string, fromNumber: string) => string;
  /** Ends a call from the contact's side. */
  hangUp: (callId: string) => void;
  close: () => Promise<void>;
};

export function startSipServer({ server, path }: SipServerOptions): SipServer {
  const sockets = new WebSocketServer({ noServer: true });
  server.on("upgrade", (request, socket, head) => {
    if (request.url?.split("?")[0] !== path) {
      return;
    }
    sockets.handleUpgrade(request, socket, head, (connection) => sockets.emit("connection", connection));
  });
  return {
    calls: [],
    registered: () => false,
    ring: (user) => {
      throw new Error(`${user} has no registered line`);
    },
    hangUp: () => {},
    close: async () => {
      for (const client of sockets.clients) {
        client.terminate();
      }
      sockets.close();
    },
  };
}
