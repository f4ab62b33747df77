import type { Body } from "./protocol";
import type { PaidCallLog } from "./records/calls";

/** The log that comes after a call names its user and its recording otherwise than the list does. */
export const paidCallLogOf = (log: Body): PaidCallLog => ({
  callId: log.callId,
  // Telephone numbers here, while the same fields hold users in chats.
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
