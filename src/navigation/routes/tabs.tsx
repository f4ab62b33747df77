/*
 * Defines the four tabs of the working area and draws their bar. The static part maps each route
 * to a lazy-loaded screen. The component given to `with` renders the navigator itself, because the
 * options of the bar depend on hooks: the safe area for its height and the texts for its labels.
 */
import { type BottomTabNavigationOptions, createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import { colors } from "kit/look/tokens";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { RouteNames } from "../../constants/RouteNames";
import { useTexts } from "../../languages/useTexts";
import { screen, screenLayout } from "../stack";
import { TabItem, type TabRoute, tabTitleKeys } from "../TabItem";

/**
 * The height above the bottom inset. With an inset of 20 the bar is 69 + 20 = 89 high, of which 20
 * are padding at the bottom.
 */
const barHeight = 69;

export const tabRoutes = createBottomTabNavigator({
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
    [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_MORE]: screen(
      async () => (await import("../../screens/telesale/tabs/more/TabsMoreScreen")).TabsMoreScreen,
    ),
  },
}).with(({ Navigator }) => {
  const { bottom } = useSafeAreaInsets();
  const texts = useTexts();
  // The navigator calls this function for each tab, so one definition serves them all and only the
  // icon and the label differ.
  const screenOptions = ({ route }: { route: { name: string } }): BottomTabNavigationOptions => {
    // The cast holds only while every route in the table above is also a `TabRoute`. A new tab
    // therefore needs an entry in `tabTitleKeys` too, or it has no label.
    const type = route.name as TabRoute;
    return {
      headerShown: false,
      animation: "none",
      tabBarIcon: ({ focused }) => <TabItem type={type} focused={focused} />,
      tabBarAccessibilityLabel: texts[tabTitleKeys[type]],
      tabBarShowLabel: false,
      tabBarIconStyle: { flex: 1, width: "100%" },
      tabBarItemStyle: { padding: 0 },
      tabBarStyle: {
        height: barHeight + bottom,
        paddingTop: 10,
        paddingBottom: bottom,
        backgroundColor: colors.ground,
        borderTopWidth: 0,
        elevation: 0,
      },
    };
  };
  return <Navigator screenOptions={screenOptions} />;
});
