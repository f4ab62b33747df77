import { RouteNames } from "../../constants/RouteNames";
import { screen, stack } from "../stack";

export const authenticationRoutes = stack(
  {
    [RouteNames.NAVIGATION_SCREEN_AUTHENTICATION_MAIN]: screen(
      async () =>
        (await import("../../screens/authentication/AuthenticationMainScreen")).AuthenticationMainScreen,
    ),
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
