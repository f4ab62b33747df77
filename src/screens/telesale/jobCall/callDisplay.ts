import type { AudioSource } from "expo-audio";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import type { TextTable } from "../../../languages/TextTables";
import type { JobCallSnapshot, JobCallStatus } from "./jobCallStates";

function talkTime({ callStartTime, callEndTime }: JobCallSnapshot): string {
  const seconds = callEndTime - callStartTime;
  return [Math.floor(seconds / 60), seconds % 60].map(DateTimeHelper.pad).join(":");
}

const titles: Record<JobCallStatus, (texts: TextTable, call: JobCallSnapshot) => string> = {
  calling: (texts, { registeredCall }) =>
    `${texts.TELESALE_JOB_CALL_CALL_STATUS_CONNECTING_TEXT} ${registeredCall?.id ?? ""}`,
  ringing: (texts) => texts.TELESALE_JOB_CALL_CALL_STATUS_RINGING_TEXT,
  success: (_texts, call) => talkTime(call),
  reject: (texts) => texts.TELESALE_JOB_CALL_CALL_STATUS_REJECTED_TEXT,
  not_answer: (texts) => texts.TELESALE_JOB_CALL_CALL_STATUS_NOT_ANSWERED_TEXT,
  stop: (texts) => texts.TELESALE_JOB_CALL_CALL_STATUS_STOPPED_TEXT,
  error: (texts) => texts.TELESALE_JOB_CALL_CALL_STATUS_ERROR_TEXT,
  invalid: (texts) => texts.TELESALE_JOB_CALL_CALL_STATUS_INVALID_TEXT,
};

/** What the Call button says: how the call goes, or "Call". */
export const getCallButtonTitleText = (texts: TextTable, call: JobCallSnapshot): string =>
  call.callStatus ? titles[call.callStatus](texts, call) : texts.TELESALE_JOB_CALL_CALL_BUTTON_TITLE_TEXT;

const tones: Partial<Record<JobCallStatus, AudioSource>> = {
  reject: require("../../../static/audio/call_rejected.wav"),
  not_answer: require("../../../static/audio/call_not_answer.wav"),
  stop: require("../../../static/audio/call_end.wav"),
  error: require("../../../static/audio/call_error.wav"),
};

/** The tone that goes with how the call ended, if there is one. */
export const getAudioSource = ({ playAudio, callStatus }: JobCallSnapshot): AudioSource =>
  (playAudio && callStatus && tones[callStatus]) || null;
