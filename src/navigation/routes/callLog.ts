import { RouteNames } from "../../constants/RouteNames";
import { screen, stack } from "../stack";

export const callLogRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_LOG]: screen(
    async () => (await import("../../screens/telesale/callLog/CallLogScreen")).CallLogScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_RESULT]: screen(
    async () => (await import("../../screens/telesale/callLog/result/CallResultScreen")).CallResultScreen,
  ),
});
