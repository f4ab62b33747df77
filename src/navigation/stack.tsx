import { useIsFocused } from "@react-navigation/native";
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from "@react-navigation/native-stack";
import { OutOfReach } from "kit/layers/OutOfReach";
import { onDemand } from "kit/layers/onDemand";
import type { ComponentType, ReactElement } from "react";
import { View } from "react-native";
import { MiddleBlock } from "../common/MiddleBlock";
import type { RouteName } from "../constants/RouteNames";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";
import type { AreaRoutes } from "./findRoute";
import { ScreenBoundary } from "./ScreenBoundary";

function LoadingScreen() {
  const texts = useTexts();
  const theme = useTheme();
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <MiddleBlock text={texts.LOADING_TEXT} />
    </View>
  );
}

/** A screen whose code is loaded when it is first opened. */
export const screen = (load: () => Promise<ComponentType>) => onDemand(load, LoadingScreen);

/** The Tab key and screen readers pass over a screen that does not show. */
function Screen({ children }: { children: ReactElement }) {
  return (
    <OutOfReach style={{ flex: 1 }} when={!useIsFocused()}>
      <ScreenBoundary>{children}</ScreenBoundary>
    </OutOfReach>
  );
}

export const screenLayout = ({ children }: { children: ReactElement }) => <Screen>{children}</Screen>;

/** Screens draw their own header, and only buttons leave a screen. */
const screenOptions: NativeStackNavigationOptions = { headerShown: false, gestureEnabled: false };

/**
 * Screens that lie one above the other.
 *
 * @param home the screen that the others have below them, also when one of them is opened from elsewhere
 */
export const stack = (
  screens: Partial<Record<RouteName, ComponentType | AreaRoutes>>,
  home?: RouteName,
): AreaRoutes => createNativeStackNavigator({ screenOptions, screenLayout, screens, initialRouteName: home });
