import type { CorvexErrorCode } from "../constants/errorCodes";

export interface CorvexError {
  code: CorvexErrorCode;
  /** For developers, in English. */
  message: string;
  /** Why a call failed or ended: a CALL_STATUS_ value of `callConstants`. */
  status?: number;
}

export interface CorvexAuthenticatingData {
  appId: string;
  /** The server's public RSA key in DER format, as Base64. */
  publicKey: string;
  corVexUserId: string;
  userCredentials: string;
  fullname: string;
  namespace: string;
}

export interface CorvexAuthenticatedUser {
  userId: number;
  corVexUserId: string;
  fullname: string;
}

export interface CorvexUserInfo {
  userId: number;
  corVexUserId: string;
  fullname: string;
  /** USER_STATUS_ONLINE or USER_STATUS_NOT_ONLINE. */
  status: number;
  /** Seconds since the epoch. */
  lastVisitDate: number;
}

/** A complete list, joined from all packets of the response. */
export interface CompleteList<Entry> {
  done: number;
  list: Entry[];
}

export interface ChatGroupDetails {
  type: number;
  groupId: number;
  name: string;
  adminId: number;
  memberIds: number[];
  members: CorvexUserInfo[];
}

export interface StickerPacket {
  catId: number;
  name: string;
  urls: { fullCover: string; miniCover: string; download: string };
}

export interface CorvexNotificationInfo {
  appId: string;
  /** A value of `notificationConstants`. */
  type: number;
}
