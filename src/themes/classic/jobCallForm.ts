import { styleTable } from "kit/look/styleTable";
import { card, colors, fonts, inputProps, radius, space, type } from "kit/look/tokens";
import { answerInputs, checkBoxOption, combobox, formField, submitButton } from "./fields";
import { price, product } from "./products";

const lineButton = { minHeight: 48, minWidth: 48, justifyContent: "center", alignItems: "flex-end" } as const;

const order = styleTable({
  BLOCK_STYLE: {},
  EMPTY_BLOCK_STYLE: {
    minHeight: 48,
    justifyContent: "center",
    alignItems: "center",
    borderRadius: radius.button,
    backgroundColor: colors.background,
  },
  EMPTY_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
  PRODUCTS_ITEM_BLOCK_STYLE: {
    flexDirection: "row",
    // On small phones, the buttons move to a second line, so that each amount stays on one line.
    flexWrap: "wrap",
    justifyContent: "flex-end",
    gap: 8,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  PRODUCTS_ITEM_NUMBER_BLOCK_STYLE: { minWidth: 28 },
  PRODUCTS_ITEM_NUMBER_TEXT_STYLE: { ...type.bodyBold, color: colors.text },
  PRODUCTS_ITEM_PRODUCT: {
    ...product,
    BLOCK_STYLE: { flex: 1, minWidth: 88, gap: 4 },
    NAME_TEXT_STYLE: { ...type.body, color: colors.text },
  },
  PRODUCTS_ITEM_TOTAL: {
    ...price,
    BLOCK_STYLE: { maxWidth: 104, alignSelf: "flex-start", justifyContent: "flex-end" },
  },
  PRODUCTS_ITEM_ACTIONS_BLOCK_STYLE: {},
  PRODUCTS_ITEM_ACTIONS_EDIT_BUTTON_BLOCK_STYLE: lineButton,
  PRODUCTS_ITEM_ACTIONS_EDIT_BUTTON_TEXT_STYLE: { ...type.secondaryBold, color: colors.text },
  PRODUCTS_ITEM_ACTIONS_DELETE_BUTTON_BLOCK_STYLE: lineButton,
  PRODUCTS_ITEM_ACTIONS_DELETE_BUTTON_TEXT_STYLE: { ...type.secondaryBold, color: colors.text2 },
  TOTAL_BLOCK_STYLE: { flexDirection: "row", alignItems: "center", paddingVertical: 8 },
  TOTAL_LABEL_TEXT_STYLE: { ...type.bodyBold, color: colors.text },
  TOTAL_PRICES: { ...price, BLOCK_STYLE: { flex: 1, justifyContent: "flex-end" } },
  OPTION_EMPTY: checkBoxOption,
  ADD_BUTTON_BLOCK_STYLE: {
    minHeight: 48,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1.5,
    borderColor: colors.text2,
    borderRadius: radius.button,
  },
  ADD_BUTTON_TEXT_STYLE: { ...type.bodyBold, color: colors.text2 },
});

/** The styles of the form for the result of a call. */
export const resultForm = styleTable({
  BLOCK_STYLE: { flex: 1 },
  BUTTON: submitButton,
  PART_LABEL_STYLE: { ...type.title, color: colors.text },
  PART_LABEL_SPECIAL_STYLE: { ...fonts.medium, fontSize: 24, lineHeight: 32 },
  PART_HINT_STYLE: { ...type.secondary, color: colors.text2, marginVertical: 4 },
  PART_INPUT_STYLE: {
    ...formField,
    minHeight: 100,
    marginTop: 8,
    marginBottom: 8,
    textAlignVertical: "top",
  },
  PART_INPUT_PROP_STYLE: inputProps,
  PART_COMBOBOX: combobox,

  PART_SCRIPT_STEP_BLOCK_STYLE: { borderTopWidth: 1, borderTopColor: colors.line },
  PART_SCRIPT_STEP_TITLE_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    minHeight: 48,
    paddingVertical: 8,
  },
  PART_SCRIPT_STEP_TITLE_IMAGE_STYLE: { width: 15, height: 15 },
  PART_SCRIPT_STEP_TITLE_TEXT_STYLE: { ...type.bodyBold, color: colors.text, flex: 1 },
  PART_SCRIPT_STEP_CONTENT_BLOCK_STYLE: { gap: 12, paddingBottom: 12 },
  PART_SCRIPT_STEP_ENQUIRY: answerInputs,
  PART_SCRIPT_STEP_ENQUIRY_BLOCK_STYLE: {},
  PART_SCRIPT_STEP_ENQUIRY_CONTENT_BLOCK_STYLE: {},
  PART_SCRIPT_STEP_ENQUIRY_TITLE_STYLE: { ...type.bodyBold, color: colors.text, marginBottom: 4 },
  PART_SCRIPT_STEP_ENQUIRY_INPUT_STYLE: formField,
  PART_SCRIPT_STEP_ENQUIRY_INPUT_PROP_STYLE: inputProps,
  PART_SCRIPT_STEP_ENQUIRY_ORDER: order,
});

/** The styles of the form of a job call, which starts with information about the job. */
export const jobCallFormStyles = styleTable({
  TELESALE_JOB_CALL_FORM: resultForm,
  TELESALE_JOB_CALL_FORM_CONTENT_STYLE: { paddingHorizontal: space.screen, paddingTop: 12 },
  TELESALE_JOB_CALL_FORM_PART_BLOCK_STYLE: {
    ...card,
    paddingTop: 12,
    paddingBottom: 8,
    paddingHorizontal: space.card,
    marginBottom: space.betweenCards,
  },
  TELESALE_JOB_CALL_FORM_PART_HTML_STYLE: { marginTop: 4 },
  TELESALE_JOB_CALL_FORM_PART_LINK_BLOCK_STYLE: { minHeight: 48, justifyContent: "center" },
  TELESALE_JOB_CALL_FORM_PART_LINK_TEXT_STYLE: {
    ...type.body,
    color: colors.text2,
    textDecorationLine: "underline",
  },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_INTRO_STYLE: {},
  TELESALE_JOB_CALL_FORM_SPACE_BLOCK_STYLE: { height: 30 },
});
