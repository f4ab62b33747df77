/*
 * Describes requests for paid call logs, user data, the application state, push notifications and
 * stickers. In each description, `packet` translates the parameters into the server's field names,
 * and `read` under `answer` makes the delegate's result from the response. Call logs and stickers
 * arrive as complete lists, so their `read` sets `GET_LIST_DONE` itself, while the user search
 * passes on the server's `done` because its list can be spread over several packets.
 */
import { errorCodes } from "../constants/errorCodes";
import {
  applicationStateConstants,
  listConstants,
  platformConstants,
  stickerConstants,
} from "../constants/otherConstants";
import { serviceTypes } from "../constants/serviceTypes";
import { paidCallLogOf } from "../paidCallLogs";
import { request } from "./operation";
import { flag, listOf, oneOf, optional, text } from "./rules";

/**
 * Needs no parameters, so it has no `missing` text and sends an empty body.
 */
export const getPaidCallLogs = request({
  uncallKey: "UNCALL_KEY_GET_PAID_CALL_LOGS",
  delegate: "onGetPaidCallLogsReturn",
  failures: {
    send: "Cannot send get paid call logs data, get paid call logs fail",
    answer: "Cannot detect paid call logs list, get paid call logs fail",
    refused: "Server response with error, get paid call logs fail",
  },
  rules: {},
  packet: () => [serviceTypes.PAID_CALL_LOGS_GET, {}],
  answer: {
    success: errorCodes.REQUEST_SUCCESS_FROM_SERVER,
    // `data` has to be a list here. If it is missing or a single record, `map` throws, which marks
    // the response as unreadable.
    read: ({ data }) => ({ done: listConstants.GET_LIST_DONE, list: data.map(paidCallLogOf) }),
  },
});

/** Finds users by their numbers or by the names under which they authenticate. */
export const getUsersInformation = request({
  uncallKey: "UNCALL_KEY_GET_USERS_INFORMATION",
  delegate: "onGetUsersInformationReturn",
  missing: "Missing users information params",
  failures: {
    send: "Cannot send get users information data, get users information fail",
    answer: "Cannot detect users information list, get users information fail",
    refused: "Server response with error, get users information fail",
  },
  rules: { userIds: optional(listOf<number>()), corVexUserIds: optional(listOf<string>()) },
  // Each list is optional in the rules, so this makes sure that at least one is given. The array
  // rule says nothing about the entries, so their types are checked here as well: `userIds` of
  // `[7, "8"]` fails because of "8".
  check: ({ userIds, corVexUserIds }) => {
    if (!userIds && !corVexUserIds) return "userIds or corVexUserIds is required";
    if (userIds?.some((id) => typeof id !== "number")) return "userIds must contain all numbers";
    // With valid lists this yields `false` or `undefined`, and neither counts as an error message.
    return corVexUserIds?.some((id) => typeof id !== "string") && "corVexUserIds must contain all strings";
  },
  packet: ({ userIds, corVexUserIds }, { newRequestNumber }) => {
    // The server repeats this number, so responses to several searches at the same time can be
    // told apart.
    const purpose = newRequestNumber();
    // `userIds` wins if both lists are given. The other list is then checked but not sent.
    return userIds
      ? [serviceTypes.USER_GET_INFO_BY_IDS, { purpose, userIdList: userIds }]
      : [serviceTypes.USER_GET_INFO_BY_USERNAMES, { purpose, usernameList: corVexUserIds }];
  },
  // Receives the sent body, so the key is the number that `packet` created.
  requestKey: ({ purpose }) => purpose,
  answer: {
    success: errorCodes.REQUEST_SUCCESS_FROM_SERVER,
    repeats: ["purpose"],
    isPaged: true,
    // The server's `username` is what callers know as `corVexUserId`, the same name that they use
    // for searching. Other fields of the entries are dropped.
    read: ({ done, userInfoList }) => ({
      done,
      list: userInfoList.map(({ userId, username, fullname, status, lastVisitDate }) => ({
        userId,
        corVexUserId: username,
        fullname,
        status,
        lastVisitDate,
      })),
    }),
  },
});

const { APPLICATION_STATE_BACKGROUND, APPLICATION_STATE_FOREGROUND } = applicationStateConstants;

/**
 * Without a `success` code, the result code of the response plays no part, and there are no texts
 * for an unreadable or refused one.
 */
export const changeApplicationState = request({
  uncallKey: "UNCALL_KEY_APPLICATION_CHANGE_STATE",
  delegate: "onApplicationChangeStateReturn",
  missing: "Missing change application state params",
  failures: {
    send: "Cannot send change application state, change application state fail",
  },
  rules: { state: oneOf(APPLICATION_STATE_BACKGROUND, APPLICATION_STATE_FOREGROUND) },
  packet: ({ state }) => [serviceTypes.APPLICATION_CHANGE_STATE, { state }],
  // Whatever comes back means that it was heard.
  answer: { read: () => ({}) },
});

/**
 * The response comes under another service number than the request, so `answer` has to name it.
 */
export const notificationRegisterDevice = request({
  uncallKey: "UNCALL_KEY_NOTIFICATION_REGISTER_DEVICE",
  delegate: "onNotificationRegisterDeviceReturn",
  missing: "Missing notification register device params",
  failures: {
    send: "Cannot send push notification register device data, notification register device fail",
    answer: "Cannot detect notification register device result",
    refused: "Server response with error, notification register device fail",
  },
  rules: {
    deviceToken: text,
    devicePlatformOS: oneOf(platformConstants.PLATFORM_ANDROID, platformConstants.PLATFORM_IOS),
    applicationBundleId: text,
  },
  // In the packet, the token is called `id` and the platform `type`.
  packet: ({ deviceToken, devicePlatformOS, applicationBundleId }) => [
    serviceTypes.PUSH_NOTIFICATION_REGISTER_DEVICE_SEND,
    { id: deviceToken, type: devicePlatformOS, appBundleId: applicationBundleId },
  ],
  answer: {
    service: serviceTypes.PUSH_NOTIFICATION_REGISTER_DEVICE_RECEIVE,
    success: errorCodes.REQUEST_SUCCESS_FROM_SERVER,
    // The result code says everything, so the result is an empty object.
    read: () => ({}),
  },
});

/**
 * The token alone identifies the registration: unlike registering, this sends neither platform nor
 * bundle id. The response again has a service number of its own.
 */
export const notificationUnregisterDevice = request({
  uncallKey: "UNCALL_KEY_NOTIFICATION_UNREGISTER_DEVICE",
  delegate: "onNotificationUnregisterDeviceReturn",
  missing: "Missing notification unregister device params",
  failures: {
    send: "Cannot send push notification unregister device data, notification unregister device fail",
    answer: "Cannot detect notification unregister device result",
    refused: "Server response with error, notification unregister device fail",
  },
  rules: { deviceToken: text },
  packet: ({ deviceToken }) => [serviceTypes.PUSH_NOTIFICATION_UNREGISTER_DEVICE_SEND, { id: deviceToken }],
  answer: {
    service: serviceTypes.PUSH_NOTIFICATION_UNREGISTER_DEVICE_RECEIVE,
    success: errorCodes.REQUEST_SUCCESS_FROM_SERVER,
    read: () => ({}),
  },
});

/**
 * The keys are category ids as the server sends them, the values those that callers get. An id
 * without an entry is passed on unchanged, so only categories whose two ids differ belong here.
 */
const categoryIds = new Map<number, number>([
  [stickerConstants.STICKER_DEFAULT_CATID_2_FAKE, stickerConstants.STICKER_DEFAULT_CATID_2_ORIGINAL],
  [stickerConstants.STICKER_DEFAULT_CATID_3_FAKE, stickerConstants.STICKER_DEFAULT_CATID_3_ORIGINAL],
  [stickerConstants.STICKER_DEFAULT_CATID_4_FAKE, stickerConstants.STICKER_DEFAULT_CATID_4_ORIGINAL],
  [stickerConstants.STICKER_DEFAULT_CATID_5_FAKE, stickerConstants.STICKER_DEFAULT_CATID_5_ORIGINAL],
]);

export const getStickersList = request({
  uncallKey: "UNCALL_KEY_GET_STICKERS_LIST",
  delegate: "onGetStickersListReturn",
  missing: "Missing stickers list params",
  failures: {
    send: "Cannot send get stickers list data, get stickers list fail",
    answer: "Cannot detect stickers list, get stickers fail",
  },
  rules: { isDefault: flag },
  // The server expects one of two constants instead of a boolean.
  packet: ({ isDefault }) => [
    serviceTypes.STICKER_GET_LIST,
    {
      default: isDefault ? stickerConstants.STICKER_TYPE_DEFAULT : stickerConstants.STICKER_TYPE_NOT_DEFAULT,
    },
  ],
  answer: {
    // `packets` is a list of sticker categories inside one body, not a series of socket packets.
    // No `success` code is set, so a failure shows when `packets` is missing and `map` throws.
    read: ({ packets }) => ({
      done: listConstants.GET_LIST_DONE,
      list: packets.map(({ id, name, full_cover, mini_cover, url }) => ({
        catId: categoryIds.get(id) ?? id,
        name,
        urls: { fullCover: full_cover, miniCover: mini_cover, download: url },
      })),
    }),
  },
});
