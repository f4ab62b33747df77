/** Runs `proceed` at once or after the user has confirmed. If the screen cannot be left, shows the reason instead. */
export type LeaveGuard = (proceed: () => void) => void;

/**
 * The guards of open screens that have unsaved data or a call. They run before a notification, popup or banner opens
 * another screen.
 */
export class LeaveGuards {
  private guards: readonly LeaveGuard[] = [];

  /** Returns a function that removes the guard. */
  readonly add = (guard: LeaveGuard): (() => void) => {
    this.guards = [guard, ...this.guards];
    return () => {
      this.guards = this.guards.filter((other) => other !== guard);
    };
  };

  /** Runs the guards one after the other, the latest first, and `proceed` once all of them allow it. */
  readonly leave = (proceed: () => void): void =>
    this.guards.reduceRight<() => void>((next, guard) => () => guard(next), proceed)();
}
