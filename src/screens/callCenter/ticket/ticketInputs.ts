import type {
  Ticket,
  TicketAttribute,
  TicketAttributeOption,
  TicketUpdateRequest,
  UserEntry,
} from "../../../api/records/callCenter";
import { DomainConstants } from "../../../constants/DomainConstants";
import type { TextTable } from "../../../languages/TextTables";

export type TicketRole = "relatedUser" | "assignUser";

/** A colleague. A stored ticket contains only the `uid`; the name is loaded later. */
export type TicketUser = Pick<UserEntry, "uid"> & { fullname?: string };

export interface TicketInputs {
  /** null until the agent types a title. Until then, the form shows a default title with the contact's name. */
  title: string | null;
  type: number | null;
  priority: number | null;
  status: number | null;
  relatedUser: TicketUser | null;
  assignUser: TicketUser | null;
  internalNotes: number;
  notes: string;
  /** The values of the custom attributes, by `property_id`. */
  attributes: Readonly<Record<string, unknown>>;
}

export const emptyInputs: TicketInputs = {
  title: null,
  type: null,
  priority: null,
  status: null,
  relatedUser: null,
  assignUser: null,
  internalNotes: DomainConstants.TICKET_IS_INTERNAL_NOTES_NO,
  notes: "",
  attributes: {},
};

/**
 * Converts a stored ticket to the inputs of the form. The ticket contains only the IDs of colleagues. Their names are
 * added if `loadedUsers` contains them.
 */
export function toTicketInputs(ticket: Ticket, loadedUsers: readonly (TicketUser | null)[]): TicketInputs {
  const user = (uid: Ticket["assigned"]) =>
    uid ? (loadedUsers.find((candidate) => candidate?.uid === uid) ?? { uid }) : null;
  return {
    title: ticket.subject,
    type: ticket.type,
    priority: ticket.priority,
    status: ticket.status,
    relatedUser: user(ticket.involves),
    assignUser: user(ticket.assigned),
    internalNotes: ticket.is_private,
    notes: ticket.note,
    attributes: Object.fromEntries(
      (ticket.attributes ?? []).map(({ property_id, data }) => [property_id, data]),
    ),
  };
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && !Array.isArray(value);

/** The fields of an address or an appointment. Empty if the value is not an object. */
export const fieldsOf = (value: unknown): Record<string, string | undefined> =>
  isRecord(value) ? (value as Record<string, string>) : {};

export const getCheckedValues = (value: unknown): TicketAttributeOption["value"][] =>
  Array.isArray(value) ? value : [];

export function optionsOf({ predata }: TicketAttribute): { value: string | number; title: string }[] {
  try {
    const options: unknown = JSON.parse(predata ?? "");
    if (!Array.isArray(options)) return [];
    return options.filter(isRecord).map(({ value, text }) => ({
      value: value as string | number,
      title: String(text),
    }));
  } catch {
    return [];
  }
}

function isFilled(attribute: TicketAttribute, value: unknown): boolean {
  const { country, province, district, ward, address, date, time, notes } = fieldsOf(value);
  switch (attribute.type) {
    case DomainConstants.TICKET_ATTRIBUTE_TYPE_TEXT:
      return Boolean(value);
    // Without options there is nothing to choose, so the attribute counts as filled.
    case DomainConstants.TICKET_ATTRIBUTE_TYPE_COMBOBOX:
      return (value !== undefined && value !== null) || optionsOf(attribute).length === 0;
    case DomainConstants.TICKET_ATTRIBUTE_TYPE_CHECKBOX:
      return getCheckedValues(value).length > 0 || optionsOf(attribute).length === 0;
    case DomainConstants.TICKET_ATTRIBUTE_TYPE_ADDRESSBOX:
      return Boolean(country && province && district && ward && address);
    case DomainConstants.TICKET_ATTRIBUTE_TYPE_APPOINTMENT:
      return Boolean(date && time && notes);
    default:
      return true;
  }
}

/** Returns the error text for the first invalid input, in the order of the form, or null if all are valid. */
export function validateTicket(
  title: string,
  { type, priority, status, attributes }: TicketInputs,
  definitions: readonly TicketAttribute[],
  texts: TextTable,
): string | null {
  if (!title) return texts.CALL_CENTER_TICKET_FORM_ERROR_EMPTY_TITLE_TEXT;
  if (type === null) return texts.CALL_CENTER_TICKET_FORM_ERROR_EMPTY_TYPE_TEXT;
  if (priority === null) return texts.CALL_CENTER_TICKET_FORM_ERROR_EMPTY_PRIORITY_TEXT;
  if (status === null) return texts.CALL_CENTER_TICKET_FORM_ERROR_EMPTY_STATUS_TEXT;
  const missing = definitions.find(
    (attribute) =>
      attribute.active && attribute.required && !isFilled(attribute, attributes[attribute.property_id]),
  );
  if (!missing) return null;
  const { CALL_CENTER_TICKET_FORM_ERROR_ATTRIBUTE_REQUIRED_PART_1_TEXT: start } = texts;
  return `${start} ${missing.title} ${texts.CALL_CENTER_TICKET_FORM_ERROR_ATTRIBUTE_REQUIRED_PART_2_TEXT}`;
}

const attributeTypes: readonly string[] = [
  DomainConstants.TICKET_ATTRIBUTE_TYPE_TEXT,
  DomainConstants.TICKET_ATTRIBUTE_TYPE_COMBOBOX,
  DomainConstants.TICKET_ATTRIBUTE_TYPE_CHECKBOX,
  DomainConstants.TICKET_ATTRIBUTE_TYPE_ADDRESSBOX,
  DomainConstants.TICKET_ATTRIBUTE_TYPE_APPOINTMENT,
];

/**
 * Converts inputs that `validateTicket` has accepted to the fields of the request.
 *
 * @param definitions the definitions of the custom attributes. If they could not be loaded (null), the stored
 * attributes are sent back unchanged.
 */
export function toTicketFields(
  title: string,
  inputs: TicketInputs,
  definitions: readonly TicketAttribute[] | null,
  storedTicket: Ticket | null,
): Omit<TicketUpdateRequest, "id"> {
  return {
    subject: title,
    type: Number(inputs.type),
    priority: Number(inputs.priority),
    status: Number(inputs.status),
    assigned: inputs.assignUser?.uid ?? "",
    involves: inputs.relatedUser?.uid ?? "",
    is_private: inputs.internalNotes,
    note: inputs.notes,
    attributes: definitions
      ? definitions
          .filter(({ type }) => attributeTypes.includes(type))
          .map(({ property_id }) => ({ property_id, data: inputs.attributes[property_id] }))
          .filter(({ data }) => data !== undefined)
      : (storedTicket?.attributes ?? []),
  };
}
