import type { CorvexErrorCode } from "../constants/errorCodes";

export interface CorvexError {
  code: CorvexErrorCode;
  /** For developers, in English. */
  message: string;
  /** Why a paid call did not come about, where the service says so. */
  status?: number;
}

export interface CorvexAuthenticatingData {
  appId: string;
  /** The service's RSA key, as the Base64 text of its DER form. */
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

/** The one answer that the pages of a long list are joined to. */
export interface WholeList<Entry> {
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
