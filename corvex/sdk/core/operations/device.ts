import { errorCodes } from "../constants/errorCodes";
import { applicationStateConstants, platformConstants } from "../constants/otherConstants";
import { serviceTypes } from "../constants/serviceTypes";
import { defineRequest } from "./operation";
import { oneOf, text } from "./rules";

// Operations that send the state of the application and the device's push token to the server.

const { APPLICATION_STATE_BACKGROUND, APPLICATION_STATE_FOREGROUND } = applicationStateConstants;

export const changeApplicationState = defineRequest({
  uncallKey: "UNCALL_KEY_APPLICATION_CHANGE_STATE",
  delegate: "onApplicationChangeStateReturn",
  missingParams: "Missing change application state params",
  errorMessages: {
    send: "Cannot send change application state, change application state fail",
  },
  rules: { state: oneOf(APPLICATION_STATE_BACKGROUND, APPLICATION_STATE_FOREGROUND) },
  packet: ({ state }) => [serviceTypes.APPLICATION_CHANGE_STATE, { state }],
  // Any response counts as an acknowledgement.
  response: { read: () => ({}) },
});

export const notificationRegisterDevice = defineRequest({
  uncallKey: "UNCALL_KEY_NOTIFICATION_REGISTER_DEVICE",
  delegate: "onNotificationRegisterDeviceReturn",
  missingParams: "Missing notification register device params",
  errorMessages: {
    send: "Cannot send push notification register device data, notification register device fail",
    invalidResponse: "Cannot detect notification register device result",
    rejected: "Server response with error, notification register device fail",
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
  response: {
    service: serviceTypes.PUSH_NOTIFICATION_REGISTER_DEVICE_RECEIVE,
    success: errorCodes.REQUEST_SUCCESS_FROM_SERVER,
    read: () => ({}),
  },
});

export const notificationUnregisterDevice = defineRequest({
  uncallKey: "UNCALL_KEY_NOTIFICATION_UNREGISTER_DEVICE",
  delegate: "onNotificationUnregisterDeviceReturn",
  missingParams: "Missing notification unregister device params",
  errorMessages: {
    send: "Cannot send push notification unregister device data, notification unregister device fail",
    invalidResponse: "Cannot detect notification unregister device result",
    rejected: "Server response with error, notification unregister device fail",
  },
  rules: { deviceToken: text },
  packet: ({ deviceToken }) => [serviceTypes.PUSH_NOTIFICATION_UNREGISTER_DEVICE_SEND, { id: deviceToken }],
  response: {
    service: serviceTypes.PUSH_NOTIFICATION_UNREGISTER_DEVICE_RECEIVE,
    success: errorCodes.REQUEST_SUCCESS_FROM_SERVER,
    read: () => ({}),
  },
});
