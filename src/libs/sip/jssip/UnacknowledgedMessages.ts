import type { RTCSession } from "jssip/lib/RTCSession";
import type { UA } from "jssip/lib/UA";
import {
  type Dialog,
  type InviteTransaction,
  onInviteTransaction,
  serverTransactionOf,
  sessionInternals,
  type Transport,
} from "./jsSipInternals";

interface Message {
  text: string;
  /** If the contact answers before a late CANCEL arrives, only a BYE in one of these dialogs ends the call. */
  earlyDialogs: Dialog[];
}

const firstMatch = (text: string, pattern: RegExp) => pattern.exec(text)?.[1] ?? "";

/** The same for a request and its responses, and for a rejection of an INVITE and its ACK. */
const transactionIdOf = (message: string) =>
  `${firstMatch(message, /branch=([^;,\s]+)/i)} ${firstMatch(message, /^cseq:\s*(.+?)\s*$/im)}`.replace(
    / INVITE$/,
    " ACK",
  );

/** The same for a 2xx response to an INVITE and its ACK, which is a transaction of its own. */
const inviteIdOf = (message: string) =>
  `${firstMatch(message, /^call-id:\s*(.+?)\s*$/im)} ${firstMatch(message, /^cseq:\s*(\d+)/im)}`;

const isFinalInviteResponse = (message: string) =>
  /^SIP\/2\.0 [2-6]/.test(message) && /^cseq: *\d+ INVITE/im.test(message);

/**
 * Stores each BYE, CANCEL and final response to an INVITE until the server acknowledges it, to resend it after a
 * reconnect. JsSIP drops these messages with the connection, and the other side would stay on the line.
 */
export class UnacknowledgedMessages {
  private readonly messages = new Map<string, Message>();
  private lastInvite: InviteTransaction | undefined;

  constructor(
    private readonly transport: Transport,
    onAdded: () => void,
  ) {
    const send = transport.send.bind(transport);
    transport.send = (message) => {
      const text = String(message);
      const isResponse = isFinalInviteResponse(text);
      if (!isResponse && !/^(BYE|CANCEL) /.test(text)) return send(message);
      const id = isResponse && text.startsWith("SIP/2.0 2") ? inviteIdOf(text) : transactionIdOf(text);
      const isNew = !this.messages.has(id);
      if (isNew) this.messages.set(id, { text, earlyDialogs: [] });
      send(message);
      if (isNew) onAdded();
      return true;
    };
    const { ondata } = transport;
    transport.ondata = (data) => {
      const { message } = data;
      if (/^(SIP\/2\.0 [2-6]|ACK )/.test(message)) this.messages.delete(transactionIdOf(message));
      if (message.startsWith("ACK ")) this.messages.delete(inviteIdOf(message));
      ondata(data);
    };
  }

  get hasAny(): boolean {
    return this.messages.size > 0;
  }

  /** To be called after a reconnect. */
  resend(): void {
    for (const { text, earlyDialogs } of [...this.messages.values()]) {
      this.transport.send(text);
      for (const dialog of earlyDialogs.splice(0)) dialog.sendRequest("BYE");
    }
  }

  /**
   * JsSIP sends no CANCEL for an INVITE without a response. If the connection is lost or the request times out, the
   * contact's phone may ring all the same.
   */
  cancelLostInvites(ua: UA): void {
    onInviteTransaction(ua, (transaction) => {
      this.lastInvite = transaction;
      const { STATUS_CALLING, STATUS_PROCEEDING } = transaction.C;
      const onTransportError = transaction.onTransportError.bind(transaction);
      transaction.onTransportError = () => {
        if (transaction.state === STATUS_CALLING) {
          transaction.state = STATUS_PROCEEDING;
          transaction.cancel();
          transaction.state = STATUS_CALLING;
        }
        onTransportError();
      };
      transaction.timer_B = () => {
        if (transaction.state === STATUS_CALLING) transaction.onTransportError();
      };
    });
  }

  /** Cancels the last INVITE if it got no response yet. To be called before a logout, which would drop it. */
  cancelPendingInvite(): void {
    this.lastInvite?.timer_B();
  }

  /** Ends an outgoing call also for a contact who answers while the CANCEL is on its way. */
  endLateAnswers(session: RTCSession, callId: string): void {
    const internals = sessionInternals(session);
    const { _earlyDialogs: earlyDialogs } = internals;
    internals.on("_failed", () => {
      // With this flag, JsSIP responds to a late 2xx with ACK and BYE.
      internals._is_canceled = true;
      for (const message of this.messages.values()) {
        if (message.text.includes(callId)) message.earlyDialogs = Object.values(earlyDialogs);
      }
    });
  }
}

/** Lets an incoming call be answered after a reconnect. JsSIP would drop its transaction with the connection. */
export function keepIncomingCall(request: object): void {
  serverTransactionOf(request).onTransportError = () => {};
}
