import { accountRecord, authenticationRules, type SipAuthenticationData } from "./authenticationData";
import { PjsipConstants } from "./PjsipConstants";
import { Retries } from "./Retries";
import { SipConstants } from "./SipConstants";
import { initialStateControls, type SipConfig, SipFrame, type SipOptions, type SipResult } from "./SipFrame";
import type { FinishProcess } from "./SipProcessRegistry";
import type { SipAccount, SipCall, SipUserAgent } from "./SipUserAgent";

const SIP_CONFIGURATION = {
  service: { ua: "Kestrel" },
  network: { useWifi: true, useOtherNetworks: true },
};

interface SipCoreOptions extends SipConfig {
  /** The URL of the SIP server. Its host is also the default domain of accounts. */
  webSocketUrl: string;
  /** By default, a user agent over WebSocket. */
  createUserAgent?: () => Promise<SipUserAgent>;
}

interface SipAccountOptions extends SipOptions {
  authenticationData?: SipAuthenticationData;
}

const isRegistered = ({ registrationStatus }: SipAccount) =>
  registrationStatus === PjsipConstants.PJSIP_SC_OK || registrationStatus === PjsipConstants.PJSIP_OK;

/** The part of `SipCore` without calls: it starts and closes the user agent, and registers the agent's account. */
export abstract class SipLine extends SipFrame {
  endpoint: SipUserAgent | null = null;
  account: SipAccount | null = null;
  call: SipCall | null = null;
  protected isPlacingCall = false;
  /** The account whose first registration is pending. */
  private pendingAccount: SipAccount | null = null;
  /** From `connect` to `disconnect`, a failed registration is retried. */
  private shouldConnect = false;
  private readonly retries = new Retries(() => this.retryRegistration());
  /** The running start or end of the user agent. The next one waits for it. */
  private transition: Promise<void> | null = null;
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

  abstract readonly onSipCallReceived: (call: SipCall) => void;
  abstract readonly onSipCallChanged: (call: SipCall) => void;
  abstract readonly onSipCallTerminated: (call: SipCall) => void;

  /** Starts the user agent. */
  init(options: SipAccountOptions = {}): Promise<SipResult> {
    return this.run("init", options, this.accountRules(options), async (finish) => {
      this.setConfig({ authenticationData: options.authenticationData });
      const waited = this.transition !== null;
      while (this.transition) await this.transition;
      const { inited } = this.stateControls;
      if (waited && inited) {
        // Another call of `init` has started the user agent in the meantime.
        finish({ result: this.success("init") });
        return;
      }
      if (this.rejectIf("init", finish, this.networkError() ?? (inited ? "inited" : undefined))) return;
      await this.runTransition(() => this.startUserAgent(finish));
    });
  }

  /**
   * Registers the agent's account, by default with the stored credentials. The result is that of the first attempt.
   * After a failure, the line retries until `disconnect`.
   */
  connect(options: SipAccountOptions = {}): Promise<SipResult> {
    return this.run("connect", options, this.accountRules(options), async (finish) => {
      this.setConfig({ authenticationData: options.authenticationData });
      const { inited, connected, creatingAccount } = this.stateControls;
      const { authenticationData, endpoint } = this;
      const { name, username, password } = authenticationData;
      this.shouldConnect = Boolean(name && username && password);
      if (this.rejectIf("connect", finish, this.networkError())) return;
      if (!inited || !endpoint) {
        this.rejectIf("connect", finish, "core not inited");
        return;
      }
      if (this.rejectIf("connect", finish, connected ? "sip connected" : undefined)) return;
      const missing = this.shouldConnect ? undefined : "no authentication data";
      if (this.rejectIf("connect", finish, missing, { authenticationData })) return;
      if (this.rejectIf("connect", finish, creatingAccount ? "creating account" : undefined)) return;

      this.stateControls.creatingAccount = true;
      this.retries.stop();
      try {
        await this.requestAccount(endpoint);
      } catch (error) {
        this.logError("Start create sip account error", { error });
        if (this.endpoint === endpoint) this.stateControls.creatingAccount = false;
        finish({ error: this.failure("connect", ", create account error") });
      }
    });
  }

  /**
   * Ends the call, deletes the account and closes the user agent. The state is reset even if this fails, so that the
   * next agent can register.
   */
  disconnect(options: SipOptions = {}): Promise<SipResult> {
    return this.run("disconnect", options, [], async (finish) => {
      while (this.transition) await this.transition;
      this.rejectIf("disconnect", finish, this.lineError());
      await this.runTransition(() => this.closeLine(finish));
    });
  }

  readonly onSipRegistrationChanged = (account: SipAccount): void => {
    const { registrationStatus } = account;
    this.log("sip event registration_changed", { registrationStatus });
    this.account = account;
    const { stateControls } = this;
    this.pendingAccount = null;
    const connecting = stateControls.creatingAccount;
    stateControls.creatingAccount = false;
    if (isRegistered(account)) {
      this.retries.stop();
      stateControls.connected = true;
      if (!connecting) return;
      this.log("Start create sip account success", { registrationStatus });
      this.finishPending("connect", { result: this.success("connect") });
      return;
    }
    const message = connecting ? "Start create sip account fail" : "Got error connected account";
    this.logError(message, { registrationStatus });
    this.account = null;
    stateControls.connected = false;
    this.deleteFailedAccount(account);
    this.retries.schedule();
    if (connecting)
      this.finishPending("connect", { error: this.failure("connect", ", create account error") });
  };

  readonly onSipConnectivityChanged = (online: boolean): void => {
    this.log("sip event connectivity_changed", { online });
    this.stateControls.network = online;
    if (online) this.retries.runNow();
  };

  readonly onSipCallScreenLock = (call: unknown): void => {
    this.log("sip event call_screen_locked", { call });
  };

  private accountRules({ authenticationData }: SipAccountOptions) {
    const rule = {
      name: "authenticationData",
      dataType: SipConstants.data.DATA_TYPE_OBJECT,
      data: authenticationData,
    };
    return [rule, ...authenticationRules(authenticationData)];
  }

  private async requestAccount(endpoint: SipUserAgent): Promise<void> {
    if (this.pendingAccount) this.deleteFailedAccount(this.pendingAccount);
    const sipAccount = accountRecord(this.authenticationData, this.defaultDomain);
    this.log("Start create sip account", { sipAccount });
    this.pendingAccount = await endpoint.createAccount(sipAccount);
    this.log("Start create sip account, trying", { sipAccount });
  }

  private retryRegistration(): void {
    const { endpoint, shouldConnect: wanted } = this;
    const { network, inited, connected, creatingAccount } = this.stateControls;
    if (!endpoint || !inited || !wanted || !network || connected || creatingAccount) return;
    this.requestAccount(endpoint).catch((error) =>
      this.logError("Start create sip account error", { error }),
    );
  }

  private async runTransition(step: () => Promise<void>): Promise<void> {
    this.transition = step();
    await this.transition;
    this.transition = null;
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
        this.log("Got success connected account", { registrationStatus: initialAccount.registrationStatus });
        this.account = initialAccount;
        this.stateControls.connected = true;
      } else if (initialAccount) {
        this.logError("Got error connected account", {
          registrationStatus: initialAccount.registrationStatus,
        });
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
    // Before the listeners are removed, so that screens receive the end of the call.
    if (call)
      await endpoint?.hangupCall(call).catch((error) => this.logError("Hangup sip call fail", { error }));
    endpoint?.removeAllListeners();
    this.shouldConnect = false;
    this.pendingAccount = null;
    this.retries.stop();
    Object.assign(this.stateControls, initialStateControls());
    this.endpoint = null;
    this.account = null;
    this.call = null;
    this.isPlacingCall = false;
    try {
      if (account) {
        this.log("Start delete sip account", { registrationStatus: account.registrationStatus });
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
    this.log(message, { registrationStatus: account.registrationStatus });
    this.endpoint?.deleteAccount(account).then(
      (result) => {
        this.log(`${message} done`, { result });
        if (result) this.log(`${message} success`, { result });
        else this.logError(`${message} fail`, { result });
      },
      (error) => this.logError(`${message} error`, { error }),
    );
  }
}
