import type { Middleware } from "redux";
import type { AppAction } from "./actions";

/** After each `…_CALL` action, dispatches the `…_RETURN` action with the same payload, which changes the state. */
export const dispatchReturnActions: Middleware =
  ({ dispatch }) =>
  (next) =>
  (action) => {
    const result = next(action);
    const { type, payload } = action as AppAction;
    if (type.endsWith("_CALL")) dispatch({ type: type.replace(/CALL$/, "RETURN"), payload });
    return result;
  };
