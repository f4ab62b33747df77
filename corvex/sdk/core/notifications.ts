import { notificationConstants } from "./constants/otherConstants";
import { serviceTypes } from "./constants/serviceTypes";
import { failure } from "./failure";
import { messageKinds } from "./messageKinds";
import type { CorvexNotificationInfo } from "./records/users";

const {
  NOTIFICATION_TYPE_MESSAGE,
  NOTIFICATION_TYPE_FREE_CALL,
  NOTIFICATION_TYPE_CALLIN,
  NOTIFICATION_TYPE_UNKNOWN,
} = notificationConstants;

const callNotificationTypes: Partial<Record<number, number>> = {
  [serviceTypes.FREE_CALL_START]: NOTIFICATION_TYPE_FREE_CALL,
  [serviceTypes.FREE_CALL_STATUS_CHANGED]: NOTIFICATION_TYPE_FREE_CALL,
  [serviceTypes.CALLIN_START_PUSH]: NOTIFICATION_TYPE_CALLIN,
};

/** Reads the application and the type from a push notification of the server. */
export function readNotificationInfo(notification: {
  pushPacketType: string;
  appId: string;
}): CorvexNotificationInfo {
  const { pushPacketType, appId } = notification;
  if (Number.isNaN(Number(pushPacketType))) {
    throw failure("ERR_UNEXPECTED_RECEIVED_DATA", "Cannot parse packet type, parse notification fail");
  }
  const service = Number.parseInt(pushPacketType, 10);
  const isMessage = messageKinds[service]?.isPushed;
  return {
    appId,
    type: isMessage
      ? NOTIFICATION_TYPE_MESSAGE
      : (callNotificationTypes[service] ?? NOTIFICATION_TYPE_UNKNOWN),
  };
}
