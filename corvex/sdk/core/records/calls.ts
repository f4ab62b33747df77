/** A WebRTC session description, with the fields that are sent. */
export interface CallDescription {
  type: "offer" | "answer";
  sdp: string;
}

/** The state and the streams of a call's audio and video. */
export interface CorvexCallMedia {
  audioState?: number;
  /** Only set in video calls, like `cameraType`. */
  videoState?: number;
  /** "user" or "environment". */
  cameraType?: string;
  localStream?: MediaStream;
  remoteStream?: MediaStream;
}

/** The current call. If there is none, only `webRTC` is set, to an empty object. */
export interface CorvexCallData {
  /** A CALL_MEDIA_TYPE_ value of `callConstants`. */
  mediaType?: number;
  isCaller?: boolean;
  /** A CALL_TYPE_ value of `callConstants`. */
  callType?: string;
  callId?: number;
  callStatus?: number;
  fromUserId?: number;
  toUserId?: number;
  fromPhoneNumber?: string;
  toPhoneNumber?: string;
  /** The type of an incoming paid call. Only the server uses it. */
  callinType?: unknown;
  tags?: string | null;
  webRTC: CorvexCallMedia;
}

export interface CorvexCallStatusChange {
  status: number;
  /** For developers, in English. */
  message: string;
}

export interface CorvexFreeCallStart {
  mediaType: number;
  fromUserId: number;
  toUserId: number;
}

export interface CorvexCallinStart {
  fromPhoneNumber: string;
  toPhoneNumber: string;
}

export interface PaidCallLog {
  callId: number;
  fromPhoneNumber: string;
  toPhoneNumber: string;
  tags: string;
  duration: number;
  /** Milliseconds since the epoch. */
  recordTime: number;
  recordUrl: string;
  userId: number;
  callType: number;
  callStatus: number;
}
