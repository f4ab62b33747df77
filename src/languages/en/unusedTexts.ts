/** Texts for cases that do not occur at present. They are kept for later versions. */
export const unusedTexts = {
  // There is no login by phone number.
  AUTHENTICATION_MAIN_LOGIN_BY_PHONE_ERROR_TEXT: "Login by phone via Facebook fail, please try again later",

  // The application does not show these steps of an update.
  OTA_UPDATE_SYNC_IN_PROCESS_TEXT: "Sync in progress...",
  OTA_UPDATE_CHECKING_FOR_UPDATE_TEXT: "Checking for updates...",
  OTA_UPDATE_UP_TO_DATE_TEXT: "Up-to-date.",
  OTA_UPDATE_AWAITING_USER_ACTION_TEXT: "Awaiting user action...",
  OTA_UPDATE_UPDATE_IGNORED_TEXT: "Update ignored.",

  // If the contact is busy, the call is shown as "Rejected".
  TELESALE_JOB_CALL_CALL_STATUS_BUSY_TEXT: "Busy",
  TELESALE_CALL_RESULT_CALL_STATUS_BUSY_TEXT: "Busy",
  CALL_CENTER_CALLOUT_INFORMATION_CALL_STATUS_BUSY_TEXT: "Busy",

  // The server creates the chat of a team and adds the members, so the application shows no progress or errors for it.
  TELESALE_TEAM_CREATE_NOT_CONNECTED_ERROR_TEXT: "Not connected to chat server yet",
  TELESALE_TEAM_CREATE_CREATE_CHAT_LOADING_TEXT: "Creating chat...",
  TELESALE_TEAM_CREATE_CREATE_CHAT_ERROR_TEXT: "Create chat fail",
  TELESALE_TEAM_JOIN_JOIN_CHAT_LOADING_TITLE_TEXT: "Joining chat...",
  TELESALE_TEAM_JOIN_JOIN_CHAT_ERROR_TITLE_TEXT: "Join chat fail",
};
