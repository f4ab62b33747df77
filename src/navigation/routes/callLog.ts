import { RouteNames } from "../../constants/RouteNames";
import { screen, stack } from "../stack";

export const callLogRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_LOG]: screen(
    async () => (await import("../../screens/callScreens")).CallLogScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_RESULT]: screen(
    async () => (await import("../../screens/callScreens")).CallResultScreen,
  ),
});
