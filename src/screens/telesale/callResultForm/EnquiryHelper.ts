import type { JobScript } from "../../../api/records/job";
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

function readList(value: string | number) {
  const list = readJson(value);
  return Array.isArray(list) ? list : [];
}

/** The texts under the given names; everything else in the record is dropped. */
function readTexts(value: string | number, names: readonly string[]) {
  const record = readJson(value);
  if (typeof record !== "object" || record === null) return {};
  const texts = names.flatMap((name) => {
    const text = (record as Record<string, unknown>)[name];
    return typeof text === "string" || typeof text === "number" ? [[name, String(text)]] : [];
  });
  return Object.fromEntries(texts);
}

const addressFields = ["country", "province", "district", "ward", "address"];
const appointmentFields = ["date", "time", "notes"];

const readAnswer: Record<string, (value: string | number) => EnquiryAnswer> = {
  text: (value) => value,
  combobox: (value) => value,
  checkbox: readList,
  order: readList,
  addressbox: (value) => readTexts(value, addressFields),
  appointment: (value) => readTexts(value, appointmentFields),
};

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
    const answers: Record<string, EnquiryAnswer> = {};
    const enquiries = (scripts ?? [])
      .flatMap(({ steps }) => steps ?? [])
      .flatMap((step) => step.enquiries ?? []);
    for (const { id, code, type } of enquiries) {
      const value = dataUnder(data, code);
      const read = Object.hasOwn(readAnswer, type) ? readAnswer[type] : undefined;
      if (value !== null && read) answers[id] = read(value);
    }
    return answers;
  },
};
