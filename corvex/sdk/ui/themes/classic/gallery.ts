/*
 * Styles a dark picture viewer with controls floating over the picture, and a map with a wide
 * button below it. The round controls are built in steps from one shape, and the table adds the
 * side on which each sits.
 */
import { styleTable } from "kit/look/styleTable";
import { colors, radius, space, type } from "kit/look/tokens";

/**
 * Has no offsets of its own: whoever spreads it must add them.
 */
const roundButton = {
  position: "absolute",
  width: 48,
  height: 48,
  borderRadius: 24,
  alignItems: "center",
  justifyContent: "center",
  backgroundColor: colors.backdrop,
} as const;
/**
 * The top edge starts at half the height, and the negative margin of half the button moves it back
 * up. In a parent 600 high, the button runs from 276 to 324, centred on 300. A new button size
 * needs a new margin.
 */
const arrowButton = { ...roundButton, top: "50%", marginTop: -24 } as const;
/**
 * Used by the arrows and the close button alike.
 */
const buttonText = { ...type.callTitle, color: colors.surface } as const;

/** The full-screen gallery of a chat's pictures, and the large map of a location. */
export const galleryStyles = styleTable({
  IMAGE_GALLERY_SCREEN_BLOCK_STYLE: { backgroundColor: colors.text },
  IMAGE_GALLERY_BLOCK_STYLE: { flex: 1 },
  IMAGE_GALLERY_ITEM_BLOCK_STYLE: { alignItems: "center", justifyContent: "center" },
  // Drawings are transparent. Without a light background, their black lines would be invisible in the dark gallery.
  IMAGE_GALLERY_ITEM_IMAGE_STYLE: { backgroundColor: colors.surface },
  IMAGE_GALLERY_ITEM_TITLE_BLOCK_STYLE: { position: "absolute", top: 21, alignSelf: "center" },
  IMAGE_GALLERY_ITEM_TITLE_INDEX_STYLE: {
    ...type.secondaryBold,
    paddingHorizontal: 8,
    borderRadius: radius.badge,
    color: colors.surface,
    backgroundColor: colors.backdrop,
  },
  IMAGE_GALLERY_PREVIOUS_BUTTON_STYLE: { ...arrowButton, left: 8 },
  IMAGE_GALLERY_NEXT_BUTTON_STYLE: { ...arrowButton, right: 8 },
  IMAGE_GALLERY_CONTROL_BUTTON_TEXT_STYLE: buttonText,
  IMAGE_GALLERY_CLOSE_BUTTON_BLOCK_STYLE: { ...roundButton, top: 8, right: 8 },
  IMAGE_GALLERY_CLOSE_BUTTON_TEXT_STYLE: buttonText,

  LOCATION_MAP_CONTENT_BLOCK_STYLE: { flex: 1 },
  LOCATION_MAP_FOOTER_BLOCK_STYLE: { padding: space.screen, backgroundColor: colors.surface },
  LOCATION_MAP_FOOTER_OPEN_MAP_BUTTON_BLOCK_STYLE: {
    minHeight: 56,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.large,
    backgroundColor: colors.accent,
  },
  LOCATION_MAP_FOOTER_OPEN_MAP_BUTTON_TEXT_BLOCK_STYLE: { ...type.title, color: colors.surface },
});
