/*
 * Groups the notification history and the single message; a message can open without the history
 * below it.
 */
import { RouteNames } from "../../constants/RouteNames";
import { stack } from "../stack";
import { workScreen } from "../workScreen";

export const notificationRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_NOTIFICATION_HISTORY]: workScreen("NotificationHistoryScreen"),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_NOTIFICATION_MESSAGE]: workScreen("NotificationMessageScreen"),
});
