import { failure } from "../failure";
import type { CorvexCallStatusChange } from "../records/calls";
import type { CorvexError } from "../records/users";

type CallKind = "Free call" | "Callout" | "Callin";

interface StatusOptions {
  /** Whether another device of the same user has caused the change. */
  byMe?: boolean;
  endsCall?: boolean;
}

/** Creates the status change that delegates receive. Without `text`, the status is reported as unknown (0). */
export function createStatusChange(
  kind: CallKind,
  status: number,
  text: string | undefined,
  { byMe = false, endsCall = false }: StatusOptions = {},
): CorvexCallStatusChange {
  const change = `${kind} status changed to ${text ?? "unknown"}${byMe ? " by me" : ""}`;
  if (!text) return { status: 0, message: `${change}, ignore` };
  return { status, message: endsCall ? `${change}, ${kind.toLowerCase()} end` : change };
}

/** Creates the error for a request that is still pending when the call ends. */
export const createEndError = ({ status, message }: CorvexCallStatusChange): CorvexError => ({
  ...failure("ERR_UNEXPECTED_RECEIVED_DATA", message),
  status,
});
