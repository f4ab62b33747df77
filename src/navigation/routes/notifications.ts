import { RouteNames } from "../../constants/RouteNames";
import { screen, stack } from "../stack";

export const notificationRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_NOTIFICATION_HISTORY]: screen(
    async () =>
      (await import("../../screens/telesale/notifications/NotificationHistoryScreen"))
        .NotificationHistoryScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_NOTIFICATION_MESSAGE]: screen(
    async () =>
      (await import("../../screens/telesale/notifications/NotificationMessageScreen"))
        .NotificationMessageScreen,
  ),
});
