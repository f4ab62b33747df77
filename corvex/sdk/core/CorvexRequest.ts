import type { CorvexError } from "./records/users";

interface RequestOptions<Result> {
  timeoutMs: number;
  /** Creates the error for a timeout. It contains the request's `key`. */
  createTimeoutError: (key: string | number) => CorvexError;
  /** Called once, with the error or the result. Not called if the request is cancelled. */
  onResult: (error: CorvexError | null, result: Result | null) => void;
}

/** A running operation. It ends once: later results and errors are ignored. */
export class CorvexRequest<Result = unknown> {
  /** Identifies the request in timeout errors. */
  key: string | number = "default";
  /** Called on a timeout, before the caller is notified. Cancels what the request has started, such as a call. */
  onTimeout: (error: CorvexError) => void = () => {};
  private hasEnded = false;
  private readonly timer: ReturnType<typeof setTimeout>;

  constructor(private readonly options: RequestOptions<Result>) {
    this.timer = setTimeout(() => {
      const error = options.createTimeoutError(this.key);
      this.onTimeout(error);
      this.fail(error);
    }, options.timeoutMs);
  }

  succeed(result: Result | null): void {
    if (this.cancel()) this.options.onResult(null, result);
  }

  fail(error: CorvexError): void {
    if (this.cancel()) this.options.onResult(error, null);
  }

  /** Ends the request without reporting a result. Returns false if it had already ended. */
  cancel(): boolean {
    if (this.hasEnded) return false;
    this.hasEnded = true;
    clearTimeout(this.timer);
    return true;
  }
}
