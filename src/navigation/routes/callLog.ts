/*
 * Groups the call log and related call screens into one stack. It names no first screen, so each
 * can open without the log below it.
 */
import { RouteNames } from "../../constants/RouteNames";
import { stack } from "../stack";
import { workScreen } from "../workScreen";

export const callLogRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_LOG]: workScreen("CallLogScreen"),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_RESULT]: workScreen("CallResultScreen"),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_CALL_CENTER]: workScreen("CallCallCenterScreen"),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_KEY_PAD]: workScreen("CallKeyPadScreen"),
});
