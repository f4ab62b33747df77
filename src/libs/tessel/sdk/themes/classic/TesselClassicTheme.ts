import { inputProps } from "kit/look/tokens";
import { feedStyles } from "./feeds";
import { images } from "./images";
import { newFeedStyles } from "./newFeed";

export const TesselClassicTheme = {
  ...images,
  ...newFeedStyles,
  ...feedStyles,
  INPUT_PROPS_STYLE: inputProps,
};
