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
import { type ConnectionTimings, ServerTimeouts } from "./ServerTimeouts";

const BUSY_HERE = 486;
const CONNECTION_TIMINGS: ConnectionTimings = {
  pingIntervalMs: 50_000,
  pingTimeoutMs: 10_000,
  connectTimeoutMs: 10_000,
};
// The server relays the audio and has a public address, so a call needs neither STUN nor TURN.
const MEDIA_OPTIONS = { pcConfig: { iceServers: [] } };

/** A user agent over WebSocket and WebRTC. During a call it rejects others as busy. */
export class JsSipUserAgent implements SipUserAgent {
  private handlers: Partial<SipUserAgentEvents> = {};
  private readonly accounts = new Set<JsSipAccount>();
  private call: JsSipCall | null = null;
  private callAccount: JsSipAccount | null = null;
  private isPlacingCall = false;
  private isInForeground = false;
  private isOnline = true;
  private userAgentText = "";
  private unsubscribers: (() => void)[] = [];
  private readonly timeouts: ServerTimeouts;

  private readonly endCall = () => this.call?.end();

  constructor(
    private readonly webSocketUrl: string,
    private readonly media = deviceMedia,
    timings?: Partial<ConnectionTimings>,
  ) {
    this.timeouts = new ServerTimeouts({ ...CONNECTION_TIMINGS, ...timings });
  }

  async start({ service }: { service: { ua: string } }): Promise<{ accounts: SipAccount[] }> {
    this.userAgentText = service.ua;
    // Only in browsers: when the page is closed or reloaded, the other side would stay on the line.
    globalThis.addEventListener?.("pagehide", this.endCall);
    this.unsubscribers = [
      this.media.watchNetwork((online) => {
        // The old connection does not work over another network, though it may look open.
        for (const account of this.accounts) account.reconnect();
        this.isOnline = online;
        this.handlers.connectivity_changed?.(online);
      }),
      this.media.watchForeground((isInForeground) => {
        this.isInForeground = isInForeground;
        // After a failed registration there is no account. This event retries at once instead of up to two minutes later.
        if (isInForeground && !this.accounts.size) this.handlers.connectivity_changed?.(this.isOnline);
        for (const account of this.accounts) {
          account.setForeground(isInForeground);
          if (this.call || this.isPlacingCall) continue;
          if (isInForeground) account.renewRegistration();
          else account.flushMessages();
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
        // A rejection during a call is reported after it: a ringing call could not be answered any more.
        if (changed.isRegistered || changed !== this.callAccount)
          this.handlers.registration_changed?.(changed);
      },
      onCall: (session: RTCSession) => this.onIncomingCall(account, session),
      onReconnected: () => {
        if (account === this.callAccount) this.call?.onReconnected();
      },
    };
    const account = new JsSipAccount(record, this.webSocketUrl, this.userAgentText, events, this.timeouts);
    account.setForeground(this.isInForeground);
    this.accounts.add(account);
    return account;
  }

  async deleteAccount(account: SipAccount): Promise<boolean> {
    const deleted = [...this.accounts].find((known) => known === account);
    if (!deleted) return false;
    deleted.deleted = true;
    // An account with a call is closed after the call.
    if (deleted !== this.callAccount) await this.closeAccount(deleted);
    return true;
  }

  prepareCall(): void {
    for (const account of this.accounts) account.prepareCall();
  }

  async makeCall(account: SipAccount, destination: string): Promise<SipCall> {
    const caller = [...this.accounts].find((known) => known === account);
    if (!caller) throw new Error("The account is not registered here");
    if (this.call || this.isPlacingCall) throw new Error("Another call is active");
    this.isPlacingCall = true;
    try {
      await caller.waitUntilRegistered();
      // Opened before JsSIP starts the session, which would leave the microphone on if the call ended during the
      // request for permission.
      const microphone = await this.media.openMicrophone();
      try {
        // JsSIP emits no events for a call that starts after its user agent was stopped.
        if (caller.deleted) throw new Error("The account was deleted");
        return this.placeCall(caller, destination, microphone);
      } catch (error) {
        this.media.closeMicrophone(microphone);
        throw error;
      }
    } finally {
      this.isPlacingCall = false;
    }
  }

  async hangupCall({ callId }: SipCall): Promise<void> {
    if (this.call?.callId === callId) this.call.end();
  }

  async declineCall({ callId }: SipCall): Promise<void> {
    if (this.call?.callId === callId) this.call.end(BUSY_HERE);
  }

  async answerCall({ callId }: SipCall): Promise<void> {
    const { call } = this;
    if (call?.callId !== callId) throw new Error("The call has ended");
    const microphone = await this.media.openMicrophone();
    try {
      if (call.isEnded) throw new Error("The call has ended");
      call.answer(microphone, MEDIA_OPTIONS);
    } catch (error) {
      this.media.closeMicrophone(microphone);
      throw error;
    }
  }

  async close(): Promise<void> {
    this.removeAllListeners();
    for (const unsubscribe of this.unsubscribers) unsubscribe();
    globalThis.removeEventListener?.("pagehide", this.endCall);
    this.endCall();
    await Promise.all([...this.accounts].map((account) => this.closeAccount(account)));
  }

  private placeCall(account: JsSipAccount, destination: string, microphone: MediaStream): SipCall {
    let connection: RTCPeerConnection | undefined;
    const session = account.call(destination, {
      ...MEDIA_OPTIONS,
      mediaStream: microphone,
      mediaConstraints: { audio: true, video: false },
      // Emitted before `call` returns, so a listener on the session would be too late.
      eventHandlers: {
        peerconnection: ({ peerconnection }) => {
          connection = peerconnection;
        },
      },
    });
    const call = this.startCall(account, session, false);
    if (connection) call.attach(microphone, connection);
    call.delayEvents();
    return call.record();
  }

  private onIncomingCall(account: JsSipAccount, session: RTCSession): void {
    if (this.call || this.isPlacingCall || account.deleted) {
      session.terminate({ status_code: BUSY_HERE });
      return;
    }
    const call = this.startCall(account, session, true);
    this.handlers.call_received?.(call.record());
  }

  private startCall(account: JsSipAccount, session: RTCSession, remoteOfferer: boolean): JsSipCall {
    const call = new JsSipCall(session, remoteOfferer, this.media, account.isConnected, (event, record) => {
      if (event === "call_terminated") this.onCallEnded(account);
      this.handlers[event]?.(record);
      if (event === "call_terminated" && !account.isRegistered && !account.deleted) {
        this.handlers.registration_changed?.(account);
      }
    });
    this.call = call;
    this.callAccount = account;
    return call;
  }

  private onCallEnded(account: JsSipAccount): void {
    this.call = null;
    this.callAccount = null;
    if (account.deleted) void this.closeAccount(account);
    else account.renewRegistration();
  }

  private async closeAccount(account: JsSipAccount): Promise<void> {
    if (this.accounts.delete(account)) await account.close();
  }
}
