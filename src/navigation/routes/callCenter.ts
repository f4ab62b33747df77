import { RouteNames } from "../../constants/RouteNames";
import { screen, stack } from "../stack";

export const callCenterRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_CALL_CENTER]: screen(
    async () => (await import("../../screens/callScreens")).CallCallCenterScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_KEY_PAD]: screen(
    async () => (await import("../../screens/callScreens")).CallKeyPadScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN]: screen(
    async () => (await import("../../screens/callScreens")).CallCenterCallinScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT]: screen(
    async () => (await import("../../screens/callScreens")).CallCenterCalloutScreen,
  ),
});
