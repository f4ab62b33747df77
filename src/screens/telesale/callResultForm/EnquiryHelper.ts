import type { PastCall } from "../../../api/records/call";
import type { JobScript, OrderLine } from "../../../api/records/job";
import { DomainConstants } from "../../../constants/DomainConstants";
import type { EnquiryAnswer, EnquiryAnswers } from "./answers";

/**
 * The data of a contact or the results of a call. The keys are the codes that enquiries and the placeholders in scripts
 * refer to.
 */
export type DataByCode = Readonly<Record<string, string | number | null>>;

const escapes: Record<string, string> = {
  "&": "&amp;",
  "<": "&lt;",
  ">": "&gt;",
  '"': "&quot;",
  "'": "&#39;",
};
const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (character) => escapes[character] ?? character);

function valueByCode(data: DataByCode | null | undefined, code: string) {
  const value = data && Object.hasOwn(data, code) ? data[code] : null;
  return value === "" ? null : (value ?? null);
}

function readJson(value: string | number): unknown {
  try {
    return JSON.parse(String(value));
  } catch {
    return null;
  }
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && !Array.isArray(value);
const isTextOrNumber = (value: unknown): value is string | number =>
  typeof value === "string" || typeof value === "number";

const isOrderLine = (value: unknown): value is OrderLine => isRecord(value);

function readList<Item>(value: string | number, isItem: (item: unknown) => item is Item): Item[] {
  const list = readJson(value);
  return Array.isArray(list) ? list.filter(isItem) : [];
}

/** Parses a JSON object and returns the given fields as texts. `nullText` replaces null. Other fields are dropped. */
function readTexts(value: string | number, fields: readonly string[], nullText: string | null = null) {
  const record = readJson(value);
  if (!isRecord(record)) return {};
  const texts = fields
    .map((name) => [name, record[name] === null ? nullText : record[name]] as const)
    .filter(([, text]) => isTextOrNumber(text));
  return Object.fromEntries(texts.map(([name, text]) => [name, String(text)]));
}

const addressFields = ["country", "province", "district", "ward", "address"];
const appointmentFields = ["date", "time", "notes"];

type AnswerParsers = Record<string, (value: string | number) => EnquiryAnswer>;

const answerParsers: AnswerParsers = {
  text: (value) => value,
  combobox: (value) => value,
  checkbox: (value) => readList(value, isTextOrNumber),
  order: (value) => readList(value, isOrderLine),
  addressbox: (value) => readTexts(value, addressFields),
  appointment: (value) => readTexts(value, appointmentFields),
};

/**
 * For the answers of past calls. In these, an empty order means that the contact orders nothing, and null means that a
 * part of an address is unknown.
 */
const storedAnswerParsers: AnswerParsers = {
  ...answerParsers,
  order: (value) => {
    const lines = readJson(value);
    return Array.isArray(lines) && lines.length === 0 ? null : readList(value, isOrderLine);
  },
  addressbox: (value) =>
    readTexts(value, addressFields, DomainConstants.JOB_SCRIPT_STEP_ENQUIRY_TYPE_ADDRESSBOX_VALUE_UNKNOWN),
};

function mapAnswers(
  scripts: readonly JobScript[] | null | undefined,
  data: DataByCode | null | undefined,
  parsers: AnswerParsers,
): EnquiryAnswers {
  const answers: Record<string, EnquiryAnswer> = {};
  const enquiries = (scripts ?? [])
    .flatMap(({ steps }) => steps ?? [])
    .flatMap((step) => step.enquiries ?? []);
  for (const { id, code, type } of enquiries) {
    const value = valueByCode(data, code);
    const parse = Object.hasOwn(parsers, type) ? parsers[type] : undefined;
    if (value !== null && parse) answers[id] = parse(value);
  }
  return answers;
}

export const EnquiryHelper = {
  /**
   * Replaces the codes in braces in a script's HTML with their values, or with "..." if there is none. The values are
   * escaped, because they are untrusted input.
   */
  parse(template: string | null | undefined, data: DataByCode | null | undefined): string {
    if (typeof template !== "string") return "";
    return template.replace(/\{([^}]+)\}/g, (_, code: string) =>
      escapeHtml(String(valueByCode(data, code) ?? "...")),
    );
  },

  /** The initial answers for a new call. An enquiry is answered with the contact's data that has the same code. */
  mapEnquiries(
    scripts: readonly JobScript[] | null | undefined,
    data: DataByCode | null | undefined,
  ): EnquiryAnswers {
    return mapAnswers(scripts, data, answerParsers);
  },

  /** The stored answers of a past call. If they are submitted unchanged, the server stores the same data again. */
  mapStoredResults(
    scripts: readonly JobScript[] | null | undefined,
    results: PastCall["results"],
  ): EnquiryAnswers {
    const data = Object.fromEntries((results ?? []).map(({ code, data }) => [code, data]));
    return mapAnswers(scripts, data, storedAnswerParsers);
  },
};
