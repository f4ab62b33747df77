import type { Body } from "./protocol";
import type { PaidCallLog } from "./records/calls";

/** Reads a call log. The log that is sent after a call has other fields for user and recording than logs in lists. */
export const paidCallLogOf = (log: Body): PaidCallLog => ({
  callId: log.callId,
  // These fields contain phone numbers here, but user ids in chats.
  fromPhoneNumber: log.from as unknown as string,
  toPhoneNumber: log.to as unknown as string,
  tags: log.tags,
  duration: log.duration,
  recordTime: log.recordTime,
  recordUrl: log.urlRecord ?? log.url,
  userId: log.cxUserId ?? log.userId,
  callType: log.callType,
  callStatus: log.status,
});
