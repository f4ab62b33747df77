/*
 * Groups the list, the form and the detail of intranet feeds. Without a first screen, a feed can
 * open directly, with no list below it.
 */
import { RouteNames } from "../../constants/RouteNames";
import { stack } from "../stack";
import { workScreen } from "../workScreen";

export const intranetRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_LIST]: workScreen("IntranetFeedListScreen"),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_NEW]: workScreen("IntranetFeedNewScreen"),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_DETAIL]: workScreen("IntranetFeedDetailScreen"),
});
