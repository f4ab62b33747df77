/** Base class for state that outlives a render. Components read it with `useSnapshot`. */
export abstract class SnapshotSource<Snapshot extends object> {
  private readonly listeners = new Set<() => void>();

  constructor(protected snapshot: Readonly<Snapshot>) {}

  readonly getSnapshot = () => this.snapshot;

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  protected change(changes: Partial<Snapshot>): void {
    this.snapshot = { ...this.snapshot, ...changes };
    for (const listener of this.listeners) listener();
  }
}
