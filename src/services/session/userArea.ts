import type { User } from "../../api/records/user";
import { RouteNames } from "../../constants/RouteNames";

export type UserArea =
  | typeof RouteNames.NAVIGATION_SCREEN_APPLICATION_FORM
  | typeof RouteNames.NAVIGATION_SCREEN_APPLICATION_UNVERIFIED
  | typeof RouteNames.NAVIGATION_SCREEN_TELESALE;

/**
 * The agent's first screen, which depends on the status of the KYC application. If `partnersAreVerified`, agents of a
 * partner need no application.
 */
export function userArea({ kyc, partner_id }: User, partnersAreVerified = false): UserArea {
  if (kyc?.verified || (partnersAreVerified && partner_id)) return RouteNames.NAVIGATION_SCREEN_TELESALE;
  return kyc
    ? RouteNames.NAVIGATION_SCREEN_APPLICATION_UNVERIFIED
    : RouteNames.NAVIGATION_SCREEN_APPLICATION_FORM;
}
