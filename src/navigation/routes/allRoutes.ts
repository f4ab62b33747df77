import { RouteNames } from "../../constants/RouteNames";
import { MaintainScreen } from "../../screens/MaintainScreen";
import { SplashScreen } from "../../screens/SplashScreen";
import { stack } from "../stack";
import { applicationRoutes } from "./application";
import { authenticationRoutes } from "./authentication";
import { callCenterRoutes } from "./callCenter";
import { telesaleRoutes } from "./telesale";

/** All routes of the application. The first one opens at the start. */
export const allRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_SPLASH]: SplashScreen,
  [RouteNames.NAVIGATION_SCREEN_MAINTAIN]: MaintainScreen,
  [RouteNames.NAVIGATION_SCREEN_AUTHENTICATION]: authenticationRoutes,
  [RouteNames.NAVIGATION_SCREEN_APPLICATION]: applicationRoutes,
  [RouteNames.NAVIGATION_SCREEN_TELESALE]: telesaleRoutes,
  [RouteNames.NAVIGATION_SCREEN_CALL_CENTER]: callCenterRoutes,
});
