/*
 * Builds the styles for the ticket form of a call and for the dialog that picks a colleague. The
 * form's inputs start from the shared `answerInputs` and then set their own keys, which replace
 * shared ones of the same name as a whole. The submit button spreads its nested `BLOCK_STYLE`
 * again for the same reason, so that adding a margin doesn't drop the rest. In the dialog, a card
 * fills the layer and clips its content, so the header and the full-width Cancel button don't
 * cover its corners.
 */
import { styleTable } from "kit/look/styleTable";
import { card, colors, fonts, inputProps, layer, space, type } from "kit/look/tokens";
import { answerInputs, formField, submitButton } from "./fields";
import { dialogHeader, dialogTitle, searchBox, searchFrame } from "./looks";

/**
 * One row with a choice, used as it is for checkboxes and with a width of 50% for the combobox,
 * whose container wraps. In a field 320 wide, two options of 160 fill a line exactly, and five
 * options make three lines. Keep the spacing as padding, which React Native counts inside the
 * width: a right margin of 4 would make the pair 328 wide and push the second option to the next
 * line. The width stays out of this object so that checkbox rows stretch across the form.
 * `COMBOBOX_OPTION_LONG_STYLE` must follow the option style to replace 50% with 100%.
 */
const option = {
  minHeight: 48,
  flexDirection: "row",
  alignItems: "center",
  gap: 12,
  paddingRight: 8,
  paddingVertical: 4,
} as const;

/** The styles of a call's ticket, and of the dialog that selects a colleague for it. */
export const callCenterTicketStyles = styleTable({
  CALL_CENTER_TICKET_FORM_BLOCK_STYLE: { flex: 1 },
  CALL_CENTER_TICKET_FORM_SCROLL_BLOCK_STYLE: { flex: 1 },
  CALL_CENTER_TICKET_FORM_SCROLL_CONTAINER_STYLE: {
    gap: 16,
    paddingHorizontal: space.screen,
    paddingTop: 12,
    paddingBottom: 16,
  },
  CALL_CENTER_TICKET_FORM_INPUT: {
    ...answerInputs,
    BLOCK_STYLE: {},
    TITLE_STYLE: { ...type.title, color: colors.text },
    TITLE_SECONDARY_STYLE: { ...type.bodyBold, color: colors.text },
    INPUT_STYLE: { ...formField, paddingVertical: 10, marginTop: 8 },
    MULTIPLE_STYLE: { minHeight: 100, textAlignVertical: "top" },
    INPUT_PROP_STYLE: inputProps,
    /** For fields whose value is picked from a list. */
    PICKER_STYLE: { justifyContent: "center" },
    PICKER_TEXT_STYLE: { paddingRight: 36 },
    ICON_RIGHT_STYLE: {
      position: "absolute",
      right: 12,
      // Centres the icon in the field, which has the same margin.
      marginTop: 8,
      width: 16,
      height: 16,
    },
    ICON_RIGHT_IOS_STYLE: {},
    COMBOBOX_BLOCK_STYLE: { flexDirection: "row", flexWrap: "wrap" },
    COMBOBOX_OPTION_BLOCK_STYLE: { ...option, width: "50%" },
    /** For the options that the company defines, because their texts may be longer. */
    COMBOBOX_OPTION_LONG_STYLE: { width: "100%" },
    CHECKBOX_BLOCK_STYLE: {},
    CHECKBOX_OPTION_BLOCK_STYLE: option,
  },
  CALL_CENTER_TICKET_FORM_BUTTON: {
    ...submitButton,
    BLOCK_STYLE: { ...submitButton.BLOCK_STYLE, marginTop: 8 },
  },

  COMMON_USER_SELECTION_BLOCK_STYLE: { ...layer, paddingHorizontal: 20 },
  COMMON_USER_SELECTION_CONTENT_BLOCK_STYLE: { ...card, flex: 1, overflow: "hidden" },
  COMMON_USER_SELECTION_CONTENT_HEADER_BLOCK_STYLE: dialogHeader,
  COMMON_USER_SELECTION_CONTENT_HEADER_TITLE_TEXT_STYLE: dialogTitle,
  COMMON_USER_SELECTION_CONTENT_BODY_BLOCK_STYLE: { flex: 1 },
  COMMON_USER_SELECTION_CONTENT_BODY_SEARCH: searchBox,
  COMMON_USER_SELECTION_CONTENT_BODY_SEARCH_INPUT_BLOCK_STYLE: {
    ...searchFrame,
    marginHorizontal: space.card,
    marginVertical: 12,
  },
  COMMON_USER_SELECTION_CONTENT_BODY_USERS_BLOCK_STYLE: { flex: 1 },
  COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_BLOCK_STYLE: {},
  COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_ITEM_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 56,
    paddingHorizontal: space.card,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_ITEM_FIRST_STYLE: {},
  COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_ITEM_AVATAR_STYLE: {
    width: 35,
    height: 35,
    borderRadius: 17,
  },
  COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_ITEM_INFORMATION_BLOCK_STYLE: { flex: 1 },
  COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_ITEM_FULLNAME_TEXT_STYLE: {
    ...type.body,
    color: colors.text,
  },
  COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_ITEM_FULLNAME_BOLD_STYLE: fonts.bold,
  COMMON_USER_SELECTION_CONTENT_FOOTER_BLOCK_STYLE: {},
  COMMON_USER_SELECTION_CONTENT_HEADER_BUTTON_CANCEL_BLOCK_STYLE: {
    minHeight: 56,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: colors.cancel,
  },
  COMMON_USER_SELECTION_CONTENT_HEADER_BUTTON_CANCEL_TEXT_STYLE: { ...type.title, color: colors.text2 },
});
