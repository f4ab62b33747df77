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

/** Status events never have an error. "Done" events have an error or a result. */
type SipEventHandler<Name extends SipEventName> = Name extends StatusEventName
  ? (error: null, result: SipCallResult) => void
  : (error: SipError | null, result: (SipResult & { call?: SipCallResult }) | null) => void;

export interface SipOptions<Result = SipResult> {
  callback?: SipCallback<Result>;
}

export interface SipConfig {
  logLevel?: LogLevel;
  /** The timeout of an operation in milliseconds. */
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
  /** Whether the device is online. */
  network: true,
  inited: false,
  /** Whether the agent's account is registered. */
  connected: false,
  onCall: false,
  creatingAccount: false,
  hangingUpCallout: false,
  decliningCallin: false,
  answeringCallin: false,
  hangingUpCallin: false,
});

/**
 * The base class of `SipCore`. It validates the options of each operation, limits its time, and reports its result by a
 * promise, a callback and an event.
 */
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

  /** Stores the valid values and ignores all others. */
  setConfig({ logLevel, processTimeout, authenticationData }: SipConfig): void {
    this.logger.setLogLevel(logLevel);
    if (SipDataChecker.hasValue(processTimeout) && SipDataChecker.isNumber(processTimeout)) {
      this.processes.config({ timeout: processTimeout });
    }
    if (SipDataChecker.isObject(authenticationData)) {
      storeAuthenticationData(this.authenticationData, authenticationData);
    }
  }

  /** Subscribes to an event and returns a function that unsubscribes; null if the options are invalid. */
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

  /** Resolves if a call can be placed now, and rejects if not. */
  isReady(options: SipOptions = {}): Promise<SipResult> {
    return this.run("isReady", options, [], (finish) => {
      if (this.rejectIf("isReady", finish, this.lineError())) return;
      this.log("Check is ready success", { stateControls: this.stateControls });
      finish({ result: this.success("isReady") });
    });
  }

  /**
   * Validates the options of an operation and calls `steps`, which does the work and calls `finish` with the result.
   * The part of `steps` before its first `await` runs synchronously.
   */
  protected run<Result>(
    operation: SipOperation,
    options: SipOptions<Result>,
    rules: SipDataRule[],
    steps: (finish: FinishProcess<Result>) => void | Promise<void>,
  ): Promise<Result> {
    const [processKey, eventName, messagePrefix] = operations[operation];
    return new Promise((resolveFunction, rejectFunction) => {
      const callbackFunction = options.callback;
      const finish = this.processes.register({
        processKey,
        eventName,
        callbackFunction,
        resolveFunction,
        rejectFunction,
      });
      this.log(messagePrefix, { options });
      const callbackRule = { name: "callback", dataType: data.DATA_TYPE_FUNCTION, data: callbackFunction };
      const validationError = SipDataChecker.check([...rules, callbackRule]);
      if (validationError) {
        const message = `${messagePrefix} fail, params validation error`;
        this.logError(message, { validationError });
        finish({
          error: { code: response.RESPONSE_ERR_PARAM_INVALID, message: `${message}: ${validationError}` },
        });
        return;
      }
      void steps(finish);
    });
  }

  /** Finishes the operation with an error if a reason is given. Returns whether it did so. */
  protected rejectIf(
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

  /** Why the line cannot be used; undefined if it can. */
  protected lineError(): string | undefined {
    const { inited, connected } = this.stateControls;
    return (
      this.networkError() ?? (inited ? (connected ? undefined : "sip not connected") : "core not inited")
    );
  }

  protected networkError(): string | undefined {
    return this.stateControls.network ? undefined : NETWORK_NOT_AVAILABLE;
  }

  /** Finishes an operation that was waiting for an event of the user agent. */
  protected finishPending(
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

  protected messagePrefix(operation: SipOperation): string {
    return operations[operation][2];
  }

  protected log(message: string, payload: object): void {
    this.logger.info(message, payload);
  }

  protected logError(message: string, payload: object): void {
    this.logger.error(message, payload);
  }
}
