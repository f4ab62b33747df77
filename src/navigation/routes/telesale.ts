import { RouteNames } from "../../constants/RouteNames";
import { stack } from "../stack";
import { workScreen } from "../workScreen";
import { callLogRoutes } from "./callLog";
import { intranetRoutes } from "./intranet";
import { companyRoutes, jobRoutes } from "./jobs";
import { notificationRoutes } from "./notifications";
import { tabRoutes } from "./tabs";
import { teamRoutes } from "./teams";
import { transactionRoutes, withdrawRoutes } from "./wallet";

/** The working area of verified agents: the tabs, and the screens that open on top of them. */
export const telesaleRoutes = stack(
  {
    [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS]: tabRoutes,
    [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB]: jobRoutes,
    [RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY]: companyRoutes,
    [RouteNames.NAVIGATION_SCREEN_TELESALE_CALL]: callLogRoutes,
    [RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM]: teamRoutes,
    [RouteNames.NAVIGATION_SCREEN_TELESALE_WITHDRAW]: withdrawRoutes,
    [RouteNames.NAVIGATION_SCREEN_TELESALE_TRANSACTION]: transactionRoutes,
    [RouteNames.NAVIGATION_SCREEN_TELESALE_NOTIFICATION]: notificationRoutes,
    [RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET]: intranetRoutes,
    [RouteNames.NAVIGATION_SCREEN_TELESALE_LEADERBOARD]: stack({
      [RouteNames.NAVIGATION_SCREEN_TELESALE_LEADERBOARD_MAIN]: workScreen("LeaderboardMainScreen"),
    }),
    [RouteNames.NAVIGATION_SCREEN_TELESALE_BANNER]: stack({
      [RouteNames.NAVIGATION_SCREEN_TELESALE_BANNER_WEBSITE]: workScreen("BannerWebsiteScreen"),
    }),
  },
  RouteNames.NAVIGATION_SCREEN_TELESALE_TABS,
);
