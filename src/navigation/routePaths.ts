/*
 * Turns the name of a route into the nested target that leads to it from the root navigator.
 * `routePath` looks up in the table which navigator holds the route and climbs until no navigator
 * lists the name; `nestedRoute` then folds this path into parameters. A name that is not listed
 * counts as a route of the root navigator.
 */
import { type RouteName, RouteNames } from "../constants/RouteNames";

/** The routes that hold a navigator, each with the routes of that navigator. */
const navigators: Partial<Record<RouteName, readonly RouteName[]>> = {
  [RouteNames.NAVIGATION_SCREEN_AUTHENTICATION]: [
    RouteNames.NAVIGATION_SCREEN_AUTHENTICATION_MAIN,
    RouteNames.NAVIGATION_SCREEN_AUTHENTICATION_BY_ACCOUNT,
    RouteNames.NAVIGATION_SCREEN_AUTHENTICATION_REGISTER,
  ],
  [RouteNames.NAVIGATION_SCREEN_APPLICATION]: [
    RouteNames.NAVIGATION_SCREEN_APPLICATION_FORM,
    RouteNames.NAVIGATION_SCREEN_APPLICATION_VIDEO_RECORDIND,
    RouteNames.NAVIGATION_SCREEN_APPLICATION_UNVERIFIED,
  ],
  [RouteNames.NAVIGATION_SCREEN_TELESALE]: [
    RouteNames.NAVIGATION_SCREEN_TELESALE_TABS,
    RouteNames.NAVIGATION_SCREEN_TELESALE_JOB,
    RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY,
    RouteNames.NAVIGATION_SCREEN_TELESALE_LEADERBOARD,
    RouteNames.NAVIGATION_SCREEN_TELESALE_BANNER,
  ],
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS]: [
    RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME,
    RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_JOB,
    RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_MORE,
  ],
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB]: [
    RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_LIST_OPENING,
    RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL,
    RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL_PREAPARE,
    RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_FOLLOWING_DATA,
    RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL,
  ],
  [RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY]: [RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL],
  [RouteNames.NAVIGATION_SCREEN_TELESALE_LEADERBOARD]: [
    RouteNames.NAVIGATION_SCREEN_TELESALE_LEADERBOARD_MAIN,
  ],
  [RouteNames.NAVIGATION_SCREEN_TELESALE_BANNER]: [RouteNames.NAVIGATION_SCREEN_TELESALE_BANNER_WEBSITE],
};

/** From the root navigator's route down to the route itself. */
function routePath(routeName: RouteName): RouteName[] {
  // Each level puts the path of its navigator in front of its own name.
  // NAVIGATION_SCREEN_TELESALE_JOB_DETAIL is listed under the job navigator, and that one under
  // NAVIGATION_SCREEN_TELESALE, so the path has three names. The table must not contain a cycle,
  // or the recursion would not end.
  for (const [navigator, routes] of Object.entries(navigators)) {
    if (routes?.includes(routeName)) return [...routePath(navigator as RouteName), routeName];
  }
  return [routeName];
}

/** The target of a navigation with its nested routes, as the navigators take it. */
export function nestedRoute(routeName: RouteName, params?: object): { name: RouteName; params?: object } {
  const [root, ...inner] = routePath(routeName) as [RouteName, ...RouteName[]];
  // Works from the innermost screen outwards. With { jobId: 1 } for the job detail, the first step
  // wraps the parameters as those of the detail screen, and the second wraps that as the
  // parameters of the job navigator.
  const nested = inner.reduceRight<object | undefined>(
    (innerParams, screen) => (innerParams ? { screen, params: innerParams } : { screen }),
    params,
  );
  return nested ? { name: root, params: nested } : { name: root };
}
