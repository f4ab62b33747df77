/** Calls `proceed` at once or after the user has confirmed. If the screen cannot be left, shows the reason instead. */
export type LeaveGuard = (proceed: () => void) => void;

/** The guards of open screens with unsaved data or a call. They run before a notification opens another screen. */
export class LeaveGuards {
  private guards: readonly LeaveGuard[] = [];

  /** Returns a function that removes the guard. */
  readonly add = (guard: LeaveGuard): (() => void) => {
    this.guards = [guard, ...this.guards];
    return () => {
      this.guards = this.guards.filter((other) => other !== guard);
    };
  };

  /** Calls `proceed` once all guards allow it. They are called one after the other, the latest first. */
  readonly leave = (proceed: () => void): void =>
    this.guards.reduceRight<() => void>((next, guard) => () => guard(next), proceed)();
}
