import { useIsFocused } from "@react-navigation/native";
import { OutOfReach } from "kit/layers/OutOfReach";
import { onDemand } from "kit/layers/onDemand";
import type { ComponentType, ReactElement } from "react";
import { View } from "react-native";
import { MiddleBlock } from "../common/MiddleBlock";
import type { RouteName } from "../constants/RouteNames";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";
import { createStack } from "./createStack";
import type { StackConfig } from "./createStackTypes";
import type { AreaRoutes } from "./findRoute";
import { ScreenBoundary } from "./ScreenBoundary";

export function LoadingScreen() {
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

/**
 * Screens that lie one above the other.
 *
 * @param home the screen that the others have below them, also when one of them is opened from elsewhere
 */
export const stack = (screens: StackConfig["screens"], home?: RouteName): AreaRoutes =>
  createStack({ screens, screenLayout, initialRouteName: home });
