import { colors } from "kit/look/tokens";

/** The styles of the area that shows a loading, empty or error message. */
export const messageBox = { height: 150, backgroundColor: colors.surface } as const;

const fullSize = { width: "100%", height: "100%" } as const;

/** The styles of a post's pictures: a single one, or several in a row. */
export const pictures = {
  BLOCK_STYLE: {},
  ITEM_BLOCK_STYLE: {},
  ITEM_IMAGE_STYLE: fullSize,
  ITEMS_BLOCK_STYLE: {},
  ITEMS_ITEM_BLOCK_STYLE: {},
  ITEMS_ITEM_FIRST_STYLE: {},
  ITEMS_ITEM_IMAGE_STYLE: fullSize,
} as const;
