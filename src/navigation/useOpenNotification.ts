import { useAppEmit } from "../CoreInstances";
import { EventNames } from "../constants/EventNames";
import { RouteNames } from "../constants/RouteNames";
import type { PushNotificationData } from "../services/PushNotificationManager";
import { getNotificationTarget } from "./targets";
import { useOpenTargetScreen } from "./useOpenTargetScreen";

/**
 * Opens the screen that a notification is about. If that is a job, the agent has been invited or accepted, so the job
 * lists are refreshed, too.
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
