import { applyMiddleware, legacy_createStore as createStore } from "redux";
import { createEpicMiddleware } from "redux-observable";
import { Config } from "../Config";
import type { AppAction } from "./actions";
import { createActionLogger } from "./createActionLogger";
import { rootEpic } from "./epics";
import { rootReducer } from "./reducers";

export function createAppStore() {
  const epicMiddleware = createEpicMiddleware<AppAction, AppAction>();
  const actionLogger = createActionLogger(Config.LOGGER.ACTION_LOGGER, console.log);
  const store = createStore(rootReducer, applyMiddleware(actionLogger, epicMiddleware));
  epicMiddleware.run(rootEpic);
  return store;
}

export type AppStore = ReturnType<typeof createAppStore>;
