/*
 * Groups the screens for creating, joining and viewing a team. The stack names no first screen, so
 * each of them can open on its own.
 */
import { RouteNames } from "../../constants/RouteNames";
import { stack } from "../stack";
import { workScreen } from "../workScreen";

export const teamRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_CREATE]: workScreen("TeamCreateScreen"),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_JOIN]: workScreen("TeamJoinScreen"),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_HINT]: workScreen("TeamHintScreen"),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_DETAIL]: workScreen("TeamDetailScreen"),
});
