import { RouteNames } from "../../constants/RouteNames";
import { screen, stack } from "../stack";

export const teamRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_CREATE]: screen(
    async () => (await import("../../screens/telesale/team/TeamCreateScreen")).TeamCreateScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_JOIN]: screen(
    async () => (await import("../../screens/telesale/team/TeamJoinScreen")).TeamJoinScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_HINT]: screen(
    async () => (await import("../../screens/telesale/team/TeamHintScreen")).TeamHintScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_DETAIL]: screen(
    async () => (await import("../../screens/telesale/team/TeamDetailScreen")).TeamDetailScreen,
  ),
});
