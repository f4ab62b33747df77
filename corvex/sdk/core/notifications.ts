import { notificationConstants } from "./constants/otherConstants";
import { serviceTypes } from "./constants/serviceTypes";
import { failure } from "./failure";
import type { CorvexNotificationInfo } from "./records/users";

const {
  NOTIFICATION_TYPE_MESSAGE,
  NOTIFICATION_TYPE_FREE_CALL,
  NOTIFICATION_TYPE_CALLIN,
  NOTIFICATION_TYPE_UNKNOWN,
} = notificationConstants;

const types: Partial<Record<number, number>> = {
  [serviceTypes.MESSAGE_SERVER_WITH_USER_TYPE_TEXT]: NOTIFICATION_TYPE_MESSAGE,
  [serviceTypes.MESSAGE_WITH_USER_TYPE_STICKER]: NOTIFICATION_TYPE_MESSAGE,
  [serviceTypes.MESSAGE_WITH_USER_TYPE_FILE]: NOTIFICATION_TYPE_MESSAGE,
  [serviceTypes.MESSAGE_WITH_USER_TYPE_LOCATION]: NOTIFICATION_TYPE_MESSAGE,
  [serviceTypes.MESSAGE_HAS_NEW_WITH_GROUP]: NOTIFICATION_TYPE_MESSAGE,
  [serviceTypes.FREE_CALL_START]: NOTIFICATION_TYPE_FREE_CALL,
  [serviceTypes.FREE_CALL_STATUS_CHANGED]: NOTIFICATION_TYPE_FREE_CALL,
  [serviceTypes.CALLIN_START_PUSH]: NOTIFICATION_TYPE_CALLIN,
};

/** What a push message of the service is about. */
export function notificationInfo(notification: {
  pushPacketType: string;
  appId: string;
}): CorvexNotificationInfo {
  const { pushPacketType, appId } = notification;
  if (Number.isNaN(Number(pushPacketType))) {
    throw failure("ERR_UNEXPECTED_RECEIVED_DATA", "Cannot parse packet type, parse notification fail");
  }
  return { appId, type: types[Number.parseInt(pushPacketType, 10)] ?? NOTIFICATION_TYPE_UNKNOWN };
}
