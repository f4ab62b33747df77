import { useLayoutEffect } from "react";
import { SnapshotSource } from "../sdk/SnapshotSource";

let moment = 0;

/** Counts up, so that everybody knows what opened before what. */
export const nextMoment = () => {
  moment += 1;
  return moment;
};

class FirstPlace extends SnapshotSource<{ since: number }> {
  private readonly taken = new Set<number>();

  constructor() {
    super({ since: 0 });
  }

  /** Answers how to give the place back. */
  take() {
    const since = nextMoment();
    this.taken.add(since);
    this.tell();
    return () => {
      this.taken.delete(since);
      this.tell();
    };
  }

  private tell() {
    this.change({ since: Math.max(0, ...this.taken) });
  }
}

/** What has opened up to `since` steps aside; 0 when nothing comes first. */
export const firstPlace = new FirstPlace();

/**
 * For the screen of an incoming call: it comes first, whatever sheet, guide, form or question lies open. Those
 * step aside as they are and show again after it; what opens during the call lies above it as ever.
 */
export function useFirstPlace(isTaken = true) {
  useLayoutEffect(() => (isTaken ? firstPlace.take() : undefined), [isTaken]);
}
