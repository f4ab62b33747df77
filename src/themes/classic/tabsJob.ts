/*
 * Defines header image styles for the tabs: a round avatar and the job icon.
 */
import { styleTable } from "kit/look/tokens";

export const tabsJobStyles = styleTable({
  TELESALE_TABS_HEADER_LEFT_BUTTON_IMAGE_STYLE: {
    width: 36,
    height: 36,
    borderRadius: 18,
    marginLeft: 18,
  },
  TELESALE_TABS_JOB_HEADER_RIGHT_BUTTON_IMAGE_STYLE: { width: 26, height: 26, marginRight: 8 },
});
