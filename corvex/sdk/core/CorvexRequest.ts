import type { CorvexError } from "./records/users";

interface RequestOptions<Result> {
  timeLimit: number;
  /** Creates the error for a timeout. It contains the request's `key`. */
  timeOutError: (key: string | number) => CorvexError;
  /** Called once, with the error or the result. */
  report: (error: CorvexError | null, result: Result | null) => void;
}

/** A running operation. It ends once: later results and errors are ignored. */
export class CorvexRequest<Result = unknown> {
  /** Identifies the request in timeout errors. */
  key: string | number = "default";
  /** Cancels what the request has started. Called on a timeout, before the caller is notified. */
  onTimeOut: (error: CorvexError) => void = () => {};
  private hasEnded = false;
  private readonly timer: ReturnType<typeof setTimeout>;

  constructor(private readonly options: RequestOptions<Result>) {
    this.timer = setTimeout(() => {
      const error = options.timeOutError(this.key);
      this.onTimeOut(error);
      this.fail(error);
    }, options.timeLimit);
  }

  succeed(result: Result | null): void {
    if (this.drop()) this.options.report(null, result);
  }

  fail(error: CorvexError): void {
    if (this.drop()) this.options.report(error, null);
  }

  /** Ends the request without reporting a result. Returns false if it had already ended. */
  drop(): boolean {
    if (this.hasEnded) return false;
    this.hasEnded = true;
    clearTimeout(this.timer);
    return true;
  }
}
