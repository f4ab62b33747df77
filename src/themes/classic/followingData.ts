import { onLight } from "kit/look/onLight";
import { styleTable } from "kit/look/styleTable";
import { card, colors, inputProps, lightBadge, radius, space, switchProps, type } from "kit/look/tokens";
import { backHeader, wideHeaderSwitch } from "./looks";

const green = { color: onLight("#1BBC9B") } as const;
const yellow = { color: onLight("#F4D03F") } as const;
const slate = { color: onLight("#67809F") } as const;
const red = { color: onLight("#D91E18") } as const;

const contactCard = {
  BLOCK_STYLE: {
    ...card,
    flexDirection: "row",
    gap: 12,
    paddingHorizontal: space.card,
    paddingVertical: 12,
  },
  FIRST_STYLE: {},
  TEXTS_BLOCK_STYLE: { flex: 1, gap: 4 },
  NAME_TEXT_STYLE: { ...type.bodyBold, color: colors.text },
  PHONE_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
  TEXT_LINES_STYLE: { flexDirection: "row", flexWrap: "wrap", columnGap: 6 },
  TEXT_LINES_LABEL_STYLE: { ...type.secondary, color: colors.text2 },
  TEXT_LINES_VALUE_STYLE: { ...type.secondaryBold, color: colors.text, flexShrink: 1 },
} as const;

const contactList = { gap: space.betweenCards, padding: space.screen } as const;

/** The styles of a job's contact list: the contacts that the agent follows, and the pool. */
export const followingDataStyles = styleTable({
  TELESALE_JOB_FOLLOWING_DATA_HEADER_LEFT_BUTTON_IMAGE_STYLE: backHeader.LEFT_BUTTON_IMAGE_STYLE,
  TELESALE_JOB_FOLLOWING_DATA_FILTER: wideHeaderSwitch,

  TELESALE_JOB_FOLLOWING_DATA_HEADER_RIGHT_BUTTON_SWITCH_STYLE: { alignSelf: "flex-end", marginRight: 12 },
  /** The switch of iPhones is as wide as the header's right button, so it is scaled down and centred. */
  TELESALE_JOB_FOLLOWING_DATA_HEADER_RIGHT_BUTTON_SWITCH_IOS_STYLE: {
    alignSelf: "center",
    marginRight: 0,
    transform: [{ scaleX: 0.7 }, { scaleY: 0.7 }],
  },
  TELESALE_JOB_FOLLOWING_DATA_HEADER_RIGHT_BUTTON_SWITCH_PROPS_STYLE: switchProps,

  TELESALE_JOB_FOLLOWING_DATA_CONTENT_BLOCK_STYLE: { flex: 1 },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_BLOCK_STYLE: {
    gap: 12,
    paddingVertical: 12,
    backgroundColor: colors.surface,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_BOUND_BLOCK_STYLE: {},
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_TITLE_BLOCK_STYLE: {
    ...type.secondaryBold,
    color: colors.text,
    marginBottom: 6,
    paddingHorizontal: space.screen,
  },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_ITEMS_BLOCK_STYLE: { flexGrow: 0 },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_ITEMS_CONTAINER_BLOCK_STYLE: {
    gap: 8,
    paddingHorizontal: space.screen,
  },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_ITEMS_ITEM_BLOCK_STYLE: {
    minHeight: 48,
    justifyContent: "center",
    paddingHorizontal: 14,
    borderRadius: radius.button,
    backgroundColor: colors.field,
  },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_ITEMS_ITEM_FIRST_STYLE: {},
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_ITEMS_ITEM_ACTIVE_STYLE: { backgroundColor: colors.accent },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_ITEMS_ITEM_TITLE_TEXT_STYLE: {
    ...type.title,
    color: colors.text,
  },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_ITEMS_ITEM_TITLE_ACTIVE_STYLE: { color: colors.surface },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_INPUT_BLOCK_STYLE: {
    flexDirection: "row",
    gap: 8,
    paddingHorizontal: space.screen,
  },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_INPUT_STYLE: {
    ...type.body,
    flex: 1,
    minWidth: 0,
    minHeight: 48,
    paddingHorizontal: 12,
    paddingVertical: 8,
    color: colors.text2,
    borderWidth: 1,
    borderColor: colors.field,
    borderRadius: radius.button,
  },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_INPUT_PROPS_STYLE: inputProps,
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_INPUT_BUTTON_BLOCK_STYLE: {
    minHeight: 48,
    justifyContent: "center",
    paddingHorizontal: 16,
    borderRadius: radius.button,
    backgroundColor: colors.text,
  },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_INPUT_BUTTON_TEXT_STYLE: {
    ...type.bodyBold,
    color: colors.surface,
  },

  TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_BLOCK_STYLE: { flex: 1 },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_ITEMS_BLOCK_STYLE: { flex: 1 },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_ITEMS_SHOWING_TEXT_STYLE: {
    ...type.secondaryBold,
    color: colors.text2,
    paddingHorizontal: space.screen,
    paddingTop: 12,
  },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_DOTS_BLOCK_STYLE: {
    flexDirection: "row",
    justifyContent: "center",
    gap: 4,
    paddingVertical: 8,
  },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_DOTS_ITEM_BLOCK_STYLE: {
    width: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: 1.5,
    borderColor: "transparent",
    alignItems: "center",
    justifyContent: "center",
  },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_DOTS_ITEM_ACTIVE_STYLE: { borderColor: "#DB1F1F" },
  TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_DOTS_ITEM_CENTER_STYLE: {
    width: 9,
    height: 9,
    borderRadius: 5,
    backgroundColor: colors.accent,
  },

  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACTS_LIST_BLOCK_STYLE: contactList,
  TELESALE_JOB_FOLLOWING_DATA_POOL_CONTACTS_LIST_BLOCK_STYLE: contactList,
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM: contactCard,
  TELESALE_JOB_FOLLOWING_DATA_POOL_CONTACT_ITEM: contactCard,
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_ATTEMPT_BLOCK_STYLE: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: colors.line,
  },
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_ATTEMPT_TEXT_STYLE: {
    ...type.bodyBold,
    color: colors.text,
  },
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_LINES_STATUS_STYLE: {
    ...lightBadge,
    // No vertical padding, so that the badge is not higher than the label beside it.
    paddingVertical: 0,
  },
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_CALL_STATUS_CONVERTED_STYLE: green,
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_CALL_STATUS_SUCCESS_STYLE: yellow,
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_CALL_STATUS_REJECTED_STYLE: yellow,
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_CALL_STATUS_NOT_ANSWER_STYLE: yellow,
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_CALL_STATUS_NEW_STYLE: slate,
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_CALL_STATUS_RELEASED_STYLE: slate,
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_CALL_STATUS_RETURNED_STYLE: slate,
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_CALL_STATUS_ERROR_STYLE: red,
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_CALL_STATUS_INVALID_STYLE: red,
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_CALL_STATUS_EXPIRED_STYLE: red,
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_TARGET_ENQUIRY_UNKNOWN_STYLE: slate,
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_TARGET_ENQUIRY_SELECTED_STYLE: green,
  TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_TARGET_ENQUIRY_NOT_SELECTED_STYLE: red,
  TELESALE_JOB_FOLLOWING_DATA_POOL_CONTACT_ITEM_IMAGE_BLOCK_STYLE: { width: 40, height: 40 },
});
