import type { Body } from "./protocol";
import type { PaidCallLog } from "./records/calls";

/**
 * Reads a call log, which the server sends after each call and in lists. The fields of the user and the recording have
 * different names in the two cases.
 */
export const paidCallLogOf = (log: Body): PaidCallLog => ({
  callId: log.callId,
  // `from` and `to` contain phone numbers here. `Body` declares numbers, because they contain user ids in chats.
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
