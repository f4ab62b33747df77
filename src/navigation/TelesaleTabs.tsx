/*
 * Draws a bottom tab bar with three tabs, home, job and more, and opens on home. The local `tab`
 * helper turns a route name into the options of that tab, so its icon and its accessible label
 * both follow from the same name. What the tabs share is set once on the navigator, where the
 * height of the bar grows with the bottom inset of the device.
 */
import { type BottomTabNavigationOptions, createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import { colors } from "kit/look/tokens";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { RouteNames } from "../constants/RouteNames";
import { useTexts } from "../languages/useTexts";
import { TabsHomeScreen } from "../screens/telesale/tabs/home/TabsHomeScreen";
import { TabsJobScreen } from "../screens/telesale/tabs/job/TabsJobScreen";
import { TabsMoreScreen } from "../screens/telesale/tabs/more/TabsMoreScreen";
import { TabItem, type TabRoute, tabTitleKeys } from "./TabItem";

const Tabs = createBottomTabNavigator();

/**
 * The height without the bottom inset. With an inset of 34 the bar is 69 + 34 = 103 high, and the
 * bottom padding of 34 keeps the items above the inset.
 */
const barHeight = 69;

export function TelesaleTabs() {
  const { bottom } = useSafeAreaInsets();
  const texts = useTexts();
  // Defined inside the component because the label needs `texts`. The navigator prints no labels,
  // as `tabBarShowLabel` is false, so the accessibility label is what names the tab for screen
  // readers.
  const tab = (type: TabRoute): BottomTabNavigationOptions => ({
    tabBarIcon: ({ focused }) => <TabItem type={type} focused={focused} />,
    tabBarAccessibilityLabel: texts[tabTitleKeys[type]],
  });

  return (
    <Tabs.Navigator
      initialRouteName={RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME}
      screenOptions={{
        headerShown: false,
        animation: "none",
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
      }}
    >
      <Tabs.Screen
        name={RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME}
        component={TabsHomeScreen}
        options={tab(RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME)}
      />
      <Tabs.Screen
        name={RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_JOB}
        component={TabsJobScreen}
        options={tab(RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_JOB)}
      />
      <Tabs.Screen
        name={RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_MORE}
        component={TabsMoreScreen}
        options={tab(RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_MORE)}
      />
    </Tabs.Navigator>
  );
}
