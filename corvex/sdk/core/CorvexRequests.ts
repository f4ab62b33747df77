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
 * How callers see an operation. The outcome goes to the callback, the promise and the operation's delegate, so
 * that nobody needs to look after all three.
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
  /** Milliseconds. */
  timeLimit: number;
  connection: Pick<CorvexConnection, "isOpen" | "user" | "send">;
  newId: () => number;
  /** The service's time. */
  now: () => number;
}

interface WaitingRequest {
  operation: RequestOperation;
  params: object;
  /** The number that the answer comes under. */
  service: number;
  sent: Body;
  /** What the first packets of a long answer have brought. */
  earlier: unknown[];
}

const REQUEST_NUMBERS = 100_000;

/** Every operation of the core begins here, and from here its one outcome goes out. */
export class CorvexRequests {
  /** In the order in which they were sent: so the answers come, where nothing else tells them apart. */
  private readonly waiting = new Map<CorvexRequest, WaitingRequest>();

  private requestNumber = 0;

  constructor(private readonly host: RequestsHost) {}

  /** The public form of an operation that sends one packet. */
  asks<SomeRules extends Rules, Name extends DelegateName>(operation: RequestOperation<SomeRules, Name>) {
    return this.publish(operation, (params, request) =>
      this.send(operation as unknown as RequestOperation, params, request as CorvexRequest),
    );
  }

  /** The public form of an operation that ends as its steps do. */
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

  /** Hands an answer to the request that it is for. Answers whether there was one; null is a body that cannot be read. */
  receive(service: number, body: Body | null): boolean {
    const asked = [...this.waiting].filter(
      ([, waiting]) => waiting.service === service && this.isFor(waiting, body),
    );
    // Pages of one list are told apart by their number, as far as the answer has the one that was asked for.
    const found = asked.find(([, { sent }]) => isRepeated(sent.page, body?.page)) ?? asked[0];
    if (!found) return false;
    this.settle(...found, body);
    return true;
  }

  /** No answer can come any more. */
  failAll(): void {
    for (const [request, { operation }] of [...this.waiting]) {
      request.fail(failure("ERR_SOCKET_NOT_CONNECTED", operation.failures.send));
    }
  }

  /** The public form of an operation that ends its request itself. */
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
    // The delegate hears of every failure, so a promise that nobody looks after is no fault.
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
      // Not what it should be, which the request must learn.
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
