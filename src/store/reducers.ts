/*
 * Keeps the state in three independent slices, each with its value under `current`. The root
 * reducer hands every action to all three, and each replaces its slice only on its own `…_RETURN`
 * action.
 */
import type { AuthenticatedData } from "../api/records/user";
import { type LanguageType, LanguageTypes } from "../constants/LanguageTypes";
import { type ThemeType, ThemeTypes } from "../constants/ThemeTypes";
import type { AppAction } from "./actions";

interface Slice<Value> {
  current: Value;
}

const initialLanguage: Slice<LanguageType> = { current: LanguageTypes.LANGUAGE_TYPE_VN };
const initialTheme: Slice<ThemeType> = { current: ThemeTypes.THEME_TYPE_CLASSIC };
const initialAuthenticatedData: Slice<AuthenticatedData | null> = { current: null };

/**
 * An undefined slice becomes the initial one. Any other action returns the same slice object, so
 * its identity shows whether it was replaced.
 */
function appLanguage(slice = initialLanguage, action: AppAction): Slice<LanguageType> {
  return action.type === "CHANGE_LANGUAGE_RETURN" ? { current: action.payload.newLanguage } : slice;
}

function appTheme(slice = initialTheme, action: AppAction): Slice<ThemeType> {
  return action.type === "CHANGE_THEME_RETURN" ? { current: action.payload.newTheme } : slice;
}

function appAuthenticatedData(
  slice = initialAuthenticatedData,
  action: AppAction,
): Slice<AuthenticatedData | null> {
  return action.type === "CHANGE_AUTHENTICATED_DATA_RETURN"
    ? { current: action.payload.newAuthenticatedData }
    : slice;
}

export interface AppState {
  appLanguage: Slice<LanguageType>;
  appTheme: Slice<ThemeType>;
  appAuthenticatedData: Slice<AuthenticatedData | null>;
}

/**
 * `state` is undefined when redux creates the store, and `?.` passes that on to the defaults. The
 * outer object is new after every action, so select slices or values rather than the whole state.
 */
export function rootReducer(state: AppState | undefined, action: AppAction): AppState {
  return {
    appLanguage: appLanguage(state?.appLanguage, action),
    appTheme: appTheme(state?.appTheme, action),
    appAuthenticatedData: appAuthenticatedData(state?.appAuthenticatedData, action),
  };
}
