import { styleTable } from "kit/look/styleTable";
import { colors, inputProps, radius, type } from "kit/look/tokens";

/** An input of the forms that are filled in during a call. */
export const formField = {
  ...type.body,
  color: colors.text2,
  borderWidth: 1,
  borderColor: colors.field,
  borderRadius: radius.button,
  paddingHorizontal: 12,
  paddingVertical: 8,
  minHeight: 48,
} as const;

const marker = {
  width: 16,
  height: 16,
  borderWidth: 1.5,
  borderColor: colors.text2,
  alignItems: "center",
  justifyContent: "center",
} as const;
const mark = { width: 10, height: 10, backgroundColor: colors.dot } as const;

export const fieldStyles = styleTable({
  /** The rows of addresses and appointments. */
  COMMON_INPUT_ROW_BLOCK_STYLE: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: 12,
    rowGap: 4,
    paddingVertical: 4,
  },
  COMMON_INPUT_ROW_LABEL_STYLE: {
    ...type.secondary,
    color: colors.text2,
    width: 100,
  },
  COMMON_INPUT_ROW_LABEL_ABOVE_STYLE: { width: "100%" },
  COMMON_INPUT_ROW_INPUT_STYLE: {
    ...formField,
    flex: 1,
    minWidth: 0,
  },
  /** A value that is picked from a list. */
  COMMON_INPUT_ROW_PICKED_BLOCK_STYLE: { flex: 1, flexDirection: "row", alignItems: "center" },
  COMMON_INPUT_ROW_PICKED_STYLE: { paddingRight: 40 },
  COMMON_INPUT_ROW_PICKED_IMAGE_STYLE: {
    position: "absolute",
    right: 14,
    width: 16,
    height: 16,
  },
  COMMON_INPUT_ROW_MULTIPLE_STYLE: {
    minHeight: 94,
    textAlignVertical: "top",
  },

  COMMON_CHOICES_BLOCK_STYLE: { overflow: "hidden" },
  /** The line above the first option lies outside of the group and is cut off. */
  COMMON_CHOICES_OPTION_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 49,
    paddingVertical: 8,
    borderTopWidth: 1,
    borderTopColor: colors.line,
    marginTop: -1,
  },
  COMMON_CHOICES_CIRCLE_STYLE: { ...marker, borderRadius: 8 },
  COMMON_CHOICES_CIRCLE_MARK_STYLE: { ...mark, borderRadius: 5 },
  COMMON_CHOICES_BOX_STYLE: marker,
  COMMON_CHOICES_BOX_MARK_STYLE: mark,
  COMMON_CHOICES_OPTION_TEXT_STYLE: { ...type.body, color: colors.text, flex: 1 },
});

export const fieldInputs = { COMMON_INPUT_ROW_INPUT_PROPS_STYLE: inputProps } as const;
