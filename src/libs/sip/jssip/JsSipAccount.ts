import { UA, WebSocketInterface } from "jssip";
import type { RTCSession } from "jssip/lib/RTCSession";
import type { RTCSessionEvent, UAConfiguration, UnRegisteredEvent } from "jssip/lib/UA";
import { PjsipConstants, statusName } from "../PjsipConstants";
import type { SipAccount, SipAccountRecord } from "../SipUserAgent";
import { Farewells, hasNoResponse, type JsSipTransport } from "./Farewells";
import type { Patience } from "./Patience";
import { SignsOfLife } from "./SignsOfLife";

const RETRY_PAUSE = 5000;
/** An attempt to connect that is older may hang, because the device had no network for a moment. */
const OLD_ATTEMPT = 3000;
/** How long a call waits for a line that is just coming back. */
const READY_LIMIT = 5000;
const READY_STEP = 100;

class LineSocket extends WebSocketInterface {
  /** Once set, nothing opens another connection. */
  isClosed = false;
  private connectTimeout: ReturnType<typeof setTimeout> | undefined;
  /** By the system clock, since others may stop while the device sleeps. */
  private connectingSince = 0;
  private isReplacement = false;

  constructor(
    url: string,
    private readonly patience: Patience,
  ) {
    super(url);
  }

  /** A network may swallow the request, and the device would wait for minutes. */
  override connect(): void {
    if (this.isClosed) return;
    super.connect();
    this.connectingSince = Date.now();
    this.isReplacement = false;
    clearTimeout(this.connectTimeout);
    this.connectTimeout = setTimeout(() => {
      if (!this.isConnecting()) return;
      this.patience.lengthen();
      this.drop();
    }, this.patience.opening);
  }

  override disconnect(): void {
    clearTimeout(this.connectTimeout);
    const { _ws: webSocket } = this as unknown as { _ws: WebSocket | null };
    super.disconnect();
    // On Android, `close` does nothing while the connection opens.
    if (webSocket) webSocket.onopen = () => webSocket.close();
  }

  /** Replaces an old attempt to connect, but only once: on a slow network the replacement needs its full time. */
  replaceOldAttempt(): void {
    const isOld = Math.abs(Date.now() - this.connectingSince) > OLD_ATTEMPT;
    if (!this.isConnecting() || this.isReplacement || !isOld) return;
    this.disconnect();
    this.connect();
    this.isReplacement = true;
  }

  /** A socket of a network that is gone looks open, or about to open, for long. */
  drop(): void {
    if (!this.isConnected() && !this.isConnecting()) return;
    this.disconnect();
    this.ondisconnect(true);
  }
}

/** After the first proof of the password JsSIP keeps only what proves it to one realm; calls may need another. */
class LineAgent extends UA {
  override set<Name extends keyof UAConfiguration>(name: Name, value: UAConfiguration[Name]): boolean {
    return name === "ha1" || super.set(name, value);
  }
}

interface AccountEvents {
  onRegistration: (account: JsSipAccount) => void;
  onCall: (session: RTCSession) => void;
  /** Registered again after the connection was lost. */
  onBack: () => void;
}

/**
 * One registered line. Lost connections are its own business: it connects and registers again without a
 * word. It reports the first registration, and a refusal at any time.
 */
export class JsSipAccount implements SipAccount {
  registrationStatus: string = PjsipConstants.PJSIP_SC_TRYING;
  /** A deleted account says nothing more. */
  deleted = false;
  private readonly domain: string;
  private readonly socket: LineSocket;
  private readonly ua: LineAgent;
  private readonly farewells: Farewells;
  private readonly life: SignsOfLife;
  private wasRegistered = false;
  /** A call that a contact has not answered yet ends with its connection, so it keeps even a dead one. */
  private keepsConnection = false;
  private isStale = false;
  private retry: ReturnType<typeof setTimeout> | undefined;

  constructor(
    record: SipAccountRecord,
    webSocketUrl: string,
    userAgentText: string,
    private readonly events: AccountEvents,
    private readonly patience: Patience,
  ) {
    this.domain = record.domain;
    const address = `sip:${encodeURIComponent(record.username)}@${record.domain}`;
    this.socket = new LineSocket(webSocketUrl, patience);
    this.ua = new LineAgent({
      sockets: this.socket,
      // The WebSocket's server is the proxy as well as the transport.
      uri: address,
      authorization_user: record.username,
      display_name: record.name,
      password: record.password,
      register_expires: record.regTimeout,
      user_agent: userAgentText,
      // A refresh that falls into a lost connection would end the call.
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
    // The connection may have died since the server was heard last.
    this.farewells = new Farewells(this.transport, () => void this.life.ask());
    const { user } = this.ua.contact.uri as unknown as { user: string };
    const addresses = { line: address, server: `sip:${record.domain}`, device: user };
    this.life = new SignsOfLife(this.transport, addresses, patience, () => this.reconnect());

    this.ua.on("connected", () => this.farewells.repeat());
    this.ua.on("disconnected", () => {
      // The next connection registers by itself.
      clearTimeout(this.retry);
      this.life.forget();
      if (!this.wasRegistered) this.reportRegistration(PjsipConstants.PJSIP_SC_TSX_TRANSPORT_ERROR);
    });
    this.ua.on("registered", () => {
      clearTimeout(this.retry);
      // What a caller says to a yes finds its way only now.
      this.farewells.repeat();
      if (this.wasRegistered) events.onBack();
      this.wasRegistered = true;
      void this.life.ask();
      this.reportRegistration(PjsipConstants.PJSIP_SC_OK);
    });
    this.ua.on("registrationFailed", (event) => this.onRegistrationFailed(event));
    this.farewells.keepCancellable(this.ua);
    this.ua.on("newRTCSession", ({ originator, session, request }: RTCSessionEvent) => {
      const callId = request.getHeader("call-id") ?? "";
      session.data = { callId };
      if (originator === "remote") {
        this.farewells.keepAnswerable(request);
        events.onCall(session);
      } else {
        this.farewells.watch(session, callId);
        this.keepConnection(session);
      }
    });
    this.ua.start();
  }

  get isRegistered(): boolean {
    return this.registrationStatus === PjsipConstants.PJSIP_SC_OK;
  }

  isConnected = (): boolean => this.ua.isConnected();

  /** While the agent sees the application, the line makes sure that its server is there. */
  setInView(inView: boolean): void {
    if (!inView) {
      this.life.rest();
      return;
    }
    this.connect();
    this.life.watch();
  }

  /**
   * To be called when the agent looks away and no call is on. Behind other applications phones stop the clock by
   * which a silence is noticed, and whoever was just hung up on would wait for the agent's return.
   */
  finishFarewells(): void {
    if (this.farewells.areWaiting && this.life.areAwaited) this.reconnect();
  }

  /** Registers again if that is due. To be called when no call is on, since the server may refuse. */
  renewRegistration(): void {
    if (this.ua.isRegistered() && this.life.registrationIsOld) this.ua.register();
  }

  /** To be called when a call will be placed soon, so that it need not wait for a sign of life. */
  prepareCall(): void {
    this.connect();
    void this.life.ask();
  }

  /** Waits a moment for a line that is just coming back. */
  async ready(): Promise<void> {
    if (!this.life.areFresh) await this.life.ask();
    const isReady = await this.comesBack(() => this.deleted || this.ua.isRegistered());
    if (!isReady || this.deleted) throw new Error("The line has no connection");
  }

  /** A destination is an address that begins with "sip:", or else a user at the account's domain. */
  call(destination: string, options: Parameters<UA["call"]>[1]): RTCSession {
    const target = destination.replace(/\s/g, "");
    const isAddress = /^sip:/i.test(target);
    return this.ua.call(isAddress ? target : `sip:${encodeURIComponent(target)}@${this.domain}`, options);
  }

  /** Connects anew, whatever the connection looks like, as soon as no call would end by that. */
  reconnect(): void {
    this.isStale = this.keepsConnection;
    if (this.isStale) return;
    this.socket.drop();
    this.transport.connect();
  }

  /** Resolves when the server has let the line go, or cannot be asked. */
  async close(): Promise<void> {
    this.deleted = true;
    if (this.farewells.areWaiting) {
      await this.life.ask();
      await this.comesBack(this.isConnected);
    }
    clearTimeout(this.retry);
    this.life.rest();
    // Nothing that is still under way may open the line again.
    this.ua.removeAllListeners();
    this.socket.isClosed = true;
    return new Promise((resolve) => {
      this.ua.on("disconnected", () => {
        this.life.forget();
        resolve();
      });
      // JsSIP would keep the connection for two more seconds.
      this.ua.on("unregistered", () => this.transport.disconnect());
      this.ua.stop();
    });
  }

  /** Connects without the delay before the next attempt. */
  private connect(): void {
    this.transport.connect();
    this.socket.replaceOldAttempt();
  }

  /** Lets a call to a contact have its connection until it is answered or over. */
  private keepConnection(session: RTCSession): void {
    this.keepsConnection = true;
    let sentAt = 0;
    const release = () => {
      this.keepsConnection = false;
      // Any response to the INVITE proves that the connection works, also "100 Trying", which JsSIP does not report.
      const isUnheard = hasNoResponse(session) && performance.now() - sentAt > this.patience.trying;
      // Whoever else hears of the end still asks whether the line is connected.
      if (this.isStale || isUnheard) queueMicrotask(() => this.reconnect());
    };
    session.on("sending", () => {
      sentAt = performance.now();
    });
    session.on("confirmed", release);
    session.on("ended", release);
    session.on("failed", release);
  }

  /** Answers whether it does in time, and spares it the pause before the next try. */
  private async comesBack(isBack: () => boolean): Promise<boolean> {
    this.connect();
    for (let waited = 0; !isBack() && waited < READY_LIMIT; waited += READY_STEP) {
      await new Promise((resolve) => setTimeout(resolve, READY_STEP));
    }
    return isBack();
  }

  private reportRegistration(status: string): void {
    if (this.deleted) return;
    this.registrationStatus = status;
    this.events.onRegistration(this);
  }

  private onRegistrationFailed({ response }: UnRegisteredEvent): void {
    const status = response?.status_code ?? 0;
    const refused = status >= 300 && status < 500;
    if (refused || !this.wasRegistered) {
      this.reportRegistration(status ? statusName(status) : PjsipConstants.PJSIP_SC_TSX_TIMEOUT);
      return;
    }
    // JsSIP reports a 408 response like a missing one. A ping shows whether the connection works.
    void this.life.ask();
    clearTimeout(this.retry);
    this.retry = setTimeout(() => {
      if (status || this.life.areFresh) this.ua.register();
      else this.reconnect();
    }, RETRY_PAUSE);
  }

  private get transport() {
    return (this.ua as unknown as { transport: JsSipTransport }).transport;
  }
}
