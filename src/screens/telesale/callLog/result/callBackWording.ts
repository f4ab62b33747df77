/*
 * A constant table that gives each state of a call a text key, and each way the call can end a
 * text key and a tone.
 */
import type { CallWording } from "../../../../common/calls/callWording";

/**
 * notPlaced has the same text as invalid and failed, but no tone. In the same way, ended shares
 * the text of cancelled and hungUp without their tone.
 */
export const callBackWording: CallWording = {
  free: "TELESALE_CALL_RESULT_CALL_BUTTON_TITLE_TEXT",
  connecting: "TELESALE_CALL_RESULT_CALL_STATUS_CONNECTING_TEXT",
  ringing: "TELESALE_CALL_RESULT_CALL_STATUS_RINGING_TEXT",
  ends: {
    refused: { text: "TELESALE_CALL_RESULT_CALL_STATUS_REJECTED_TEXT", tone: "rejected" },
    notAnswered: { text: "TELESALE_CALL_RESULT_CALL_STATUS_NOT_ANSWERED_TEXT", tone: "notAnswered" },
    invalid: { text: "TELESALE_CALL_RESULT_CALL_STATUS_ERROR_TEXT", tone: "error" },
    failed: { text: "TELESALE_CALL_RESULT_CALL_STATUS_ERROR_TEXT", tone: "error" },
    notPlaced: { text: "TELESALE_CALL_RESULT_CALL_STATUS_ERROR_TEXT", tone: null },
    cancelled: { text: "TELESALE_CALL_RESULT_CALL_STATUS_STOPPED_TEXT", tone: "ended" },
    hungUp: { text: "TELESALE_CALL_RESULT_CALL_STATUS_STOPPED_TEXT", tone: "ended" },
    ended: { text: "TELESALE_CALL_RESULT_CALL_STATUS_STOPPED_TEXT", tone: null },
  },
};
