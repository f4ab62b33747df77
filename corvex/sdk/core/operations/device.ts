import { errorCodes } from "../constants/errorCodes";
import { applicationStateConstants, platformConstants } from "../constants/otherConstants";
import { serviceTypes } from "../constants/serviceTypes";
import { request } from "./operation";
import { oneOf, text } from "./rules";

// Operations that send the state of the application and the device's push token to the server.

const { APPLICATION_STATE_BACKGROUND, APPLICATION_STATE_FOREGROUND } = applicationStateConstants;

export const changeApplicationState = request({
  uncallKey: "UNCALL_KEY_APPLICATION_CHANGE_STATE",
  delegate: "onApplicationChangeStateReturn",
  missing: "Missing change application state params",
  failures: {
    send: "Cannot send change application state, change application state fail",
  },
  rules: { state: oneOf(APPLICATION_STATE_BACKGROUND, APPLICATION_STATE_FOREGROUND) },
  packet: ({ state }) => [serviceTypes.APPLICATION_CHANGE_STATE, { state }],
  // Any response counts as an acknowledgement.
  answer: { read: () => ({}) },
});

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
  packet: ({ deviceToken, devicePlatformOS, applicationBundleId }) => [
    serviceTypes.PUSH_NOTIFICATION_REGISTER_DEVICE_SEND,
    { id: deviceToken, type: devicePlatformOS, appBundleId: applicationBundleId },
  ],
  answer: {
    service: serviceTypes.PUSH_NOTIFICATION_REGISTER_DEVICE_RECEIVE,
    success: errorCodes.REQUEST_SUCCESS_FROM_SERVER,
    read: () => ({}),
  },
});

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
