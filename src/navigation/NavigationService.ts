import { CommonActions, type NavigationContainerRef, StackActions } from "@react-navigation/native";
import { ignoreDoublePress } from "kit/platform/input/pressFilter";
import { LeaveGuards } from "kit/sdk/LeaveGuards";
import type { RouteName } from "../constants/RouteNames";
import { findRoute } from "./findRoute";
import type { TargetScreen } from "./RouteParams";
import { allRoutes } from "./routes/allRoutes";

type Navigator = NavigationContainerRef<Record<string, object | undefined>>;

// An unknown name is passed on, so that React Navigation reports the error.
const resolveRoute = (name: RouteName, params?: object) =>
  findRoute(allRoutes, name, params) ?? { name, params };

/**
 * Opens and closes screens by route name, whichever navigator they belong to. Does nothing before the navigator is
 * ready. After a change of the screen, presses are ignored for a moment, so that the second press of a double press
 * does not hit a button of the new screen.
 */
export class NavigationService {
  private navigator: Navigator | null = null;
  /**
   * The guards of screens with unsaved input. They run before a notification, a popup or a banner opens another screen;
   * see `useLeaveGuard`.
   */
  readonly leaveGuards = new LeaveGuards();

  readonly setNavigator = (navigator: Navigator | null) => {
    this.navigator = navigator;
  };

  /** The name of the current screen; null before the navigator is ready. */
  getActiveRouteName(): RouteName | null {
    return (this.navigator?.getCurrentRoute()?.name as RouteName | undefined) ?? null;
  }

  /** Opens the route, and its parent navigators if needed. Opening a tab closes the screens on top of the tabs. */
  navigate(...[routeName, params]: TargetScreen) {
    ignoreDoublePress();
    const { name, params: nested } = resolveRoute(routeName, params);
    this.dispatch(CommonActions.navigate(name, nested, { pop: true }));
  }

  /** Replaces the current screen. Both routes must belong to the same stack navigator. */
  replace(...[routeName, params]: TargetScreen) {
    ignoreDoublePress();
    this.dispatch(StackActions.replace(routeName, params));
  }

  /** Closes all screens and opens the route, so that Back does not return to them. */
  resetTo(routeName: RouteName) {
    this.dispatch(CommonActions.reset({ index: 0, routes: [resolveRoute(routeName)] }));
  }

  /** Returns false if there is no previous screen. */
  goBack(): boolean {
    if (!this.navigator?.isReady() || !this.navigator.canGoBack()) return false;
    ignoreDoublePress();
    this.navigator.goBack();
    return true;
  }

  private dispatch(action: Parameters<Navigator["dispatch"]>[0]) {
    if (this.navigator?.isReady()) this.navigator.dispatch(action);
  }
}
