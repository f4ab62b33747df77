import { createNavigatorFactory } from "@react-navigation/native";
import { onDemand } from "kit/layers/onDemand";
import { RouteNames } from "../../constants/RouteNames";
import type { AreaRoutes } from "../findRoute";
import { screen, screenLayout } from "../stack";

const createTabs = createNavigatorFactory(
  onDemand(async () => (await import("../TabNavigator")).TabNavigator),
);

/** In the order of the bar. */
export const tabRoutes: AreaRoutes = createTabs({
  initialRouteName: RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME,
  screenLayout,
  screens: {
    [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME]: screen(
      async () => (await import("../../screens/telesale/tabs/home/TabsHomeScreen")).TabsHomeScreen,
    ),
    [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_MESSAGE]: screen(
      async () => (await import("../../screens/telesale/tabs/message/TabsMessageScreen")).TabsMessageScreen,
    ),
    [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_JOB]: screen(
      async () => (await import("../../screens/telesale/tabs/job/TabsJobScreen")).TabsJobScreen,
    ),
    [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_TEAM]: screen(
      async () => (await import("../../screens/telesale/tabs/team/TabsTeamScreen")).TabsTeamScreen,
    ),
    [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_MORE]: screen(
      async () => (await import("../../screens/telesale/tabs/more/TabsMoreScreen")).TabsMoreScreen,
    ),
  },
});
