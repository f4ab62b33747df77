import { accountRecord, authenticationRules, type SipAuthenticationData } from "./authenticationData";
import { callResult, changedStatus, endStatus } from "./callResults";
import { PjsipConstants } from "./PjsipConstants";
import { SipConstants, type SipError } from "./SipConstants";
import {
  initialStateControls,
  type SipCallOperationResult,
  type SipConfig,
  SipFrame,
  type SipOptions,
  type SipResult,
} from "./SipFrame";
import type { FinishProcess } from "./SipProcessRegistry";
import type { SipAccount, SipCall, SipUserAgent } from "./SipUserAgent";

const { event, data, call: statuses } = SipConstants;

const SIP_CONFIGURATION = {
  service: { ua: "Kestrel" },
  network: { useWifi: true, useOtherNetworks: true },
};

export interface SipCoreOptions extends SipConfig {
  /** Address of the SIP server's WebSocket; its host is also the domain of accounts that name none. */
  webSocketUrl: string;
  /** Another user agent than the one over WebSocket. */
  createUserAgent?: () => Promise<SipUserAgent>;
}

export interface SipAccountOptions extends SipOptions {
  authenticationData?: SipAuthenticationData;
}

/** The operations on a current call, with the flag that is set while they wait. */
const callOperations = {
  hangupCallout: { flag: "hangingUpCallout", request: "hangupCall" },
  declineCallin: { flag: "decliningCallin", request: "declineCall" },
  answerCallin: { flag: "answeringCallin", request: "answerCall" },
  hangupCallin: { flag: "hangingUpCallin", request: "hangupCall" },
} as const;

type CallOperation = keyof typeof callOperations;

const isRegistered = ({ registrationStatus }: SipAccount) =>
  registrationStatus === PjsipConstants.PJSIP_SC_OK || registrationStatus === PjsipConstants.PJSIP_OK;

/** The agent's telephone line: one SIP account and at most one call. */
export class SipCore extends SipFrame {
  endpoint: SipUserAgent | null = null;
  account: SipAccount | null = null;
  call: SipCall | null = null;
  /** From the request for a call until the user agent has placed it. */
  private placingCall = false;
  /** The start or the end of the line that is under way; the next one waits for it. */
  private settling: Promise<void> | null = null;
  private readonly defaultDomain: string;
  private readonly createUserAgent: () => Promise<SipUserAgent>;

  constructor({ webSocketUrl, createUserAgent, ...config }: SipCoreOptions) {
    super(config);
    this.defaultDomain = /^wss?:\/\/(\[[^\]]+\]|[^/:?#]+)/.exec(webSocketUrl)?.[1] ?? "";
    this.createUserAgent =
      createUserAgent ??
      (async () => {
        const { JsSipUserAgent } = await import("./jssip/JsSipUserAgent");
        return new JsSipUserAgent(webSocketUrl);
      });
  }

  /** Starts the user agent. */
  init(options: SipAccountOptions = {}): Promise<SipResult> {
    return this.run("init", options, this.accountRules(options), async (finish) => {
      this.setConfig({ authenticationData: options.authenticationData });
      const waited = this.settling !== null;
      while (this.settling) await this.settling;
      const { inited } = this.stateControls;
      if (waited && inited) {
        // Another start was under way, and this one asked for the same.
        finish({ result: this.success("init") });
        return;
      }
      if (this.refuses("init", finish, this.networkRefusal() ?? (inited ? "inited" : undefined))) return;
      await this.settle(() => this.startUserAgent(finish));
    });
  }

  /** Registers the agent's account, with the stored credentials when none are given. */
  connect(options: SipAccountOptions = {}): Promise<SipResult> {
    return this.run("connect", options, this.accountRules(options), async (finish) => {
      this.setConfig({ authenticationData: options.authenticationData });
      const { inited, connected, creatingAccount } = this.stateControls;
      const { authenticationData, endpoint } = this;
      const { name, username, password } = authenticationData;
      if (this.refuses("connect", finish, this.networkRefusal())) return;
      if (!inited || !endpoint) {
        this.refuses("connect", finish, "core not inited");
        return;
      }
      if (this.refuses("connect", finish, connected ? "sip connected" : undefined)) return;
      const missing = name && username && password ? undefined : "no authentication data";
      if (this.refuses("connect", finish, missing, { authenticationData })) return;
      if (this.refuses("connect", finish, creatingAccount ? "creating account" : undefined)) return;

      this.stateControls.creatingAccount = true;
      const sipAccount = accountRecord(authenticationData, this.defaultDomain);
      this.log("Start create sip account", { sipAccount });
      try {
        const account = await endpoint.createAccount(sipAccount);
        this.log("Start create sip account, trying", { account });
      } catch (error) {
        this.logError("Start create sip account error", { error });
        if (this.endpoint === endpoint) this.stateControls.creatingAccount = false;
        finish({ error: this.failure("connect", ", create account error") });
      }
    });
  }

  /**
   * Ends the line. Whatever it reports, nothing of the agent is left afterwards: no call, no account, no
   * flag, so that the next agent can register.
   */
  disconnect(options: SipOptions = {}): Promise<SipResult> {
    return this.run("disconnect", options, [], async (finish) => {
      while (this.settling) await this.settling;
      this.refuses("disconnect", finish, this.lineRefusal());
      await this.settle(() => this.closeLine(finish));
    });
  }

  /**
   * Places a call and resolves once the user agent has begun it; its progress comes as
   * EVENT_NAME_ON_CALLOUT_STATUS_CHANGED.
   */
  startCallout(
    options: { phoneNumber: string } & SipOptions<SipCallOperationResult>,
  ): Promise<SipCallOperationResult> {
    const { phoneNumber } = options;
    const rules = [
      { name: "phoneNumber", dataType: data.DATA_TYPE_STRING, required: true, data: phoneNumber },
    ];
    return this.run("startCallout", options, rules, async (finish) => {
      const busy = this.stateControls.onCall || this.placingCall;
      if (this.refuses("startCallout", finish, this.lineRefusal() ?? (busy ? "sip on call" : undefined)))
        return;
      const { endpoint, account } = this;
      if (!endpoint || !account) return;

      this.placingCall = true;
      this.log(this.stem("startCallout"), { sipCall: { phoneNumber } });
      let call: SipCall;
      try {
        call = await endpoint.makeCall(account, phoneNumber);
      } catch (error) {
        this.logError("Start sip callout fail", { error });
        if (this.endpoint === endpoint) this.onCallNotPlaced();
        finish({ error: this.failure("startCallout") });
        return;
      }
      this.log("Start sip callout done", { call });
      this.onCallPlaced(endpoint, call, finish);
    });
  }

  /** Ends the outgoing call, in whatever state it is. */
  hangupCallout(options: SipOptions<SipCallOperationResult> = {}): Promise<SipCallOperationResult> {
    return this.operateCall("hangupCallout", options);
  }

  /** Refuses the incoming call as busy. */
  declineCallin(options: SipOptions<SipCallOperationResult> = {}): Promise<SipCallOperationResult> {
    return this.operateCall("declineCallin", options);
  }

  answerCallin(options: SipOptions<SipCallOperationResult> = {}): Promise<SipCallOperationResult> {
    return this.operateCall("answerCallin", options);
  }

  /** Ends the incoming call once it is connected. */
  hangupCallin(options: SipOptions<SipCallOperationResult> = {}): Promise<SipCallOperationResult> {
    return this.operateCall("hangupCallin", options);
  }

  readonly onSipRegistrationChanged = (account: SipAccount): void => {
    this.log("sip event registration_changed", { account });
    this.account = account;
    const { stateControls } = this;
    const connecting = stateControls.creatingAccount;
    stateControls.creatingAccount = false;
    if (isRegistered(account)) {
      if (!connecting) return;
      this.log("Start create sip account success", { account });
      stateControls.connected = true;
      this.finishWaiting("connect", { result: this.success("connect") });
      return;
    }
    this.logError(connecting ? "Start create sip account fail" : "Got error connected account", { account });
    this.account = null;
    stateControls.connected = false;
    this.deleteFailedAccount(account);
    if (connecting)
      this.finishWaiting("connect", { error: this.failure("connect", ", create account error") });
  };

  readonly onSipConnectivityChanged = (online: boolean): void => {
    this.log("sip event connectivity_changed", { online });
    this.stateControls.network = online;
  };

  readonly onSipCallScreenLock = (call: unknown): void => {
    this.log("sip event call_screen_locked", { call });
  };

  readonly onSipCallReceived = (call: SipCall): void => {
    this.log("sip event call_received", { call });
    if (this.stateControls.onCall || this.placingCall) {
      this.log("ignore callin start, already on call", { call: this.call });
      return;
    }
    this.stateControls.onCall = true;
    this.call = call;
    const ringing = call.state === PjsipConstants.PJSIP_INV_STATE_NULL;
    const status = ringing ? statuses.CALL_STATUS_RINGING : statuses.CALL_STATUS_UNKNOWN;
    const result = { ...callResult(call, status), remoteNumber: call.remoteNumber };
    this.emitter.trigger({ name: event.EVENT_NAME_ON_CALLIN_START, result });
  };

  readonly onSipCallChanged = (call: SipCall): void => {
    this.log("sip event call_changed", { call });
    if (!this.isCurrent(call, "call changed")) return;
    this.call = call;
    const { stateControls } = this;
    const incoming = call.state === PjsipConstants.PJSIP_INV_STATE_INCOMING;
    if (call.remoteOfferer && stateControls.answeringCallin && incoming) {
      stateControls.answeringCallin = false;
      this.finishCall("answerCallin", call);
      return;
    }
    this.triggerStatus(call, callResult(call, changedStatus(call)));
  };

  readonly onSipCallTerminated = (call: SipCall): void => {
    this.log("sip event call_terminated", { call });
    if (!this.isCurrent(call, "call terminated")) return;
    const { stateControls } = this;
    stateControls.onCall = false;
    this.call = null;
    stateControls.answeringCallin = false;
    const enders = call.remoteOfferer
      ? (["declineCallin", "hangupCallin"] as const)
      : (["hangupCallout"] as const);
    const ender = enders.find((operation) => stateControls[callOperations[operation].flag]);
    if (ender) {
      stateControls[callOperations[ender].flag] = false;
      this.finishCall(ender, call);
      return;
    }
    const { lastReason: _lastReason, lastStatusCode: _lastStatusCode } = call;
    const extra = call.remoteOfferer ? {} : { extra: { _lastReason, _lastStatusCode } };
    this.triggerStatus(call, { ...callResult(call, endStatus(call)), ...extra });
  };

  private accountRules({ authenticationData }: SipAccountOptions) {
    const rule = { name: "authenticationData", dataType: data.DATA_TYPE_OBJECT, data: authenticationData };
    return [rule, ...authenticationRules(authenticationData)];
  }

  private async settle(step: () => Promise<void>): Promise<void> {
    this.settling = step();
    await this.settling;
    this.settling = null;
  }

  private async startUserAgent(finish: FinishProcess<SipResult>): Promise<void> {
    this.log("Start init sip", { sipConfiguration: SIP_CONFIGURATION });
    try {
      const endpoint = await this.createUserAgent();
      this.endpoint = endpoint;
      const state = await endpoint.start(SIP_CONFIGURATION);
      endpoint.on("registration_changed", this.onSipRegistrationChanged);
      endpoint.on("connectivity_changed", this.onSipConnectivityChanged);
      endpoint.on("call_received", this.onSipCallReceived);
      endpoint.on("call_changed", this.onSipCallChanged);
      endpoint.on("call_terminated", this.onSipCallTerminated);
      endpoint.on("call_screen_locked", this.onSipCallScreenLock);
      this.log("Start init sip success", { state });
      const [initialAccount] = state.accounts;
      if (initialAccount && isRegistered(initialAccount)) {
        this.log("Got success connected account", { initialAccount });
        this.account = initialAccount;
        this.stateControls.connected = true;
      } else if (initialAccount) {
        this.logError("Got error connected account", { initialAccount });
        this.deleteFailedAccount(initialAccount);
      }
      this.stateControls.inited = true;
      finish({ result: this.success("init") });
    } catch (error) {
      this.logError("Start init sip fail", { error });
      finish({ error: this.failure("init") });
    }
  }

  private async closeLine(finish: FinishProcess<SipResult>): Promise<void> {
    const { endpoint, account, call } = this;
    // While its events are still heard, so that a screen learns of the end of its call.
    if (call)
      await endpoint?.hangupCall(call).catch((error) => this.logError("Hangup sip call fail", { error }));
    endpoint?.removeAllListeners();
    Object.assign(this.stateControls, initialStateControls());
    this.endpoint = null;
    this.account = null;
    this.call = null;
    this.placingCall = false;
    try {
      if (account) {
        this.log("Start delete sip account", { account });
        const result = await endpoint?.deleteAccount(account);
        this.log("Start delete sip account done", { result });
      }
      finish({ result: this.success("disconnect") });
    } catch (error) {
      this.logError("Start delete sip account error", { error });
      finish({ error: this.failure("disconnect", ", delete account error") });
    }
    await endpoint?.close().catch((error) => this.logError("Close sip fail", { error }));
  }

  private deleteFailedAccount(account: SipAccount): void {
    const message = "Start delete error connected account";
    this.log(message, { account });
    this.endpoint?.deleteAccount(account).then(
      (result) => {
        this.log(`${message} done`, { result });
        if (result) this.log(`${message} success`, { result });
        else this.logError(`${message} fail`, { result });
      },
      (error) => this.logError(`${message} error`, { error }),
    );
  }

  private onCallPlaced(
    endpoint: SipUserAgent,
    call: SipCall,
    finish: FinishProcess<SipCallOperationResult>,
  ): void {
    if (this.endpoint !== endpoint) {
      // The line was closed in the meantime, and the call with it.
      finish({ error: this.failure("startCallout") });
      return;
    }
    this.placingCall = false;
    this.stateControls.onCall = true;
    this.call = call;
    const result = {
      ...this.success("startCallout"),
      call: callResult(call, statuses.CALL_STATUS_CONNECTING),
    };
    const inTime = finish({ result });
    // Nobody waits for a call that was given up while it was being placed, or that came too late.
    if (inTime && !this.stateControls.hangingUpCallout) return;
    this.stateControls.hangingUpCallout = true;
    this.request("hangupCallout", call, endpoint, (outcome) => this.finishWaiting("hangupCallout", outcome));
  }

  private onCallNotPlaced(): void {
    this.placingCall = false;
    if (!this.stateControls.hangingUpCallout) return;
    this.stateControls.hangingUpCallout = false;
    this.finishWaiting("hangupCallout", { error: this.failure("hangupCallout") });
  }

  private operateCall(
    operation: CallOperation,
    options: SipOptions<SipCallOperationResult>,
  ): Promise<SipCallOperationResult> {
    return this.run(operation, options, [], (finish) => {
      if (this.refuses(operation, finish, this.callRefusal(operation))) return;
      const { call, endpoint } = this;
      this.stateControls[callOperations[operation].flag] = true;
      this.log(this.stem(operation), { call });
      // Without a call one is being placed: it ends as soon as it exists.
      if (call && endpoint) this.request(operation, call, endpoint, finish);
    });
  }

  /** Asks the user agent; the operation ends with the event that follows, or here when it is refused. */
  private request(
    operation: CallOperation,
    call: SipCall,
    endpoint: SipUserAgent,
    finish: (outcome: { error: SipError }) => void,
  ): void {
    const { flag, request } = callOperations[operation];
    endpoint[request](call).then(
      () => this.log(`${this.stem(operation)} done`, { result: true }),
      (error) => {
        this.logError(`${this.stem(operation)} fail`, { error });
        // By now the flag may stand for a later call.
        if (this.call?.callId === call.callId) this.stateControls[flag] = false;
        finish({ error: this.failure(operation) });
      },
    );
  }

  private callRefusal(operation: CallOperation): string | undefined {
    const { call, stateControls } = this;
    const { hangingUpCallout, decliningCallin, answeringCallin, hangingUpCallin } = stateControls;
    // A call can be ended even when the line is lost.
    if (!call && !this.placingCall) return this.lineRefusal() ?? "sip not on call";
    if (operation === "answerCallin" && this.lineRefusal()) return this.lineRefusal();
    const incoming = call?.remoteOfferer ?? false;
    if (operation === "hangupCallout") {
      return incoming ? "sip on callin" : hangingUpCallout ? "sip hanging up call" : undefined;
    }
    if (!incoming) return "sip on callout";
    const connected = (call?.connectDuration ?? -1) > -1;
    if (operation === "hangupCallin" && !connected) return "sip call not connected";
    if (operation !== "hangupCallin" && connected) return "sip call connected";
    if (decliningCallin) return "sip declining call";
    if (answeringCallin) return "sip answering call";
    return hangingUpCallin ? "sip hanging up call" : undefined;
  }

  private finishCall(operation: CallOperation, call: SipCall): void {
    const answered = operation === "answerCallin";
    const status = answered ? statuses.CALL_STATUS_PREANSWER : statuses.CALL_STATUS_STOPPED;
    this.finishWaiting(operation, { result: { ...this.success(operation), call: callResult(call, status) } });
  }

  private triggerStatus(call: SipCall, result: object): void {
    const name = call.remoteOfferer
      ? event.EVENT_NAME_ON_CALLIN_STATUS_CHANGED
      : event.EVENT_NAME_ON_CALLOUT_STATUS_CHANGED;
    this.emitter.trigger({ name, result });
  }

  private isCurrent(call: SipCall, report: string): boolean {
    if (!this.stateControls.onCall) {
      this.log(`ignore ${report}, when not on call`, { stateControls: this.stateControls });
    } else if (this.call?.callId !== call.callId) {
      this.log(`ignore ${report}, when call id not matched`, { call: this.call });
    } else return true;
    return false;
  }
}
