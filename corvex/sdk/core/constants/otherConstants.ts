import { createNameTable } from "./createNameTable";

export const dataTypes = createNameTable(
  "DATA_TYPE_STRING",
  "DATA_TYPE_NUMBER",
  "DATA_TYPE_BOOLEAN",
  "DATA_TYPE_PHONE_NUMBER",
  "DATA_TYPE_URL",
  "DATA_TYPE_ARRAY",
  "DATA_TYPE_OBJECT",
);

export const logLevelConstants = {
  LOG_PREFIX: "Corvex Log:",
  LOG_LEVEL_NONE: "NONE",
  LOG_LEVEL_ERROR: "ERROR",
  LOG_LEVEL_INFO: "INFO",
  LOG_LEVEL_DEBUG: "DEBUG",
} as const;

export const platformConstants = { PLATFORM_ANDROID: 1, PLATFORM_IOS: 2, PLATFORM_WEB: 3 } as const;

export const applicationStateConstants = {
  APPLICATION_STATE_BACKGROUND: 1,
  APPLICATION_STATE_FOREGROUND: 2,
} as const;

/** The values of `done` in lists: whether a page or packet is the last one. */
export const listConstants = { GET_LIST_DONE: 1, GET_LIST_UNDONE: 0 } as const;

export const userConstants = { USER_STATUS_ONLINE: 1, USER_STATUS_NOT_ONLINE: 0 } as const;

export const groupConstants = {
  /** New members must be invited. */
  GROUP_TYPE_PRIVATE: 0,
  /** Any user can join. */
  GROUP_TYPE_PUBLIC: 1,
  GROUP_IS_NOT_IN: 0,
  GROUP_IS_IN: 1,
  GROUP_IS_NOT_AUTO_JOIN: 0,
  GROUP_IS_AUTO_JOIN: 1,
} as const;

/** The subject of a push notification. */
export const notificationConstants = {
  NOTIFICATION_TYPE_UNKNOWN: 0,
  NOTIFICATION_TYPE_MESSAGE: 1,
  NOTIFICATION_TYPE_FREE_CALL: 2,
  NOTIFICATION_TYPE_CALLIN: 3,
} as const;

/**
 * Four default sticker categories have two ids each: the FAKE id in the server's list of categories, and the ORIGINAL
 * id in the URLs of their images.
 */
export const stickerConstants = {
  STICKER_TYPE_DEFAULT: 1,
  STICKER_TYPE_NOT_DEFAULT: 0,
  STICKER_DEFAULT_CATID_2_FAKE: 12,
  STICKER_DEFAULT_CATID_2_ORIGINAL: 2,
  STICKER_DEFAULT_CATID_3_FAKE: 13,
  STICKER_DEFAULT_CATID_3_ORIGINAL: 3,
  STICKER_DEFAULT_CATID_4_FAKE: 15,
  STICKER_DEFAULT_CATID_4_ORIGINAL: 4,
  STICKER_DEFAULT_CATID_5_FAKE: 16,
  STICKER_DEFAULT_CATID_5_ORIGINAL: 5,
} as const;
