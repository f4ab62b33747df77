/**
 * Keeps the names of call states and SIP statuses in literal tables and derives the union types
 * and the lookup object from them, so a name added to a table appears in both at once. `as const`
 * is essential: without it the types would widen to string. `statusName` and `serverFailures` read
 * the same table of codes.
 */
const states = [
  "PJSIP_INV_STATE_NULL",
  "PJSIP_INV_STATE_CALLING",
  "PJSIP_INV_STATE_INCOMING",
  "PJSIP_INV_STATE_EARLY",
  "PJSIP_INV_STATE_CONNECTING",
  "PJSIP_INV_STATE_CONFIRMED",
  "PJSIP_INV_STATE_DISCONNECTED",
] as const;

/**
 * Maps SIP codes to names. The name for 485 has a different prefix from the rest and must be
 * compared as written.
 */
const statuses = {
  100: "PJSIP_SC_TRYING",
  180: "PJSIP_SC_RINGING",
  181: "PJSIP_SC_CALL_BEING_FORWARDED",
  182: "PJSIP_SC_QUEUED",
  183: "PJSIP_SC_PROGRESS",
  200: "PJSIP_SC_OK",
  202: "PJSIP_SC_ACCEPTED",
  300: "PJSIP_SC_MULTIPLE_CHOICES",
  301: "PJSIP_SC_MOVED_PERMANENTLY",
  302: "PJSIP_SC_MOVED_TEMPORARILY",
  305: "PJSIP_SC_USE_PROXY",
  380: "PJSIP_SC_ALTERNATIVE_SERVICE",
  400: "PJSIP_SC_BAD_REQUEST",
  401: "PJSIP_SC_UNAUTHORIZED",
  402: "PJSIP_SC_PAYMENT_REQUIRED",
  403: "PJSIP_SC_FORBIDDEN",
  404: "PJSIP_SC_NOT_FOUND",
  405: "PJSIP_SC_METHOD_NOT_ALLOWED",
  406: "PJSIP_SC_NOT_ACCEPTABLE",
  407: "PJSIP_SC_PROXY_AUTHENTICATION_REQUIRED",
  408: "PJSIP_SC_REQUEST_TIMEOUT",
  410: "PJSIP_SC_GONE",
  413: "PJSIP_SC_REQUEST_ENTITY_TOO_LARGE",
  414: "PJSIP_SC_REQUEST_URI_TOO_LONG",
  415: "PJSIP_SC_UNSUPPORTED_MEDIA_TYPE",
  416: "PJSIP_SC_UNSUPPORTED_URI_SCHEME",
  420: "PJSIP_SC_BAD_EXTENSION",
  421: "PJSIP_SC_EXTENSION_REQUIRED",
  422: "PJSIP_SC_SESSION_TIMER_TOO_SMALL",
  423: "PJSIP_SC_INTERVAL_TOO_BRIEF",
  480: "PJSIP_SC_TEMPORARILY_UNAVAILABLE",
  481: "PJSIP_SC_CALL_TSX_DOES_NOT_EXIST",
  482: "PJSIP_SC_LOOP_DETECTED",
  483: "PJSIP_SC_TOO_MANY_HOPS",
  484: "PJSIP_SC_ADDRESS_INCOMPLETE",
  485: "PJSIP_AC_AMBIGUOUS",
  486: "PJSIP_SC_BUSY_HERE",
  487: "PJSIP_SC_REQUEST_TERMINATED",
  488: "PJSIP_SC_NOT_ACCEPTABLE_HERE",
  489: "PJSIP_SC_BAD_EVENT",
  490: "PJSIP_SC_REQUEST_UPDATED",
  491: "PJSIP_SC_REQUEST_PENDING",
  493: "PJSIP_SC_UNDECIPHERABLE",
  500: "PJSIP_SC_INTERNAL_SERVER_ERROR",
  501: "PJSIP_SC_NOT_IMPLEMENTED",
  502: "PJSIP_SC_BAD_GATEWAY",
  503: "PJSIP_SC_SERVICE_UNAVAILABLE",
  504: "PJSIP_SC_SERVER_TIMEOUT",
  505: "PJSIP_SC_VERSION_NOT_SUPPORTED",
  513: "PJSIP_SC_MESSAGE_TOO_LARGE",
  580: "PJSIP_SC_PRECONDITION_FAILURE",
  600: "PJSIP_SC_BUSY_EVERYWHERE",
  603: "PJSIP_SC_DECLINE",
  604: "PJSIP_SC_DOES_NOT_EXIST_ANYWHERE",
  606: "PJSIP_SC_NOT_ACCEPTABLE_ANYWHERE",
} as const;

/**
 * Names without a code of their own in the table above. Of these, `statusName` can return only
 * PJSIP_SC_NULL.
 */
const others = [
  "PJSIP_SC_NULL",
  "PJSIP_SC_TSX_TIMEOUT",
  "PJSIP_SC_TSX_TRANSPORT_ERROR",
  "PJSIP_SC__force_32bit",
] as const;

type InviteState = (typeof states)[number];
type StatusName = (typeof statuses)[keyof typeof statuses] | (typeof others)[number];
type OwnName = InviteState | StatusName;

/**
 * `Object.fromEntries` forgets which key has which value. The cast restores it, so that each
 * property has its own name as its literal type.
 */
const ownNames = Object.fromEntries(
  [...states, ...Object.values(statuses), ...others].map((name) => [name, name]),
) as { readonly [Name in OwnName]: Name };

/** The names of call states and SIP statuses that a user agent reports. */
export const PjsipConstants = {
  ...ownNames,
  PJSIP_TRANSPORT_UDP: "UDP",
  PJSIP_TRANSPORT_TCP: "TCP",
  PJSIP_OK: "OK",
} as const;

export type PjsipInviteState = InviteState;
export type PjsipStatusName = StatusName;

/** The name of a SIP status. An unknown one counts as the x00 status of its class, as SIP requires. */
export function statusName(code: number): PjsipStatusName {
  // The wider type allows any number as an index, not just the listed codes.
  const known: Record<number, PjsipStatusName> = statuses;
  // 486 is found directly. 499 is not listed, so it becomes 4 * 100 = 400, PJSIP_SC_BAD_REQUEST.
  // 700 has no class entry either and ends as PJSIP_SC_NULL.
  return known[code] ?? known[Math.floor(code / 100) * 100] ?? PjsipConstants.PJSIP_SC_NULL;
}

/** The names of the 5xx statuses. */
export const serverFailures: readonly PjsipStatusName[] = Object.entries(statuses)
  .filter(([code]) => code.startsWith("5"))
  .map(([, name]) => name);
