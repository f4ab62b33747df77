import { useState } from "react";
import { useSelector, useStore } from "react-redux";
import { bindActionCreators } from "redux";
import type { AuthenticatedData } from "../api/records/user";
import type { LanguageType } from "../constants/LanguageTypes";
import type { ThemeType } from "../constants/ThemeTypes";
import { changeAuthenticatedData, changeLanguage, changeTheme } from "./actions";
import type { AppState } from "./reducers";

export function useLanguage(): LanguageType {
  return useSelector((state: AppState) => state.appLanguage.current);
}

export function useThemeName(): ThemeType {
  return useSelector((state: AppState) => state.appTheme.current);
}

/** The agent's session; null while logged out. */
export function useAuthenticatedData(): AuthenticatedData | null {
  return useSelector((state: AppState) => state.appAuthenticatedData.current);
}

/** The session token for requests. Only empty for a moment at logout, before the screen is unmounted. */
export const useToken = (): string => useAuthenticatedData()?.token ?? "";

const actionCreators = { changeLanguage, changeTheme, changeAuthenticatedData };

/** Functions that dispatch the store's actions. They stay the same in all renders. */
export function useStoreActions(): typeof actionCreators {
  const store = useStore();
  const [actions] = useState(() => bindActionCreators(actionCreators, store.dispatch));
  return actions;
}
