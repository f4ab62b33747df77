/** What JsSIP's transport does; its types leave it out. */
export interface JsSipTransport {
  /** "WS" or "WSS". */
  readonly via_transport: string;
  isConnected(): boolean;
  connect(): void;
  disconnect(): void;
  send(message: unknown): boolean;
  ondata(data: { message: string }): void;
}

/** A call between ringing and answer, as JsSIP keeps it. */
interface EarlyDialog {
  sendRequest(method: "BYE"): void;
}

/** A request on its way, as JsSIP keeps it; the type of an INVITE is "ict". */
interface CallTransaction {
  readonly type: string;
  readonly C: Record<"STATUS_CALLING" | "STATUS_PROCEEDING", number>;
  state: number;
  /** Called when there was no final response for 32 seconds. */
  timer_B(): void;
  onTransportError(): void;
  cancel(): void;
}

/** Whether the INVITE of an outgoing call was sent and got no response yet. */
export function hasNoResponse(session: object): boolean {
  const { transaction } = (session as { _request: { transaction: CallTransaction | null } })._request;
  return transaction !== null && transaction.state === transaction.C.STATUS_CALLING;
}

interface Farewell {
  text: string;
  earlyDialogs: EarlyDialog[];
}

const firstMatch = (text: string, pattern: RegExp) => pattern.exec(text)?.[1] ?? "";

/** A request and its answers share this; so do an INVITE that was refused and the server's ACK. */
const transactionOf = (message: string) =>
  `${firstMatch(message, /branch=([^;,\s]+)/i)} ${firstMatch(message, /^cseq:\s*(.+?)\s*$/im)}`.replace(
    / INVITE$/,
    " ACK",
  );

/** The ACK to a yes is a transaction of its own: only the call and its number tell what it belongs to. */
const callOf = (message: string) =>
  `${firstMatch(message, /^call-id:\s*(.+?)\s*$/im)} ${firstMatch(message, /^cseq:\s*(\d+)/im)}`;

const isAnswerToCall = (message: string) =>
  /^SIP\/2\.0 [2-6]/.test(message) && /^cseq: *\d+ INVITE/im.test(message);

/**
 * The ends of calls (BYE, CANCEL and refusals) and the yes to callers that the server has not answered yet. JsSIP
 * forgets them when the connection is down: the contact would stay on the line.
 */
export class Farewells {
  private readonly unanswered = new Map<string, Farewell>();

  constructor(
    private readonly transport: JsSipTransport,
    onFarewell: () => void,
  ) {
    const send = transport.send.bind(transport);
    transport.send = (message) => {
      const text = String(message);
      const isAnswer = isAnswerToCall(text);
      if (!isAnswer && !/^(BYE|CANCEL) /.test(text)) return send(message);
      // A caller who has not heard the yes of a call that is over would wait on.
      const transaction = isAnswer && text.startsWith("SIP/2.0 2") ? callOf(text) : transactionOf(text);
      const isNew = !this.unanswered.has(transaction);
      if (isNew) this.unanswered.set(transaction, { text, earlyDialogs: [] });
      send(message);
      if (isNew) onFarewell();
      return true;
    };
    const { ondata } = transport;
    transport.ondata = (data) => {
      if (/^(SIP\/2\.0 [2-6]|ACK )/.test(data.message)) this.unanswered.delete(transactionOf(data.message));
      if (data.message.startsWith("ACK ")) this.unanswered.delete(callOf(data.message));
      ondata(data);
    };
  }

  /** Whether somebody may still be on the line. */
  get areWaiting(): boolean {
    return this.unanswered.size > 0;
  }

  /** JsSIP gives up a caller with the connection, although the phone rings on: nothing could be answered. */
  keepAnswerable(request: object): void {
    const { server_transaction: transaction } = request as {
      server_transaction: { onTransportError(): void };
    };
    transaction.onTransportError = () => {};
  }

  /**
   * JsSIP sends no CANCEL for an INVITE without a response. If the connection is lost or the request times out,
   * the contact's phone may ring all the same.
   */
  keepCancellable(agent: object): void {
    const { on } = agent as {
      on(event: "newTransaction", listener: (event: { transaction: CallTransaction }) => void): void;
    };
    on.call(agent, "newTransaction", ({ transaction }) => {
      if (transaction.type !== "ict") return;
      const lose = transaction.onTransportError;
      transaction.onTransportError = () => {
        if (transaction.state === transaction.C.STATUS_CALLING) {
          transaction.state = transaction.C.STATUS_PROCEEDING;
          transaction.cancel();
          transaction.state = transaction.C.STATUS_CALLING;
        }
        lose.call(transaction);
      };
      transaction.timer_B = () => {
        if (transaction.state === transaction.C.STATUS_CALLING) transaction.onTransportError();
      };
    });
  }

  /** The contact may answer before a CANCEL that comes late; then only a BYE ends the call. */
  watch(session: object, callId: string): void {
    const call = session as {
      on(event: "_failed", listener: () => void): void;
      _earlyDialogs: Record<string, EarlyDialog>;
      _is_canceled: boolean;
    };
    const { _earlyDialogs } = call;
    // The last event that finds the dialogs still there.
    call.on("_failed", () => {
      // JsSIP would leave a contact on the line whose yes crosses the CANCEL.
      call._is_canceled = true;
      for (const farewell of this.unanswered.values()) {
        if (farewell.text.includes(callId)) farewell.earlyDialogs = Object.values(_earlyDialogs);
      }
    });
  }

  /** Sends again what was said to a connection that is gone. */
  repeat(): void {
    for (const { text, earlyDialogs } of [...this.unanswered.values()]) {
      this.transport.send(text);
      for (const dialog of earlyDialogs.splice(0)) dialog.sendRequest("BYE");
    }
  }
}
