import { useSyncExternalStore } from "react";
import type { CallResult, CallResultState } from "./CallResult";

/** One value of a call result; only a change of that value draws the component again. */
export function useCallResult<Value>(result: CallResult, read: (state: CallResultState) => Value): Value {
  const getValue = () => read(result.getState());
  return useSyncExternalStore(result.subscribe, getValue, getValue);
}
