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

/** A screen whose code is lazy-loaded when it first opens. */
export const screen = (load: () => Promise<ComponentType>) => onDemand(load, LoadingScreen);

/** Makes a hidden screen inert, so that the Tab key and screen readers skip it. */
function Screen({ children }: { children: ReactElement }) {
  return (
    <OutOfReach style={{ flex: 1 }} when={!useIsFocused()}>
      <ScreenBoundary>{children}</ScreenBoundary>
    </OutOfReach>
  );
}

export const screenLayout = ({ children }: { children: ReactElement }) => <Screen>{children}</Screen>;

/**
 * Creates a stack navigator.
 *
 * @param home the screen to which Back leads from the others, also if they were opened from another navigator
 */
export const stack = (screens: StackConfig["screens"], home?: RouteName): AreaRoutes =>
  createStack({ screens, screenLayout, initialRouteName: home });
