import type { User } from "../../api/records/user";
import { RouteNames } from "../../constants/RouteNames";

/** The screen that an agent belongs on by the state of the application to work. */
export function userArea(user: User) {
  if (!user.kyc) return RouteNames.NAVIGATION_SCREEN_APPLICATION_FORM;
  return user.kyc.verified
    ? RouteNames.NAVIGATION_SCREEN_TELESALE
    : RouteNames.NAVIGATION_SCREEN_APPLICATION_UNVERIFIED;
}
