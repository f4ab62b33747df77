import { UA, WebSocketInterface } from "jssip";
import type { RTCSession } from "jssip/lib/RTCSession";
import type { RTCSessionEvent, UAConfiguration, UnRegisteredEvent } from "jssip/lib/UA";
import { PjsipConstants, statusName } from "../PjsipConstants";
import type { SipAccount, SipAccountRecord } from "../SipUserAgent";
import { Farewells, type JsSipTransport } from "./Farewells";
import { type LifeTimes, SignsOfLife } from "./SignsOfLife";

const RETRY_PAUSE = 5000;
const CONNECT_LIMIT = 10000;
/** How long a call waits for a line that is just coming back. */
const READY_LIMIT = 5000;
const READY_STEP = 100;

class LineSocket extends WebSocketInterface {
  private connectTimeout: ReturnType<typeof setTimeout> | undefined;

  /** A network may swallow the request, and the device would wait for minutes. */
  override connect(): void {
    super.connect();
    clearTimeout(this.connectTimeout);
    this.connectTimeout = setTimeout(() => {
      if (this.isConnecting()) this.drop();
    }, CONNECT_LIMIT);
  }

  override disconnect(): void {
    clearTimeout(this.connectTimeout);
    super.disconnect();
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
  /** Nobody answers any more, although the connection looks open. */
  onSilence: () => void;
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
  private inView = false;
  private wasRegistered = false;
  private closed = false;
  private retry: ReturnType<typeof setTimeout> | undefined;

  constructor(
    record: SipAccountRecord,
    webSocketUrl: string,
    userAgentText: string,
    private readonly events: AccountEvents,
    lifeTimes: LifeTimes,
  ) {
    this.domain = record.domain;
    const address = `sip:${encodeURIComponent(record.username)}@${record.domain}`;
    this.socket = new LineSocket(webSocketUrl);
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
    const addresses = { line: address, server: `sip:${record.domain}` };
    const onSilence = () => (this.deleted ? this.reconnect() : events.onSilence());
    this.life = new SignsOfLife(this.transport, addresses, onSilence, lifeTimes);

    this.ua.on("connected", () => this.farewells.repeat());
    this.ua.on("disconnected", () => {
      this.life.forget();
      if (!this.wasRegistered) this.reportRegistration(PjsipConstants.PJSIP_SC_TSX_TRANSPORT_ERROR);
    });
    this.ua.on("registered", () => {
      // What a caller says to a yes finds its way only now.
      this.farewells.repeat();
      if (this.wasRegistered) events.onBack();
      this.wasRegistered = true;
      if (this.inView && !this.closed) this.life.watch();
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
      } else this.farewells.watch(session, callId);
    });
    this.ua.start();
  }

  get isRegistered(): boolean {
    return this.registrationStatus === PjsipConstants.PJSIP_SC_OK;
  }

  isConnected = (): boolean => this.ua.isConnected();

  /** While the agent sees the application, the line makes sure that its server is there. */
  setInView(inView: boolean): void {
    this.inView = inView;
    if (!inView || this.closed) {
      this.life.rest();
      return;
    }
    this.transport.connect();
    this.life.watch();
  }

  /** Registers again if that is due. */
  renewRegistration(): void {
    if (this.ua.isRegistered() && this.life.registrationIsOld) this.ua.register();
  }

  /** Makes sure that the server is there; resolves at once when it was heard just now. */
  async check(): Promise<void> {
    if (!this.life.areFresh) await this.life.ask();
  }

  /** Waits a moment for a line that is just coming back. */
  async ready(): Promise<void> {
    await this.check();
    const isReady = await this.comesBack(() => this.deleted || this.ua.isRegistered());
    if (!isReady || this.deleted) throw new Error("The line has no connection");
  }

  /** A destination is an address that begins with "sip:", or else a user at the account's domain. */
  call(destination: string, options: Parameters<UA["call"]>[1]): RTCSession {
    const target = destination.replace(/\s/g, "");
    const isAddress = /^sip:/i.test(target);
    return this.ua.call(isAddress ? target : `sip:${encodeURIComponent(target)}@${this.domain}`, options);
  }

  /** Connects anew and at once, whatever the connection looks like. */
  reconnect(): void {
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
    this.closed = true;
    clearTimeout(this.retry);
    this.life.rest();
    return new Promise((resolve) => {
      this.ua.on("disconnected", () => resolve());
      // JsSIP would keep the connection for two more seconds.
      this.ua.on("unregistered", () => this.transport.disconnect());
      this.ua.stop();
    });
  }

  /** Answers whether it does in time, and spares it the pause before the next try. */
  private async comesBack(isBack: () => boolean): Promise<boolean> {
    this.transport.connect();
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
    if (this.closed) return;
    const status = response?.status_code ?? 0;
    const refused = status >= 300 && status < 500 && status !== 408;
    if (refused || !this.wasRegistered) {
      this.reportRegistration(status ? statusName(status) : PjsipConstants.PJSIP_SC_TSX_TIMEOUT);
    } else if (status) {
      this.retry = setTimeout(() => this.ua.register(), RETRY_PAUSE);
    } else if (this.isConnected()) this.reconnect();
  }

  private get transport() {
    return (this.ua as unknown as { transport: JsSipTransport }).transport;
  }
}
