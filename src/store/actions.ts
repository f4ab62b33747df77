/*
 * Defines the store's actions and the functions that create them. Each change has a `…_CALL` and a
 * `…_RETURN` type with the same payload. The creators build the `…_CALL` action, but the reducers
 * store a value only on `…_RETURN`, so something must answer each call.
 */
import type { AuthenticatedData } from "../api/records/user";
import type { LanguageType } from "../constants/LanguageTypes";
import type { ThemeType } from "../constants/ThemeTypes";

interface LanguagePayload {
  newLanguage: LanguageType;
}
interface ThemePayload {
  newTheme: ThemeType;
}
interface AuthenticatedDataPayload {
  /**
   * Null means logged out.
   */
  newAuthenticatedData: AuthenticatedData | null;
}

/**
 * Checking `type` narrows `payload` to the matching interface.
 */
export type AppAction =
  | { type: "CHANGE_LANGUAGE_CALL" | "CHANGE_LANGUAGE_RETURN"; payload: LanguagePayload }
  | { type: "CHANGE_THEME_CALL" | "CHANGE_THEME_RETURN"; payload: ThemePayload }
  | {
      type: "CHANGE_AUTHENTICATED_DATA_CALL" | "CHANGE_AUTHENTICATED_DATA_RETURN";
      payload: AuthenticatedDataPayload;
    };

export const changeLanguage = (newLanguage: LanguageType): AppAction => ({
  type: "CHANGE_LANGUAGE_CALL",
  payload: { newLanguage },
});

export const changeTheme = (newTheme: ThemeType): AppAction => ({
  type: "CHANGE_THEME_CALL",
  payload: { newTheme },
});

export const changeAuthenticatedData = (newAuthenticatedData: AuthenticatedData | null): AppAction => ({
  type: "CHANGE_AUTHENTICATED_DATA_CALL",
  payload: { newAuthenticatedData },
});
