/*
 * Holds the rules for a job's subscription as tables and pure functions, without React or
 * requests. A status leads to one state, and the action in that state decides the rest: the button
 * label, the confirmation, the error text and the check whether a change has reached the server.
 * The block with the buttons and the hook that sends the changes both get the action from
 * `getSubscriptionState`, so they agree. A new status needs an entry in `states`, and a new action
 * needs one in `nextActions` and in `actionTexts`.
 */
import type { JobSubscribe } from "../../../../api/records/job";
import type { Id } from "../../../../api/records/user";
import { RefusedError } from "../../../../api/request";
import { Config } from "../../../../Config";
import { DomainConstants } from "../../../../constants/DomainConstants";
import type { TextTable } from "../../../../languages/TextTables";

/**
 * The change that a press would make, not the present status.
 */
export type SubscriptionAction = "subscribe" | "unsubscribe" | "accept";

interface SubscriptionState {
  action: SubscriptionAction;
  /**
   * A key and not the text itself, so the tables can be built once when the module loads, whatever
   * the language.
   */
  text: keyof TextTable;
  /**
   * Independent of the action: inactive and active subscriptions both offer "unsubscribe" but
   * differ in colour.
   */
  color: "AVAILABLE" | "PENDING" | "ACTIVE" | "INACTIVE";
}

/**
 * Stands for having no subscription record at all. There is no status to look up then, so it is
 * kept outside `states`.
 */
const available: SubscriptionState = {
  action: "subscribe",
  text: "TELESALE_JOB_DETAIL_SUBSCRIBLE_AVAILABLE_TEXT",
  color: "AVAILABLE",
};

/**
 * Inactive counts as subscribed here, as its action is "unsubscribe". After a rejection or after
 * leaving, the agent can subscribe again.
 */
const states = new Map<number, SubscriptionState>([
  [
    DomainConstants.JOB_SUBSCRIBE_STATUS_INACTIVE,
    { action: "unsubscribe", text: "TELESALE_JOB_DETAIL_SUBSCRIBLE_INACTIVE_TEXT", color: "PENDING" },
  ],
  [
    DomainConstants.JOB_SUBSCRIBE_STATUS_ACTIVE,
    { action: "unsubscribe", text: "TELESALE_JOB_DETAIL_SUBSCRIBLE_ACTIVE_TEXT", color: "ACTIVE" },
  ],
  [
    DomainConstants.JOB_SUBSCRIBE_STATUS_INVITED,
    { action: "accept", text: "TELESALE_JOB_DETAIL_SUBSCRIBLE_INVITED_TEXT", color: "PENDING" },
  ],
  [
    DomainConstants.JOB_SUBSCRIBE_STATUS_UNSUBSCRIBE,
    { action: "subscribe", text: "TELESALE_JOB_DETAIL_SUBSCRIBLE_UNSUBSCRIBE_TEXT", color: "INACTIVE" },
  ],
  [
    DomainConstants.JOB_SUBSCRIBE_STATUS_REJECTED,
    { action: "subscribe", text: "TELESALE_JOB_DETAIL_SUBSCRIBLE_REJECTED_TEXT", color: "INACTIVE" },
  ],
]);

/** The text, the colour and the possible action for a subscription; null if its status is unknown. */
export const getSubscriptionState = (subscribe: JobSubscribe | null | undefined): SubscriptionState | null =>
  subscribe ? (states.get(subscribe.status) ?? null) : available;

/**
 * The action on offer once the given one has succeeded. For example, an accepted invitation must
 * come back as inactive or active, which both offer "unsubscribe". If it is still invited, the
 * offer is "accept", so `isDone` returns false.
 */
const nextActions = { subscribe: "unsubscribe", accept: "unsubscribe", unsubscribe: "subscribe" } as const;

/** Whether the subscription that was just loaded from the server shows that the action has succeeded. */
export const isDone = (action: SubscriptionAction, current: JobSubscribe | null | undefined) =>
  getSubscriptionState(current)?.action === nextActions[action];

export const actionTexts = {
  subscribe: {
    button: "TELESALE_JOB_DETAIL_BUTTON_SUBSCRIBLE_TEXT",
    confirmation: "TELESALE_JOB_DETAIL_CONFIRMATION_SUBSCRIBLE_TEXT",
  },
  unsubscribe: {
    button: "TELESALE_JOB_DETAIL_BUTTON_UNSUBSCRIBLE_TEXT",
    confirmation: "TELESALE_JOB_DETAIL_CONFIRMATION_UNSUBSCRIBLE_TEXT",
  },
  accept: {
    button: "TELESALE_JOB_DETAIL_BUTTON_ACCEPT_INVITE_TEXT",
    confirmation: "TELESALE_JOB_DETAIL_CONFIRMATION_ACCEPT_TEXT",
  },
} as const;

/**
 * The key type is `unknown` so that any `error.reason` can be looked up without a cast.
 */
const rejectionTexts = new Map<unknown, keyof TextTable>([
  [
    DomainConstants.JOB_SUBSCRIBE_CREATE_ERROR_INVALID_JOB,
    "TELESALE_JOB_DETAIL_SUBSCRIBE_CREATE_JOB_INVALID_TEXT",
  ],
  [DomainConstants.JOB_SUBSCRIBE_CREATE_ERROR_REJECTED, "TELESALE_JOB_DETAIL_SUBSCRIBE_CREATE_REJECTED_TEXT"],
  [
    DomainConstants.JOB_SUBSCRIBE_CREATE_ERROR_BAN_SUBSCRIBE,
    "TELESALE_JOB_DETAIL_SUBSCRIBE_CREATE_BAN_SUBSCRIBE_TEXT",
  ],
  [
    DomainConstants.JOB_SUBSCRIBE_CREATE_ERROR_NOT_QUALIFIED,
    "TELESALE_JOB_DETAIL_SUBSCRIBE_CREATE_NOT_QUALIFIED_TEXT",
  ],
]);

/** Returns the key of the error text for a failed action. */
export function getErrorTextKey(action: SubscriptionAction, error: unknown): keyof TextTable {
  // The reason for a refusal matters only when subscribing. The other two actions have one text
  // each.
  if (action === "unsubscribe") return "TELESALE_JOB_DETAIL_UNSUBSCRIBLE_ERROR_TEXT";
  if (action === "accept") return "TELESALE_JOB_DETAIL_ACCEPT_INVITE_ERROR_TEXT";
  // Other errors, such as a `TypeError` from a failed request, and reasons without an entry both
  // end in the general text.
  const rejectionText = error instanceof RefusedError ? rejectionTexts.get(error.reason) : undefined;
  return rejectionText ?? "TELESALE_JOB_DETAIL_SUBSCRIBE_CREATE_ERROR_TEXT";
}

/** The URL of a job's test. It contains the session token and must not be logged. */
export function getTestUrl(testId: Id, subscribeId: Id, session: { token: string; uid: Id }): string {
  // The fixed parts and the values alternate, so the order here must match the parts in `Config`.
  // Encoding keeps a value from changing the structure of the URL: "a&b" becomes "a%26b".
  const { EXTERNAL_LINKS: links } = Config;
  return [
    links.JOB_TEST_TAKE_PART_1,
    encodeURIComponent(testId),
    links.JOB_TEST_TAKE_PART_2,
    encodeURIComponent(session.token),
    links.JOB_TEST_TAKE_PART_3,
    encodeURIComponent(subscribeId),
    links.JOB_TEST_TAKE_PART_4,
    encodeURIComponent(session.uid),
  ].join("");
}
