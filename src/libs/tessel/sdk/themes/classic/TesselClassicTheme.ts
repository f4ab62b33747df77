/*
 * Merges the images and both style tables into one flat table, in which a later spread wins if two
 * share a key.
 */
import { feedStyles } from "./feeds";
import { images } from "./images";
import { newFeedStyles } from "./newFeed";

export const TesselClassicTheme = {
  ...images,
  ...newFeedStyles,
  ...feedStyles,
};
