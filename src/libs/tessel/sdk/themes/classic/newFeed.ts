/*
 * Sets the look of the form for a new post and of the button that leads to it. Pictures chosen for
 * the post share the `pictures` styles with published posts, and `cancelButton` is entered for a
 * single picture as well as for several in a row. DISABLED_STYLE and HIDDEN_STYLE belong to no
 * particular element: they change just the opacity or the display, so they can be added to another
 * style.
 */
import { styleTable } from "kit/look/styleTable";
import { colors, inputProps, space, type } from "kit/look/tokens";
import { messageBox, pictures } from "./looks";

/**
 * The radius is half the side, which makes the picture a circle; change them together.
 */
const avatar = { width: 44, height: 44, borderRadius: 22 } as const;
/**
 * Used for the image in the opening button and for those of the action buttons.
 */
const icon = { width: 32, height: 32 } as const;
/**
 * Set as `borderColor`, not `borderBottomColor`, because it also has to colour the top border that
 * NEW_FEED_ACTIONS_BUTTON_FIRST_STYLE adds by its width alone.
 */
const actionBorderColor = "#F3F3F6";

/**
 * Lies over the top right corner of its parent and takes no room in the layout, so the picture
 * keeps its size. The icon of 12 is centred in the circle of 30, with 9 on each side.
 */
const cancelButton = {
  CANCEL_BUTTON_BLOCK_STYLE: {
    position: "absolute",
    top: 15,
    right: 15,
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "rgba(0, 0, 0, 0.3)",
  },
  CANCEL_BUTTON_IMAGE_STYLE: { width: 12, height: 12 },
} as const;

/** The styles of the form for a new post, and of the button that opens it. */
export const newFeedStyles = styleTable({
  NEW_FEED_BUTTON_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingHorizontal: space.screen,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
    backgroundColor: colors.surface,
  },
  NEW_FEED_BUTTON_AVATAR_STYLE: avatar,
  NEW_FEED_BUTTON_INPUT_STYLE: { ...type.body, flex: 1 },
  NEW_FEED_BUTTON_INPUT_PROPS_STYLE: inputProps,
  NEW_FEED_BUTTON_IMAGE_STYLE: icon,

  NEW_FEED_BLOCK_STYLE: { flex: 1, backgroundColor: colors.surface },
  NEW_FEED_LOADING_BLOCK_STYLE: messageBox,
  NEW_FEED_BLOCK_CONTENT_STYLE: {},
  NEW_FEED_BLOCK_CONTENT_CONTAINER_STYLE: {},
  NEW_FEED_STATUS_BLOCK_STYLE: { flexDirection: "row", gap: 8, padding: space.screen },
  NEW_FEED_STATUS_AVATAR_STYLE: avatar,
  NEW_FEED_STATUS_INPUT_STYLE: {
    ...type.body,
    flex: 1,
    minHeight: 78,
    padding: 4,
    paddingTop: 8,
    color: colors.text,
    textAlignVertical: "top",
  },

  NEW_FEED_STATUS_PROPS_STYLE: inputProps,

  NEW_FEED_IMAGES: pictures,
  NEW_FEED_IMAGES_ITEM: cancelButton,
  NEW_FEED_IMAGES_ITEMS_ITEM: cancelButton,
  NEW_FEED_IMAGES_ITEMS_CONTAINER_STYLE: { gap: 15 },

  NEW_FEED_ACTIONS_BLOCK_STYLE: {},
  NEW_FEED_ACTIONS_BUTTON_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 56,
    paddingHorizontal: space.screen,
    borderBottomWidth: 1,
    borderColor: actionBorderColor,
  },
  NEW_FEED_ACTIONS_BUTTON_FIRST_STYLE: { borderTopWidth: 1 },
  NEW_FEED_ACTIONS_BUTTON_IMAGE_STYLE: icon,
  NEW_FEED_ACTIONS_BUTTON_TEXT_STYLE: { ...type.bodyBold, flex: 1, color: colors.text },
  NEW_FEED_SHARE_BUTTON_BLOCK_STYLE: {
    margin: space.screen,
    padding: 3,
    borderRadius: 5,
    backgroundColor: "#32C5D2",
  },
  /** The text has a dark background of its own, because white text is hard to read on the button's colour. */
  NEW_FEED_SHARE_BUTTON_TEXT_STYLE: {
    ...type.title,
    padding: 12,
    borderRadius: 3,
    overflow: "hidden",
    textAlign: "center",
    color: colors.surface,
    backgroundColor: colors.text,
  },
  DISABLED_STYLE: { opacity: 0.5 },
  HIDDEN_STYLE: { display: "none" },
});
