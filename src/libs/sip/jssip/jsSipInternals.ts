import type { WebSocketInterface } from "jssip";
import type { RTCSession } from "jssip/lib/RTCSession";
import type { UA } from "jssip/lib/UA";

// Members of JsSIP that its types leave out. Most of them are private: an update of JsSIP may change them.

export interface Transport {
  /** "WS" or "WSS". */
  readonly via_transport: string;
  /** Starts the next attempt to connect. */
  readonly recovery_timer: ReturnType<typeof setTimeout> | null;
  isConnected(): boolean;
  connect(): void;
  disconnect(): void;
  send(message: unknown): boolean;
  ondata(data: { message: string }): void;
}

interface ServerTransaction {
  onTransportError(): void;
}

/** The client transaction of an INVITE. */
export interface InviteTransaction {
  readonly C: Record<"STATUS_CALLING" | "STATUS_PROCEEDING", number>;
  /** "Calling" until the first response. */
  state: number;
  /** Runs 32 seconds after the INVITE. */
  timer_B(): void;
  onTransportError(): void;
  /** Sends a CANCEL, but only in the state "proceeding". */
  cancel(): void;
}

export interface RequestOptions {
  extraHeaders: string[];
  body: string | undefined;
  eventHandlers: {
    onSuccessResponse(response: { body: string }): void;
    onErrorResponse(response: { status_code: number }): void;
    onTransportError(): void;
    onRequestTimeout(): void;
    /** The response was 408 or 481. */
    onDialogError(response: { status_code: number }): void;
  };
}

export interface Dialog {
  sendRequest(method: "INVITE" | "ACK" | "BYE", options?: RequestOptions): { cseq: number };
}

interface SessionInternals extends Dialog {
  _request: { transaction: InviteTransaction | null };
  _earlyDialogs: Record<string, Dialog>;
  _is_canceled: boolean;
  /** Emitted before "failed", while the early dialogs still exist. */
  on(event: "_failed", listener: () => void): void;
}

interface UserAgentInternals {
  readonly transport: Transport;
  readonly contact: { uri: { user: string } };
  on(
    event: "newTransaction",
    listener: (event: { transaction: InviteTransaction & { type: string } }) => void,
  ): void;
}

export const userAgentInternals = (ua: UA) => ua as unknown as UserAgentInternals;
export const sessionInternals = (session: RTCSession) => session as unknown as SessionInternals;
export const webSocketOf = (socket: WebSocketInterface) =>
  (socket as unknown as { _ws: WebSocket | null })._ws;
export const serverTransactionOf = (request: object) =>
  (request as { server_transaction: ServerTransaction }).server_transaction;

export function onInviteTransaction(ua: UA, listener: (transaction: InviteTransaction) => void): void {
  userAgentInternals(ua).on("newTransaction", ({ transaction }) => {
    if (transaction.type === "ict") listener(transaction);
  });
}
