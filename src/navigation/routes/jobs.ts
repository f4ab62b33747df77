/*
 * Defines one stack for jobs and another for companies, which `telesaleRoutes` holds side by side.
 * Neither names a first screen, so a job can open from a notification, for example, without the
 * list of jobs below it.
 */
import { RouteNames } from "../../constants/RouteNames";
import { stack } from "../stack";
import { workScreen } from "../workScreen";

export const jobRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_LIST_OPENING]: workScreen("JobListOpeningScreen"),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL]: workScreen("JobDetailScreen"),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL_PREAPARE]: workScreen("JobCallPrepareScreen"),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_FOLLOWING_DATA]: workScreen("JobFollowingDataScreen"),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL]: workScreen("JobCallScreen"),
});

export const companyRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL]: workScreen("CompanyDetailScreen"),
});
