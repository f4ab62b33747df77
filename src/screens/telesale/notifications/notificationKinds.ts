/*
 * Decides by a notification's type which icon, sentence and details it gets. Types in the table
 * have their sentence built from the language's texts and the notification's data, and other types
 * show the server's message under a plain bell. The list and the message screen go through the
 * exported functions, which all look the type up with kindOf, so a new type needs just a new entry
 * in the table.
 */
import type { Notification } from "../../../api/records/notification";
import { DomainConstants } from "../../../constants/DomainConstants";
import { MoneyHelper } from "../../../helpers/MoneyHelper";
import type { TextTable } from "../../../languages/TextTables";

type CreateLine = (notification: Notification, texts: TextTable) => string;

interface Kind {
  icon: "IMAGE_BELL" | "IMAGE_BELL_RED" | "IMAGE_BELL_YELLOW" | "IMAGE_BELL_GREEN";
  line: CreateLine;
  /** Whether to show the server's message below the line, as details. */
  hasDetails?: boolean;
}

/**
 * Leaves out every falsy piece, so optional parts cause no double spaces: join("a", undefined,
 * "b") gives "a b". A bare 0 would be dropped as well.
 */
const join = (...pieces: unknown[]) => pieces.filter(Boolean).join(" ");

/**
 * Takes the outcome's text key first and returns the function that builds the line, so the table
 * entries differ only in that key. Without a company name, the words that introduce it are left
 * out too.
 */
const jobLine =
  (outcome: keyof TextTable): CreateLine =>
  ({ job, company }, texts) =>
    join(
      texts.NOTIFICATION_CLASS_SYSTEM_TYPE_JOB_SUBSCRIBLE_PART_1_TEXT,
      texts[outcome],
      texts.NOTIFICATION_CLASS_SYSTEM_TYPE_JOB_SUBSCRIBLE_PART_2_TEXT,
      job?.title,
      company?.name && join(texts.NOTIFICATION_CLASS_SYSTEM_TYPE_JOB_SUBSCRIBLE_PART_3_TEXT, company.name),
    );

/**
 * Without the request's data, a shorter sentence with just the outcome is used, so the line never
 * has gaps for the bank or the amount.
 */
const withdrawLine =
  (outcome: keyof TextTable): CreateLine =>
  ({ withdraw_request: request }, texts) =>
    request
      ? join(
          texts.NOTIFICATION_CLASS_SYSTEM_TYPE_WITHDRAW_REQUEST_PART_1_TEXT,
          `${request.bank_name} - ${request.bank_account_number}`,
          texts.NOTIFICATION_CLASS_SYSTEM_TYPE_WITHDRAW_REQUEST_PART_2_TEXT,
          MoneyHelper.toString(request.amount),
          texts[outcome],
        )
      : join(texts.NOTIFICATION_CLASS_SYSTEM_TYPE_WITHDRAW_REQUEST_TEXT, texts[outcome]);

/**
 * The key is the type number sent by the server. The Record type promises a Kind for any number,
 * though most have none, so look types up through kindOf.
 */
const kinds: Record<number, Kind> = {
  [DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_SUBSCRIBE_REJECTED]: {
    icon: "IMAGE_BELL_RED",
    line: jobLine("NOTIFICATION_CLASS_SYSTEM_TYPE_JOB_SUBSCRIBLE_REJECTED_TEXT"),
    hasDetails: true,
  },
  [DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_SUBSCRIBE_APPROVED]: {
    icon: "IMAGE_BELL_GREEN",
    line: jobLine("NOTIFICATION_CLASS_SYSTEM_TYPE_JOB_SUBSCRIBLE_APPROVED_TEXT"),
  },
  [DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_JOB_INVITED]: {
    icon: "IMAGE_BELL_YELLOW",
    line: jobLine("NOTIFICATION_CLASS_SYSTEM_TYPE_JOB_SUBSCRIBLE_INVITED_TEXT"),
  },
  [DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_WITHDRAW_REQUEST_ACCEPTED]: {
    icon: "IMAGE_BELL_YELLOW",
    line: withdrawLine("NOTIFICATION_CLASS_SYSTEM_TYPE_WITHDRAW_REQUEST_ACCEPTED_TEXT"),
  },
  [DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_WITHDRAW_REQUEST_DONE]: {
    icon: "IMAGE_BELL_GREEN",
    line: withdrawLine("NOTIFICATION_CLASS_SYSTEM_TYPE_WITHDRAW_REQUEST_DONE_TEXT"),
  },
  [DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_WITHDRAW_REQUEST_CANCELED]: {
    icon: "IMAGE_BELL_RED",
    line: withdrawLine("NOTIFICATION_CLASS_SYSTEM_TYPE_WITHDRAW_REQUEST_CANCELED_TEXT"),
  },
  [DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_TYPE_KYC_VERIFIED]: {
    icon: "IMAGE_BELL_GREEN",
    // The sentence is fixed and uses nothing from the notification. What the server wrote is shown
    // as details.
    line: (_, texts) => texts.NOTIFICATION_CLASS_SYSTEM_TYPE_KYC_VERIFIED_TEXT,
    hasDetails: true,
  },
  [DomainConstants.NOTIFICATION_CLASS_SYSTEM_TYPE_TYPE_KYC_REJECTED]: {
    icon: "IMAGE_BELL_RED",
    line: (_, texts) => texts.NOTIFICATION_CLASS_SYSTEM_TYPE_KYC_REJECTED_TEXT,
    hasDetails: true,
  },
};

// Push notifications are untrusted input: the message might not be a string.
const messageOf = ({ message }: Notification) => String(message ?? "");

/** Used for all other types of notifications. Their line is the message from the server. */
const defaultKind: Kind = { icon: "IMAGE_BELL", line: messageOf };

/**
 * An unknown type falls back to defaultKind, so the callers below need no check of their own.
 */
const kindOf = ({ type }: Notification) => kinds[type] ?? defaultKind;

export const notificationIcon = (notification: Notification) => kindOf(notification).icon;

export const notificationMessage: CreateLine = (notification, texts) =>
  kindOf(notification).line(notification, texts);

/**
 * Empty for kinds without hasDetails. For defaultKind this matters, as its line is already the
 * server's message, which would otherwise appear twice.
 */
export const notificationDetails = (notification: Notification) =>
  kindOf(notification).hasDetails ? messageOf(notification) : "";
