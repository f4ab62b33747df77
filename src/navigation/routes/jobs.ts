import { RouteNames } from "../../constants/RouteNames";
import { screen, stack } from "../stack";

export const jobRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_LIST_OPENING]: screen(
    async () => (await import("../../screens/telesale/job/JobListOpeningScreen")).JobListOpeningScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL]: screen(
    async () => (await import("../../screens/telesale/job/detail/JobDetailScreen")).JobDetailScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL_PREAPARE]: screen(
    async () => (await import("../../screens/callScreens")).JobCallPrepareScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_FOLLOWING_DATA]: screen(
    async () =>
      (await import("../../screens/telesale/followingData/JobFollowingDataScreen")).JobFollowingDataScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL]: screen(
    async () => (await import("../../screens/callScreens")).JobCallScreen,
  ),
});

export const companyRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL]: screen(
    async () => (await import("../../screens/telesale/company/CompanyDetailScreen")).CompanyDetailScreen,
  ),
});
