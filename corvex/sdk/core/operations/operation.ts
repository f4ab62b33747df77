import type { DelegateResults } from "../CorvexDelegates";
import type { CorvexValidator } from "../CorvexValidator";
import type { DelegateName } from "../constants/delegateConstants";
import type { CorvexErrorCode } from "../constants/errorCodes";
import type { UncallKey } from "../constants/uncallConstants";
import type { Body } from "../protocol";
import type { CorvexAuthenticatedUser } from "../records/users";
import type { ParamsOf, Rules } from "./rules";

/** The name, delegate and parameters of an operation. */
export interface Operation<SomeRules extends Rules = Rules, Name extends DelegateName = DelegateName> {
  uncallKey: UncallKey;
  delegate: Name;
  /** The error message if the parameters are missing. Operations without it need no parameters. */
  missingParams?: string;
  /** The error code for invalid parameters, if it is not ERR_UNEXPECTED_SEND_DATA. */
  invalidParamsCode?: CorvexErrorCode;
  /** Checked in this order. */
  rules: SomeRules;
  /** Checks what `rules` cannot, such as combinations of parameters. Returns an error message if a check fails. */
  check?(params: ParamsOf<SomeRules>, validator: CorvexValidator): string | false | undefined;
}

/** Data and functions for creating a packet. */
interface PacketContext {
  user: CorvexAuthenticatedUser | null;
  /** Creates a new message id. */
  newId: () => number;
  /** Creates a number that the server repeats in its response. */
  newRequestNumber: () => number;
  /** The server's time in milliseconds. */
  now: () => number;
}

/**
 * `body` is sent as JSON, with its fields in the given order and without undefined ones. `done` contains the result of
 * an operation that does not wait for a response.
 */
type Packet<Result> = [service: number, body: object, done?: { result: Result }];

interface ResponseDescription<Result> {
  /** The service number of the response, if it differs from the request's. */
  service?: number;
  /** The values of the result code `r` that mean success. If undefined, `r` is ignored. */
  success?: number | readonly number[];
  /** Fields by which the response is matched to its request. The server may leave them out. */
  matchingFields?: readonly (keyof Body)[];
  /** An additional condition for matching, where comparing fields of the same name is not enough. */
  matches?: (sentBody: Body, response: Body) => boolean;
  /** The response may consist of several packets. The result contains the entries of all these packets. */
  isPaged?: true;
  /** Throws if required fields are missing. */
  read: (response: Body, ownId: number, sentBody: Body) => Result;
}

/** An operation that sends one packet and receives at most one response. */
export interface RequestOperation<SomeRules extends Rules = Rules, Name extends DelegateName = DelegateName>
  extends Operation<SomeRules, Name> {
  errorMessages: {
    /** The message if the packet cannot be sent. */
    send: string;
    /** The message if the response cannot be read. If undefined, a response with an unreadable body is accepted. */
    invalidResponse?: string;
    rejected?: string | ((params: ParamsOf<SomeRules>) => string);
    /** The message if no user is authenticated. Only set if the packet contains the user's id. */
    notAuthenticated?: string;
  };
  /** If the returned packet has `done`, the operation succeeds as soon as the packet is sent. */
  packet: (params: ParamsOf<SomeRules>, context: PacketContext) => Packet<DelegateResults[Name]>;
  /** Identifies the request in timeout errors. */
  requestKey?: (sentBody: Body, params: ParamsOf<SomeRules>) => string | number;
  response?: ResponseDescription<DelegateResults[Name]>;
}

export const defineRequest = <SomeRules extends Rules, Name extends DelegateName>(
  description: RequestOperation<SomeRules, Name>,
) => description;
