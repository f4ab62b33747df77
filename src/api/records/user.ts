import type { Flag } from "./common";

/** Servers send ids as numbers or text. The application sends them back unchanged. */
export type Id = number | string;

export interface AuthenticatedData {
  token: string;
  user: User;
}

export interface User {
  uid: Id;
  username: string;
  fullname: string;
  email: string;
  mobile: string;
  avatar: string;
  /** Set if the agent works for a partner. The application then shows no amounts of money. */
  partner_id?: Id | null;
  has_password: boolean;
  /** The money that can be withdrawn. `balance2` cannot, but screens show the sum of both as the agent's balance. */
  balance: number;
  balance2: number;
  withdrawn: number;
  exp: number;
  badges?: UserBadge[];
  tessel_token: string;
  sip_account?: SipAccount | null;
  kyc?: UserKyc | null;
}

export interface UserBadge {
  icon: string;
  title: string;
}

export interface UserKyc {
  id: Id;
  /** 1 if verified, 0 or false if rejected; null, missing or an empty text while pending. */
  verified?: Flag;
  notes?: string | null;
  experiences?: string | null;
  hourperday?: string | null;
  expected_income?: string | null;
}

interface SipAccount {
  domain: string;
  sip_user: string;
  /** Encrypted; see `decryptSipPassword`. */
  password: string;
  tcp: string;
}
