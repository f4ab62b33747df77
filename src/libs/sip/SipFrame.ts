import type { LogLevel } from "kit/sdk/Logger";
import {
  emptyAuthenticationData,
  type SipAuthenticationData,
  storeAuthenticationData,
} from "./authenticationData";
import type { SipCallResult } from "./callResults";
import { SipConstants, type SipError, type SipEventName, SipProcessKeys } from "./SipConstants";
import { SipDataChecker, type SipDataRule } from "./SipDataChecker";
import { SipEventEmitter } from "./SipEventEmitter";
import { SipLogger } from "./SipLogger";
import { type FinishProcess, type SipCallback, SipProcessRegistry } from "./SipProcessRegistry";

const { event, response, data } = SipConstants;

export interface SipResult {
  code: "RESPONSE_SUCCESS";
  message: string;
}

export interface SipCallOperationResult extends SipResult {
  call: SipCallResult;
}

type StatusEventName =
  | "EVENT_NAME_ON_CALLOUT_STATUS_CHANGED"
  | "EVENT_NAME_ON_CALLIN_START"
  | "EVENT_NAME_ON_CALLIN_STATUS_CHANGED";

/** Status events never carry an error; done events carry an error or a result. */
type SipEventHandler<Name extends SipEventName> = Name extends StatusEventName
  ? (error: null, result: SipCallResult) => void
  : (error: SipError | null, result: (SipResult & { call?: SipCallResult }) | null) => void;

export interface SipOptions<Result = SipResult> {
  callback?: SipCallback<Result>;
}

export interface SipConfig {
  logLevel?: LogLevel;
  /** Milliseconds that an operation may take. */
  processTimeout?: number;
  authenticationData?: Partial<SipAuthenticationData>;
}

const operations = {
  isReady: [SipProcessKeys.PROCESS_KEY_IS_READY, event.EVENT_NAME_ON_IS_READY_DONE, "Check is ready"],
  init: [SipProcessKeys.PROCESS_KEY_INIT, event.EVENT_NAME_ON_INIT_DONE, "Start init core"],
  connect: [SipProcessKeys.PROCESS_KEY_CONNECT, event.EVENT_NAME_ON_CONNECT_DONE, "Start connect sip"],
  disconnect: [
    SipProcessKeys.PROCESS_KEY_DISCONNECT,
    event.EVENT_NAME_ON_DISCONNECT_DONE,
    "Start disconnect sip",
  ],
  startCallout: [
    SipProcessKeys.PROCESS_KEY_START_CALLOUT,
    event.EVENT_NAME_ON_START_CALLOUT_DONE,
    "Start sip callout",
  ],
  hangupCallout: [
    SipProcessKeys.PROCESS_KEY_HANGUP_CALLOUT,
    event.EVENT_NAME_ON_HANGUP_CALLOUT_DONE,
    "Hangup sip callout",
  ],
  declineCallin: [
    SipProcessKeys.PROCESS_KEY_DECLINE_CALLIN,
    event.EVENT_NAME_ON_DECLINE_CALLIN_DONE,
    "Decline sip callin",
  ],
  answerCallin: [
    SipProcessKeys.PROCESS_KEY_ANSWER_CALLIN,
    event.EVENT_NAME_ON_ANSWER_CALLIN_DONE,
    "Answer sip callin",
  ],
  hangupCallin: [
    SipProcessKeys.PROCESS_KEY_HANGUP_CALLIN,
    event.EVENT_NAME_ON_HANGUP_CALLIN_DONE,
    "Hangup sip callin",
  ],
} as const;

type SipOperation = keyof typeof operations;

const NETWORK_NOT_AVAILABLE = "network not available";

export const initialStateControls = () => ({
  /** The device is online, as far as the user agent has said. */
  network: true,
  inited: false,
  /** The agent's account is registered. */
  connected: false,
  onCall: false,
  creatingAccount: false,
  hangingUpCallout: false,
  decliningCallin: false,
  answeringCallin: false,
  hangingUpCallin: false,
});

/** What every operation of `SipCore` stands on: its checks, its time-out and the three ways in which it reports. */
export class SipFrame {
  readonly constants = SipConstants;
  readonly stateControls = initialStateControls();
  readonly authenticationData = emptyAuthenticationData();
  protected readonly emitter = new SipEventEmitter();
  private readonly logger = new SipLogger();
  private readonly processes = new SipProcessRegistry(this.emitter, this.logger);

  constructor(config: SipConfig = {}) {
    this.setConfig(config);
  }

  /** Takes over what is present and well typed. */
  setConfig({ logLevel, processTimeout, authenticationData }: SipConfig): void {
    this.logger.setLogLevel(logLevel);
    if (SipDataChecker.hasValue(processTimeout) && SipDataChecker.isNumber(processTimeout)) {
      this.processes.config({ timeout: processTimeout });
    }
    if (SipDataChecker.isObject(authenticationData)) {
      storeAuthenticationData(this.authenticationData, authenticationData);
    }
  }

  /** Subscribes to an event and returns what ends the subscription; null when the options are of no use. */
  listen<Name extends SipEventName>(options: {
    name: Name;
    handler: SipEventHandler<Name>;
  }): (() => void) | null {
    this.log("Start listen event", { options });
    const validationError = SipDataChecker.check([
      { name: "name", dataType: data.DATA_TYPE_STRING, required: true, data: options.name },
      { name: "handler", dataType: data.DATA_TYPE_FUNCTION, required: true, data: options.handler },
    ]);
    if (validationError) {
      this.logError("Start listen event fail, params validation error", { validationError });
      return null;
    }
    const unlistener = this.emitter.listen(options);
    this.log("Start listen event success", { unlistener });
    return unlistener;
  }

  /** Resolves when a call could be placed now. */
  isReady(options: SipOptions = {}): Promise<SipResult> {
    return this.run("isReady", options, [], (finish) => {
      if (this.refuses("isReady", finish, this.lineRefusal())) return;
      this.log("Check is ready success", { stateControls: this.stateControls });
      finish({ result: this.success("isReady") });
    });
  }

  /**
   * Runs an operation: what it does comes last, once its process is registered and its options are valid.
   * Up to the first wait in `steps` everything happens before this returns.
   */
  protected run<Result>(
    operation: SipOperation,
    options: SipOptions<Result>,
    rules: SipDataRule[],
    steps: (finish: FinishProcess<Result>) => void | Promise<void>,
  ): Promise<Result> {
    const [processKey, eventName, stem] = operations[operation];
    return new Promise((resolveFunction, rejectFunction) => {
      const callbackFunction = options.callback;
      const finish = this.processes.register({
        processKey,
        eventName,
        callbackFunction,
        resolveFunction,
        rejectFunction,
      });
      this.log(stem, { options });
      const callbackRule = { name: "callback", dataType: data.DATA_TYPE_FUNCTION, data: callbackFunction };
      const validationError = SipDataChecker.check([...rules, callbackRule]);
      if (validationError) {
        const message = `${stem} fail, params validation error`;
        this.logError(message, { validationError });
        finish({
          error: { code: response.RESPONSE_ERR_PARAM_INVALID, message: `${message}: ${validationError}` },
        });
        return;
      }
      void steps(finish);
    });
  }

  /** Ends an operation that the core's state does not allow; without a reason it may go on. */
  protected refuses(
    operation: SipOperation,
    finish: FinishProcess<never>,
    reason: string | undefined,
    payload: object = { stateControls: this.stateControls },
  ): boolean {
    if (!reason) return false;
    const message = `${operations[operation][2]} fail, ${reason}`;
    const offline = reason === NETWORK_NOT_AVAILABLE;
    const code = offline
      ? response.RESPONSE_ERR_NETWORK_NOT_AVAILABLE
      : response.RESPONSE_ERR_UNEXPECTED_DATA;
    this.logError(message, payload);
    finish({ error: { code, message } });
    return true;
  }

  /** Why the line cannot be used, if it cannot. */
  protected lineRefusal(): string | undefined {
    const { inited, connected } = this.stateControls;
    return (
      this.networkRefusal() ?? (inited ? (connected ? undefined : "sip not connected") : "core not inited")
    );
  }

  protected networkRefusal(): string | undefined {
    return this.stateControls.network ? undefined : NETWORK_NOT_AVAILABLE;
  }

  /** Ends the operation that has waited for an event of the user agent. */
  protected finishWaiting(
    operation: SipOperation,
    outcome: { error: SipError } | { result: SipResult | SipCallOperationResult },
  ): void {
    this.processes.finish({ processKey: operations[operation][0] }, outcome);
  }

  protected success(operation: SipOperation): SipResult {
    return { code: response.RESPONSE_SUCCESS, message: `${operations[operation][2]} success` };
  }

  protected failure(operation: SipOperation, detail = ""): SipError {
    return { code: response.RESPONSE_ERR_PJSIP, message: `${operations[operation][2]} fail${detail}` };
  }

  protected stem(operation: SipOperation): string {
    return operations[operation][2];
  }

  protected log(message: string, payload: object): void {
    this.logger.step(message, payload);
  }

  protected logError(message: string, payload: object): void {
    this.logger.failure(message, payload);
  }
}
