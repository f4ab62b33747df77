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

/** The session, or null when nobody is logged in. */
export function useAuthenticatedData(): AuthenticatedData | null {
  return useSelector((state: AppState) => state.appAuthenticatedData.current);
}

/** What requests are sent with; empty only for the moment in which a logout leaves the screen. */
export const useToken = (): string => useAuthenticatedData()?.token ?? "";

const actionCreators = { changeLanguage, changeTheme, changeAuthenticatedData };

/** Dispatching functions that stay the same from render to render. */
export function useStoreActions(): typeof actionCreators {
  const store = useStore();
  const [actions] = useState(() => bindActionCreators(actionCreators, store.dispatch));
  return actions;
}
