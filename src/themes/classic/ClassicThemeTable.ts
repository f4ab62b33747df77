import { applicationProps, applicationStyles } from "./application";
import { bannerStyles } from "./banners";
import { beforeLogin } from "./beforeLogin";
import { callCenterStyles } from "./callCenter";
import { callCenterTicketInputs, callCenterTicketStyles } from "./callCenterTicket";
import { callLogStyles } from "./callLog";
import { companyLeaderboardStyles } from "./companyLeaderboard";
import { followingDataInputs, followingDataStyles } from "./followingData";
import { intranetStyles } from "./intranet";
import { jobCallStyles } from "./jobCall";
import { jobCallFormInputs, jobCallFormStyles } from "./jobCallForm";
import { jobPrepareStyles } from "./jobPrepare";
import { jobStyles } from "./jobs";
import { notificationStyles } from "./notifications";
import { productStyles } from "./products";
import { tabStyles } from "./tabs";
import { tabsMoreStyles } from "./tabsMore";
import { teamInputs, teamStyles } from "./teams";
import { walletInputs, walletStyles } from "./wallet";

export const ClassicThemeTable = {
  ...beforeLogin,
  ...bannerStyles,
  ...applicationStyles,
  ...applicationProps,
  ...tabStyles,
  ...tabsMoreStyles,
  ...jobStyles,
  ...companyLeaderboardStyles,
  ...jobPrepareStyles,
  ...jobCallStyles,
  ...jobCallFormStyles,
  ...jobCallFormInputs,
  ...followingDataStyles,
  ...followingDataInputs,
  ...productStyles,
  ...callLogStyles,
  ...callCenterStyles,
  ...callCenterTicketStyles,
  ...callCenterTicketInputs,
  ...teamStyles,
  ...teamInputs,
  ...walletStyles,
  ...walletInputs,
  ...notificationStyles,
  ...intranetStyles,
};
