import type { RTCSession } from "jssip/lib/RTCSession";
import type {
  SipAccount,
  SipAccountRecord,
  SipCall,
  SipUserAgent,
  SipUserAgentEvents,
} from "../SipUserAgent";
import { JsSipAccount } from "./JsSipAccount";
import { JsSipCall } from "./JsSipCall";
import { media as deviceMedia } from "./media";
import { type LifeTimes, Patience } from "./Patience";

const BUSY = 486;
const LIFE_TIMES: LifeTimes = { pause: 50_000, silence: 10_000, opening: 10_000 };
// The server's own address is all that a call needs; nothing else is asked for the way.
const MEDIA_OPTIONS = { pcConfig: { iceServers: [] } };

/** A user agent over WebSocket and WebRTC. It carries one call at a time and refuses others as busy. */
export class JsSipUserAgent implements SipUserAgent {
  private handlers: Partial<SipUserAgentEvents> = {};
  private readonly accounts = new Set<JsSipAccount>();
  private call: JsSipCall | null = null;
  private callAccount: JsSipAccount | null = null;
  private placing = false;
  private inView = false;
  private userAgentText = "";
  private stopWatching: (() => void)[] = [];
  private readonly patience: Patience;

  private readonly endCall = () => this.call?.end();

  constructor(
    private readonly webSocketUrl: string,
    private readonly media = deviceMedia,
    lifeTimes?: Partial<LifeTimes>,
  ) {
    this.patience = new Patience({ ...LIFE_TIMES, ...lifeTimes });
  }

  async start({ service }: { service: { ua: string } }): Promise<{ accounts: SipAccount[] }> {
    this.userAgentText = service.ua;
    // A page that is closed or loaded anew would leave the other side on a dead line. Phones have no pages.
    globalThis.addEventListener?.("pagehide", this.endCall);
    this.stopWatching = [
      this.media.watchNetwork((online) => {
        // The old connection is dead now, or soon.
        for (const account of this.accounts) account.reconnect();
        this.handlers.connectivity_changed?.(online);
      }),
      this.media.watchView((inView) => {
        this.inView = inView;
        for (const account of this.accounts) {
          account.setInView(inView);
          if (this.call || this.placing) continue;
          if (inView) account.renewRegistration();
          else account.finishFarewells();
        }
      }),
    ];
    return { accounts: [] };
  }

  on<Name extends keyof SipUserAgentEvents>(name: Name, handler: SipUserAgentEvents[Name]): void {
    this.handlers[name] = handler;
  }

  removeAllListeners(): void {
    this.handlers = {};
  }

  async createAccount(record: SipAccountRecord): Promise<SipAccount> {
    const events = {
      onRegistration: (changed: JsSipAccount) => {
        // Who rings could not be answered on a line that counts as lost, so a refusal is told after the call.
        if (changed.isRegistered || changed !== this.callAccount)
          this.handlers.registration_changed?.(changed);
      },
      onCall: (session: RTCSession) => this.receive(account, session),
      onBack: () => {
        if (account === this.callAccount) this.call?.onLineBack();
      },
    };
    const account = new JsSipAccount(record, this.webSocketUrl, this.userAgentText, events, this.patience);
    account.setInView(this.inView);
    this.accounts.add(account);
    return account;
  }

  async deleteAccount(account: SipAccount): Promise<boolean> {
    const deleted = [...this.accounts].find((known) => known === account);
    if (!deleted) return false;
    deleted.deleted = true;
    // A conversation outlives the registration of its line.
    if (deleted !== this.callAccount) await this.closeAccount(deleted);
    return true;
  }

  prepareCall(): void {
    for (const account of this.accounts) account.prepareCall();
  }

  async makeCall(account: SipAccount, destination: string): Promise<SipCall> {
    const line = [...this.accounts].find((known) => known === account);
    if (!line) throw new Error("The account is not registered here");
    if (this.call || this.placing) throw new Error("Another call is on");
    this.placing = true;
    try {
      await line.ready();
      // Opened before the session begins: one that ends during the question for the microphone would
      // leave it on.
      const microphone = await this.media.openMicrophone();
      try {
        // JsSIP reports nothing about a call that begins on a closed line.
        if (line.deleted) throw new Error("The line was closed");
        return this.place(line, destination, microphone);
      } catch (error) {
        this.media.closeMicrophone(microphone);
        throw error;
      }
    } finally {
      this.placing = false;
    }
  }

  async hangupCall({ callId }: SipCall): Promise<void> {
    if (this.call?.callId === callId) this.call.end();
  }

  async declineCall({ callId }: SipCall): Promise<void> {
    if (this.call?.callId === callId) this.call.end(BUSY);
  }

  async answerCall({ callId }: SipCall): Promise<void> {
    const { call } = this;
    if (call?.callId !== callId) throw new Error("The call has ended");
    const microphone = await this.media.openMicrophone();
    try {
      if (call.ended) throw new Error("The call has ended");
      call.answer(microphone, MEDIA_OPTIONS);
    } catch (error) {
      this.media.closeMicrophone(microphone);
      throw error;
    }
  }

  async close(): Promise<void> {
    this.removeAllListeners();
    for (const stop of this.stopWatching) stop();
    globalThis.removeEventListener?.("pagehide", this.endCall);
    this.endCall();
    await Promise.all([...this.accounts].map((account) => this.closeAccount(account)));
  }

  private place(line: JsSipAccount, destination: string, microphone: MediaStream): SipCall {
    let connection: RTCPeerConnection | undefined;
    const session = line.call(destination, {
      ...MEDIA_OPTIONS,
      mediaStream: microphone,
      mediaConstraints: { audio: true, video: false },
      // Created within the call, before anybody could listen to the session.
      eventHandlers: {
        peerconnection: ({ peerconnection }) => {
          connection = peerconnection;
        },
      },
    });
    const call = this.take(line, session, false);
    if (connection) call.attach(microphone, connection);
    call.hold();
    return call.record();
  }

  private receive(line: JsSipAccount, session: RTCSession): void {
    if (this.call || this.placing || line.deleted) {
      session.terminate({ status_code: BUSY });
      return;
    }
    const call = this.take(line, session, true);
    this.handlers.call_received?.(call.record());
  }

  private take(line: JsSipAccount, session: RTCSession, remoteOfferer: boolean): JsSipCall {
    const call = new JsSipCall(session, remoteOfferer, this.media, line.isConnected, (event, record) => {
      if (event === "call_terminated") this.release(line);
      this.handlers[event]?.(record);
      if (event === "call_terminated" && !line.isRegistered && !line.deleted) {
        this.handlers.registration_changed?.(line);
      }
    });
    this.call = call;
    this.callAccount = line;
    return call;
  }

  private release(line: JsSipAccount): void {
    this.call = null;
    this.callAccount = null;
    if (line.deleted) void this.closeAccount(line);
    else line.renewRegistration();
  }

  private async closeAccount(account: JsSipAccount): Promise<void> {
    if (this.accounts.delete(account)) await account.close();
  }
}
