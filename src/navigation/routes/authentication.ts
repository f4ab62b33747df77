/*
 * Groups the screens for signing in and registering into one stack. The main screen is also passed
 * as the first screen, so it lies below the other two: even when one of those is opened directly,
 * Back leads to the main screen.
 */
import { RouteNames } from "../../constants/RouteNames";
import { AuthenticationMainScreen } from "../../screens/authentication/AuthenticationMainScreen";
import { screen, stack } from "../stack";

export const authenticationRoutes = stack(
  {
    // Not lazy-loaded, because it is nearly always the first screen of a new agent.
    [RouteNames.NAVIGATION_SCREEN_AUTHENTICATION_MAIN]: AuthenticationMainScreen,
    [RouteNames.NAVIGATION_SCREEN_AUTHENTICATION_BY_ACCOUNT]: screen(
      async () =>
        (await import("../../screens/authentication/AuthenticationByAccountScreen"))
          .AuthenticationByAccountScreen,
    ),
    [RouteNames.NAVIGATION_SCREEN_AUTHENTICATION_REGISTER]: screen(
      async () =>
        (await import("../../screens/authentication/AuthenticationRegisterScreen"))
          .AuthenticationRegisterScreen,
    ),
  },
  RouteNames.NAVIGATION_SCREEN_AUTHENTICATION_MAIN,
);
