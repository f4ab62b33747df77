import { CommonActions, type NavigationContainerRef, StackActions } from "@react-navigation/native";
import { shieldPresses } from "kit/platform/input/pressShield";
import { LeaveGuards } from "kit/sdk/LeaveGuards";
import type { RouteName } from "../constants/RouteNames";
import { findRoute } from "./findRoute";
import type { Target } from "./RouteParams";
import { allRoutes } from "./routes/allRoutes";

type Navigator = NavigationContainerRef<Record<string, object | undefined>>;

// React Navigation reports a name that no screen has.
const routeTo = (name: RouteName, params?: object) => findRoute(allRoutes, name, params) ?? { name, params };

/**
 * Navigation by a route's own name, wherever the route is mounted. Calls before the navigator is there
 * do nothing. The second press of a double press does not reach the screen that opens.
 */
export class NavigationService {
  private navigator: Navigator | null = null;
  /** Asked before a notice, a popup or a banner leads elsewhere; see `useLeaveGuard`. */
  readonly leaveGuards = new LeaveGuards();

  readonly setNavigator = (navigator: Navigator | null) => {
    this.navigator = navigator;
  };

  /** The innermost route that shows, or null before there is one. */
  getActiveRouteName(): RouteName | null {
    return (this.navigator?.getCurrentRoute()?.name as RouteName | undefined) ?? null;
  }

  /** Opens the route, with the navigators around it where they are not open yet. A tab closes what lies above it. */
  navigate(...[routeName, params]: Target) {
    shieldPresses();
    const { name, params: nested } = routeTo(routeName, params);
    this.dispatch(CommonActions.navigate(name, nested, { pop: true }));
  }

  /** Puts the route in the place of the one that shows; both must stand in the same stack. */
  replace(...[routeName, params]: Target) {
    shieldPresses();
    this.dispatch(StackActions.replace(routeName, params));
  }

  /** Leaves everything behind, so that no back press returns. */
  resetTo(routeName: RouteName) {
    this.dispatch(CommonActions.reset({ index: 0, routes: [routeTo(routeName)] }));
  }

  /** Answers whether there was a screen to go back to. */
  goBack(): boolean {
    if (!this.navigator?.isReady() || !this.navigator.canGoBack()) return false;
    shieldPresses();
    this.navigator.goBack();
    return true;
  }

  private dispatch(action: Parameters<Navigator["dispatch"]>[0]) {
    if (this.navigator?.isReady()) this.navigator.dispatch(action);
  }
}
