import { useRoute } from "@react-navigation/native";
import type { PastCall } from "../api/records/call";
import type { Contact } from "../api/records/contact";
import type { Notification } from "../api/records/notification";
import type { Id } from "../api/records/user";
import type { RouteName, RouteNames } from "../constants/RouteNames";
import type { FeedFields } from "../libs/tessel/sdk/core/operations";

interface JobCallParams {
  jobId: Id;
  initialContact?: Contact;
}

/** An incoming call from a customer. */
export interface CallinStartParams {
  /** The SIP line's ID for the call. */
  callId: string;
  /** Empty if the caller hides it. */
  fromPhoneNumber: string;
}

/** The parameters of each route. Routes that are not listed have none. */
interface RouteParams {
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL]: { jobId: Id };
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL_PREAPARE]: JobCallParams;
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_FOLLOWING_DATA]: { jobId: Id };
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL]: JobCallParams;
  [RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL]: { companyId: Id };
  [RouteNames.NAVIGATION_SCREEN_TELESALE_LEADERBOARD_MAIN]: { jobId?: Id } | undefined;
  [RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_RESULT]: { call: PastCall };
  [RouteNames.NAVIGATION_SCREEN_TELESALE_WITHDRAW_DETAIL]: { withdrawId: Id };
  [RouteNames.NAVIGATION_SCREEN_TELESALE_NOTIFICATION_MESSAGE]: { notification: Notification };
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_DETAIL]: { teamId: Id };
  [RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_NEW]: { initialData: FeedFields } | undefined;
  [RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_DETAIL]: { feedKey: string };
  [RouteNames.NAVIGATION_SCREEN_TELESALE_BANNER_WEBSITE]: { title: string; url: string };
  [RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN]: CallinStartParams;
  [RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT]: { toPhoneNumber: string };
}

type ParamsOf<Name> = Name extends keyof RouteParams ? RouteParams[Name] : undefined;

/** A route name with the parameters of that route. */
export type TargetScreen = {
  [Name in RouteName]: undefined extends ParamsOf<Name>
    ? [routeName: Name, params?: ParamsOf<Name>]
    : [routeName: Name, params: ParamsOf<Name>];
}[RouteName];

/** The parameters that the screen was opened with. */
export function useRouteParams<Name extends keyof RouteParams>(_routeName: Name): RouteParams[Name] {
  return useRoute().params as RouteParams[Name];
}
