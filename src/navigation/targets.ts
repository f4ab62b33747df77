/*
 * Translates banners, popups and notifications into a route with its parameters, and leaves the
 * navigation itself to the caller. Popups pass every action except the page action on to the
 * banner function, so both follow the same rules for websites, jobs and feeds. An unknown type or
 * a missing target gives null, so callers have to handle that before they navigate.
 */
import type { Banner, PopupData } from "../api/records/home";
import type { Notification } from "../api/records/notification";
import type { Id } from "../api/records/user";
import { DomainConstants } from "../constants/DomainConstants";
import { RouteNames } from "../constants/RouteNames";
import type { PushNotificationData } from "../services/PushNotificationManager";
import type { TargetScreen } from "./RouteParams";

// These functions return the screen that a press opens. null if it opens none: for example, many notifications only
// inform the agent.

export function getBannerTarget({
  action,
  extra,
  title,
}: Pick<Banner, "action" | "extra" | "title">): TargetScreen | null {
  // Makes one text of whatever arrives: 15 becomes "15", while null and undefined become "" and
  // end in null on the next line. A 0 is kept as "0", because `??` replaces only null and
  // undefined.
  const target = String(extra ?? "");
  if (!target) return null;
  switch (action) {
    case DomainConstants.BANNER_ACTION_TYPE_WEBSITE:
      return [RouteNames.NAVIGATION_SCREEN_TELESALE_BANNER_WEBSITE, { title: title ?? "", url: target }];
    case DomainConstants.BANNER_ACTION_TYPE_JOB:
      // The ID is a text here even if the banner held a number; `isId` below accepts both forms as
      // well.
      return [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId: target }];
    case DomainConstants.BANNER_ACTION_TYPE_SOCIAL:
      return [RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_DETAIL, { feedKey: target }];
  }
  return null;
}

/** A popup's button can open the same screens as a banner, and also main screens such as the tabs. */
export function getPopupTarget({ action, target, title }: PopupData): TargetScreen | null {
  // For these actions the popup's `target` plays the part of a banner's `extra`, so an empty one
  // gives null there.
  if (action !== DomainConstants.USER_POPUP_ACTION_TYPE_PAGE) {
    return getBannerTarget({ action, extra: target, title });
  }
  // For a page, `target` is not an ID or an address but one of a fixed set of values, and the
  // routes take no parameters. An unknown value falls through to null.
  switch (target) {
    case DomainConstants.USER_POPUP_ACTION_TYPE_PAGE_TARGET_HOME:
      return [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME];
    case DomainConstants.USER_POPUP_ACTION_TYPE_PAGE_TARGET_CHAT:
      return [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_MESSAGE];
    case DomainConstants.USER_POPUP_ACTION_TYPE_PAGE_TARGET_JOB:
      return [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_JOB];
    case DomainConstants.USER_POPUP_ACTION_TYPE_PAGE_TARGET_TEAM:
      return [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_TEAM];
    case DomainConstants.USER_POPUP_ACTION_TYPE_PAGE_TARGET_NOTIFICATION:
      return [RouteNames.NAVIGATION_SCREEN_TELESALE_NOTIFICATION_HISTORY];
    case DomainConstants.USER_POPUP_ACTION_TYPE_PAGE_TARGET_LEADERBOARD:
      return [RouteNames.NAVIGATION_SCREEN_TELESALE_LEADERBOARD_MAIN];
    case DomainConstants.USER_POPUP_ACTION_TYPE_PAGE_TARGET_CALL_LOGS:
      return [RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_LOG];
  }
  return null;
}

/**
 * Accepts 7 and "7", but not "", null, undefined or an object. A plain truth test would also
 * refuse the number 0, which passes here.
 */
const isId = (id: unknown): id is Id => typeof id === "number" || (typeof id === "string" && id !== "");

/**
 * The target of a notification that the agent has pressed, in the inbox or outside the application. The IDs are
 * checked, because push notifications are untrusted input.
 */
export function getNotificationTarget(data: PushNotificationData): TargetScreen | null {
  // Only notifications about chat messages have an `appId`.
  if (data.appId) return [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_MESSAGE];
  // Chat notifications have already returned, so `type` decides only about the others.
  switch (data.type) {
    case DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_SUBSCRIBE_APPROVED:
    case DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_JOB_INVITED: {
      const jobId = data.job?.id;
      // Without a usable ID the press opens nothing, instead of a job screen that has no job.
      return isId(jobId) ? [RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId }] : null;
    }
    // The three states of a withdrawal request share one detail screen, so only the ID is passed
    // on and not the state.
    case DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_WITHDRAW_REQUEST_ACCEPTED:
    case DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_WITHDRAW_REQUEST_DONE:
    case DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_WITHDRAW_REQUEST_CANCELED: {
      const withdrawId = data.withdraw_request?.id;
      return isId(withdrawId)
        ? [RouteNames.NAVIGATION_SCREEN_TELESALE_WITHDRAW_DETAIL, { withdrawId }]
        : null;
    }
    // These notices point to no job or withdrawal. The message screen gets the notification
    // itself, so no ID is checked here.
    case DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_SUBSCRIBE_REJECTED:
    case DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_SYSTEM_PUSH:
    case DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_TYPE_KYC_VERIFIED:
    case DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_TYPE_KYC_REJECTED: {
      const notification = data as Notification;
      return [RouteNames.NAVIGATION_SCREEN_TELESALE_NOTIFICATION_MESSAGE, { notification }];
    }
  }
  // A type without a case above ends here, so a new kind of notification opens nothing until it is
  // added to the switch.
  return null;
}
