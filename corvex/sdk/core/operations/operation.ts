import type { DelegateResults } from "../CorvexDelegates";
import type { CorvexValidator } from "../CorvexValidator";
import type { DelegateName } from "../constants/delegateConstants";
import type { CorvexErrorCode } from "../constants/errorCodes";
import type { UncallKey } from "../constants/uncallConstants";
import type { Body } from "../protocol";
import type { CorvexAuthenticatedUser } from "../records/users";
import type { ParamsOf, Rules } from "./rules";

/** What an operation is called and what it takes. */
export interface Operation<SomeRules extends Rules = Rules, Name extends DelegateName = DelegateName> {
  uncallKey: UncallKey;
  delegate: Name;
  /** The refusal when there are no parameters. Without it, none are needed. */
  missing?: string;
  /** The code of refused parameters, if it is not ERR_UNEXPECTED_SEND_DATA. */
  refusalCode?: CorvexErrorCode;
  /** Checked in their order. */
  rules: SomeRules;
  /** What rules for single parameters cannot tell. Answers what is wrong, or nothing. */
  check?(params: ParamsOf<SomeRules>, validator: CorvexValidator): string | false | undefined;
}

/** What a request may use of the core while it writes its packet. */
interface PacketContext {
  me: CorvexAuthenticatedUser | null;
  /** A fresh message id. */
  newId: () => number;
  /** A number by which the service's answer is known again. */
  newRequestNumber: () => number;
  /** The service's time. */
  now: () => number;
}

/** The body's fields are sent in their order; those without a value are left out. */
type Packet<Result> = [service: number, body: object, done?: { result: Result }];

interface Answer<Result> {
  /** The number that the answer comes under, if it is another than the request's. */
  service?: number;
  /** The `r` that means yes. Without it, `r` is not looked at. */
  success?: number | readonly number[];
  /** Fields by which the answer tells which of several requests it is for. It may leave them out. */
  repeats?: readonly (keyof Body)[];
  /** The same, where no field does. */
  isFor?: (sent: Body, answer: Body) => boolean;
  /** The answer may come in several packets, whose lists are joined. */
  isPaged?: true;
  /** Throws when the answer lacks what it must have. */
  read: (answer: Body, me: number, sent: Body) => Result;
}

/** An operation that sends one packet and takes at most one answer. */
export interface RequestOperation<SomeRules extends Rules = Rules, Name extends DelegateName = DelegateName>
  extends Operation<SomeRules, Name> {
  failures: {
    /** The packet cannot be sent. */
    send: string;
    /** The answer cannot be read. Without it, anything will do. */
    answer?: string;
    refused?: string | ((params: ParamsOf<SomeRules>) => string);
    /** Nobody is authenticated, and the packet must name the user. */
    anonymous?: string;
  };
  /** With `done`, nothing is waited for once the packet is out. */
  packet: (params: ParamsOf<SomeRules>, context: PacketContext) => Packet<DelegateResults[Name]>;
  /** How time-outs name the request. */
  requestKey?: (sent: Body, params: ParamsOf<SomeRules>) => string | number;
  answer?: Answer<DelegateResults[Name]>;
}

export const request = <SomeRules extends Rules, Name extends DelegateName>(
  description: RequestOperation<SomeRules, Name>,
) => description;
