import { RouteNames } from "../../constants/RouteNames";
import { stack } from "../stack";
import { workScreen } from "../workScreen";

/**
 * The screens for calls with customers. They are not part of `telesaleRoutes`, because that navigator opens the tabs
 * below each screen: after a call, Back would lead an applicant to the tabs, which are only for verified agents.
 */
export const callCenterRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN]: workScreen("CallCenterCallinScreen"),
  [RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT]: workScreen("CallCenterCalloutScreen"),
});
