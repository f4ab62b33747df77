/*
 * Describes what a stack is built from, so that the native and the browser `createStack` take the
 * same input.
 */
import type { ComponentType, ReactElement } from "react";
import type { RouteName } from "../constants/RouteNames";
import type { AreaRoutes } from "./findRoute";

export interface StackConfig {
  screens: Partial<Record<RouteName, ComponentType | AreaRoutes>>;
  /** Wraps each screen. */
  screenLayout: (props: { children: ReactElement }) => ReactElement;
  initialRouteName: RouteName | undefined;
}
