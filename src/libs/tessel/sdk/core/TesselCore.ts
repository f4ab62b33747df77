/*
 * Sends the operations of the service and keeps the login state that they depend on. A token waits
 * in newToken while the service checks it, and then moves to accessToken and connectedUser; until
 * then, a previous user stays connected. Operations made by withToken reject if no token has been
 * accepted, so code that may run early has to await waitForUser first. All requests go through
 * send, which validates the parameters, calls HTTPRequest, turns errors into a TesselFailure and
 * converts the reply.
 */
import { Emitter } from "kit/sdk/Emitter";
import { Logger, type LogLevel } from "kit/sdk/Logger";
import { HTTPRequest } from "./HTTPRequest";
import {
  ConnectionHandler,
  FeedHandler,
  type Operation,
  type SubscriberParams,
  UserHandler,
} from "./operations";
import type { FeedUser } from "./records";
import { failure, type TesselFailure, type TesselResult, TesselReturnCodes } from "./TesselReturnCodes";
import { Validator } from "./Validator";

interface ConnectedUser {
  token: string;
  user: FeedUser;
}

interface CoreEvents {
  /** Emitted when the service has accepted a token. */
  EVENT_NAME_TOKEN_NEW: ConnectedUser;
}

/** A token that the service has neither accepted nor rejected yet. */
interface NewToken {
  token: string;
  /** The pending request that checks the token; null if the last one failed without a response. */
  pendingCheck: Promise<TesselResult<ConnectedUser>> | null;
}

export interface TesselConfigs {
  /** The base URL of the service. */
  rootUrl: string;
  logLevel?: LogLevel;
}

const notAuthenticated = (label: string) =>
  failure("RETURN_CODE_ERROR_NOT_AUTHENTICATED", `${label} fail, Not authenticated`);

/** The client of the feed service, for one agent at a time. */
export class TesselCore {
  readonly EventEmitter = new Emitter<CoreEvents>();
  /**
   * The two secrets are field names that occur in the DEBUG payloads: each checked request carries
   * the token, and a new subscriber may have a password.
   */
  private readonly Logger = new Logger({ prefix: "Tessel Log:", secrets: ["token", "password"] });
  private newToken: NewToken | null = null;
  /** Empty until the service has accepted a token. */
  accessToken = "";
  /**
   * Null if nobody is logged in. If the service accepts a token but sends no user data, this is an
   * empty object, so UserID may be undefined even for a connected user.
   */
  connectedUser: FeedUser | null = null;

  constructor(private readonly configs: TesselConfigs) {
    this.Logger.setLogLevel(configs.logLevel);
  }

  /** Checks the token with the service, and uses it if accepted. Rejects if another token is set meanwhile. */
  setToken({ token }: { token: string }): Promise<TesselResult<ConnectedUser>> {
    const error = Validator.check({ token: { dataTypes: ["string"], required: true } }, { token });
    if (error) {
      return Promise.reject(
        failure("RETURN_CODE_ERROR_UNEXPECTED_SEND_DATA", `Core set token fail, ${error}`),
      );
    }
    const newToken: NewToken = { token, pendingCheck: null };
    // Must be set before the check starts, because checkToken compares this object with its own to
    // notice a newer token or a logout.
    this.newToken = newToken;
    newToken.pendingCheck = this.checkToken(newToken);
    return newToken.pendingCheck;
  }

  /** Resolves once the service has accepted a token. Repeats the check if the last one got no response. */
  async waitForUser(): Promise<void> {
    if (this.connectedUser) return;
    if (!this.newToken) throw notAuthenticated("Core wait for user");
    // Joins a check that is still running instead of sending a second one. After a failure without
    // a response, pendingCheck is null, and setToken starts over with the same token.
    await (this.newToken.pendingCheck ?? this.setToken(this.newToken));
  }

  /** Logs the agent out. Pending operations reject, and their responses are discarded. */
  forgetToken(): void {
    this.newToken = null;
    this.accessToken = "";
    this.connectedUser = null;
  }

  async connectionNewSubscriber(params: SubscriberParams): Promise<TesselResult<ConnectedUser>> {
    const { data } = await this.send(ConnectionHandler.newSubscriber, params);
    return this.setToken(data);
  }

  /**
   * The fields hold arrow functions bound to this instance, so they can be passed on as plain
   * callbacks.
   */
  readonly userGetInfo = this.withToken(UserHandler.getInfo);
  readonly feedNew = this.withToken(FeedHandler.new);
  readonly feedGetList = this.withToken(FeedHandler.getList);
  readonly feedView = this.withToken(FeedHandler.view);
  readonly feedLike = this.withToken(FeedHandler.like);
  readonly feedComment = this.withToken(FeedHandler.comment);
  readonly feedGetComments = this.withToken(FeedHandler.getComments);
  readonly feedLikeComment = this.withToken(FeedHandler.likeComment);

  private async checkToken(newToken: NewToken): Promise<TesselResult<ConnectedUser>> {
    const { token } = newToken;
    try {
      // The token is passed explicitly, because accessToken is still empty or belongs to the
      // previous user.
      const { code, data } = await this.send(UserHandler.getInfo, {}, token);
      // Compares the objects, not the token texts. If the same token is set twice, the first check
      // rejects and only the second one connects the user.
      if (this.newToken !== newToken) throw notAuthenticated("Core set token");
      const connected = { token, user: data.user };
      this.newToken = null;
      this.accessToken = token;
      this.connectedUser = data.user;
      // Emitted after the fields are set, so that listeners can already call operations with the
      // new token.
      this.EventEmitter.emit("EVENT_NAME_TOKEN_NEW", connected);
      return { code, data: connected };
    } catch (error) {
      newToken.pendingCheck = null;
      const isRefused = (error as TesselFailure).code !== TesselReturnCodes.RETURN_CODE_ERROR_HTTP_REQUEST;
      // ERR_HTTP_REQUEST says nothing about the token, so it is kept for waitForUser to check
      // again. With any other code it is dropped, unless a newer token has taken its place.
      if (isRefused && this.newToken === newToken) this.newToken = null;
      throw error;
    }
  }

  private withToken<Params extends object, Data, Reply>(operation: Operation<Params, Data, Reply>) {
    return async (params: Params): Promise<TesselResult<Data>> => {
      // Remembered before the request, because accessToken may change while the reply is pending.
      const token = this.accessToken;
      if (!token) throw notAuthenticated(operation.label);
      const result = await this.send(operation, params, token);
      // Another agent may have logged in meanwhile, who must not see this response.
      if (token !== this.accessToken) throw notAuthenticated(operation.label);
      return result;
    };
  }

  private async send<Params extends object, Data, Reply>(
    { label, method, path, rules, read }: Operation<Params, Data, Reply>,
    params: Params,
    token?: string,
  ): Promise<TesselResult<Data>> {
    const createFailure = (code: Parameters<typeof failure>[0], message: string, payload?: unknown) => {
      // The payload is logged only at DEBUG level, and the caller gets just the code and the
      // message, such as "Feed new fail, content is required".
      this.Logger.log("ERROR", { message: label + message });
      this.Logger.log("DEBUG", { message: `${label + message}, error details`, payload });
      return failure(code, label + message);
    };

    const names = Object.keys(rules) as (keyof Params)[];
    // Picks only the parameters that have a rule. NewPosts relies on this when it passes a whole
    // post to feedGetList: content and image are left out of that request.
    const fields = Object.fromEntries(names.map((name) => [name, params[name]]));
    const error = Validator.check(rules, fields);
    if (error) throw createFailure("RETURN_CODE_ERROR_UNEXPECTED_SEND_DATA", ` fail, ${error}`, fields);
    const request = { url: `${this.configs.rootUrl}/${path}`, data: { token, ...fields } };
    this.Logger.log("INFO", { message: `${label}, start request` });
    this.Logger.log("DEBUG", { message: `${label}, request details`, payload: { method, ...request } });

    const invalidResponse = (reason: unknown) =>
      createFailure("RETURN_CODE_ERROR_HTTP_REQUEST", " request done with error from http", reason);
    const response = (await HTTPRequest[method](request).catch((reason) => {
      throw invalidResponse(reason);
    })) as (Reply & { success?: unknown }) | null;
    // The text "null" is valid JSON, but reading success from it would throw a TypeError.
    if (response === null) throw invalidResponse(response);
    if (!response.success) {
      throw createFailure(
        "RETURN_CODE_ERROR_UNEXPECTED_RECEIVED_DATA",
        " request done with error from server",
        response,
      );
    }
    this.Logger.log("INFO", { message: `${label} request done with success` });
    this.Logger.log("DEBUG", {
      message: `${label} request done with success, success details`,
      payload: response,
    });
    // A successful reply may still lack parts that read needs, such as the feed of feedView. It
    // then counts as invalid, with the same code as no response, so NewPosts looks for the post in
    // the list instead of giving up.
    try {
      const data = read ? read(response) : (response as unknown as Data);
      return { code: TesselReturnCodes.RETURN_CODE_SUCCESS, data };
    } catch (reason) {
      throw invalidResponse(reason);
    }
  }
}
