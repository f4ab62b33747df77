/*
 * Lays out two full-height surfaces, a sketch canvas and a tile map, with their controls. The
 * colour settings lie over the bottom of the canvas instead of taking height from it, and cells of
 * 20% put five colours on a line. The map clips its absolutely placed tiles at its edges. The
 * pin's layer covers the map and centres image plus margin, 48 + 46 = 94, so the image runs from
 * 47 above the centre to 1 below it; a new image height needs a new margin.
 */
import { styleTable } from "kit/look/styleTable";
import { card, colors, field, fieldInput, space, type } from "kit/look/tokens";
import { doneHeader } from "./shapes";

/**
 * A touch area of 48 by 48, larger than the picture in it. The zoom buttons spread it first, then
 * the card look, and set the radius of 24 last, so that this radius wins over one from the card
 * and the button stays round.
 */
const button = { width: 48, height: 48, alignItems: "center", justifyContent: "center" } as const;
/**
 * Leaves 11 free on each side inside the 48-wide button. It sets no tint, so the picture keeps its
 * own colours here.
 */
const icon = { width: 26, height: 26 } as const;

/** The canvas for drawings, and the map on which the user selects a location. */
export const drawingStyles = styleTable({
  SKETCH_DRAWING_HEADER: doneHeader,
  SKETCH_DRAWING_BLOCK_STYLE: { flex: 1, overflow: "hidden", backgroundColor: colors.surface },
  SKETCH_DRAWING_SETTING_BLOCK_STYLE: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: 0,
    padding: space.screen,
    backgroundColor: colors.surface,
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  SKETCH_DRAWING_SETTING_COLORS_BLOCK_STYLE: { flexDirection: "row", flexWrap: "wrap" },
  SKETCH_DRAWING_SETTING_COLOR_BLOCK_STYLE: {
    width: "20%",
    height: 52,
    alignItems: "center",
    justifyContent: "center",
  },
  SKETCH_DRAWING_SETTING_COLOR_STYLE: { width: 36, height: 36, borderRadius: 18 },
  SKETCH_DRAWING_SETTING_COLOR_SELECTED_STYLE: {
    width: 46,
    height: 46,
    borderRadius: 23,
    borderWidth: 4,
    borderColor: colors.field,
  },
  SKETCH_DRAWING_SETTING_SIZE_BLOCK_STYLE: {},
  SKETCH_DRAWING_FOOTER_BLOCK_STYLE: {
    flexDirection: "row",
    justifyContent: "space-around",
    paddingVertical: 4,
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  SKETCH_DRAWING_FOOTER_BUTTON_BLOCK_STYLE: button,
  SKETCH_DRAWING_FOOTER_BUTTON_IMAGE_STYLE: icon,

  MAP_BLOCK_STYLE: { flex: 1, overflow: "hidden", backgroundColor: colors.line },
  MAP_TILE_STYLE: { position: "absolute", width: 256, height: 256 },
  MAP_PIN_BLOCK_STYLE: {
    position: "absolute",
    top: 0,
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: "center",
    justifyContent: "center",
  },
  // The margin moves the pin up, so that its tip marks the centre of the map.
  MAP_PIN_IMAGE_STYLE: { width: 48, height: 48, marginBottom: 46, tintColor: colors.accent },
  MAP_ZOOM_BLOCK_STYLE: { position: "absolute", right: 12, bottom: 12, gap: 8 },
  MAP_ZOOM_BUTTON_STYLE: { ...button, ...card, borderRadius: 24 },
  MAP_ZOOM_TEXT_STYLE: { ...type.figure, color: colors.text },
  MAP_ERROR_TEXT_STYLE: {
    ...type.secondaryBold,
    position: "absolute",
    top: space.screen,
    left: space.screen,
    right: space.screen,
    textAlign: "center",
    color: colors.text2,
  },
  SELECT_LOCATION_FOOTER_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    paddingVertical: 8,
    paddingLeft: space.screen,
    paddingRight: 8,
    backgroundColor: colors.surface,
  },
  SELECT_LOCATION_ADDRESS_BLOCK_STYLE: { ...field, flex: 1 },
  SELECT_LOCATION_ADDRESS_STYLE: fieldInput,
});
