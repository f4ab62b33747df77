import { styleTable } from "kit/look/styleTable";
import { colors, inputProps, radius, type } from "kit/look/tokens";

// The styles that the forms of call screens share. Each form has them under its own names.

export const fieldFrame = {
  borderWidth: 1,
  borderColor: colors.field,
  borderRadius: radius.button,
  paddingHorizontal: 12,
  paddingVertical: 8,
  minHeight: 48,
} as const;

export const formField = { ...type.body, color: colors.text2, ...fieldFrame } as const;

export const submitButton = {
  BLOCK_STYLE: {
    width: "100%",
    minHeight: 56,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.large,
    backgroundColor: colors.call,
  },
  DISABLE_STYLE: { opacity: 0.5 },
  TEXT_STYLE: { ...type.title, color: colors.surface },
} as const;

const checkBox = {
  width: 16,
  height: 16,
  borderWidth: 1.5,
  borderColor: colors.text2,
  alignItems: "center",
  justifyContent: "center",
} as const;
const checkBoxMark = { width: 10, height: 10, backgroundColor: colors.dot } as const;

const optionRow = {
  flexDirection: "row",
  alignItems: "center",
  gap: 12,
  minHeight: 48,
  paddingVertical: 8,
} as const;
const optionText = { ...type.body, color: colors.text, flex: 1 } as const;

/** The styles of an option with a checkbox. */
export const checkBoxOption = {
  BLOCK_STYLE: optionRow,
  CHECK_BOX_BLOCK_STYLE: checkBox,
  CHECK_BOX_ACTIVE_BLOCK_STYLE: checkBoxMark,
  TEXT_STYLE: optionText,
} as const;

/**
 * The styles of a group of options with lines between them. Each option has a line above it. The group cuts off the
 * line above the first option.
 */
const linedOptionGroup = { overflow: "hidden" } as const;
const linedOption = {
  ...optionRow,
  minHeight: 49,
  borderTopWidth: 1,
  borderTopColor: colors.line,
  marginTop: -1,
} as const;

export const combobox = styleTable({
  BLOCK_STYLE: linedOptionGroup,
  OPTION_BLOCK_STYLE: linedOption,
  OPTION_CHECK_BOX_BLOCK_STYLE: { ...checkBox, borderRadius: 8 },
  OPTION_CHECK_BOX_ACTIVE_BLOCK_STYLE: { ...checkBoxMark, borderRadius: 5 },
  OPTION_TEXT_STYLE: optionText,
});

const inputRow = {
  BLOCK_STYLE: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: 12,
    rowGap: 4,
    paddingVertical: 4,
  },
  LABEL_STYLE: { ...type.secondary, color: colors.text2, width: 100 },
  INPUT_STYLE: { ...formField, flex: 1, minWidth: 0 },
  INPUT_PROP_STYLE: inputProps,
} as const;

/** The styles of the inputs for the questions that a company asks, by answer type. */
export const answerInputs = styleTable({
  COMBOBOX: combobox,
  CHECKBOX_BLOCK_STYLE: linedOptionGroup,
  CHECKBOX_OPTION: { ...checkBoxOption, BLOCK_STYLE: linedOption },
  ADDRESS_BLOCK_STYLE: {},
  ADDRESS_INPUT_GROUP: inputRow,
  APPOINTMENT_BLOCK_STYLE: {},
  APPOINTMENT_INPUT_GROUP: {
    ...inputRow,
    INPUT_MULTIPLE_STYLE: { minHeight: 94, textAlignVertical: "top" },
  },
});

/** The styles of the input rows of addresses and appointments. */
export const fieldStyles = styleTable({
  COMMON_INPUT_ROW_LABEL_ABOVE_STYLE: { width: "100%" },
  /** For a value that is picked from a list. */
  COMMON_INPUT_ROW_PICKED_BLOCK_STYLE: { flex: 1, flexDirection: "row", alignItems: "center" },
  COMMON_INPUT_ROW_PICKED_STYLE: { paddingRight: 40 },
  COMMON_INPUT_ROW_PICKED_IMAGE_STYLE: { position: "absolute", right: 14, width: 16, height: 16 },
});
