/*
 * Stands in for a real SIP user agent in tests. Its request methods append a line of text to
 * `requests` in the order of the calls, and several of them take their result from function fields
 * that a test can swap. Control flows the other way through `emit`, which runs the handler
 * registered with `on`.
 */
import type {
  SipAccount,
  SipAccountRecord,
  SipCall,
  SipUserAgent,
  SipUserAgentEvents,
} from "../SipUserAgent";

/** A fake user agent that records its requests and emits the events of a test. */
export class ScriptedUserAgent implements SipUserAgent {
  handlers: Partial<SipUserAgentEvents> = {};
  requests: string[] = [];
  records: SipAccountRecord[] = [];
  /**
   * Read only when `start` runs, so a test can fill it after creating the agent.
   */
  accounts: SipAccount[] = [];
  /** The results of the requests. Tests replace them. */
  start = async () => ({ accounts: this.accounts });
  placeCall = async () => makeCallRecord();
  removeAccount = async () => true;
  endCall = async () => {};

  on<Name extends keyof SipUserAgentEvents>(name: Name, handler: SipUserAgentEvents[Name]): void {
    // There is one handler per event name: a second `on` replaces the first.
    this.handlers[name] = handler;
  }

  emit<Name extends keyof SipUserAgentEvents>(
    name: Name,
    value: Parameters<SipUserAgentEvents[Name]>[0],
  ): void {
    const handler = this.handlers[name] as ((value: unknown) => void) | undefined;
    // An event without a handler is dropped, not kept for later.
    handler?.(value);
  }

  removeAllListeners(): void {
    this.handlers = {};
  }

  async createAccount(record: SipAccountRecord): Promise<SipAccount> {
    this.records.push(record);
    this.requests.push(`register ${record.username}`);
    return { registrationStatus: "PJSIP_SC_TRYING" };
  }

  deleteAccount(): Promise<boolean> {
    this.requests.push("delete account");
    return this.removeAccount();
  }

  prepareCall(): void {
    this.requests.push("prepare call");
  }

  makeCall(_account: SipAccount, destination: string): Promise<SipCall> {
    this.requests.push(`call ${destination}`);
    return this.placeCall();
  }

  hangupCall({ callId }: SipCall): Promise<void> {
    this.requests.push(`hang up ${callId}`);
    // The field is read at the call, so a later replacement counts. `declineCall` shares it.
    return this.endCall();
  }

  declineCall({ callId }: SipCall): Promise<void> {
    this.requests.push(`decline ${callId}`);
    return this.endCall();
  }

  async answerCall({ callId }: SipCall): Promise<void> {
    this.requests.push(`answer ${callId}`);
  }

  async close(): Promise<void> {
    this.requests.push("close");
  }
}

/**
 * `values` is spread last, so `{ callId: "call-2" }` changes only the id.
 */
export const makeCallRecord = (values: Partial<SipCall> = {}): SipCall => ({
  callId: "call-1",
  remoteOfferer: false,
  state: "PJSIP_INV_STATE_CALLING",
  remoteNumber: null,
  connectDuration: -1,
  totalDuration: 0,
  constructionTime: 1700000000,
  lastStatusCode: "PJSIP_SC_NULL",
  lastReason: "",
  ...values,
});
