import type { createStaticNavigation } from "@react-navigation/native";
import type { RouteName } from "../constants/RouteNames";

/** A navigator with its screens, and with the navigators inside it. */
export type AreaRoutes = Parameters<typeof createStaticNavigation>[0];

interface OpenedRoute {
  name: RouteName;
  params?: object;
}

/** The route inside the navigators around it, as the outermost one takes it; null when no screen has the name. */
export function findRoute({ config }: AreaRoutes, routeName: RouteName, params?: object): OpenedRoute | null {
  for (const [name, entry] of Object.entries(config.screens ?? {}) as [RouteName, object][]) {
    if (name === routeName) return { name, params };
    const inner = "config" in entry ? findRoute(entry as AreaRoutes, routeName, params) : null;
    if (inner) return { name, params: nestedParams((entry as AreaRoutes).config, inner) };
  }
  return null;
}

const nestedParams = ({ initialRouteName: home }: AreaRoutes["config"], { name, params }: OpenedRoute) => ({
  screen: name,
  params,
  // An area with a home has it below, so that a back press stays in the area; and it has only one.
  initial: home === undefined,
  pop: name === home,
});
