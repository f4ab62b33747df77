/** What is sent of a session description. */
export interface CallDescription {
  type: "offer" | "answer";
  sdp: string;
}

/** What is known of the media of a call. */
export interface CorvexCallMedia {
  audioState?: number;
  /** Video calls only, like the camera. */
  videoState?: number;
  /** "user" or "environment". */
  cameraType?: string;
  localStream?: MediaStream;
  remoteStream?: MediaStream;
}

/** The current call; without one, every member but `webRTC` is missing. */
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
  /** The service's own kind of an incoming paid call. */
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
