/*
 * Wraps the bottom tab navigator with the look shared by all its tabs. The icon slot draws the
 * whole item, title included, through `TabItem`, so the navigator's own label is switched off and
 * the title is passed on as the accessibility label.
 */
import { type BottomTabNavigationOptions, createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import { colors } from "kit/look/tokens";
import type { ComponentProps } from "react";
import { useTexts } from "../languages/useTexts";
import { TabItem, type TabRoute, tabTitleKeys } from "./TabItem";

const { Navigator } = createBottomTabNavigator();

/**
 * With the top padding of 10 and no bottom padding, 59 remain for the item.
 */
const barHeight = 69;

export function TabNavigator(props: ComponentProps<typeof Navigator>) {
  const texts = useTexts();
  const screenOptions = ({ route }: { route: { name: string } }): BottomTabNavigationOptions => {
    // The cast is unchecked: a tab's route name must be a key of `tabTitleKeys`, or `TabItem`
    // finds no icons for it.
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
        height: barHeight,
        paddingTop: 10,
        paddingBottom: 0,
        backgroundColor: colors.background,
        borderTopWidth: 0,
        elevation: 0,
      },
    };
  };
  // Comes after the spread, so `screenOptions` passed by a caller have no effect.
  return <Navigator {...props} screenOptions={screenOptions} />;
}
