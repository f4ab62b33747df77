import type { Middleware } from "redux";
import type { AppAction } from "./actions";

/** Writes every action while it is enabled; of a session only the agent's id, never the token. */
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
