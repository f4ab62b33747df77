/** Goes on at once, once the user agrees, or never; then it tells the user why. */
export type LeaveGuard = (goOn: () => void) => void;

/** Screens with something to lose, which are asked before anything from outside leads the user away from them. */
export class LeaveGuards {
  private guards: readonly LeaveGuard[] = [];

  /** Answers how to be asked no more. */
  readonly add = (guard: LeaveGuard): (() => void) => {
    this.guards = [guard, ...this.guards];
    return () => {
      this.guards = this.guards.filter((other) => other !== guard);
    };
  };

  /** Goes on when every open screen lets the user go, asking one after the other. */
  readonly leave = (goOn: () => void): void =>
    this.guards.reduceRight<() => void>((next, guard) => () => guard(next), goOn)();
}
