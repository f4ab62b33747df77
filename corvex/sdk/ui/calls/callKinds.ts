import type { CorvexCore } from "../../core/CorvexCore";
import { callConstants } from "../../core/constants/callConstants";
import type { CorvexTextKey } from "../languages/CorvexLanguage";
import type { VoiceCallData } from "../router/screenOptions";

const own = callConstants;

export type CallTone = "ringingOut" | "ringingIn" | "error" | "busy" | "rejected" | "ended";

/** How the call changes when the service reports a certain status. */
interface Step {
  phase: "calling" | "talking" | "over";
  tone?: CallTone;
  /** The status that the screen shows instead of the reported one. */
  shownAs?: number;
}

type Act = (core: CorvexCore, call: Partial<VoiceCallData>, tags: string) => Promise<unknown>;

export interface CallKind {
  title: CorvexTextKey;
  hasVideo: boolean;
  /** Paid calls are sent with the host's tags, which the service stores. */
  isPaid: boolean;
  event:
    | "EVENT_NAME_FREE_CALL_STATUS_CHANGED"
    | "EVENT_NAME_CALLOUT_STATUS_CHANGED"
    | "EVENT_NAME_CALLIN_STATUS_CHANGED";
  /** Emitted when the call rings, is answered or ends on another device of the user. */
  eventByMe?: "EVENT_NAME_FREE_CALL_STATUS_CHANGED_BY_ME" | "EVENT_NAME_CALLIN_STATUS_CHANGED_BY_ME";
  /** The statuses that the screen sets without a report from the service. */
  statuses: Record<
    "failed" | "connecting" | "ringing" | "answered" | "rejected" | "notAnswered" | "stopped",
    number
  >;
  /** By reported status. A status without an entry changes only the message. */
  steps: Partial<Record<number, Step>>;
  messages: Partial<Record<number, CorvexTextKey>>;
  acts: { stop: Act } & Partial<Record<"start" | "answer" | "reject" | "notAnswer", Act>>;
}

const ringing: Step = { phase: "calling", tone: "ringingOut" };
const answered: Step = { phase: "talking" };
const over = (tone?: CallTone): Step => ({ phase: "over", tone });

const freeCall = {
  isPaid: false,
  event: "EVENT_NAME_FREE_CALL_STATUS_CHANGED",
  eventByMe: "EVENT_NAME_FREE_CALL_STATUS_CHANGED_BY_ME",
  statuses: {
    failed: own.CALL_STATUS_FREE_CALL_UNKNOWN,
    connecting: own.CALL_STATUS_FREE_CALL_CONNECTING,
    ringing: own.CALL_STATUS_FREE_CALL_RINGING,
    answered: own.CALL_STATUS_FREE_CALL_ANSWERED,
    rejected: own.CALL_STATUS_FREE_CALL_REJECTED,
    notAnswered: own.CALL_STATUS_FREE_CALL_NOT_ANSWERED,
    stopped: own.CALL_STATUS_FREE_CALL_STOP,
  },
  steps: {
    [own.CALL_STATUS_FREE_CALL_RINGING]: ringing,
    [own.CALL_STATUS_FREE_CALL_ANSWERED]: answered,
    [own.CALL_STATUS_FREE_CALL_NOT_ANSWERED]: over(),
    [own.CALL_STATUS_FREE_CALL_BUSY]: over("busy"),
    [own.CALL_STATUS_FREE_CALL_REJECTED]: over("rejected"),
    [own.CALL_STATUS_FREE_CALL_STOP]: over("ended"),
  },
} as const satisfies Partial<CallKind>;

const freeCallActs = (mediaType: number): CallKind["acts"] => ({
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
    [own.CALL_STATUS_FREE_CALL_UNKNOWN]: "VOICE_CALL_FREE_CALL_STATUS_MESSAGE_UNKNOWN_TEXT",
    [own.CALL_STATUS_FREE_CALL_CONNECTING]: "VOICE_CALL_FREE_CALL_STATUS_MESSAGE_CONNECTING_TEXT",
    [own.CALL_STATUS_FREE_CALL_RINGING]: "VOICE_CALL_FREE_CALL_STATUS_MESSAGE_RINGING_TEXT",
    [own.CALL_STATUS_FREE_CALL_ANSWERED]: "VOICE_CALL_FREE_CALL_STATUS_MESSAGE_ANSWERED_TEXT",
    [own.CALL_STATUS_FREE_CALL_NOT_ANSWERED]: "VOICE_CALL_FREE_CALL_STATUS_MESSAGE_NOT_ANSWERED_TEXT",
    [own.CALL_STATUS_FREE_CALL_BUSY]: "VOICE_CALL_FREE_CALL_STATUS_MESSAGE_BUSY_TEXT",
    [own.CALL_STATUS_FREE_CALL_REJECTED]: "VOICE_CALL_FREE_CALL_STATUS_MESSAGE_REJECTED_TEXT",
    [own.CALL_STATUS_FREE_CALL_STOP]: "VOICE_CALL_FREE_CALL_STATUS_MESSAGE_STOP_TEXT",
  },
  acts: freeCallActs(own.CALL_MEDIA_TYPE_AUDIO),
};

/** A video call between two users. */
export const videoCall: CallKind = {
  ...freeCall,
  title: "VIDEO_CALL_FREE_CALL_TITLE_TEXT",
  hasVideo: true,
  messages: {
    [own.CALL_STATUS_FREE_CALL_UNKNOWN]: "VIDEO_CALL_FREE_CALL_STATUS_MESSAGE_UNKNOWN_TEXT",
    [own.CALL_STATUS_FREE_CALL_CONNECTING]: "VIDEO_CALL_FREE_CALL_STATUS_MESSAGE_CONNECTING_TEXT",
    [own.CALL_STATUS_FREE_CALL_RINGING]: "VIDEO_CALL_FREE_CALL_STATUS_MESSAGE_RINGING_TEXT",
    [own.CALL_STATUS_FREE_CALL_ANSWERED]: "VIDEO_CALL_FREE_CALL_STATUS_MESSAGE_ANSWERED_TEXT",
    [own.CALL_STATUS_FREE_CALL_NOT_ANSWERED]: "VIDEO_CALL_FREE_CALL_STATUS_MESSAGE_NOT_ANSWERED_TEXT",
    [own.CALL_STATUS_FREE_CALL_BUSY]: "VIDEO_CALL_FREE_CALL_STATUS_MESSAGE_BUSY_TEXT",
    [own.CALL_STATUS_FREE_CALL_REJECTED]: "VIDEO_CALL_FREE_CALL_STATUS_MESSAGE_REJECTED_TEXT",
    [own.CALL_STATUS_FREE_CALL_STOP]: "VIDEO_CALL_FREE_CALL_STATUS_MESSAGE_STOP_TEXT",
  },
  acts: freeCallActs(own.CALL_MEDIA_TYPE_VIDEO),
};

/** A paid call to a phone number. */
const callout: CallKind = {
  title: "VOICE_CALL_CALLOUT_TITLE_TEXT",
  hasVideo: false,
  isPaid: true,
  event: "EVENT_NAME_CALLOUT_STATUS_CHANGED",
  statuses: {
    failed: own.CALL_STATUS_CALLOUT_STATUS_UNKNOWN,
    connecting: own.CALL_STATUS_CALLOUT_STATUS_CONNECTING,
    ringing: own.CALL_STATUS_CALLOUT_STATUS_RINGING,
    answered: own.CALL_STATUS_CALLOUT_STATUS_ANSWERED,
    rejected: own.CALL_STATUS_CALLOUT_STATUS_REJECTED,
    notAnswered: own.CALL_STATUS_CALLOUT_STATUS_NOT_ANSWERED,
    stopped: own.CALL_STATUS_CALLOUT_STATUS_STOP,
  },
  steps: {
    [own.CALL_STATUS_CALLOUT_STATUS_RINGING]: ringing,
    [own.CALL_STATUS_CALLOUT_STATUS_ANSWERED]: answered,
    [own.CALL_STATUS_CALLOUT_STATUS_REJECTED]: over("rejected"),
    [own.CALL_STATUS_CALLOUT_STATUS_USER_NOT_AVAILABLE]: over("busy"),
    [own.CALL_STATUS_CALLOUT_STATUS_NOT_ANSWERED]: over(),
    [own.CALL_STATUS_CALLOUT_STATUS_BUSY]: over("busy"),
    [own.CALL_STATUS_CALLOUT_STATUS_TERMINAL]: over("busy"),
    [own.CALL_STATUS_CALLOUT_STATUS_NO_SIGNAL]: over("busy"),
    [own.CALL_STATUS_CALLOUT_STATUS_STOP]: over("ended"),
    [own.CALL_STATUS_CALLOUT_STATUS_NOT_ENOUGH_BALANCE]: over("error"),
  },
  messages: {
    [own.CALL_STATUS_CALLOUT_INITIAL_BUSY]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_INITIAL_BUSY_TEXT",
    [own.CALL_STATUS_CALLOUT_INITIAL_NOT_ENOUGH_BALANCE]:
      "VOICE_CALL_CALLOUT_STATUS_MESSAGE_INITIAL_NOT_ENOUGH_BALANCE_TEXT",
    [own.CALL_STATUS_CALLOUT_INITIAL_INVALID_TO_NUMBER]:
      "VOICE_CALL_CALLOUT_STATUS_MESSAGE_INITIAL_TO_NUMBER_TEXT",
    [own.CALL_STATUS_CALLOUT_INITIAL_INVALID_FROM_NUMBER]:
      "VOICE_CALL_CALLOUT_STATUS_MESSAGE_INITIAL_FROM_NUMBER_TEXT",
    [own.CALL_STATUS_CALLOUT_STATUS_UNKNOWN]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_UNKNOWN_TEXT",
    [own.CALL_STATUS_CALLOUT_STATUS_CONNECTING]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_CONNECTING_TEXT",
    [own.CALL_STATUS_CALLOUT_STATUS_RINGING]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_RINGING_TEXT",
    [own.CALL_STATUS_CALLOUT_STATUS_ANSWERED]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_ANSWERED_TEXT",
    [own.CALL_STATUS_CALLOUT_STATUS_REJECTED]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_REJECTED_TEXT",
    [own.CALL_STATUS_CALLOUT_STATUS_NOT_ANSWERED]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_NOT_ANSWERED_TEXT",
    [own.CALL_STATUS_CALLOUT_STATUS_BUSY]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_BUSY_TEXT",
    [own.CALL_STATUS_CALLOUT_STATUS_STOP]: "VOICE_CALL_CALLOUT_STATUS_MESSAGE_STOP_TEXT",
    [own.CALL_STATUS_CALLOUT_STATUS_NOT_ENOUGH_BALANCE]:
      "VOICE_CALL_CALLOUT_STATUS_MESSAGE_NOT_ENOUGH_BALANCE_TEXT",
  },
  acts: {
    start: (core, { toPhoneNumber = "", fromPhoneNumber }, tags) =>
      core.startCallout({ toPhoneNumber, fromPhoneNumber, tags }),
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
    failed: own.CALL_STATUS_CALLIN_STATUS_UNKNOWN,
    connecting: own.CALL_STATUS_CALLIN_STATUS_RINGING,
    ringing: own.CALL_STATUS_CALLIN_STATUS_RINGING,
    answered: own.CALL_STATUS_CALLIN_STATUS_ANSWERED,
    rejected: own.CALL_STATUS_CALLIN_STATUS_RINGING_STOP,
    notAnswered: own.CALL_STATUS_CALLIN_STATUS_NOT_ANSWERED,
    stopped: own.CALL_STATUS_CALLIN_STATUS_STOP,
  },
  steps: {
    // The caller has hung up. The text of this status, "Rejected", would mean that the user has rejected the call.
    [own.CALL_STATUS_CALLIN_STATUS_RINGING_STOP]: {
      ...over("ended"),
      shownAs: own.CALL_STATUS_CALLIN_STATUS_STOP,
    },
    [own.CALL_STATUS_CALLIN_STATUS_STOP]: over("ended"),
  },
  messages: {
    [own.CALL_STATUS_CALLIN_STATUS_UNKNOWN]: "VOICE_CALL_CALLIN_STATUS_MESSAGE_UNKNOWN_TEXT",
    [own.CALL_STATUS_CALLIN_STATUS_RINGING]: "VOICE_CALL_CALLIN_STATUS_MESSAGE_RINGING_TEXT",
    [own.CALL_STATUS_CALLIN_STATUS_ANSWERED]: "VOICE_CALL_CALLIN_STATUS_MESSAGE_ANSWERED_TEXT",
    [own.CALL_STATUS_CALLIN_STATUS_NOT_ANSWERED]: "VOICE_CALL_CALLIN_STATUS_MESSAGE_NOT_ANSWERED_TEXT",
    [own.CALL_STATUS_CALLIN_STATUS_BUSY]: "VOICE_CALL_CALLIN_STATUS_MESSAGE_BUSY_TEXT",
    [own.CALL_STATUS_CALLIN_STATUS_STOP]: "VOICE_CALL_CALLIN_STATUS_MESSAGE_STOP_TEXT",
    [own.CALL_STATUS_CALLIN_STATUS_RINGING_STOP]: "VOICE_CALL_CALLIN_STATUS_MESSAGE_RINGING_STOP_TEXT",
  },
  acts: {
    answer: (core, _, tags) => core.answerCallin({ tags }),
    reject: (core, _, tags) => core.rejectCallin({ tags }),
    notAnswer: (core, _, tags) => core.notAnsweredCallin({ tags }),
    stop: (core) => core.stopCallin(),
  },
};

export const kindOf = (callType: string): CallKind =>
  ({ [own.CALL_TYPE_CALLOUT]: callout, [own.CALL_TYPE_CALLIN]: callin })[callType] ?? voiceCall;
