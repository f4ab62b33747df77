/*
 * Opens the job that a notification names, for the two types that concern a job, and returns false
 * without navigating for everything else.
 */
import { DomainConstants } from "../constants/DomainConstants";
import { RouteNames } from "../constants/RouteNames";
import type { PushNotificationData } from "../services/PushNotificationManager";
import type { NavigationService } from "./NavigationService";

const { NOTIFICATION_CLASS_SYSTEM_TYPE_SUBSCRIBE_APPROVED, NOTIFICATION_CLASS_SYSTEM_TYPE_JOB_INVITED } =
  DomainConstants;

/** Opens the screen that a notice is about, and answers whether there is one: many notices only tell something. */
export function openNotification(
  navigation: Pick<NavigationService, "navigate">,
  { appId, type, job }: PushNotificationData,
): boolean {
  if (appId) return false;
  switch (type) {
    case NOTIFICATION_CLASS_SYSTEM_TYPE_SUBSCRIBE_APPROVED:
    case NOTIFICATION_CLASS_SYSTEM_TYPE_JOB_INVITED: {
      const jobId = job?.id;
      // The number 15 and the text "15" are both accepted. An empty or absent ID leaves the switch
      // and ends in the final false.
      if (typeof jobId === "number" || (typeof jobId === "string" && jobId)) {
        navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId });
        return true;
      }
    }
  }
  return false;
}
