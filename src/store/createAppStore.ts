import { setPageLanguage } from "kit/platform/device/pageLanguage";
import { applyMiddleware, legacy_createStore as createStore } from "redux";
import { Config } from "../Config";
import { createActionLogger } from "./createActionLogger";
import { dispatchReturnActions } from "./dispatchReturnActions";
import { rootReducer } from "./reducers";

/**
 * The app's own code "vn" is not the standard code of Vietnamese, which is "vi".
 */
const languageCodes = { en: "en", vn: "vi" } as const;

export function createAppStore() {
  const actionLogger = createActionLogger(Config.LOGGER.ACTION_LOGGER, console.log);
  // An action dispatched by a middleware runs through the whole chain again, so the logger also
  // sees each `…_RETURN`.
  const store = createStore(rootReducer, applyMiddleware(actionLogger, dispatchReturnActions));
  // Runs after every action, not only after a language change.
  store.subscribe(() => setPageLanguage(languageCodes[store.getState().appLanguage.current]));
  return store;
}

export type AppStore = ReturnType<typeof createAppStore>;
