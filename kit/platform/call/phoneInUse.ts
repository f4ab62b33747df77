import { SnapshotSource } from "../../sdk/SnapshotSource";

interface PhoneState {
  /** Who has the phone, for whoever asks why it is taken. */
  owner: string | null;
}

/**
 * Whether a call occupies this phone, over whichever network it goes. A call takes the phone before anything
 * else happens and holds it until its line is free; who cannot take it answers as busy, or places no call. A logout
 * takes it, too.
 */
export class PhoneInUse extends SnapshotSource<PhoneState> {
  constructor() {
    super({ owner: null });
  }

  get isTaken(): boolean {
    return this.snapshot.owner !== null;
  }

  /** Answers how to give the phone back, or null while somebody else has it. */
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

export const phoneInUse = new PhoneInUse();
