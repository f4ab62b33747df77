import type { Middleware } from "redux";
import type { AppAction } from "./actions";

/** Lets each `…_CALL` action be followed by its `…_RETURN`, which the reducers store. */
export const answerCalls: Middleware =
  ({ dispatch }) =>
  (next) =>
  (action) => {
    const result = next(action);
    const { type, payload } = action as AppAction;
    if (type.endsWith("_CALL")) dispatch({ type: type.replace(/CALL$/, "RETURN"), payload });
    return result;
  };
