import { callListener } from "kit/sdk/callListener";
import type { Logger } from "kit/sdk/Logger";
import type { CorvexConnection } from "./CorvexConnection";
import type { CallDelegate, DelegateResults } from "./CorvexDelegates";
import { CorvexRequest } from "./CorvexRequest";
import type { CorvexValidator } from "./CorvexValidator";
import type { DelegateName } from "./constants/delegateConstants";
import { listConstants } from "./constants/otherConstants";
import { failure } from "./failure";
import type { Operation, RequestOperation } from "./operations/operation";
import { applied, type ParamsOf, type Rules } from "./operations/rules";
import { type Body, isRepeated } from "./protocol";
import type { CorvexError, WholeList } from "./records/users";

type Callback<Result> = (error: CorvexError | null, result: Result | null) => void;

/**
 * An operation as callers see it. The result goes to the callback, the promise and the operation's delegate, so
 * callers can use any one of them.
 */
type PublicOperation<Params, Result> = (
  ...values: object extends Params
    ? [params?: Params, callback?: Callback<Result>]
    : [params: Params, callback?: Callback<Result>]
) => Promise<Result>;

interface RequestsHost {
  validator: CorvexValidator;
  logger: Logger;
  callDelegate: CallDelegate;
  timeLimit: number;
  connection: Pick<CorvexConnection, "isOpen" | "user" | "send">;
  newId: () => number;
  /** The server's time in milliseconds. */
  now: () => number;
}

interface WaitingRequest {
  operation: RequestOperation;
  params: object;
  /** The service number of the response. */
  service: number;
  sent: Body;
  /** Entries from the first packets of a response that consists of several. */
  earlier: unknown[];
}

const REQUEST_NUMBERS = 100_000;

/** Runs the operations of the core: checks parameters, sends requests, matches responses and reports results. */
export class CorvexRequests {
  /** In the order of sending: a response that does not identify its request belongs to the oldest one. */
  private readonly waiting = new Map<CorvexRequest, WaitingRequest>();

  private requestNumber = 0;

  constructor(private readonly host: RequestsHost) {}

  /** Creates the public function of an operation that sends one packet. */
  asks<SomeRules extends Rules, Name extends DelegateName>(operation: RequestOperation<SomeRules, Name>) {
    return this.publish(operation, (params, request) =>
      this.send(operation as unknown as RequestOperation, params, request as CorvexRequest),
    );
  }

  /** Creates the public function of an operation with several steps. The result of `steps` ends the request. */
  does<SomeRules extends Rules, Name extends DelegateName>(
    operation: Operation<SomeRules, Name>,
    steps: (
      params: ParamsOf<SomeRules>,
      request: CorvexRequest<DelegateResults[Name]>,
    ) => Promise<DelegateResults[Name]> | DelegateResults[Name],
  ) {
    return this.publish(operation, (params, request) => {
      const fail = (error: CorvexError) => request.fail(error);
      try {
        const outcome = steps(params, request);
        if (outcome instanceof Promise) outcome.then((result) => request.succeed(result), fail);
        else request.succeed(outcome);
      } catch (error) {
        fail(error as CorvexError);
      }
    });
  }

  /** Passes a response to its request. Returns whether there was one. `body` is null if it could not be parsed. */
  receive(service: number, body: Body | null): boolean {
    const asked = [...this.waiting].filter(
      ([, waiting]) => waiting.service === service && this.isFor(waiting, body),
    );
    // Prefers the request for the same page. Otherwise the oldest one, as the server may number pages differently.
    const found = asked.find(([, { sent }]) => isRepeated(sent.page, body?.page)) ?? asked[0];
    if (!found) return false;
    this.settle(...found, body);
    return true;
  }

  /** Fails all pending requests, because their responses can no longer arrive. */
  failAll(): void {
    for (const [request, { operation }] of [...this.waiting]) {
      request.fail(failure("ERR_SOCKET_NOT_CONNECTED", operation.failures.send));
    }
  }

  /** Creates the public function of an operation. `run` must end the request. */
  publish<SomeRules extends Rules, Name extends DelegateName>(
    operation: Operation<SomeRules, Name>,
    carryOut: (params: ParamsOf<SomeRules>, request: CorvexRequest<DelegateResults[Name]>) => void,
  ): PublicOperation<ParamsOf<SomeRules>, DelegateResults[Name]> {
    return (params?: object, callback?: Callback<DelegateResults[Name]>) => {
      this.log("DEBUG", operation, "called", params);
      const { promise, request } = this.begin(operation, callback);
      const isRecord = this.host.validator.isObject(params) && !Array.isArray(params);
      const given = (isRecord ? params : {}) as ParamsOf<SomeRules>;
      const refusal = !isRecord && operation.missing ? operation.missing : this.refusalOf(operation, given);
      if (refusal) request.fail(failure(operation.refusalCode ?? "ERR_UNEXPECTED_SEND_DATA", refusal));
      else carryOut(given, request);
      return promise;
    };
  }

  private begin<Name extends DelegateName>(
    operation: Operation<Rules, Name>,
    callback: Callback<DelegateResults[Name]> | undefined,
  ) {
    type Result = DelegateResults[Name];
    const { uncallKey, delegate } = operation;
    const { callDelegate, timeLimit } = this.host;
    let finish: Callback<Result> = () => {};
    const promise = new Promise<Result>((resolve, reject) => {
      finish = (error, result) => (error ? reject(error) : resolve(result as Result));
    });
    // Prevents unhandled rejections if the caller only uses the callback or the delegate.
    promise.catch(() => {});

    const request = new CorvexRequest<Result>({
      timeLimit,
      timeOutError: (key) => {
        const name = `uncallKey "${uncallKey}" and requestKey "${key}"`;
        return failure("ERR_REQUEST_TIMEOUT", `Request with ${name} has exceed timeout ${timeLimit / 1000}s`);
      },
      report: (error, result) => {
        this.waiting.delete(request as CorvexRequest);
        if (error) this.log("ERROR", operation, error.message);
        else this.log("INFO", operation, "done");
        if (typeof callback === "function") callListener(callback, error, result);
        finish(error, result);
        callDelegate(delegate, error, result);
      },
    });
    return { promise, request };
  }

  private refusalOf(operation: Operation, params: object): string | false | undefined {
    const { validator } = this.host;
    return validator.check(applied(operation.rules, params)) || operation.check?.(params, validator);
  }

  private send(operation: RequestOperation, params: object, request: CorvexRequest): void {
    const { connection, newId, now } = this.host;
    const { failures, answer, packet, requestKey } = operation;
    const newRequestNumber = () => {
      this.requestNumber = (this.requestNumber + 1) % REQUEST_NUMBERS;
      return this.requestNumber;
    };
    const [service, body, done] = packet(params, { me: connection.user, newId, newRequestNumber, now });
    const sent = body as Body;
    if (requestKey) request.key = requestKey(sent, params);
    if (failures.anonymous && connection.isOpen && !connection.user) {
      request.fail(failure("ERR_UNEXPECTED_DATA", failures.anonymous));
    } else if (!connection.send(service, body)) {
      request.fail(failure("ERR_SOCKET_NOT_CONNECTED", failures.send));
    } else if (done) {
      request.succeed(done.result);
    } else {
      this.waiting.set(request, {
        operation,
        params,
        service: answer?.service ?? service,
        sent,
        earlier: [],
      });
    }
  }

  private isFor({ operation: { answer }, sent }: WaitingRequest, body: Body | null): boolean {
    if (!body || !answer) return true;
    try {
      return (
        (answer.repeats ?? []).every((name) => isRepeated(sent[name], body[name])) &&
        (answer.isFor?.(sent, body) ?? true)
      );
    } catch {
      // A malformed body counts as a match, so that the request fails at once instead of timing out.
      return true;
    }
  }

  private settle(request: CorvexRequest, waiting: WaitingRequest, body: Body | null): void {
    const { operation, params, earlier } = waiting;
    const { failures, answer } = operation;
    const { success } = answer ?? {};
    if (body && success !== undefined && ![success].flat().includes(body.r)) {
      const { refused = "" } = failures;
      const message = typeof refused === "string" ? refused : refused(params);
      request.fail(failure("ERR_UNEXPECTED_RECEIVED_DATA", message));
      return;
    }
    let result: unknown;
    try {
      if (!body && failures.answer) throw new TypeError("No body");
      result = answer?.read(body as Body, this.ownId, waiting.sent);
    } catch {
      request.fail(failure("ERR_UNEXPECTED_RECEIVED_DATA", failures.answer ?? ""));
      return;
    }
    if (!answer?.isPaged) {
      request.succeed(result);
      return;
    }
    const { done, list } = result as WholeList<unknown>;
    if (done === listConstants.GET_LIST_DONE) request.succeed({ done, list: [...list, ...earlier] });
    else earlier.push(...list);
  }

  private get ownId(): number {
    return this.host.connection.user?.userId ?? 0;
  }

  private log(level: "ERROR" | "INFO" | "DEBUG", { uncallKey }: Operation, step: string, payload?: unknown) {
    this.host.logger.log(level, { message: `${uncallKey}: ${step}`, payload });
  }
}
