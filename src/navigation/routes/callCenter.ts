import { RouteNames } from "../../constants/RouteNames";
import { stack } from "../stack";
import { workScreen } from "../workScreen";

/**
 * Calls with customers. These screens are outside the working area (`telesaleRoutes`), so that an incoming call gives
 * an applicant no access to it.
 */
export const callCenterRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN]: workScreen("CallCenterCallinScreen"),
  [RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT]: workScreen("CallCenterCalloutScreen"),
});
