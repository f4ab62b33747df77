import type { PjsipInviteState, PjsipStatusName } from "./PjsipConstants";

export interface SipAccountRecord {
  domain: string;
  name: string;
  username: string;
  password: string;
  proxy: string | null;
  transport: string;
  regServer: string | null;
  /** Seconds. */
  regTimeout: number;
  regHeaders: Record<string, string>;
  /** Parameters of the Contact header, each as ";name=value". */
  regContactParams: string;
}

export interface SipAccount {
  /** "PJSIP_SC_OK" or "OK" while registered; any other text otherwise. */
  registrationStatus: string;
}

/** A snapshot of a call. Each event has a new one. */
export interface SipCall {
  callId: string;
  /** Whether the other side started the call. */
  remoteOfferer: boolean;
  state: PjsipInviteState;
  remoteNumber: string | null;
  /** Whole seconds, -1 while not connected. */
  connectDuration: number;
  /** Whole seconds. */
  totalDuration: number;
  /** The system time of this snapshot in seconds. */
  constructionTime: number;
  lastStatusCode: PjsipStatusName;
  lastReason: string;
}

export interface SipUserAgentEvents {
  registration_changed: (account: SipAccount) => void;
  connectivity_changed: (online: boolean) => void;
  call_received: (call: SipCall) => void;
  call_changed: (call: SipCall) => void;
  call_terminated: (call: SipCall) => void;
  call_screen_locked: (call: unknown) => void;
}

/**
 * The SIP user agent that `SipCore` controls. It reconnects and renews registrations itself, without an event. Only a
 * rejected registration is reported.
 */
export interface SipUserAgent {
  start(configuration: object): Promise<{ accounts: SipAccount[] }>;
  on<Name extends keyof SipUserAgentEvents>(name: Name, handler: SipUserAgentEvents[Name]): void;
  removeAllListeners(): void;
  /** The result of the registration is reported with "registration_changed". */
  createAccount(record: SipAccountRecord): Promise<SipAccount>;
  /** Ends the events of this account. An active call continues. */
  deleteAccount(account: SipAccount): Promise<boolean>;
  /** Checks the connection before a call, so that the call need not wait for that. */
  prepareCall(): void;
  /** Resolves once the call exists. Its events follow after that. */
  makeCall(account: SipAccount, destination: string): Promise<SipCall>;
  /** Works in any state of the call, also without a connection. "call_terminated" follows. */
  hangupCall(call: SipCall): Promise<void>;
  declineCall(call: SipCall): Promise<void>;
  /** "call_changed" with the state "incoming" follows. */
  answerCall(call: SipCall): Promise<void>;
  /** Ends all calls and accounts. The user agent cannot be used again. */
  close(): Promise<void>;
}
