import type { CorvexError } from "./records/users";

interface RequestOptions<Result> {
  /** Milliseconds that the whole request may take. */
  timeLimit: number;
  /** What a request fails with that takes longer, by its `key`. */
  timeOutError: (key: string | number) => CorvexError;
  /** Hears the one outcome. */
  report: (error: CorvexError | null, result: Result | null) => void;
}

/** An operation under way. It ends once; whatever comes later changes nothing. */
export class CorvexRequest<Result = unknown> {
  /** What time-outs call it, besides its kind. */
  key: string | number = "default";
  /** Ends what the request has begun, before the caller hears of the time-out. */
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

  /** Ends it without a word. Answers false when it had ended already. */
  drop(): boolean {
    if (this.hasEnded) return false;
    this.hasEnded = true;
    clearTimeout(this.timer);
    return true;
  }
}
