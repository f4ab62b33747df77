import { useSyncExternalStore } from "react";
import type { SnapshotSource } from "../sdk/SnapshotSource";

/** Returns what `read` selects from the snapshot. The component re-renders only when that value changes. */
export function useSnapshot<Snapshot extends object, Value>(
  source: SnapshotSource<Snapshot>,
  read: (snapshot: Readonly<Snapshot>) => Value,
): Value {
  const getValue = () => read(source.getSnapshot());
  return useSyncExternalStore(source.subscribe, getValue, getValue);
}
