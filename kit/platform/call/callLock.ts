import { SnapshotSource } from "../../sdk/SnapshotSource";

interface PhoneState {
  /** "line", "chat" or "logout"; null while the phone is free. */
  owner: string | null;
}

/**
 * A lock that allows one call at a time on this phone, over any network. A call acquires it first of all and holds it
 * until its line is free. Without the lock, an incoming call is rejected as busy, and no call can be placed. A logout
 * acquires it, too.
 */
export class CallLock extends SnapshotSource<PhoneState> {
  constructor() {
    super({ owner: null });
  }

  get isTaken(): boolean {
    return this.snapshot.owner !== null;
  }

  /** Acquires the lock. Returns a function that releases it, or null if the lock is already held. */
  take(owner: string): (() => void) | null {
    if (this.isTaken) return null;
    this.change({ owner });
    let held = true;
    return () => {
      if (!held) return;
      held = false;
      this.change({ owner: null });
    };
  }
}

export const callLock = new CallLock();
