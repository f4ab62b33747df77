import { useAppEmit } from "../CoreInstances";
import { EventNames } from "../constants/EventNames";
import { RouteNames } from "../constants/RouteNames";
import type { PushNotificationData } from "../services/PushNotificationManager";
import { getNotificationTarget } from "./targets";
import { useOpenTargetScreen } from "./useOpenTargetScreen";

/**
 * Opens the screen that a notification is about. Notifications about a job mean that the agent was invited to it or
 * accepted for it, so they also refresh the job lists.
 */
export function useOpenNotification() {
  const openTargetScreen = useOpenTargetScreen();
  const emit = useAppEmit();
  return function openNotification(notification: PushNotificationData) {
    const target = getNotificationTarget(notification);
    if (target?.[0] === RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL) {
      emit(EventNames.EVENT_NAME_TELESALE_JOBS_LIST_SHOULD_REFRESH);
    }
    openTargetScreen(target);
  };
}
