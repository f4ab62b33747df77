import { useRoute } from "@react-navigation/native";
import type { Contact } from "../api/records/contact";
import type { Id } from "../api/records/user";
import type { RouteNames } from "../constants/RouteNames";

interface JobCallParams {
  jobId: Id;
  initialContact?: Contact;
}

/** What a route is opened with; routes that are not listed take nothing. */
interface RouteParams {
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL]: { jobId: Id };
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL_PREAPARE]: JobCallParams;
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_FOLLOWING_DATA]: { jobId: Id };
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL]: JobCallParams;
  [RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL]: { companyId: Id };
  [RouteNames.NAVIGATION_SCREEN_TELESALE_LEADERBOARD_MAIN]: { jobId?: Id } | undefined;
  [RouteNames.NAVIGATION_SCREEN_TELESALE_BANNER_WEBSITE]: { title: string; url: string };
}

export type ParamsOf<Name> = Name extends keyof RouteParams ? RouteParams[Name] : undefined;

export type NavigationTarget<Name> =
  undefined extends ParamsOf<Name> ? [params?: ParamsOf<Name>] : [params: ParamsOf<Name>];

/** The parameters that the screen was opened with. */
export function useRouteParams<Name extends keyof RouteParams>(_routeName: Name): RouteParams[Name] {
  return useRoute().params as RouteParams[Name];
}
