import { UA } from "jssip";
import type { RTCSession } from "jssip/lib/RTCSession";
import type { RTCSessionEvent, UAConfiguration, UnRegisteredEvent } from "jssip/lib/UA";
import { PjsipConstants, statusName } from "../PjsipConstants";
import type { SipAccount, SipAccountRecord } from "../SipUserAgent";
import { sessionInternals, type Transport, userAgentInternals } from "./jsSipInternals";
import { KeepAlive } from "./KeepAlive";
import { LineSocket } from "./LineSocket";
import type { ServerTimeouts } from "./ServerTimeouts";
import { keepIncomingCall, UnacknowledgedMessages } from "./UnacknowledgedMessages";

const REGISTER_RETRY_DELAY_MS = 5000;
const RECONNECT_TIMEOUT_MS = 5000;
const POLL_INTERVAL_MS = 100;

/** Whether the INVITE of an outgoing call was sent, but got no response. */
function hasNoInviteResponse(session: RTCSession): boolean {
  const { transaction } = sessionInternals(session)._request;
  return transaction !== null && transaction.state === transaction.C.STATUS_CALLING;
}

/**
 * Keeps the password. After the first authentication, JsSIP would replace it by a hash for that realm, but a server
 * may authenticate calls for another one.
 */
class LineUserAgent extends UA {
  override set<Name extends keyof UAConfiguration>(name: Name, value: UAConfiguration[Name]): boolean {
    return name === "ha1" || super.set(name, value);
  }
}

interface AccountEvents {
  onRegistration: (account: JsSipAccount) => void;
  onCall: (session: RTCSession) => void;
  /** Registered again after the connection was lost. */
  onReconnected: () => void;
}

/**
 * The registration of an agent, with its connection to the server. After a lost connection it reconnects and registers
 * without a report. It reports the result of the first registration, and each later rejection.
 */
export class JsSipAccount implements SipAccount {
  registrationStatus: string = PjsipConstants.PJSIP_SC_TRYING;
  /** A deleted account reports nothing more. */
  deleted = false;
  private readonly domain: string;
  private readonly socket: LineSocket;
  private readonly ua: LineUserAgent;
  private readonly transport: Transport;
  private readonly unacknowledged: UnacknowledgedMessages;
  private readonly keepAlive: KeepAlive;
  private wasRegistered = false;
  /** During an outgoing call that is not answered yet: it would end with its connection. */
  private isReconnectBlocked = false;
  private isReconnectPending = false;
  private registerTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(
    record: SipAccountRecord,
    webSocketUrl: string,
    userAgentText: string,
    private readonly events: AccountEvents,
    private readonly timeouts: ServerTimeouts,
  ) {
    this.domain = record.domain;
    const uri = `sip:${encodeURIComponent(record.username)}@${record.domain}`;
    this.socket = new LineSocket(webSocketUrl, timeouts);
    this.ua = new LineUserAgent({
      sockets: this.socket,
      uri,
      authorization_user: record.username,
      display_name: record.name,
      password: record.password,
      register_expires: record.regTimeout,
      user_agent: userAgentText,
      // Session timers would end a call whose refresh is due while the connection is lost.
      session_timers: false,
      connection_recovery_min_interval: 1,
      connection_recovery_max_interval: 10,
    });
    const registrator = this.ua.registrator();
    registrator.setExtraHeaders(
      Object.entries(record.regHeaders).map(([name, value]) => `${name}: ${value}`),
    );
    const parameters = record.regContactParams.split(";").filter(Boolean);
    registrator.setExtraContactParams(
      Object.fromEntries(parameters.map((parameter) => parameter.split("="))),
    );
    const { transport, contact } = userAgentInternals(this.ua);
    this.transport = transport;
    // The ping detects whether the message was sent over a dead connection.
    this.unacknowledged = new UnacknowledgedMessages(transport, () => void this.keepAlive.ping());
    const addresses = { account: uri, server: `sip:${record.domain}`, device: contact.uri.user };
    this.keepAlive = new KeepAlive(transport, addresses, timeouts, () => this.reconnect());

    // JsSIP starts this timer after each failed attempt, but does not stop the one before: the attempts would multiply.
    this.ua.on("connecting", () => clearTimeout(transport.recovery_timer ?? undefined));
    this.ua.on("connected", () => this.unacknowledged.resend());
    this.ua.on("disconnected", () => {
      // JsSIP registers after each reconnect.
      clearTimeout(this.registerTimer);
      this.keepAlive.cancelPings();
      if (!this.wasRegistered) this.reportRegistration(PjsipConstants.PJSIP_SC_TSX_TRANSPORT_ERROR);
    });
    this.ua.on("registered", () => {
      clearTimeout(this.registerTimer);
      // Only now can the ACK to a resent 2xx response reach this device.
      this.unacknowledged.resend();
      if (this.wasRegistered) events.onReconnected();
      this.wasRegistered = true;
      void this.keepAlive.ping();
      this.reportRegistration(PjsipConstants.PJSIP_SC_OK);
    });
    this.ua.on("registrationFailed", (event) => this.onRegistrationFailed(event));
    this.unacknowledged.cancelLostInvites(this.ua);
    this.ua.on("newRTCSession", ({ originator, session, request }: RTCSessionEvent) => {
      const callId = request.getHeader("call-id") ?? "";
      session.data = { callId };
      if (originator === "remote") {
        keepIncomingCall(request);
        events.onCall(session);
      } else {
        this.unacknowledged.endLateAnswers(session, callId);
        this.blockReconnect(session);
      }
    });
    this.ua.start();
  }

  get isRegistered(): boolean {
    return this.registrationStatus === PjsipConstants.PJSIP_SC_OK;
  }

  isConnected = (): boolean => this.ua.isConnected();

  /** While the application is in the foreground, the account pings its server. */
  setForeground(isInForeground: boolean): void {
    if (!isInForeground) {
      this.keepAlive.stop();
      return;
    }
    this.connect();
    this.keepAlive.start();
  }

  /**
   * Reconnects if the last messages may be lost, for example the BYE of a call. To be called when the application
   * leaves the foreground without a call: phones stop timers in the background, so the ping would not time out.
   */
  flushMessages(): void {
    if (this.unacknowledged.hasAny && this.keepAlive.isPingPending) this.reconnect();
  }

  /** Registers again if that is due. Not to be called during a call, since the server may reject it. */
  renewRegistration(): void {
    if (this.ua.isRegistered() && this.keepAlive.isRegistrationOld) this.ua.register();
  }

  /** Checks the connection before a call, so that the call need not wait for that. */
  prepareCall(): void {
    this.connect();
    void this.keepAlive.ping();
  }

  /** Rejects if that takes too long. */
  async waitUntilRegistered(): Promise<void> {
    if (!this.keepAlive.hasRecentResponse) await this.keepAlive.ping();
    const isDone = await this.connectUntil(() => this.deleted || this.ua.isRegistered());
    if (!isDone || this.deleted) throw new Error("The line has no connection");
  }

  /** The destination is a SIP URI, or else a user at the account's domain. */
  call(destination: string, options: Parameters<UA["call"]>[1]): RTCSession {
    const target = destination.replace(/\s/g, "");
    const isUri = /^sip:/i.test(target);
    return this.ua.call(isUri ? target : `sip:${encodeURIComponent(target)}@${this.domain}`, options);
  }

  /** Replaces the connection, also one that looks open. Delayed while it would end a call. */
  reconnect(): void {
    this.isReconnectPending = this.isReconnectBlocked;
    if (this.isReconnectPending) return;
    this.socket.drop();
    this.transport.connect();
  }

  /** Unregisters and closes the connection. Afterwards nothing connects any more. */
  async close(): Promise<void> {
    this.deleted = true;
    this.unacknowledged.cancelPendingInvite();
    if (this.unacknowledged.hasAny) {
      await this.keepAlive.ping();
      await this.connectUntil(this.isConnected);
    }
    clearTimeout(this.registerTimer);
    this.keepAlive.stop();
    this.ua.removeAllListeners();
    this.socket.isClosed = true;
    return new Promise((resolve) => {
      this.ua.on("disconnected", () => {
        this.keepAlive.cancelPings();
        resolve();
      });
      // JsSIP would close the connection two seconds later.
      this.ua.on("unregistered", () => this.transport.disconnect());
      this.ua.stop();
    });
  }

  /** Connects without the delay before the next attempt. */
  private connect(): void {
    this.transport.connect();
    this.socket.replaceOldAttempt();
  }

  /** Blocks reconnects until an outgoing call is answered or over. */
  private blockReconnect(session: RTCSession): void {
    this.isReconnectBlocked = true;
    let sentAt = 0;
    const unblock = () => {
      this.isReconnectBlocked = false;
      // Any response to the INVITE proves that the connection works, also "100 Trying", which JsSIP does not report.
      const isTimedOut =
        hasNoInviteResponse(session) && performance.now() - sentAt > this.timeouts.inviteTimeoutMs;
      // Later, because other listeners of these events check whether the account is connected.
      if (this.isReconnectPending || isTimedOut) queueMicrotask(() => this.reconnect());
    };
    session.on("sending", () => {
      sentAt = performance.now();
    });
    session.on("confirmed", unblock);
    session.on("ended", unblock);
    session.on("failed", unblock);
  }

  /** Connects, and waits until the condition is met. Returns false after a timeout. */
  private async connectUntil(isDone: () => boolean): Promise<boolean> {
    this.connect();
    for (let waitedMs = 0; !isDone() && waitedMs < RECONNECT_TIMEOUT_MS; waitedMs += POLL_INTERVAL_MS) {
      await new Promise((resolve) => setTimeout(resolve, POLL_INTERVAL_MS));
    }
    return isDone();
  }

  private reportRegistration(status: string): void {
    if (this.deleted) return;
    this.registrationStatus = status;
    this.events.onRegistration(this);
  }

  private onRegistrationFailed({ response }: UnRegisteredEvent): void {
    const status = response?.status_code ?? 0;
    const isRejected = status >= 300 && status < 500;
    if (isRejected || !this.wasRegistered) {
      this.reportRegistration(status ? statusName(status) : PjsipConstants.PJSIP_SC_TSX_TIMEOUT);
      return;
    }
    // JsSIP reports a 408 response like a timeout. The ping shows whether the connection works.
    void this.keepAlive.ping();
    clearTimeout(this.registerTimer);
    this.registerTimer = setTimeout(() => {
      if (status || this.keepAlive.hasRecentResponse) this.ua.register();
      else this.reconnect();
    }, REGISTER_RETRY_DELAY_MS);
  }
}
