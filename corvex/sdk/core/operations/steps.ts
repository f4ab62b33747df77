/*
 * Lists what callers may pass to the operations on the connection, on free calls, callouts and
 * callins, on camera and sound, and to the parsing of notifications. Each description also names
 * the delegate that gets the outcome. `steps` hands its argument back as it is and only lets the
 * compiler tie the parameter types to the rules. Rules that several operations need are kept in
 * constants.
 */
import { callConstants } from "../constants/callConstants";
import type { DelegateName } from "../constants/delegateConstants";
import type { CorvexAuthenticatingData } from "../records/users";
import type { Operation } from "./operation";
import {
  applied,
  notZero,
  oneOf,
  optional,
  phoneNumber,
  prefixed,
  type Rules,
  record,
  text,
  unchecked,
} from "./rules";

// The names and parameters of operations with several steps. `CorvexCore` implements the steps.

const steps = <SomeRules extends Rules, Name extends DelegateName>(description: Operation<SomeRules, Name>) =>
  description;

/**
 * The data may be left out or incomplete, as its type is a `Partial` and `unchecked` demands
 * nothing. Missing fields therefore have to be handled where the data is used.
 */
const connectionRules = { authenticatingData: unchecked<Partial<CorvexAuthenticatingData>>() };

export const connect = steps({
  uncallKey: "UNCALL_KEY_CONNECT",
  delegate: "onConnectReturn",
  rules: connectionRules,
});

/**
 * Accepts the same data as `connect`, but has a delegate of its own.
 */
export const reconnect = steps({
  uncallKey: "UNCALL_KEY_RECONNECT",
  delegate: "onReconnectReturn",
  rules: connectionRules,
});

export const disconnect = steps({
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
 * The state can be omitted; a value other than OFF or ON breaks the rule.
 */
export const toggleAudioState = steps({
  uncallKey: "UNCALL_KEY_TOGGLE_AUDIO_STATE",
  delegate: "onToggleAudioStateReturn",
  rules: { state: optional(oneOf(OFF, ON)) },
});

/**
 * Uses the same pair of constants as the sound, despite their names.
 */
export const toggleVideoState = steps({
  uncallKey: "UNCALL_KEY_TOGGLE_VIDEO_STATE",
  delegate: "onToggleVideoStateReturn",
  rules: { state: optional(oneOf(OFF, ON)) },
});

export const switchCameraType = steps({
  uncallKey: "UNCALL_KEY_SWITCH_CAMERA_TYPE",
  delegate: "onSwitchCameraTypeReturn",
  rules: {},
});

/**
 * Both parameters are required, and a user id of 0 is rejected.
 */
export const startFreeCall = steps({
  uncallKey: "UNCALL_KEY_START_FREE_CALL",
  delegate: "onStartFreeCallReturn",
  missing: "Missing free call data",
  rules: { mediaType: oneOf(CALL_MEDIA_TYPE_AUDIO, CALL_MEDIA_TYPE_VIDEO), toUserId: notZero },
});

/**
 * Has no parameters, so the call to stop must already be known to the implementation.
 */
export const stopFreeCall = steps({
  uncallKey: "UNCALL_KEY_STOP_FREE_CALL",
  delegate: "onStopFreeCallReturn",
  rules: {},
});

export const answerFreeCall = steps({
  uncallKey: "UNCALL_KEY_ANSWER_FREE_CALL",
  delegate: "onAnswerFreeCallReturn",
  rules: {},
});

export const rejectFreeCall = steps({
  uncallKey: "UNCALL_KEY_REJECT_FREE_CALL",
  delegate: "onRejectFreeCallReturn",
  rules: {},
});

export const notAnswerFreeCall = steps({
  uncallKey: "UNCALL_KEY_NOT_ANSWER_FREE_CALL",
  delegate: "onNotAnswerFreeCallReturn",
  rules: {},
});

/**
 * The caller's own number and the tags can be omitted, but the format of a given number is still
 * checked.
 */
export const startCallout = steps({
  uncallKey: "UNCALL_KEY_START_CALLOUT",
  delegate: "onStartCalloutReturn",
  missing: "Missing callout data",
  rules: { toPhoneNumber: phoneNumber, fromPhoneNumber: optional(phoneNumber), tags: optional(text) },
});

export const stopCallout = steps({
  uncallKey: "UNCALL_KEY_STOP_CALLOUT",
  delegate: "onStopCalloutReturn",
  rules: {},
});

/**
 * Answering, rejecting and not answering a callin accept tags; `stopCallin` does not.
 */
const callinRules = { tags: optional(text) };

export const answerCallin = steps({
  uncallKey: "UNCALL_KEY_ANSWER_CALLIN",
  delegate: "onAnswerCallinReturn",
  rules: callinRules,
});

export const rejectCallin = steps({
  uncallKey: "UNCALL_KEY_REJECT_CALLIN",
  delegate: "onRejectCallinReturn",
  rules: callinRules,
});

export const notAnsweredCallin = steps({
  uncallKey: "UNCALL_KEY_NOT_ANSWERED_CALLIN",
  delegate: "onNotAnsweredCallinReturn",
  rules: callinRules,
});

export const stopCallin = steps({
  uncallKey: "UNCALL_KEY_STOP_CALLIN",
  delegate: "onStopCallinReturn",
  rules: {},
});

/**
 * These names contain the word "notification" so that error messages show where the field belongs.
 * The type is compared as text, hence "0" and not 0.
 */
const notificationRules = {
  "notification pushPacketType": { ...text, notEqual: "0" },
  "notification appId": text,
};

/**
 * Replaces the usual error code for invalid parameters, because the notification is data that was
 * received rather than data to be sent.
 */
export const parseNotification = steps({
  uncallKey: "UNCALL_KEY_NOTIFICATION_PARSE",
  delegate: "onNotificationParseReturn",
  missing: "Missing parse notification params",
  refusalCode: "ERR_UNEXPECTED_DATA",
  rules: { notification: record<{ pushPacketType: string; appId: string }>() },
  // The rule above covers the notification as a whole, this check the two fields inside it. The
  // prefix given here must stay the same as in the keys of `notificationRules`.
  check: ({ notification }, validator) =>
    validator.check(applied(notificationRules, prefixed("notification", notification))),
});
