/*
 * Declares the five tabs while leaving the code of the tab bar to be loaded on demand. The factory
 * joins the lazy bar with the table of routes, so the routes are known before the bar has loaded.
 * `preloadHome` can fetch the bar and the home tab ahead of their first rendering.
 */
import { createNavigatorFactory } from "@react-navigation/native";
import { lazyComponent } from "kit/layers/lazyComponent";
import { RouteNames } from "../../constants/RouteNames";
import type { AreaRoutes } from "../findRoute";
import { LoadingScreen, screenLayout } from "../stack";
import { workScreen } from "../workScreen";

const TabBar = lazyComponent(async () => (await import("../TabNavigator")).TabNavigator, LoadingScreen);
/**
 * Kept in a constant so that `preloadHome` loads the same component that the home tab renders.
 */
const HomeScreen = workScreen("TabsHomeScreen");
const createTabs = createNavigatorFactory(TabBar);

/** The tabs, in the order of the tab bar. */
export const tabRoutes: AreaRoutes = createTabs({
  initialRouteName: RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME,
  screenLayout,
  screens: {
    [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME]: HomeScreen,
    [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_MESSAGE]: workScreen("TabsMessageScreen"),
    [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_JOB]: workScreen("TabsJobScreen"),
    [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_TEAM]: workScreen("TabsTeamScreen"),
    [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_MORE]: workScreen("TabsMoreScreen"),
  },
});

/** Preloads the code of the home tab. Errors are ignored, because rendering the tab retries. */
export function preloadHome(): void {
  // Neither load is awaited, so both start at once.
  for (const { load } of [TabBar, HomeScreen]) load().catch(() => {});
}
