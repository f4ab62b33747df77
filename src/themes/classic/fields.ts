import { colors, inputProps, radius, styleTable, type } from "kit/look/tokens";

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

export const fieldStyles = styleTable({
  /** The rows of addresses and appointments. */
  COMMON_INPUT_ROW_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingVertical: 4,
  },
  COMMON_INPUT_ROW_LABEL_STYLE: {
    ...type.secondary,
    color: colors.text2,
    width: 100,
  },
  COMMON_INPUT_ROW_INPUT_STYLE: {
    ...formField,
    flex: 1,
    minWidth: 0,
  },
  /** Of a value that is picked from a list. */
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
});

export const fieldInputs = { COMMON_INPUT_ROW_INPUT_PROPS_STYLE: inputProps } as const;
