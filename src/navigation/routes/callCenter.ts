import { RouteNames } from "../../constants/RouteNames";
import { stack } from "../stack";
import { workScreen } from "../workScreen";

export const callCenterRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_CALL_CENTER]: workScreen("CallCallCenterScreen"),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_KEY_PAD]: workScreen("CallKeyPadScreen"),
  [RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN]: workScreen("CallCenterCallinScreen"),
  [RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT]: workScreen("CallCenterCalloutScreen"),
});
