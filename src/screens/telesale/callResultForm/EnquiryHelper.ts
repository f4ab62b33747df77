import type { PastCall } from "../../../api/records/call";
import type { JobScript, OrderLine } from "../../../api/records/job";
import { DomainConstants } from "../../../constants/DomainConstants";
import type { EnquiryAnswer, EnquiryAnswers } from "./answers";

/** Values by data code, as a contact or the results of a call carry them. */
export type DataByCode = Readonly<Record<string, string | number | null>>;

const escapes: Record<string, string> = {
  "&": "&amp;",
  "<": "&lt;",
  ">": "&gt;",
  '"': "&quot;",
  "'": "&#39;",
};
const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (character) => escapes[character] ?? character);

function dataUnder(data: DataByCode | null | undefined, code: string) {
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
const isPlain = (value: unknown): value is string | number =>
  typeof value === "string" || typeof value === "number";

const isOrderLine = (value: unknown): value is OrderLine => isRecord(value);

function readList<Item>(value: string | number, isItem: (item: unknown) => item is Item): Item[] {
  const list = readJson(value);
  return Array.isArray(list) ? list.filter(isItem) : [];
}

/** The texts under the given names; everything else in the record is dropped. `nothing` takes the place of null. */
function readTexts(value: string | number, names: readonly string[], nothing: string | null = null) {
  const record = readJson(value);
  if (!isRecord(record)) return {};
  const texts = names
    .map((name) => [name, record[name] === null ? nothing : record[name]] as const)
    .filter(([, text]) => isPlain(text));
  return Object.fromEntries(texts.map(([name, text]) => [name, String(text)]));
}

const addressFields = ["country", "province", "district", "ward", "address"];
const appointmentFields = ["date", "time", "notes"];

type Readers = Record<string, (value: string | number) => EnquiryAnswer>;

const readAnswer: Readers = {
  text: (value) => value,
  combobox: (value) => value,
  checkbox: (value) => readList(value, isPlain),
  order: (value) => readList(value, isOrderLine),
  addressbox: (value) => readTexts(value, addressFields),
  appointment: (value) => readTexts(value, appointmentFields),
};

/** Some answers are stored as nothing, although the agent gave them. */
const readStoredAnswer: Readers = {
  ...readAnswer,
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
  readers: Readers,
): EnquiryAnswers {
  const answers: Record<string, EnquiryAnswer> = {};
  const enquiries = (scripts ?? [])
    .flatMap(({ steps }) => steps ?? [])
    .flatMap((step) => step.enquiries ?? []);
  for (const { id, code, type } of enquiries) {
    const value = dataUnder(data, code);
    const read = Object.hasOwn(readers, type) ? readers[type] : undefined;
    if (value !== null && read) answers[id] = read(value);
  }
  return answers;
}

export const EnquiryHelper = {
  /**
   * Fills the data codes in braces of a script's HTML. The values are people's data, so they go in as plain
   * text: no markup in a name takes effect.
   */
  parse(template: string | null | undefined, data: DataByCode | null | undefined): string {
    if (typeof template !== "string") return "";
    return template.replace(/\{([^}]+)\}/g, (_, code: string) =>
      escapeHtml(String(dataUnder(data, code) ?? "...")),
    );
  },

  /** The first answers of a form: what the data already knows under the enquiries' codes. */
  mapEnquiries(
    scripts: readonly JobScript[] | null | undefined,
    data: DataByCode | null | undefined,
  ): EnquiryAnswers {
    return mapAnswers(scripts, data, readAnswer);
  },

  /** The answers last stored for a call, as the agent gave them: sent again, they say the same. */
  mapStoredResults(
    scripts: readonly JobScript[] | null | undefined,
    results: PastCall["results"],
  ): EnquiryAnswers {
    const data = Object.fromEntries((results ?? []).map(({ code, data }) => [code, data]));
    return mapAnswers(scripts, data, readStoredAnswer);
  },
};
