import { useAppEmit } from "../CoreInstances";
import { EventNames } from "../constants/EventNames";
import { RouteNames } from "../constants/RouteNames";
import type { PushNotificationData } from "../services/PushNotificationManager";
import { noticeTarget } from "./targets";
import { useOpenTarget } from "./useOpenTarget";

/** Leads to what a notice is about. One about a job tells what the lists of jobs do not know yet. */
export function useOpenNotice() {
  const openTarget = useOpenTarget();
  const emit = useAppEmit();
  return function openNotice(notice: PushNotificationData) {
    const target = noticeTarget(notice);
    if (target?.[0] === RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL) {
      emit(EventNames.EVENT_NAME_TELESALE_JOBS_LIST_SHOULD_REFRESH);
    }
    openTarget(target);
  };
}
