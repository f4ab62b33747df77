/*
 * Declares the delegates, error texts and parameter rules for operations on the connection, calls,
 * camera and sound, and for parsing notifications. `defineOperation` returns its argument
 * unchanged; it is there so that the compiler infers the parameter types from the rules. Unlike
 * request operations, these have no `packet` or `response`.
 */
import { callConstants } from "../constants/callConstants";
import type { DelegateName } from "../constants/delegateConstants";
import type { CorvexAuthenticatingData } from "../records/users";
import type { Operation } from "./operation";
import {
  notZero,
  oneOf,
  optional,
  phoneNumber,
  type Rules,
  record,
  text,
  unchecked,
  withPrefix,
  withValues,
} from "./rules";

// The names and parameters of operations with several steps. `CorvexCore` implements the steps.

const defineOperation = <SomeRules extends Rules, Name extends DelegateName>(
  description: Operation<SomeRules, Name>,
) => description;

/**
 * `unchecked` sets no `dataType`, so `withValues` skips this parameter and the validator never
 * sees it. Code that uses the data must cope with missing or wrong fields.
 */
const connectionRules = { authenticatingData: unchecked<Partial<CorvexAuthenticatingData>>() };

export const connect = defineOperation({
  uncallKey: "UNCALL_KEY_CONNECT",
  delegate: "onConnectReturn",
  rules: connectionRules,
});

export const reconnect = defineOperation({
  uncallKey: "UNCALL_KEY_RECONNECT",
  delegate: "onReconnectReturn",
  rules: connectionRules,
});

export const disconnect = defineOperation({
  uncallKey: "UNCALL_KEY_DISCONNECT",
  delegate: "onDisconnectReturn",
  rules: {},
});

const {
  CALL_WEBRTC_AUDIO_STATE_OFF: OFF,
  CALL_WEBRTC_AUDIO_STATE_ON: ON,
  CALL_MEDIA_TYPE_AUDIO,
  CALL_MEDIA_TYPE_VIDEO,
} = callConstants;

/**
 * `optional` changes only `required`, so a given state must still be one of the two values.
 */
export const toggleAudioState = defineOperation({
  uncallKey: "UNCALL_KEY_TOGGLE_AUDIO_STATE",
  delegate: "onToggleAudioStateReturn",
  rules: { state: optional(oneOf(OFF, ON)) },
});

/**
 * The constants have audio in their names but apply to video here too.
 */
export const toggleVideoState = defineOperation({
  uncallKey: "UNCALL_KEY_TOGGLE_VIDEO_STATE",
  delegate: "onToggleVideoStateReturn",
  rules: { state: optional(oneOf(OFF, ON)) },
});

export const switchCameraType = defineOperation({
  uncallKey: "UNCALL_KEY_SWITCH_CAMERA_TYPE",
  delegate: "onSwitchCameraTypeReturn",
  rules: {},
});

export const startFreeCall = defineOperation({
  uncallKey: "UNCALL_KEY_START_FREE_CALL",
  delegate: "onStartFreeCallReturn",
  missingParams: "Missing free call data",
  rules: { mediaType: oneOf(CALL_MEDIA_TYPE_AUDIO, CALL_MEDIA_TYPE_VIDEO), toUserId: notZero },
});

/**
 * No parameter says which call is meant, so the implementation has to keep track of it.
 */
export const stopFreeCall = defineOperation({
  uncallKey: "UNCALL_KEY_STOP_FREE_CALL",
  delegate: "onStopFreeCallReturn",
  rules: {},
});

export const answerFreeCall = defineOperation({
  uncallKey: "UNCALL_KEY_ANSWER_FREE_CALL",
  delegate: "onAnswerFreeCallReturn",
  rules: {},
});

export const rejectFreeCall = defineOperation({
  uncallKey: "UNCALL_KEY_REJECT_FREE_CALL",
  delegate: "onRejectFreeCallReturn",
  rules: {},
});

export const notAnswerFreeCall = defineOperation({
  uncallKey: "UNCALL_KEY_NOT_ANSWER_FREE_CALL",
  delegate: "onNotAnswerFreeCallReturn",
  rules: {},
});

/**
 * Only `toPhoneNumber` is required. A given `fromPhoneNumber` must still be a phone number.
 */
export const startCallout = defineOperation({
  uncallKey: "UNCALL_KEY_START_CALLOUT",
  delegate: "onStartCalloutReturn",
  missingParams: "Missing callout data",
  rules: { toPhoneNumber: phoneNumber, fromPhoneNumber: optional(phoneNumber), tags: optional(text) },
});

export const stopCallout = defineOperation({
  uncallKey: "UNCALL_KEY_STOP_CALLOUT",
  delegate: "onStopCalloutReturn",
  rules: {},
});

/**
 * Shared by three operations, so a change here affects answering, rejecting and not answering
 * alike.
 */
const callinRules = { tags: optional(text) };

export const answerCallin = defineOperation({
  uncallKey: "UNCALL_KEY_ANSWER_CALLIN",
  delegate: "onAnswerCallinReturn",
  rules: callinRules,
});

export const rejectCallin = defineOperation({
  uncallKey: "UNCALL_KEY_REJECT_CALLIN",
  delegate: "onRejectCallinReturn",
  rules: callinRules,
});

export const notAnsweredCallin = defineOperation({
  uncallKey: "UNCALL_KEY_NOT_ANSWERED_CALLIN",
  delegate: "onNotAnsweredCallinReturn",
  rules: callinRules,
});

export const stopCallin = defineOperation({
  uncallKey: "UNCALL_KEY_STOP_CALLIN",
  delegate: "onStopCallinReturn",
  rules: {},
});

/**
 * The keys must equal the names that `withPrefix` produces, or `withValues` finds no values for
 * them. The packet type is text, so the excluded zero is "0".
 */
const notificationRules = {
  "notification pushPacketType": { ...text, notEqual: "0" },
  "notification appId": text,
};

export const parseNotification = defineOperation({
  uncallKey: "UNCALL_KEY_NOTIFICATION_PARSE",
  delegate: "onNotificationParseReturn",
  missingParams: "Missing parse notification params",
  invalidParamsCode: "ERR_UNEXPECTED_DATA",
  rules: { notification: record<{ pushPacketType: string; appId: string }>() },
  // The rule for `notification` only asks for an object, so its fields are checked here. `{ appId:
  // "a" }` becomes `{ "notification appId": "a" }`: the app id is found, while the packet type is
  // undefined and fails as required. `withPrefix` throws on null or undefined, so `rules` must be
  // checked first.
  check: ({ notification }, validator) =>
    validator.check(withValues(notificationRules, withPrefix("notification", notification))),
});
