import {
  SipConstants,
  SipDefaults,
  type SipError,
  type SipEventName,
  type SipProcessKey,
  SipProcessKeys,
} from "./SipConstants";
import type { SipEventEmitter } from "./SipEventEmitter";
import type { SipLogger } from "./SipLogger";

export type SipCallback<Result> = (error: SipError | null, result: Result | null) => void;

interface ProcessOptions<Result> {
  processKey: SipProcessKey;
  requestKey?: string;
  eventName?: SipEventName;
  /** Called with the result if it is a function. */
  callbackFunction?: unknown;
  resolveFunction: (result: Result) => void;
  rejectFunction: (error: SipError) => void;
}

/** Finishes a process and reports its outcome. Later calls are ignored and return false. */
export type FinishProcess<Result> = (outcome: { error: SipError } | { result: Result }) => boolean;

interface Entry {
  // biome-ignore lint/suspicious/noExplicitAny: the process key decides the kind of result
  finish: FinishProcess<any>;
  ended: boolean;
}

/** The running operations. Each finishes once, with its outcome or with a timeout. */
export class SipProcessRegistry {
  private readonly configs: { timeout: number } = { timeout: SipDefaults.PROCESS.TIMEOUT };
  private readonly list = new Map<string, Entry>();

  constructor(
    private readonly emitter: SipEventEmitter,
    private readonly logger: SipLogger,
  ) {}

  config({ timeout }: { timeout: number }): void {
    this.configs.timeout = timeout;
  }

  /**
   * Starts a process and returns a function that finishes it. The process replaces a running one with the same keys,
   * which is restored if the new one finishes first. So after a second hang-up, which is rejected because the first one
   * is running, the end of the call still finishes the first one.
   */
  register<Result>(options: ProcessOptions<Result>): FinishProcess<Result> {
    const { processKey, requestKey = SipProcessKeys.PROCESS_REQUEST_KEY_DEFAULT, eventName } = options;
    const { timeout } = this.configs;
    const key = `${processKey} ${requestKey}`;
    this.logger.info("register process", { processKey, requestKey });

    const replaced = this.list.get(key);
    const finish: FinishProcess<Result> = (outcome) => {
      if (entry.ended) return false;
      entry.ended = true;
      clearTimeout(timer);
      if (this.list.get(key) === entry) {
        if (replaced && !replaced.ended) this.list.set(key, replaced);
        else this.list.delete(key);
      }
      const { error, result } = { error: null, result: null, ...outcome };
      if (eventName) this.emitter.trigger({ name: eventName, error, result });
      if (typeof options.callbackFunction === "function") options.callbackFunction(error, result);
      if ("error" in outcome) options.rejectFunction(outcome.error);
      else options.resolveFunction(outcome.result);
      return true;
    };
    const entry: Entry = { finish, ended: false };
    const timer = setTimeout(() => {
      this.logger.error("a process exceed timeout", { processKey, requestKey, timeout });
      finish({
        error: {
          code: SipConstants.response.RESPONSE_ERR_PROCESS_TIMEOUT,
          message: `process with processKey "${processKey}" and requestKey "${requestKey}" has exceed timeout ${timeout}`,
        },
      });
    }, timeout);
    this.list.set(key, entry);
    return finish;
  }

  /** Finishes the running process with these keys, if there is one. */
  finish<Result>(
    {
      processKey,
      requestKey = SipProcessKeys.PROCESS_REQUEST_KEY_DEFAULT,
    }: Pick<ProcessOptions<Result>, "processKey" | "requestKey">,
    outcome: { error: SipError } | { result: Result },
  ): void {
    this.list.get(`${processKey} ${requestKey}`)?.finish(outcome);
  }
}
