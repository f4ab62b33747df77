import { onLight } from "kit/look/onLight";
import { styleTable } from "kit/look/styleTable";
import { card, colors, lightBadge, space, truncatedLine, type } from "kit/look/tokens";
import { callDock } from "./jobCall";
import { resultForm } from "./jobCallForm";
import { backHeader, headerSwitch, loadingMessage, player, searchBox, searchFrame } from "./looks";

/** The styles of a call's job, with the marks for converted and reported calls. */
const job = {
  JOB_BLOCK_STYLE: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    gap: 6,
    marginBottom: 4,
  },
  JOB_TITLE_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
  JOB_CONVERTED_TEXT_STYLE: {
    ...type.secondaryBold,
    ...lightBadge,
    paddingVertical: 0,
    color: onLight("#1BBC9B"),
  },
  JOB_REPORTED_TEXT_STYLE: { ...type.secondaryBold, color: "#D91E18" },
} as const;

/** The styles of the call log, and of the screen of one earlier call with its result form. */
export const callLogStyles = styleTable({
  TELESALE_CALL_LOGS_HEADER: backHeader,
  TELESALE_CALL_LOGS_HEADER_RIGHT_BUTTON_IMAGE_STYLE: { width: 24, height: 24 },
  TELESALE_CALL_LOGS_SEARCH: searchBox,
  TELESALE_CALL_LOGS_SEARCH_BLOCK_STYLE: { gap: 12, paddingHorizontal: space.screen, paddingVertical: 12 },
  TELESALE_CALL_LOGS_SEARCH_INPUT_BLOCK_STYLE: searchFrame,
  TELESALE_CALL_LOGS_FILTER_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
  TELESALE_CALL_LOGS_FILTER_JOB_TITLE_TEXT_STYLE: { ...type.secondaryBold, color: colors.text },
  TELESALE_CALL_LOGS_CONTENT_BLOCK_STYLE: { flex: 1 },
  TELESALE_CALL_LOGS_CALLS_BLOCK_STYLE: { flex: 1 },

  TELESALE_CALL_LIST_BLOCK_STYLE: {
    gap: space.betweenCards,
    paddingHorizontal: space.screen,
    paddingBottom: space.screen,
  },
  TELESALE_CALL_LIST_ITEM: job,
  TELESALE_CALL_LIST_ITEM_AUDIO: { ...player, BLOCK_STYLE: { ...player.BLOCK_STYLE, paddingTop: 4 } },
  TELESALE_CALL_LIST_ITEM_BLOCK_STYLE: {
    ...card,
    borderLeftWidth: 4,
    borderLeftColor: colors.surface,
    overflow: "hidden",
  },
  TELESALE_CALL_LIST_ITEM_FIRST_STYLE: {},
  TELESALE_CALL_LIST_ITEM_CONVERTED_STYLE: { borderLeftColor: "#1BBC9B" },
  TELESALE_CALL_LIST_ITEM_REPORTED_STYLE: { borderLeftColor: "#D91E18" },
  TELESALE_CALL_LIST_ITEM_CONTENT_BLOCK_STYLE: { paddingHorizontal: 13, paddingVertical: 12 },
  TELESALE_CALL_LIST_ITEM_CALL_ID_TEXT_STYLE: { ...type.secondary, lineHeight: 26, color: colors.text2 },
  TELESALE_CALL_LIST_ITEM_CONTACT_NAME_TEXT_STYLE: { ...type.bodyBold, color: colors.text },
  TELESALE_CALL_LIST_ITEM_CONTACT_PHONE_TEXT_STYLE: {},
  TELESALE_CALL_LIST_ITEM_CALL_DATE_TEXT_STYLE: { ...type.secondary, color: colors.text2 },

  TELESALE_CALL_RESULT_HEADER: backHeader,
  TELESALE_CALL_RESULT_LOADING: loadingMessage,
  TELESALE_CALL_RESULT_FILTER: headerSwitch,
  TELESALE_CALL_RESULT_CONTENT_BLOCK_STYLE: { flex: 1 },
  TELESALE_CALL_RESULT_CONTENT_HIDDEN_STYLE: { display: "none" },
  TELESALE_CALL_RESULT_FEED_LIST_ITEMS_BLOCK_STYLE: { flex: 1, marginTop: 20 },
  TELESALE_CALL_RESULT_INFORMATION: {
    ...job,
    ...callDock,
    BLOCK_STYLE: {
      paddingHorizontal: space.screen,
      paddingTop: 12,
      backgroundColor: colors.surface,
      borderBottomWidth: 1,
      borderBottomColor: colors.line,
    },
    CONTACT_BLOCK_STYLE: {
      flexDirection: "row",
      flexWrap: "wrap",
      alignItems: "baseline",
      columnGap: 4,
      marginBottom: 12,
    },
    CONTACT_TEXT_STYLE: { ...type.secondary, lineHeight: 26, color: colors.text2 },
    CONTACT_NAME_TEXT_STYLE: { ...type.title, ...truncatedLine(20), color: colors.text },
    CONTACT_PHONE_TEXT_STYLE: {},
    CALL_DATE_TEXT_STYLE: {},
    CONTROL_BLOCK_STYLE: { ...callDock.CONTROL_BLOCK_STYLE, paddingRight: 8 },
  },
  TELESALE_CALL_RESULT_INFORMATION_AUDIO: {
    ...player,
    BLOCK_STYLE: { ...player.BLOCK_STYLE, paddingHorizontal: 0 },
  },

  /** All parts are on one white surface, with a line below each. */
  TELESALE_CALL_RESULT_FORM: {
    ...resultForm,
    CONTAINER_BLOCK_STYLE: {
      flexGrow: 1,
      padding: space.screen,
      paddingTop: 12,
      backgroundColor: colors.surface,
    },
    PART_BLOCK_STYLE: {
      paddingBottom: 12,
      paddingHorizontal: space.screen,
      marginHorizontal: -space.screen,
      marginBottom: space.screen,
      borderBottomWidth: 1,
      borderBottomColor: colors.line,
    },
    PART_FIRST_STYLE: {},
  },
});
