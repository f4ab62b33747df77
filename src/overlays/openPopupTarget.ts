/*
 * Turns a popup's action and target into a navigate call. A website or a job passes the target on
 * as a route parameter, while a page is looked up in a second switch on the target.
 */
import type { PopupData } from "../api/records/home";
import { DomainConstants } from "../constants/DomainConstants";
import { RouteNames } from "../constants/RouteNames";
import type { NavigationService } from "../navigation/NavigationService";

const {
  USER_POPUP_ACTION_TYPE_WEBSITE,
  USER_POPUP_ACTION_TYPE_JOB,
  USER_POPUP_ACTION_TYPE_PAGE,
  USER_POPUP_ACTION_TYPE_PAGE_TARGET_HOME,
  USER_POPUP_ACTION_TYPE_PAGE_TARGET_JOB,
  USER_POPUP_ACTION_TYPE_PAGE_TARGET_LEADERBOARD,
} = DomainConstants;

/** Goes where the popup's button leads; one that names no screen of the application leads nowhere. */
export function openPopupTarget(
  navigation: Pick<NavigationService, "navigate">,
  { action, target, title }: PopupData,
) {
  // An empty or missing target stops here, before the action is looked at, so no route gets a
  // blank address or job.
  if (!target) return;
  switch (action) {
    case USER_POPUP_ACTION_TYPE_WEBSITE:
      // A missing title becomes an empty text, and the target is made a string for the url; the
      // job route below takes it as it came.
      return navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_BANNER_WEBSITE, {
        title: title ?? "",
        url: String(target),
      });
    case USER_POPUP_ACTION_TYPE_JOB:
      return navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId: target });
    // An unknown page matches no inner case, and as this is the last outer case, the function then
    // ends without navigating.
    case USER_POPUP_ACTION_TYPE_PAGE:
      switch (target) {
        case USER_POPUP_ACTION_TYPE_PAGE_TARGET_HOME:
          return navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME);
        case USER_POPUP_ACTION_TYPE_PAGE_TARGET_JOB:
          return navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_JOB);
        case USER_POPUP_ACTION_TYPE_PAGE_TARGET_LEADERBOARD:
          return navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_LEADERBOARD_MAIN);
      }
  }
}
