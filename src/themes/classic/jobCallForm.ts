import { styleTable } from "kit/look/styleTable";
import { card, colors, fonts, inputProps, radius, space, type } from "kit/look/tokens";
import { formField as field } from "./fields";

const lineButton = { minHeight: 48, minWidth: 48, justifyContent: "center", alignItems: "flex-end" } as const;

/** The result of a call: everything below the contact. */
export const jobCallFormStyles = styleTable({
  TELESALE_JOB_CALL_FORM_PART_BLOCK_STYLE: {
    ...card,
    paddingTop: 12,
    paddingBottom: 8,
    paddingHorizontal: space.card,
    marginBottom: space.betweenCards,
  },
  TELESALE_JOB_CALL_FORM_PART_LABEL_STYLE: { ...type.title, color: colors.text },
  TELESALE_JOB_CALL_FORM_PART_LABEL_SPECIAL_STYLE: { ...fonts.medium, fontSize: 24, lineHeight: 32 },
  TELESALE_JOB_CALL_FORM_PART_HINT_STYLE: { ...type.secondary, color: colors.text2, marginVertical: 4 },
  TELESALE_JOB_CALL_FORM_PART_INPUT_STYLE: {
    ...field,
    minHeight: 100,
    marginTop: 8,
    marginBottom: 8,
    textAlignVertical: "top",
  },
  TELESALE_JOB_CALL_FORM_BUTTON_BLOCK_STYLE: {
    width: "100%",
    minHeight: 56,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.large,
    backgroundColor: colors.call,
  },
  TELESALE_JOB_CALL_FORM_BUTTON_DISABLE_STYLE: { opacity: 0.5 },
  TELESALE_JOB_CALL_FORM_BUTTON_TEXT_STYLE: { ...type.title, color: colors.surface },
  TELESALE_JOB_CALL_FORM_SPACE_BLOCK_STYLE: { height: 30 },

  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_BLOCK_STYLE: {
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_TITLE_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    minHeight: 48,
    paddingVertical: 8,
  },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_TITLE_IMAGE_STYLE: { width: 15, height: 15 },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_TITLE_TEXT_STYLE: {
    ...type.bodyBold,
    color: colors.text,
    flex: 1,
  },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_CONTENT_BLOCK_STYLE: { gap: 12, paddingBottom: 12 },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_TITLE_STYLE: {
    ...type.bodyBold,
    color: colors.text,
    marginBottom: 4,
  },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_INPUT_STYLE: field,

  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_EMPTY_BLOCK_STYLE: {
    minHeight: 48,
    justifyContent: "center",
    alignItems: "center",
    borderRadius: radius.button,
    backgroundColor: colors.ground,
  },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_EMPTY_TEXT_STYLE: {
    ...type.secondary,
    color: colors.text2,
  },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_BLOCK_STYLE: {
    flexDirection: "row",
    gap: 8,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_NUMBER_TEXT_STYLE: {
    ...type.bodyBold,
    color: colors.text,
    minWidth: 28,
  },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_PRODUCT_BLOCK_STYLE: {
    flex: 1,
    gap: 4,
  },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_PRODUCT_NAME_TEXT_STYLE: {
    ...type.body,
    color: colors.text,
  },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_TOTAL_BLOCK_STYLE: { maxWidth: "32%" },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_ACTIONS_EDIT_BUTTON_BLOCK_STYLE:
    lineButton,
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_ACTIONS_EDIT_BUTTON_TEXT_STYLE: {
    ...type.secondaryBold,
    color: colors.text,
  },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_ACTIONS_DELETE_BUTTON_BLOCK_STYLE:
    lineButton,
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_ACTIONS_DELETE_BUTTON_TEXT_STYLE: {
    ...type.secondaryBold,
    color: colors.text2,
  },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_TOTAL_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    paddingVertical: 8,
  },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_TOTAL_LABEL_TEXT_STYLE: {
    ...type.bodyBold,
    color: colors.text,
  },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_TOTAL_PRICES_BLOCK_STYLE: { flex: 1 },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_ADD_BUTTON_BLOCK_STYLE: {
    minHeight: 48,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1.5,
    borderColor: colors.text2,
    borderRadius: radius.button,
  },
  TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_ADD_BUTTON_TEXT_STYLE: {
    ...type.bodyBold,
    color: colors.text2,
  },
});

/** Element properties of every text input of the form. */
export const jobCallFormInputs = { TELESALE_JOB_CALL_FORM_PART_INPUT_PROP_STYLE: inputProps } as const;
