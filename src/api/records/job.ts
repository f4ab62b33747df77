import type { Flag } from "./common";
import type { Id } from "./user";

/** All values are text; a missing one counts as empty. */
export interface JobSettings {
  converted_bonus?: string | null;
  quiz_url?: string | null;
  try_again?: string | null;
  allow_choose_number?: string | null;
  data_security?: string | null;
  /** The codes of the contact fields that the contact list shows, separated by commas. */
  datagrid?: string | null;
}

interface JobBasics {
  id: number;
  title: string;
  company_id: number;
  status?: number | null;
  type: number;
  price?: number | null;
  /** The share that the platform keeps, 0 to 1. */
  commission?: number | null;
  /** Multiplies the pay; 0 or absent without a promotion. */
  promotion?: number | null;
  exp?: number | null;
  settings?: JobSettings | null;
  /** Not sent: the application derives it from the settings. */
  converted_bonus?: number;
}

/** A job as lists and company pages show it. */
export interface ListedJob extends JobBasics {
  company_name?: string | null;
  company_logo?: string | null;
}

export interface JobSubscribe {
  id: number;
  status: number;
}

export interface JobNumber {
  id: number;
  telco: string;
  number: string;
}

export interface Level {
  id: Id;
  title: string;
}

/** A job with all details. */
export interface Job extends JobBasics {
  company?: { name?: string | null; logo?: string | null } | null;
  /** The agent's own subscription; null when there never was one. */
  subscribe?: JobSubscribe | null;
  test_id?: Id | null;
  subscriber_count?: number | null;
  outline?: string | null;
  objective?: string | null;
  guide?: string | null;
  numbers?: JobNumber[] | null;
  scripts?: JobScript[] | null;
  levels?: Level[] | null;
  helper_url?: string | null;
  target_enquiry?: Id | null;
  target_result?: string | null;
}

/** The texts are HTML with placeholders for contact data, such as `{fullname}`. */
export interface JobScript {
  id: Id;
  outline?: string | null;
  objective?: string | null;
  /** Shown instead of `objective` to agents of a partner. */
  objective2?: string | null;
  guide?: string | null;
  steps?: ScriptStep[] | null;
}

export interface ScriptStep {
  title: string;
  intro?: string | null;
  enquiries?: Enquiry[] | null;
  /** Not sent: the application sets it for expanded steps. */
  showDetails?: boolean;
}

export interface EnquiryOption {
  value: string | number;
  text: string;
}

export interface Product {
  code: Id;
  name: string;
  price?: number | string | null;
  /** A percentage when it contains "%", otherwise an amount off the unit price. */
  discount?: string | number | null;
}

export interface OrderLine extends Product {
  quantity: number;
}

interface EnquiryBasics {
  id: Id;
  code: string;
  title: string;
  active?: Flag;
  required?: Flag;
}

/** Servers may send other types, which the application ignores. */
export type Enquiry = EnquiryBasics &
  (
    | { type: "text" | "addressbox" | "appointment"; predata?: unknown }
    | { type: "combobox" | "checkbox"; predata?: EnquiryOption[] | null }
    | { type: "order"; predata?: { products?: Product[] | null } | null }
  );

export interface EnquiryValues {
  property: string;
  property_code: string;
  values: { title: string }[];
}

export interface Company {
  id: number;
  name: string;
  logo?: string | null;
  jobs?: ListedJob[] | null;
}

export interface Faq {
  id: Id;
  title: string;
  outline?: string | null;
  /** HTML. */
  detail?: string | null;
}
