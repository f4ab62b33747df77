import { styleTable } from "kit/look/styleTable";
import { card, colors, fonts, inputProps, layer, radius, space, type } from "kit/look/tokens";
import { searchBox, searchFrame } from "./looks";

const field = {
  ...type.body,
  color: colors.text2,
  minHeight: 48,
  borderWidth: 1,
  borderColor: colors.field,
  borderRadius: radius.button,
  paddingHorizontal: 12,
  paddingVertical: 10,
} as const;

/** The ticket of a call, and the choice of a colleague for it. */
export const callCenterTicketStyles = styleTable({
  COMMON_USER_SELECTION_CONTENT_BODY_SEARCH: searchBox,
  COMMON_USER_SELECTION_CONTENT_BODY_SEARCH_INPUT_BLOCK_STYLE: searchFrame,

  CALL_CENTER_TICKET_FORM_SCROLL_BLOCK_STYLE: { flex: 1 },
  CALL_CENTER_TICKET_FORM_SCROLL_CONTAINER_STYLE: {
    gap: 16,
    paddingHorizontal: space.screen,
    paddingTop: 12,
    paddingBottom: 16,
  },
  CALL_CENTER_TICKET_FORM_INPUT_TITLE_STYLE: { ...type.title, color: colors.text },
  CALL_CENTER_TICKET_FORM_INPUT_TITLE_SECONDARY_STYLE: { ...type.bodyBold, color: colors.text },
  CALL_CENTER_TICKET_FORM_INPUT_INPUT_STYLE: { ...field, marginTop: 8 },
  CALL_CENTER_TICKET_FORM_INPUT_MULTIPLE_STYLE: { minHeight: 100, textAlignVertical: "top" },
  CALL_CENTER_TICKET_FORM_INPUT_PICKER_STYLE: { position: "relative", justifyContent: "center" },
  CALL_CENTER_TICKET_FORM_INPUT_PICKER_TEXT_STYLE: { paddingRight: 36 },
  CALL_CENTER_TICKET_FORM_INPUT_ICON_RIGHT_STYLE: {
    position: "absolute",
    right: 12,
    // Like the field itself.
    marginTop: 8,
    width: 16,
    height: 16,
  },
  CALL_CENTER_TICKET_FORM_INPUT_COMBOBOX_BLOCK_STYLE: { flexDirection: "row", flexWrap: "wrap" },
  CALL_CENTER_TICKET_FORM_INPUT_COMBOBOX_OPTION_BLOCK_STYLE: {
    width: "50%",
    minHeight: 48,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingRight: 8,
    paddingVertical: 4,
  },
  /** The company's own choices may be longer. */
  CALL_CENTER_TICKET_FORM_INPUT_COMBOBOX_OPTION_LONG_STYLE: { width: "100%" },
  CALL_CENTER_TICKET_FORM_BUTTON_BLOCK_STYLE: {
    minHeight: 56,
    marginTop: 8,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.large,
    backgroundColor: colors.call,
  },
  CALL_CENTER_TICKET_FORM_BUTTON_DISABLE_STYLE: { opacity: 0.5 },
  CALL_CENTER_TICKET_FORM_BUTTON_TEXT_STYLE: { ...type.title, color: colors.surface },

  COMMON_USER_SELECTION_BLOCK_STYLE: { ...layer, paddingHorizontal: 20 },
  COMMON_USER_SELECTION_CONTENT_BLOCK_STYLE: { ...card, flex: 1, overflow: "hidden" },
  COMMON_USER_SELECTION_CONTENT_HEADER_TITLE_TEXT_STYLE: {
    ...type.title,
    color: colors.text,
    textAlign: "center",
    padding: 12,
  },
  COMMON_USER_SELECTION_CONTENT_BODY_SEARCH_BLOCK_STYLE: { paddingHorizontal: space.card, paddingBottom: 12 },
  COMMON_USER_SELECTION_CONTENT_BODY_USERS_BLOCK_STYLE: {
    flex: 1,
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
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
  COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_ITEM_AVATAR_STYLE: {
    width: 35,
    height: 35,
    borderRadius: 17,
  },
  COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_ITEM_FULLNAME_TEXT_STYLE: {
    ...type.body,
    color: colors.text,
    flex: 1,
  },
  COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_ITEM_FULLNAME_BOLD_STYLE: fonts.bold,
  COMMON_USER_SELECTION_CONTENT_HEADER_BUTTON_CANCEL_BLOCK_STYLE: {
    minHeight: 56,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: colors.cancel,
  },
  COMMON_USER_SELECTION_CONTENT_HEADER_BUTTON_CANCEL_TEXT_STYLE: { ...type.title, color: colors.text2 },
});

/** Element properties of every text input of the form. */
export const callCenterTicketInputs = { CALL_CENTER_TICKET_FORM_INPUT_INPUT_PROP_STYLE: inputProps } as const;
