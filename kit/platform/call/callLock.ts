import { SnapshotSource } from "../../sdk/SnapshotSource";

interface LockState {
  /**
   * What holds the lock: "line" for a call with a customer, "chat" for a call with a colleague, or "logout". null while
   * the lock is free.
   */
  owner: string | null;
}

/**
 * A lock that allows one call at a time on this phone, with a customer or a colleague. A call acquires it before
 * anything else, and holds it until its line is free. Meanwhile, incoming calls are rejected as busy, and no call can
 * be placed. A logout also acquires the lock, because it would cut off a call.
 */
export class CallLock extends SnapshotSource<LockState> {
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
    let isHeld = true;
    return () => {
      if (!isHeld) return;
      isHeld = false;
      this.change({ owner: null });
    };
  }
}

export const callLock = new CallLock();
