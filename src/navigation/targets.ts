import type { Banner, PopupData } from "../api/records/home";
import { DomainConstants } from "../constants/DomainConstants";
import { RouteNames } from "../constants/RouteNames";
import type { PushNotificationData } from "../services/PushNotificationManager";
import type { Target } from "./RouteParams";

// Each of these answers null for what leads nowhere, as many of them only tell something.

export function bannerTarget({
  action,
  extra,
  title,
}: Pick<Banner, "action" | "extra" | "title">): Target | null {
  const target = String(extra ?? "");
  if (!target) return null;
  switch (action) {
    case DomainConstants.BANNER_ACTION_TYPE_WEBSITE:
      return [RouteNames.NAVIGATION_SCREEN_TELESALE_BANNER_WEBSITE, { title: title ?? "", url: target }];
    case DomainConstants.BANNER_ACTION_TYPE_JOB:
      return [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId: target }];
  }
  return null;
}

/** A popup's button leads where a banner does, or to a page of the application. */
export function popupTarget({ action, target, title }: PopupData): Target | null {
  if (action !== DomainConstants.USER_POPUP_ACTION_TYPE_PAGE) {
    return bannerTarget({ action, extra: target, title });
  }
  switch (target) {
    case DomainConstants.USER_POPUP_ACTION_TYPE_PAGE_TARGET_HOME:
      return [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME];
    case DomainConstants.USER_POPUP_ACTION_TYPE_PAGE_TARGET_JOB:
      return [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_JOB];
    case DomainConstants.USER_POPUP_ACTION_TYPE_PAGE_TARGET_LEADERBOARD:
      return [RouteNames.NAVIGATION_SCREEN_TELESALE_LEADERBOARD_MAIN];
  }
  return null;
}

export function noticeTarget({ appId, type, job }: PushNotificationData): Target | null {
  if (appId) return null;
  switch (type) {
    case DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_SUBSCRIBE_APPROVED:
    case DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_JOB_INVITED: {
      const jobId = job?.id;
      const isId = typeof jobId === "number" || (typeof jobId === "string" && jobId);
      return isId ? [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId }] : null;
    }
  }
  return null;
}
