/*
 * Joins the style tables of the classic theme into one flat table. Each imported module covers one
 * area, and `ThemeStyles` offers the result under the theme's name, with its type as the shape
 * that a theme must have.
 */
import { applicationStyles } from "./application";
import { authenticationStyles } from "./authentication";
import { bannerStyles } from "./banners";
import { callCenterStyles } from "./callCenter";
import { callCenterTicketStyles } from "./callCenterTicket";
import { callLogStyles } from "./callLog";
import { commonStyles } from "./common";
import { companyLeaderboardStyles } from "./companyLeaderboard";
import { fieldStyles } from "./fields";
import { followingDataStyles } from "./followingData";
import { images } from "./images";
import { intranetStyles } from "./intranet";
import { jobCallStyles } from "./jobCall";
import { jobCallFormStyles } from "./jobCallForm";
import { jobPrepareStyles } from "./jobPrepare";
import { jobStyles } from "./jobs";
import { notificationStyles } from "./notifications";
import { overlayStyles } from "./overlays";
import { pickerStyles } from "./pickers";
import { productStyles } from "./products";
import { sharedStyles } from "./shared";
import { tabStyles } from "./tabs";
import { tabsMoreStyles } from "./tabsMore";
import { teamStyles } from "./teams";
import { walletStyles } from "./wallet";

/**
 * All names share one namespace. If two tables have the same name, the later spread replaces the
 * whole earlier style without merging the two, and the compiler does not report it. Keep names
 * unique, and list each new table here, or its names will be missing from the theme's type.
 */
export const ClassicThemeTable = {
  ...images,
  ...sharedStyles,
  ...commonStyles,
  ...fieldStyles,
  ...pickerStyles,
  ...overlayStyles,
  ...authenticationStyles,
  ...bannerStyles,
  ...applicationStyles,
  ...tabStyles,
  ...tabsMoreStyles,
  ...jobStyles,
  ...companyLeaderboardStyles,
  ...jobPrepareStyles,
  ...jobCallStyles,
  ...jobCallFormStyles,
  ...followingDataStyles,
  ...productStyles,
  ...callLogStyles,
  ...callCenterStyles,
  ...callCenterTicketStyles,
  ...teamStyles,
  ...walletStyles,
  ...notificationStyles,
  ...intranetStyles,
};
