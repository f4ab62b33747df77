import { CommonActions, type NavigationContainerRef, StackActions } from "@react-navigation/native";
import type { RouteName } from "../constants/RouteNames";
import type { NavigationTarget } from "./RouteParams";
import { nestedRoute } from "./routePaths";

type Navigator = NavigationContainerRef<Record<string, object | undefined>>;

/**
 * Navigation by a route's own name, wherever the route is mounted. Calls before the navigator is there
 * do nothing.
 */
export class NavigationService {
  private navigator: Navigator | null = null;

  readonly setNavigator = (navigator: Navigator | null) => {
    this.navigator = navigator;
  };

  /** The innermost route that shows, or null before there is one. */
  getActiveRouteName(): RouteName | null {
    return (this.navigator?.getCurrentRoute()?.name as RouteName | undefined) ?? null;
  }

  /** Opens the route, with the navigators around it where they are not open yet. */
  navigate<Name extends RouteName>(routeName: Name, ...[params]: NavigationTarget<Name>) {
    const { name, params: nested } = nestedRoute(routeName, params as object | undefined);
    // An area that is still to open has its first screen below, so that a back press stays in the application.
    this.dispatch(CommonActions.navigate(name, nested && { ...nested, initial: false }));
  }

  /** Puts the route in the place of the one that shows; both must stand in the same stack. */
  replace<Name extends RouteName>(routeName: Name, ...[params]: NavigationTarget<Name>) {
    this.dispatch(StackActions.replace(routeName, params as object | undefined));
  }

  /** Leaves everything behind and opens the route alone, so that no back press returns. */
  resetTo(routeName: RouteName) {
    this.dispatch(CommonActions.reset({ index: 0, routes: [nestedRoute(routeName)] }));
  }

  /** Answers whether there was a screen to go back to. */
  goBack(): boolean {
    if (!this.navigator?.isReady() || !this.navigator.canGoBack()) return false;
    this.navigator.goBack();
    return true;
  }

  private dispatch(action: Parameters<Navigator["dispatch"]>[0]) {
    if (this.navigator?.isReady()) this.navigator.dispatch(action);
  }
}
