import { RouteNames } from "../../constants/RouteNames";
import { stack } from "../stack";
import { workScreen } from "../workScreen";

/** Calls with customers. They lie above all other areas: an applicant who is called does not get to work by it. */
export const callCenterRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN]: workScreen("CallCenterCallinScreen"),
  [RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT]: workScreen("CallCenterCalloutScreen"),
});
