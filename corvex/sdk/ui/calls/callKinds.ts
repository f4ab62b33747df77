/*
 * Describes the kinds of calls as data, so that one call flow and one view can serve them all.
 * Each kind names the event that reports its statuses, says how a reported status changes the
 * phase and the tone, maps statuses to texts, and supplies the calls to the core. The free voice
 * and video calls share one base and differ in title, messages and media type. Voice screens get
 * their kind from callKindOf, while the video screen uses videoCall directly.
 */
import type { CorvexCore } from "../../core/CorvexCore";
import { callConstants } from "../../core/constants/callConstants";
import type { CorvexTextKey } from "../languages/CorvexLanguage";
import type { VoiceCallData } from "../router/screenOptions";

const constants = callConstants;

/**
 * The sounds that can accompany a call. The transitions below use each of them except ringingIn,
 * since no reported status starts the ringing of an incoming call.
 */
export type CallTone = "ringingOut" | "ringingIn" | "error" | "busy" | "rejected" | "ended";

/** How the call changes when the service reports a certain status. */
interface StatusTransition {
  /**
   * The phase decides what is on the screen: VideoCallComponent shows the pictures only while it
   * is "talking". "over" stands for each way a call can end, and the tone and the message tell
   * them apart.
   */
  phase: "calling" | "talking" | "over";
  tone?: CallTone;
  /** The status that the screen shows instead of the reported one. */
  shownStatus?: number;
}

/**
 * One signature for all kinds, so each operation picks the fields it needs. The call data is
 * partial, which is why the start operations have fallbacks for a missing user or number. Free
 * calls ignore the tags.
 */
type CallOperation = (core: CorvexCore, call: Partial<VoiceCallData>, tags: string) => Promise<unknown>;

/**
 * The full description of one kind of call. The numeric statuses belong to their kind, so code
 * that works with all kinds should go through the names in statuses and not compare with constants
 * of one kind.
 */
export interface CallKind {
  title: CorvexTextKey;
  hasVideo: boolean;
  /** Whether this is a paid call. The host application adds tags to paid calls, which the service stores. */
  isPaid: boolean;
  /**
   * Each kind listens to its own event, because the statuses of free calls, callouts and callins
   * are separate sets of constants. Both free kinds share one event.
   */
  event:
    | "EVENT_NAME_FREE_CALL_STATUS_CHANGED"
    | "EVENT_NAME_CALLOUT_STATUS_CHANGED"
    | "EVENT_NAME_CALLIN_STATUS_CHANGED";
  /** Emitted when the call rings, is answered or ends on another device of the user. */
  eventByMe?: "EVENT_NAME_FREE_CALL_STATUS_CHANGED_BY_ME" | "EVENT_NAME_CALLIN_STATUS_CHANGED_BY_ME";
  /** The statuses that the screen shows on its own, before or without a report from the service. */
  statuses: Record<
    "failed" | "connecting" | "ringing" | "answered" | "rejected" | "notAnswered" | "stopped",
    number
  >;
  /** The changes for each reported status. A status without an entry changes only the message on the screen. */
  transitions: Partial<Record<number, StatusTransition>>;
  /**
   * Independent of the transitions, so a status can be in one table and not in the other. The
   * callout status NO_SIGNAL ends the call but has no text here, while CALLOUT_INITIAL_BUSY has a
   * text but no transition. Code that looks up a message must therefore accept undefined.
   */
  messages: Partial<Record<number, CorvexTextKey>>;
  /**
   * Only stop exists for each kind. A callout cannot be answered or rejected here and a callin
   * cannot be started, so callers have to check for the other operations before they use them.
   */
  operations: { stop: CallOperation } & Partial<
    Record<"start" | "answer" | "reject" | "notAnswer", CallOperation>
  >;
}

/**
 * This object and the next one are shared by several kinds, so they must not be changed in place.
 */
const ringingTransition: StatusTransition = { phase: "calling", tone: "ringingOut" };
const answeredTransition: StatusTransition = { phase: "talking" };
/**
 * Without a tone, as for a call that was not answered, the call ends with no sound named.
 */
const createEndTransition = (tone?: CallTone): StatusTransition => ({ phase: "over", tone });

/**
 * The part that voice and video calls between users have in common. It lacks the title, hasVideo,
 * the messages and the operations, which each kind adds after spreading it. The satisfies check
 * finds wrong fields here without demanding the missing ones. The unknown and connecting statuses
 * have no transition, so a report of them leaves the phase alone.
 */
const freeCall = {
  isPaid: false,
  event: "EVENT_NAME_FREE_CALL_STATUS_CHANGED",
  eventByMe: "EVENT_NAME_FREE_CALL_STATUS_CHANGED_BY_ME",
  statuses: {
    failed: constants.CALL_STATUS_FREE_CALL_UNKNOWN,
    connecting: constants.CALL_STATUS_FREE_CALL_CONNECTING,
    ringing: constants.CALL_STATUS_FREE_CALL_RINGING,
    answered: constants.CALL_STATUS_FREE_CALL_ANSWERED,
    rejected: constants.CALL_STATUS_FREE_CALL_REJECTED,
    notAnswered: constants.CALL_STATUS_FREE_CALL_NOT_ANSWERED,
    stopped: constants.CALL_STATUS_FREE_CALL_STOP,
  },
  transitions: {
    [constants.CALL_STATUS_FREE_CALL_RINGING]: ringingTransition,
    [constants.CALL_STATUS_FREE_CALL_ANSWERED]: answeredTransition,
    [constants.CALL_STATUS_FREE_CALL_NOT_ANSWERED]: createEndTransition(),
    [constants.CALL_STATUS_FREE_CALL_BUSY]: createEndTransition("busy"),
    [constants.CALL_STATUS_FREE_CALL_REJECTED]: createEndTransition("rejected"),
    [constants.CALL_STATUS_FREE_CALL_STOP]: createEndTransition("ended"),
  },
} as const satisfies Partial<CallKind>;

/**
 * Builds the operations for one media type. Only start needs it: the others pass neither a user
 * nor a call to the core, so they carry nothing that says which call is meant.
 */
const createFreeCallOperations = (mediaType: number): CallKind["operations"] => ({
  // Call data without a user gives the id 0, which satisfies the type that startFreeCall expects.
  start: (core, { toUserId = 0 }) => core.startFreeCall({ mediaType, toUserId }),
  answer: (core) => core.answerFreeCall(),
  reject: (core) => core.rejectFreeCall(),
  notAnswer: (core) => core.notAnswerFreeCall(),
  stop: (core) => core.stopFreeCall(),
});

/** A voice call between two users. */
const voiceCall: CallKind = {
  ...freeCall,
  title: "VOICE_CALL_FREE_CALL_TITLE_TEXT",
  hasVideo: false,
  messages: {
    [constants.CALL_STATUS_FREE_CALL_UNKNOWN]: "VOICE_CALL_FREE_CALL_STATUS_MESSAGE_UNKNOWN_TEXT",
    [constants.CALL_STATUS_FREE_CALL_CONNECTING]: "VOICE_CALL_FREE_CALL_STATUS_MESSAGE_CONNECTING_TEXT",
    [constants.CALL_STATUS_FREE_CALL_RINGING]: "VOICE_CALL_FREE_CALL_STATUS_MESSAGE_RINGING_TEXT",
    [constants.CALL_STATUS_FREE_CALL_ANSWERED]: "VOICE_CALL_FREE_CALL_STATUS_MESSAGE_ANSWERED_TEXT",
    [constants.CALL_STATUS_FREE_CALL_NOT_ANSWERED]: "VOICE_CALL_FREE_CALL_STATUS_MESSAGE_NOT_ANSWERED_TEXT",
    [constants.CALL_STATUS_FREE_CALL_BUSY]: "VOICE_CALL_FREE_CALL_STATUS_MESSAGE_BUSY_TEXT",
    [constants.CALL_STATUS_FREE_CALL_REJECTED]: "VOICE_CALL_FREE_CALL_STATUS_MESSAGE_REJECTED_TEXT",
    [constants.CALL_STATUS_FREE_CALL_STOP]: "VOICE_CALL_FREE_CALL_STATUS_MESSAGE_STOP_TEXT",
  },
  operations: createFreeCallOperations(constants.CALL_MEDIA_TYPE_AUDIO),
};

/** A video call between two users. */
export const videoCall: CallKind = {
  ...freeCall,
  title: "VIDEO_CALL_FREE_CALL_TITLE_TEXT",
  hasVideo: true,
  messages: {
    [constants.CALL_STATUS_FREE_CALL_UNKNOWN]: "VIDEO_CALL_FREE_CALL_STATUS_MESSAGE_UNKNOWN_TEXT",
    [constants.CALL_STATUS_FREE_CALL_CONNECTING]: "VIDEO_CALL_FREE_CALL_STATUS_MESSAGE_CONNECTING_TEXT",
    [constants.CALL_STATUS_FREE_CALL_RINGING]: "VIDEO_CALL_FREE_CALL_STATUS_MESSAGE_RINGING_TEXT",
    [constants.CALL_STATUS_FREE_CALL_ANSWERED]: "VIDEO_CALL_FREE_CALL_STATUS_MESSAGE_ANSWERED_TEXT",
    [constants.CALL_STATUS_FREE_CALL_NOT_ANSWERED]: "VIDEO_CALL_FREE_CALL_STATUS_MESSAGE_NOT_ANSWERED_TEXT",
    [constants.CALL_STATUS_FREE_CALL_BUSY]: "VIDEO_CALL_FREE_CALL_STATUS_MESSAGE_BUSY_TEXT",
    [constants.CALL_STATUS_FREE_CALL_REJECTED]: "VIDEO_CALL_FREE_CALL_STATUS_MESSAGE_REJECTED_TEXT",
    [constants.CALL_STATUS_FREE_CALL_STOP]: "VIDEO_CALL_FREE_CALL_STATUS_MESSAGE_STOP_TEXT",
  },
  operations: createFreeCallOperations(constants.CALL_MEDIA_TYPE_VIDEO),
};

/** A paid call to a phone number. */
const callout: CallKind = {
  title: "VOICE_CALL_CALLOUT_TITLE_TEXT",
  hasVideo: false,
  isPaid: true,
  event: "EVENT_NAME_CALLOUT_STATUS_CHANGED",
  statuses: {
    failed: constants.CALL_STATUS_CALLOUT_STATUS_UNKNOWN,
    connecting: constants.CALL_STATUS_CALLOUT_STATUS_CONNECTING,
    ringing: constants.CALL_STATUS_CALLOUT_STATUS_RINGING,
    answered: constants.CALL_STATUS_CALLOUT_STATUS_ANSWERED,
    rejected: constants.CALL_STATUS_CALLOUT_STATUS_REJECTED,
    notAnswered: constants.CALL_STATUS_CALLOUT_STATUS_NOT_ANSWERED,
    stopped: constants.CALL_STATUS_CALLOUT_STATUS_STOP,
  },
  transitions: {
    [constants.CALL_STATUS_CALLOUT_STATUS_RINGING]: ringingTransition,
    [constants.CALL_STATUS_CALLOUT_STATUS_ANSWERED]: answeredTransition,
    [constants.CALL_STATUS_CALLOUT_STATUS_REJECTED]: createEndTransition("rejected"),
    [constants.CALL_STATUS_CALLOUT_STATUS_USER_NOT_AVAILABLE]: createEndTransition("busy"),
    [constants.CALL_STATUS_CALLOUT_STATUS_NOT_ANSWERED]: createEndTransition(),
    [constants.CALL_STATUS_CALLOUT_STATUS_BUSY]: createEndTransition("busy"),
    [constants.CALL_STATUS_CALLOUT_STATUS_TERMINAL]: createEndTransition("busy"),
    [constants.CALL_STATUS_CALLOUT_STATUS_NO_SIGNAL]: createEndTransition("busy"),
    [constants.CALL_STATUS_CALLOUT_STATUS_STOP]: createEndTransition("ended"),
    [constants.CALL_STATUS_CALLOUT_STATUS_NOT_ENOUGH_BALANCE]: createEndTransition("error"),
  },
  messages: {
    [constants.CALL_STATUS_CALLOUT_INITIAL_BUSY]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_INITIAL_BUSY_TEXT",
    [constants.CALL_STATUS_CALLOUT_INITIAL_NOT_ENOUGH_BALANCE]:
      "VOICE_CALL_CALLOUT_STATUS_MESSAGE_INITIAL_NOT_ENOUGH_BALANCE_TEXT",
    [constants.CALL_STATUS_CALLOUT_INITIAL_INVALID_TO_NUMBER]:
      "VOICE_CALL_CALLOUT_STATUS_MESSAGE_INITIAL_TO_NUMBER_TEXT",
    [constants.CALL_STATUS_CALLOUT_INITIAL_INVALID_FROM_NUMBER]:
      "VOICE_CALL_CALLOUT_STATUS_MESSAGE_INITIAL_FROM_NUMBER_TEXT",
    [constants.CALL_STATUS_CALLOUT_STATUS_UNKNOWN]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_UNKNOWN_TEXT",
    [constants.CALL_STATUS_CALLOUT_STATUS_CONNECTING]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_CONNECTING_TEXT",
    [constants.CALL_STATUS_CALLOUT_STATUS_RINGING]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_RINGING_TEXT",
    [constants.CALL_STATUS_CALLOUT_STATUS_ANSWERED]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_ANSWERED_TEXT",
    [constants.CALL_STATUS_CALLOUT_STATUS_REJECTED]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_REJECTED_TEXT",
    [constants.CALL_STATUS_CALLOUT_STATUS_NOT_ANSWERED]:
      "VOICE_CALL_CALLOUT_STATUS_MESSAGE_NOT_ANSWERED_TEXT",
    [constants.CALL_STATUS_CALLOUT_STATUS_BUSY]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_BUSY_TEXT",
    [constants.CALL_STATUS_CALLOUT_STATUS_STOP]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_STOP_TEXT",
    [constants.CALL_STATUS_CALLOUT_STATUS_NOT_ENOUGH_BALANCE]:
      "VOICE_CALL_CALLOUT_STATUS_MESSAGE_NOT_ENOUGH_BALANCE_TEXT",
  },
  operations: {
    // The tags go along with the start, so they must be known before the call begins.
    // fromPhoneNumber may be undefined, as it is when NumberPadComponent has loaded no numbers,
    // and is passed on like that.
    start: (core, { toPhoneNumber = "", fromPhoneNumber }, tags) =>
      core.startCallout({ toPhoneNumber, fromPhoneNumber, tags }),
    // Takes no tags, unlike start.
    stop: (core) => core.stopCallout(),
  },
};

/** A paid call from a phone number. */
const callin: CallKind = {
  title: "VOICE_CALL_CALLIN_TITLE_TEXT",
  hasVideo: false,
  isPaid: true,
  event: "EVENT_NAME_CALLIN_STATUS_CHANGED",
  eventByMe: "EVENT_NAME_CALLIN_STATUS_CHANGED_BY_ME",
  statuses: {
    failed: constants.CALL_STATUS_CALLIN_STATUS_UNKNOWN,
    connecting: constants.CALL_STATUS_CALLIN_STATUS_RINGING,
    ringing: constants.CALL_STATUS_CALLIN_STATUS_RINGING,
    answered: constants.CALL_STATUS_CALLIN_STATUS_ANSWERED,
    rejected: constants.CALL_STATUS_CALLIN_STATUS_RINGING_STOP,
    notAnswered: constants.CALL_STATUS_CALLIN_STATUS_NOT_ANSWERED,
    stopped: constants.CALL_STATUS_CALLIN_STATUS_STOP,
  },
  transitions: {
    // The caller has hung up before the answer. The text of this status is "Rejected", which would mean that the user
    // has rejected the call, so the screen shows a different status.
    [constants.CALL_STATUS_CALLIN_STATUS_RINGING_STOP]: {
      ...createEndTransition("ended"),
      shownStatus: constants.CALL_STATUS_CALLIN_STATUS_STOP,
    },
    [constants.CALL_STATUS_CALLIN_STATUS_STOP]: createEndTransition("ended"),
  },
  messages: {
    [constants.CALL_STATUS_CALLIN_STATUS_UNKNOWN]: "VOICE_CALL_CALLIN_STATUS_MESSAGE_UNKNOWN_TEXT",
    [constants.CALL_STATUS_CALLIN_STATUS_RINGING]: "VOICE_CALL_CALLIN_STATUS_MESSAGE_RINGING_TEXT",
    [constants.CALL_STATUS_CALLIN_STATUS_ANSWERED]: "VOICE_CALL_CALLIN_STATUS_MESSAGE_ANSWERED_TEXT",
    [constants.CALL_STATUS_CALLIN_STATUS_NOT_ANSWERED]: "VOICE_CALL_CALLIN_STATUS_MESSAGE_NOT_ANSWERED_TEXT",
    [constants.CALL_STATUS_CALLIN_STATUS_BUSY]: "VOICE_CALL_CALLIN_STATUS_MESSAGE_BUSY_TEXT",
    [constants.CALL_STATUS_CALLIN_STATUS_STOP]: "VOICE_CALL_CALLIN_STATUS_MESSAGE_STOP_TEXT",
    [constants.CALL_STATUS_CALLIN_STATUS_RINGING_STOP]: "VOICE_CALL_CALLIN_STATUS_MESSAGE_RINGING_STOP_TEXT",
  },
  operations: {
    // For an incoming paid call the tags are sent with the user's response, since there is no
    // start operation. The transitions above cover only the two ways the call is ended, so a
    // reported ANSWERED status changes the message but not the phase.
    answer: (core, _, tags) => core.answerCallin({ tags }),
    // The status for a rejection by the user is RINGING_STOP, the same one that the service
    // reports when the caller hangs up. Only the reported one is replaced by STOP on the screen,
    // so the "Rejected" text remains for the user's own rejection.
    reject: (core, _, tags) => core.rejectCallin({ tags }),
    // Has its own call to the core, so that a missed call is told apart from a rejected one. Its
    // status NOT_ANSWERED has a text but no transition.
    notAnswer: (core, _, tags) => core.notAnsweredCallin({ tags }),
    // As with a callout, ending the call sends no tags.
    stop: (core) => core.stopCallin(),
  },
};

/**
 * Looks the type up in a small table. A type other than callout or callin gives the free voice
 * call and no error, so a new paid type must be added here or it would be run as a free call. The
 * table is built on each call, but the kinds in it are constants, so the same type always returns
 * the same object.
 */
export const callKindOf = (callType: string): CallKind =>
  ({ [constants.CALL_TYPE_CALLOUT]: callout, [constants.CALL_TYPE_CALLIN]: callin })[callType] ?? voiceCall;
