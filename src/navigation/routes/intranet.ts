import { RouteNames } from "../../constants/RouteNames";
import { screen, stack } from "../stack";

export const intranetRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_LIST]: screen(
    async () =>
      (await import("../../screens/telesale/intranet/IntranetFeedListScreen")).IntranetFeedListScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_NEW]: screen(
    async () => (await import("../../screens/telesale/intranet/IntranetFeedNewScreen")).IntranetFeedNewScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_DETAIL]: screen(
    async () =>
      (await import("../../screens/telesale/intranet/IntranetFeedDetailScreen")).IntranetFeedDetailScreen,
  ),
});
