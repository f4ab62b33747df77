import { colors } from "kit/look/tokens";

/** Stands for posts that are not there, or not yet. */
export const messageBox = { height: 150, backgroundColor: colors.surface } as const;

const whole = { width: "100%", height: "100%" } as const;

/** What a post shows: one picture, or several in a row. */
export const pictures = {
  BLOCK_STYLE: {},
  ITEM_BLOCK_STYLE: {},
  ITEM_IMAGE_STYLE: whole,
  ITEMS_BLOCK_STYLE: {},
  ITEMS_ITEM_BLOCK_STYLE: {},
  ITEMS_ITEM_FIRST_STYLE: {},
  ITEMS_ITEM_IMAGE_STYLE: whole,
} as const;
