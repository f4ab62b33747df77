import { useSyncExternalStore } from "react";
import type { SnapshotSource } from "../sdk/SnapshotSource";

/** One value of a snapshot, or all of them; only a change of what is read draws the component again. */
export function useSnapshot<Snapshot extends object, Value>(
  source: SnapshotSource<Snapshot>,
  read: (snapshot: Readonly<Snapshot>) => Value,
): Value {
  const getValue = () => read(source.getSnapshot());
  return useSyncExternalStore(source.subscribe, getValue, getValue);
}
