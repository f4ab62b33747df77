import type { Id } from "./user";

export interface CallConversion {
  total_converted: number;
  total_calls: number;
}

export interface CallsSummaryItem {
  date: string;
  total: number;
}

export interface LeaderboardRow {
  uid: Id;
  fullname: string;
  avatar?: string | null;
  total: number;
  exp: number;
}

export interface Banner {
  id: Id;
  display: string;
  /** The URL of a picture, or HTML, depending on `display`. */
  data: string;
  action?: string | null;
  extra?: string | number | null;
  title?: string | null;
}

export interface PopupData {
  /** HTML. */
  html: string;
  /** The action button's title; there is no button without it. */
  button?: string | null;
  action?: string | null;
  target?: string | number | null;
  title?: string | null;
}
