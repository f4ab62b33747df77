import { applyMiddleware, legacy_createStore as createStore } from "redux";
import { Config } from "../Config";
import { answerCalls } from "./answerCalls";
import { createActionLogger } from "./createActionLogger";
import { rootReducer } from "./reducers";

export function createAppStore() {
  const actionLogger = createActionLogger(Config.LOGGER.ACTION_LOGGER, console.log);
  return createStore(rootReducer, applyMiddleware(actionLogger, answerCalls));
}

export type AppStore = ReturnType<typeof createAppStore>;
