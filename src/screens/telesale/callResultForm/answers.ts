import type { AddressValue } from "../../../api/records/address";
import type { Enquiry, EnquiryOption, OrderLine } from "../../../api/records/job";
import type { Appointment } from "../../../common/fields/AppointmentInput";

export type AddressAnswer = Partial<AddressValue>;
export type OptionValue = EnquiryOption["value"];

/** null means that the contact orders nothing. An enquiry without an answer has no entry in `EnquiryAnswers`. */
export type EnquiryAnswer = OptionValue | OptionValue[] | AddressAnswer | Appointment | OrderLine[] | null;

/** The answers by enquiry id. */
export type EnquiryAnswers = Readonly<Record<string, EnquiryAnswer | undefined>>;

const isList = (value: unknown): value is unknown[] => Array.isArray(value);

function toggleOption(options: OptionValue[], option: OptionValue): OptionValue[] {
  const position = options.indexOf(option);
  return position < 0 ? [...options, option] : options.filter((_, index) => index !== position);
}

/** Adds the line, or updates the quantity of its product. Quantity 0 removes the product. */
function withOrderLine(lines: OrderLine[], changed: OrderLine): OrderLine[] {
  if (!changed.quantity) return lines.filter((line) => line.code !== changed.code);
  if (!lines.some((line) => line.code === changed.code)) return [...lines, changed];
  return lines.map((line) => (line.code === changed.code ? { ...line, quantity: changed.quantity } : line));
}

/**
 * Returns the answer after a change. `value` is the whole answer, except for two types: for a checkbox, it is the
 * option to tick or untick, and for an order, the line to add, change or remove.
 */
export function changeAnswer(
  enquiry: Enquiry,
  answer: EnquiryAnswer | undefined,
  value: EnquiryAnswer | OrderLine,
): EnquiryAnswer | undefined {
  switch (enquiry.type) {
    case "text":
    case "combobox":
    case "addressbox":
    case "appointment":
      return value as EnquiryAnswer;
    case "checkbox":
      return toggleOption(isList(answer) ? (answer as OptionValue[]) : [], value as OptionValue);
    case "order":
      return value === null
        ? null
        : withOrderLine(isList(answer) ? (answer as OrderLine[]) : [], value as OrderLine);
    default:
      return answer;
  }
}
