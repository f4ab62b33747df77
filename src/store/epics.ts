/*
 * Answers each `…_CALL` action with its `…_RETURN` action, as redux-observable streams merged into
 * one root epic.
 */
import { combineEpics, type Epic } from "redux-observable";
import type { AppAction } from "./actions";
import { filter, map } from "./rxjs";

type AppEpic = Epic<AppAction, AppAction>;

/**
 * Lets only `callType` through, so the emitted `returnType` action does not trigger the same epic
 * again. The payload is copied shallowly.
 */
function answer(callType: AppAction["type"], returnType: AppAction["type"]): AppEpic {
  return (action$) =>
    action$.pipe(
      filter((action) => action.type === callType),
      map((action) => ({ type: returnType, payload: { ...action.payload } }) as AppAction),
    );
}

const changeLanguageEpic = answer("CHANGE_LANGUAGE_CALL", "CHANGE_LANGUAGE_RETURN");
const changeThemeEpic = answer("CHANGE_THEME_CALL", "CHANGE_THEME_RETURN");
const changeAuthenticatedDataEpic = answer(
  "CHANGE_AUTHENTICATED_DATA_CALL",
  "CHANGE_AUTHENTICATED_DATA_RETURN",
);

export const rootEpic = combineEpics(changeLanguageEpic, changeThemeEpic, changeAuthenticatedDataEpic);
