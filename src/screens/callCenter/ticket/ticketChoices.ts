/*
 * Lists the options of the ticket fields with fixed choices, in the order in which the form shows
 * them. Each option pairs the number that is stored in the ticket with the key of its text, which
 * the form resolves in the current language.
 */
import { DomainConstants } from "../../../constants/DomainConstants";
import type { TextTable } from "../../../languages/TextTables";

/**
 * The type of `text` makes a misspelt key a compile error. Values have to be unique within a list,
 * since the form finds the chosen option by its value.
 */
export type ChoiceTexts = readonly { value: number; text: keyof TextTable }[];

/**
 * The form has no default for the type, so the agent has to choose one before submitting.
 */
export const typeOptions: ChoiceTexts = [
  {
    value: DomainConstants.TICKET_TYPE_QUESTION,
    text: "CALL_CENTER_TICKET_FORM_FIELD_TYPE_VALUE_QUESTION_TEXT",
  },
  {
    value: DomainConstants.TICKET_TYPE_RANDOM,
    text: "CALL_CENTER_TICKET_FORM_FIELD_TYPE_VALUE_RANDOM_TEXT",
  },
  {
    value: DomainConstants.TICKET_TYPE_PROBLEM,
    text: "CALL_CENTER_TICKET_FORM_FIELD_TYPE_VALUE_PROBLEM_TEXT",
  },
  {
    value: DomainConstants.TICKET_TYPE_MISSION,
    text: "CALL_CENTER_TICKET_FORM_FIELD_TYPE_VALUE_MISSION_TEXT",
  },
];

export const priorityOptions: ChoiceTexts = [
  {
    value: DomainConstants.TICKET_PRIORITY_LOW,
    text: "CALL_CENTER_TICKET_FORM_FIELD_PRIORITY_VALUE_LOW_TEXT",
  },
  {
    value: DomainConstants.TICKET_PRIORITY_NORMAL,
    text: "CALL_CENTER_TICKET_FORM_FIELD_PRIORITY_VALUE_NORMAL_TEXT",
  },
  {
    value: DomainConstants.TICKET_PRIORITY_HIGH,
    text: "CALL_CENTER_TICKET_FORM_FIELD_PRIORITY_VALUE_HIGH_TEXT",
  },
  {
    value: DomainConstants.TICKET_PRIORITY_EMERGENCY,
    text: "CALL_CENTER_TICKET_FORM_FIELD_PRIORITY_VALUE_EMERGENCY_TEXT",
  },
];

/**
 * Has one option more than type and priority.
 */
export const statusOptions: ChoiceTexts = [
  {
    value: DomainConstants.TICKET_STATUS_NEW,
    text: "CALL_CENTER_TICKET_FORM_FIELD_STATUS_VALUE_NEW_TEXT",
  },
  {
    value: DomainConstants.TICKET_STATUS_PROCESSING,
    text: "CALL_CENTER_TICKET_FORM_FIELD_STATUS_VALUE_PROCESSING_TEXT",
  },
  {
    value: DomainConstants.TICKET_STATUS_PENDING,
    text: "CALL_CENTER_TICKET_FORM_FIELD_STATUS_VALUE_PENDING_TEXT",
  },
  {
    value: DomainConstants.TICKET_STATUS_CLOSED,
    text: "CALL_CENTER_TICKET_FORM_FIELD_STATUS_VALUE_CLOSED_TEXT",
  },
  {
    value: DomainConstants.TICKET_STATUS_CANCEL,
    text: "CALL_CENTER_TICKET_FORM_FIELD_STATUS_VALUE_CANCEL_TEXT",
  },
];

/**
 * Unlike the other lists, this one has a preselected option: `emptyInputs` starts with "no", so
 * `validateTicket` does not check this input.
 */
export const internalNotesOptions: ChoiceTexts = [
  {
    value: DomainConstants.TICKET_IS_INTERNAL_NOTES_NO,
    text: "CALL_CENTER_TICKET_FORM_FIELD_IS_INTERNAL_NOTES_VALUE_NO_TEXT",
  },
  {
    value: DomainConstants.TICKET_IS_INTERNAL_NOTES_YES,
    text: "CALL_CENTER_TICKET_FORM_FIELD_IS_INTERNAL_NOTES_VALUE_YES_TEXT",
  },
];
