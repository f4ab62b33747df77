interface RequestOptions<Result, Failure> {
  /** Milliseconds that the whole request may take. */
  timeLimit: number;
  onTimeOut: () => Failure;
  /** Hears the one outcome. */
  report: (error: Failure | null, result: Result | null) => void;
}

/** One request under way, with a timer of its own. It ends once; whatever comes later changes nothing. */
export class PendingRequest<Result, Failure> {
  private hasEnded = false;
  private readonly timer: ReturnType<typeof setTimeout>;

  constructor(private readonly options: RequestOptions<Result, Failure>) {
    this.timer = setTimeout(() => {
      if (!this.hasEnded) this.fail(options.onTimeOut());
    }, options.timeLimit);
  }

  get ended(): boolean {
    return this.hasEnded;
  }

  succeed(result: Result | null): void {
    if (this.drop()) this.options.report(null, result);
  }

  fail(error: Failure): void {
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
