export const CallConstants = {
  CALL_CENTER_PROVIDER_CORVEX: "corvex",
  CALL_CENTER_PROVIDER_SIP: "sip",
  SIP_TRANSPORT_UDP: "UDP",
  SIP_TRANSPORT_TCP: "TCP",
  CALL_TYPE_INBOUND: "inbound",
  CALL_TYPE_OUTBOUND: "outbound",
  CALL_STATUS_CALLING: "calling",
  CALL_STATUS_RINGING: "ringing",
  CALL_STATUS_ANSWERED: "answered",
  CALL_STATUS_SUCCESS: "success",
  CALL_STATUS_MISSED: "missed",
  CALL_STATUS_REJECT: "reject",
  CALL_STATUS_BUSY: "busy",
  CALL_STATUS_TIMEOUT: "timeout",
  CALL_STATUS_HANGUP: "hangup",
  CALL_STATUS_END: "end",
  CALL_STATUS_TERMINATED: "terminated",
  CALL_STATUS_NOT_ANSWER: "not_answer",
  CALL_STATUS_ERROR: "error",
} as const;

type ValueOf<Prefix extends string> = (typeof CallConstants)[Extract<
  keyof typeof CallConstants,
  `${Prefix}${string}`
>];

export type CallProvider = ValueOf<"CALL_CENTER_PROVIDER_">;
export type SipTransport = ValueOf<"SIP_TRANSPORT_">;
export type CallType = ValueOf<"CALL_TYPE_">;
export type CallStatus = ValueOf<"CALL_STATUS_">;
