import type { Middleware } from "redux";
import type { AppAction } from "./actions";

/** Logs every action if `enabled`. Of a session only the agent's ID is logged, never the token. */
export function createActionLogger(enabled: boolean, write: (line: string) => void): Middleware {
  return () => (next) => (action) => {
    if (enabled) {
      write(describe(action as AppAction));
    }
    return next(action);
  };
}

function describe({ type, payload }: AppAction): string {
  if (payload && "newAuthenticatedData" in payload) {
    const session = payload.newAuthenticatedData;
    return `${type} ${session ? `agent ${session.user?.uid}` : "no session"}`;
  }
  return `${type} ${JSON.stringify(payload)}`;
}
