import { useSyncExternalStore } from "react";
import type { JobCall } from "./JobCall";
import type { JobCallSnapshot } from "./jobCallStates";

/** One value of the call; only a change of that value draws the component again. */
export function useJobCall<Value>(call: JobCall, read: (snapshot: JobCallSnapshot) => Value): Value {
  const getValue = () => read(call.getSnapshot());
  return useSyncExternalStore(call.subscribe, getValue, getValue);
}
