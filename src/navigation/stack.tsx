import { useIsFocused } from "@react-navigation/native";
import { Inert } from "kit/layers/Inert";
import { lazyComponent } from "kit/layers/lazyComponent";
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
export const screen = (load: () => Promise<ComponentType>) => lazyComponent(load, LoadingScreen);

/** Makes a hidden screen inert, so that the Tab key and screen readers skip it. */
function Screen({ children }: { children: ReactElement }) {
  return (
    <Inert style={{ flex: 1 }} when={!useIsFocused()}>
      <ScreenBoundary>{children}</ScreenBoundary>
    </Inert>
  );
}

export const screenLayout = ({ children }: { children: ReactElement }) => <Screen>{children}</Screen>;

/**
 * Creates a stack navigator.
 *
 * @param firstScreen always at the bottom of the stack, so that Back leads to it even if the agent came from another
 * navigator
 */
export const stack = (screens: StackConfig["screens"], firstScreen?: RouteName): AreaRoutes =>
  createStack({ screens, screenLayout, initialRouteName: firstScreen });
