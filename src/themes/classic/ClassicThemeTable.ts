import { applicationStyles } from "./application";
import { authenticationStyles } from "./authentication";
import { bannerStyles } from "./banners";
import { commonStyles } from "./common";
import { companyLeaderboardStyles } from "./companyLeaderboard";
import { followingDataStyles } from "./followingData";
import { images } from "./images";
import { jobCallStyles } from "./jobCall";
import { jobCallFormStyles } from "./jobCallForm";
import { jobPrepareStyles } from "./jobPrepare";
import { jobStyles } from "./jobs";
import { overlayStyles } from "./overlays";
import { pickerInputs, pickerStyles } from "./pickers";
import { productStyles } from "./products";
import { sharedStyles, statusBars } from "./shared";
import { tabStyles } from "./tabs";

export const ClassicThemeTable = {
  ...images,
  ...sharedStyles,
  ...statusBars,
  ...commonStyles,
  ...pickerStyles,
  ...pickerInputs,
  ...overlayStyles,
  ...bannerStyles,
  ...authenticationStyles,
  ...applicationStyles,
  ...tabStyles,
  ...jobStyles,
  ...companyLeaderboardStyles,
  ...jobPrepareStyles,
  ...jobCallStyles,
  ...jobCallFormStyles,
  ...followingDataStyles,
  ...productStyles,
};
