import type { Logger } from "kit/sdk/Logger";
import { runListener } from "kit/sdk/runListener";
import type { CorvexConnection } from "./CorvexConnection";
import type { CallDelegate, DelegateResults } from "./CorvexDelegates";
import { CorvexRequest } from "./CorvexRequest";
import type { CorvexValidator } from "./CorvexValidator";
import type { DelegateName } from "./constants/delegateConstants";
import { listConstants } from "./constants/otherConstants";
import { failure } from "./failure";
import type { Operation, RequestOperation } from "./operations/operation";
import { type ParamsOf, type Rules, withValues } from "./operations/rules";
import { type Body, isSameOrMissing } from "./protocol";
import type { CompleteList, CorvexError } from "./records/users";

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
  timeoutMs: number;
  connection: Pick<CorvexConnection, "isOpen" | "user" | "send">;
  newId: () => number;
  /** The server's time in milliseconds. */
  now: () => number;
}

interface PendingRequest {
  operation: RequestOperation;
  params: object;
  /** The service number of the response. */
  responseService: number;
  /** The body of the request's packet. */
  sentBody: Body;
  /** If the response consists of several packets: the entries of those received so far. */
  previousEntries: unknown[];
}

const REQUEST_NUMBER_LIMIT = 100_000;

/** Runs the operations of the core: checks parameters, sends requests, matches responses and reports results. */
export class CorvexRequests {
  /** Ordered by time, because a response that does not identify its request belongs to the oldest one. */
  private readonly pendingRequests = new Map<CorvexRequest, PendingRequest>();

  private requestNumber = 0;

  constructor(private readonly host: RequestsHost) {}

  /** Creates the public function of an operation that sends one packet. */
  createRequestOperation<SomeRules extends Rules, Name extends DelegateName>(
    operation: RequestOperation<SomeRules, Name>,
  ) {
    return this.createOperation(operation, (params, request) =>
      this.send(operation as unknown as RequestOperation, params, request as CorvexRequest),
    );
  }

  /** Creates the public function of an operation with several steps. The request ends with the result of `steps`. */
  createStepOperation<SomeRules extends Rules, Name extends DelegateName>(
    operation: Operation<SomeRules, Name>,
    steps: (
      params: ParamsOf<SomeRules>,
      request: CorvexRequest<DelegateResults[Name]>,
    ) => Promise<DelegateResults[Name]> | DelegateResults[Name],
  ) {
    return this.createOperation(operation, (params, request) => {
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

  /** Passes a response to its request. Returns false if no request matches. `body` is null if it is unreadable. */
  receive(service: number, body: Body | null): boolean {
    const candidates = [...this.pendingRequests].filter(
      ([, pending]) => pending.responseService === service && this.isResponseTo(pending, body),
    );
    // Prefers the request for the same page. The server may number pages differently: if no page matches, the oldest
    // request gets the response.
    const match =
      candidates.find(([, { sentBody }]) => isSameOrMissing(sentBody.page, body?.page)) ?? candidates[0];
    if (!match) return false;
    this.handleResponse(...match, body);
    return true;
  }

  /** Fails all pending requests, because their responses can no longer arrive. */
  failAll(): void {
    for (const [request, { operation }] of [...this.pendingRequests]) {
      request.fail(failure("ERR_SOCKET_NOT_CONNECTED", operation.errorMessages.send));
    }
  }

  /** Creates the public function of an operation. `run` must end the request. */
  createOperation<SomeRules extends Rules, Name extends DelegateName>(
    operation: Operation<SomeRules, Name>,
    run: (params: ParamsOf<SomeRules>, request: CorvexRequest<DelegateResults[Name]>) => void,
  ): PublicOperation<ParamsOf<SomeRules>, DelegateResults[Name]> {
    return (params?: object, callback?: Callback<DelegateResults[Name]>) => {
      this.log("DEBUG", operation, "called", params);
      const { promise, request } = this.createRequest(operation, callback);
      const isRecord = this.host.validator.isObject(params) && !Array.isArray(params);
      const givenParams = (isRecord ? params : {}) as ParamsOf<SomeRules>;
      const paramsError =
        !isRecord && operation.missingParams
          ? operation.missingParams
          : this.findParamsError(operation, givenParams);
      if (paramsError)
        request.fail(failure(operation.invalidParamsCode ?? "ERR_UNEXPECTED_SEND_DATA", paramsError));
      else run(givenParams, request);
      return promise;
    };
  }

  private createRequest<Name extends DelegateName>(
    operation: Operation<Rules, Name>,
    callback: Callback<DelegateResults[Name]> | undefined,
  ) {
    type Result = DelegateResults[Name];
    const { uncallKey, delegate } = operation;
    const { callDelegate, timeoutMs } = this.host;
    let settlePromise: Callback<Result> = () => {};
    const promise = new Promise<Result>((resolve, reject) => {
      settlePromise = (error, result) => (error ? reject(error) : resolve(result as Result));
    });
    // Prevents unhandled rejections if the caller only uses the callback or the delegate.
    promise.catch(() => {});

    const request = new CorvexRequest<Result>({
      timeoutMs,
      createTimeoutError: (key) => {
        const name = `uncallKey "${uncallKey}" and requestKey "${key}"`;
        return failure("ERR_REQUEST_TIMEOUT", `Request with ${name} has exceed timeout ${timeoutMs / 1000}s`);
      },
      onResult: (error, result) => {
        this.pendingRequests.delete(request as CorvexRequest);
        if (error) this.log("ERROR", operation, error.message);
        else this.log("INFO", operation, "done");
        if (typeof callback === "function") runListener(callback, error, result);
        settlePromise(error, result);
        callDelegate(delegate, error, result);
      },
    });
    return { promise, request };
  }

  private findParamsError(operation: Operation, params: object): string | false | undefined {
    const { validator } = this.host;
    return validator.check(withValues(operation.rules, params)) || operation.check?.(params, validator);
  }

  private send(operation: RequestOperation, params: object, request: CorvexRequest): void {
    const { connection, newId, now } = this.host;
    const { errorMessages, response, packet, requestKey } = operation;
    const newRequestNumber = () => {
      this.requestNumber = (this.requestNumber + 1) % REQUEST_NUMBER_LIMIT;
      return this.requestNumber;
    };
    const [service, body, done] = packet(params, { user: connection.user, newId, newRequestNumber, now });
    const sentBody = body as Body;
    if (requestKey) request.key = requestKey(sentBody, params);
    if (errorMessages.notAuthenticated && connection.isOpen && !connection.user) {
      request.fail(failure("ERR_UNEXPECTED_DATA", errorMessages.notAuthenticated));
    } else if (!connection.send(service, body)) {
      request.fail(failure("ERR_SOCKET_NOT_CONNECTED", errorMessages.send));
    } else if (done) {
      request.succeed(done.result);
    } else {
      this.pendingRequests.set(request, {
        operation,
        params,
        responseService: response?.service ?? service,
        sentBody,
        previousEntries: [],
      });
    }
  }

  private isResponseTo({ operation: { response }, sentBody }: PendingRequest, body: Body | null): boolean {
    if (!body || !response) return true;
    try {
      return (
        (response.matchingFields ?? []).every((name) => isSameOrMissing(sentBody[name], body[name])) &&
        (response.matches?.(sentBody, body) ?? true)
      );
    } catch {
      // A malformed body counts as a match, so that the request fails at once instead of timing out.
      return true;
    }
  }

  private handleResponse(request: CorvexRequest, pending: PendingRequest, body: Body | null): void {
    const { operation, params, previousEntries } = pending;
    const { errorMessages, response } = operation;
    const { success } = response ?? {};
    if (body && success !== undefined && ![success].flat().includes(body.r)) {
      const { rejected = "" } = errorMessages;
      const message = typeof rejected === "string" ? rejected : rejected(params);
      request.fail(failure("ERR_UNEXPECTED_RECEIVED_DATA", message));
      return;
    }
    let result: unknown;
    try {
      if (!body && errorMessages.invalidResponse) throw new TypeError("No body");
      result = response?.read(body as Body, this.ownId, pending.sentBody);
    } catch {
      request.fail(failure("ERR_UNEXPECTED_RECEIVED_DATA", errorMessages.invalidResponse ?? ""));
      return;
    }
    if (!response?.isPaged) {
      request.succeed(result);
      return;
    }
    const { done, list } = result as CompleteList<unknown>;
    if (done === listConstants.GET_LIST_DONE) request.succeed({ done, list: [...list, ...previousEntries] });
    else previousEntries.push(...list);
  }

  private get ownId(): number {
    return this.host.connection.user?.userId ?? 0;
  }

  private log(level: "ERROR" | "INFO" | "DEBUG", { uncallKey }: Operation, step: string, payload?: unknown) {
    this.host.logger.log(level, { message: `${uncallKey}: ${step}`, payload });
  }
}
