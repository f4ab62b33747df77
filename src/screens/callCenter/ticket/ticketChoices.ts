import { DomainConstants } from "../../../constants/DomainConstants";
import type { TextTable } from "../../../languages/TextTables";

type Options = readonly { value: number; title: keyof TextTable }[];

export const typeOptions: Options = [
  {
    value: DomainConstants.TICKET_TYPE_QUESTION,
    title: "CALL_CENTER_TICKET_FORM_FIELD_TYPE_VALUE_QUESTION_TEXT",
  },
  {
    value: DomainConstants.TICKET_TYPE_RANDOM,
    title: "CALL_CENTER_TICKET_FORM_FIELD_TYPE_VALUE_RANDOM_TEXT",
  },
  {
    value: DomainConstants.TICKET_TYPE_PROBLEM,
    title: "CALL_CENTER_TICKET_FORM_FIELD_TYPE_VALUE_PROBLEM_TEXT",
  },
  {
    value: DomainConstants.TICKET_TYPE_MISSION,
    title: "CALL_CENTER_TICKET_FORM_FIELD_TYPE_VALUE_MISSION_TEXT",
  },
];

export const priorityOptions: Options = [
  {
    value: DomainConstants.TICKET_PRIORITY_LOW,
    title: "CALL_CENTER_TICKET_FORM_FIELD_PRIORITY_VALUE_LOW_TEXT",
  },
  {
    value: DomainConstants.TICKET_PRIORITY_NORMAL,
    title: "CALL_CENTER_TICKET_FORM_FIELD_PRIORITY_VALUE_NORMAL_TEXT",
  },
  {
    value: DomainConstants.TICKET_PRIORITY_HIGH,
    title: "CALL_CENTER_TICKET_FORM_FIELD_PRIORITY_VALUE_HIGH_TEXT",
  },
  {
    value: DomainConstants.TICKET_PRIORITY_EMERGENCY,
    title: "CALL_CENTER_TICKET_FORM_FIELD_PRIORITY_VALUE_EMERGENCY_TEXT",
  },
];

export const statusOptions: Options = [
  {
    value: DomainConstants.TICKET_STATUS_NEW,
    title: "CALL_CENTER_TICKET_FORM_FIELD_STATUS_VALUE_NEW_TEXT",
  },
  {
    value: DomainConstants.TICKET_STATUS_PROCESSING,
    title: "CALL_CENTER_TICKET_FORM_FIELD_STATUS_VALUE_PROCESSING_TEXT",
  },
  {
    value: DomainConstants.TICKET_STATUS_PENDING,
    title: "CALL_CENTER_TICKET_FORM_FIELD_STATUS_VALUE_PENDING_TEXT",
  },
  {
    value: DomainConstants.TICKET_STATUS_CLOSED,
    title: "CALL_CENTER_TICKET_FORM_FIELD_STATUS_VALUE_CLOSED_TEXT",
  },
  {
    value: DomainConstants.TICKET_STATUS_CANCEL,
    title: "CALL_CENTER_TICKET_FORM_FIELD_STATUS_VALUE_CANCEL_TEXT",
  },
];

export const internalNotesOptions: Options = [
  {
    value: DomainConstants.TICKET_IS_INTERNAL_NOTES_NO,
    title: "CALL_CENTER_TICKET_FORM_FIELD_IS_INTERNAL_NOTES_VALUE_NO_TEXT",
  },
  {
    value: DomainConstants.TICKET_IS_INTERNAL_NOTES_YES,
    title: "CALL_CENTER_TICKET_FORM_FIELD_IS_INTERNAL_NOTES_VALUE_YES_TEXT",
  },
];
