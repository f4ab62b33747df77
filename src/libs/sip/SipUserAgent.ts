import type { PjsipInviteState, PjsipStatusName } from "./PjsipConstants";

/** What an account registers with. */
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
  /** Parameters of the contact's address, each as ";name=value". */
  regContactParams: string;
}

export interface SipAccount {
  /** "PJSIP_SC_OK" or "OK" while registered; any other text otherwise. */
  registrationStatus: string;
}

/** A call at the moment of a report; every report is a record of its own. */
export interface SipCall {
  callId: string;
  /** Whether the other side began the call. */
  remoteOfferer: boolean;
  state: PjsipInviteState;
  remoteNumber: string | null;
  /** Whole seconds, -1 while not connected. */
  connectDuration: number;
  /** Whole seconds. */
  totalDuration: number;
  /** Seconds since the epoch at which this record was made. */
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
 * The phone's SIP user agent, which `SipCore` drives. It keeps accounts registered by itself: a lost
 * connection is no event here, only a refused registration is. Whatever it rejects with says why.
 */
export interface SipUserAgent {
  start(configuration: object): Promise<{ accounts: SipAccount[] }>;
  on<Name extends keyof SipUserAgentEvents>(name: Name, handler: SipUserAgentEvents[Name]): void;
  removeAllListeners(): void;
  /** The registration's outcome follows as "registration_changed". */
  createAccount(record: SipAccountRecord): Promise<SipAccount>;
  /** Says nothing more of this account; a call that is still on lives to its end. */
  deleteAccount(account: SipAccount): Promise<boolean>;
  /** To be called when a call will be placed soon: makes sure that the server is there. */
  prepareCall(): void;
  /** Resolves once the call exists; its events come after that. */
  makeCall(account: SipAccount, destination: string): Promise<SipCall>;
  /** Works in every state of the call, also while the connection is down; "call_terminated" follows. */
  hangupCall(call: SipCall): Promise<void>;
  declineCall(call: SipCall): Promise<void>;
  /** "call_changed" in the incoming state follows, then the call's progress. */
  answerCall(call: SipCall): Promise<void>;
  /** Ends calls and accounts and holds on to nothing; for good. */
  close(): Promise<void>;
}
