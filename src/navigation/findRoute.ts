import type { createStaticNavigation } from "@react-navigation/native";
import type { RouteName } from "../constants/RouteNames";

/** A navigator with its screens and its nested navigators. */
export type AreaRoutes = Parameters<typeof createStaticNavigation>[0];

interface RouteToOpen {
  name: RouteName;
  params?: object;
}

/**
 * Finds a screen in nested navigators. Returns the route to open in the outermost navigator, whose parameters lead to
 * the screen; null if there is no such screen.
 */
export function findRoute({ config }: AreaRoutes, routeName: RouteName, params?: object): RouteToOpen | null {
  for (const [name, entry] of Object.entries(config.screens ?? {}) as [RouteName, object][]) {
    if (name === routeName) return { name, params };
    const nestedRoute = "config" in entry ? findRoute(entry as AreaRoutes, routeName, params) : null;
    if (nestedRoute) return { name, params: nestedParams((entry as AreaRoutes).config, nestedRoute) };
  }
  return null;
}

const nestedParams = (
  { initialRouteName: firstScreen }: AreaRoutes["config"],
  { name, params }: RouteToOpen,
) => ({
  screen: name,
  params,
  // With `initial: false`, the first screen of the navigator is opened below the route, so that Back leads to that
  // screen and not out of the navigator. `pop` returns to a first screen that is already open instead of opening it
  // twice.
  initial: firstScreen === undefined,
  pop: name === firstScreen,
});
