/** Screens with something to lose, which are asked before anything from outside leads the user away from them. */
export class LeaveGuards {
  private guards: readonly (() => boolean)[] = [];

  /** @param hasToStay tells the user why, if so; answers how to be asked no more */
  readonly add = (hasToStay: () => boolean): (() => void) => {
    this.guards = [hasToStay, ...this.guards];
    return () => {
      this.guards = this.guards.filter((other) => other !== hasToStay);
    };
  };

  /** Whether no open screen keeps the user; one that does says why. */
  readonly canLeave = (): boolean => !this.guards.some((hasToStay) => hasToStay());
}
