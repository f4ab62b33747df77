import { withTimeout } from "kit/sdk/timeout";
import { Config } from "../Config";
import { HttpClient } from "../services/HttpClient";
import { correctResponse } from "./correctResponse";
import type { Id } from "./records/user";

/** Fields that every response can have in addition to its data. */
interface Reply {
  success?: boolean;
  code?: number | null;
  error_code?: number | null;
  reason?: string | null;
  message?: string | null;
}

export interface RequestOptions {
  /** Milliseconds; 0 for no timeout. */
  timeout?: number;
  /** Adds the "/" at the end of the path that some endpoints require. */
  endsInSlash?: boolean;
  /**
   * Keeps the null entries that stand for deleted records. Needed if the position of each record matters, as in a
   * ranking.
   */
  keepsNulls?: boolean;
}

/**
 * The timeout of all requests except uploads. It is the default of iOS. Android has no default, so without this timeout
 * a loading indicator could stay for ever.
 */
const DEFAULT_TIMEOUT_MS = 60_000;

type Fields = object;
type Method = "get" | "post" | "put" | "delete" | "upload";

/** The server responded, but rejected the request. */
export class RefusedError extends Error {
  override name = "RefusedError";
  /** The original response, for error messages and the diagnostic log. */
  readonly reply: Reply;
  readonly code: number | null;
  readonly reason: string | null;

  /** The error does not contain the request's data, which may include a password. */
  constructor(
    readonly method: Method,
    readonly url: string,
    reply: unknown,
  ) {
    super(`The server refused: ${method} ${url}`);
    this.reply = typeof reply === "object" && reply !== null ? (reply as Reply) : {};
    this.code = this.reply.code ?? this.reply.error_code ?? null;
    this.reason = this.reply.reason ?? null;
  }
}

/**
 * Resolves with null if the server rejects the request, which means that the record does not exist or was deleted.
 * Rethrows other errors.
 */
export async function nullIfRejected<T>(request: Promise<T>): Promise<T | null> {
  try {
    return await request;
  } catch (error) {
    if (error instanceof RefusedError) return null;
    throw error;
  }
}

/**
 * Builds a URL below `root`. Ids may come from notifications and banners, so they must not change the path. That is why
 * "." and ".." are refused: browsers resolve them even if they are percent-encoded, and would request another endpoint.
 */
export function buildUrl(root: string, path: readonly Id[]): string {
  const segments = path.map((segment) => {
    const text = String(segment);
    if (text === "" || text === "." || text === "..") {
      throw new Error("A request needs an id");
    }
    return encodeURIComponent(text);
  });
  return [root, ...segments].join("/");
}

function withoutUndefined(data: Fields | undefined): Record<string, unknown> | undefined {
  return data && Object.fromEntries(Object.entries(data).filter(([, value]) => value !== undefined));
}

const throwTimeout = () => {
  throw new Error("The server did not respond in time");
};

async function send<T>(
  method: Method,
  token: string | undefined,
  url: string,
  data?: Fields,
  options?: RequestOptions,
): Promise<Reply & T> {
  const request = HttpClient[method]({ url, token, data: withoutUndefined(data) });
  // Uploads have no default timeout, because a video may take long.
  const timeout = options?.timeout ?? (method === "upload" ? undefined : DEFAULT_TIMEOUT_MS);
  const reply = (await (timeout ? withTimeout(request, timeout, throwTimeout) : request)) as
    | (Reply & T)
    | null;
  const isAccepted =
    method === "upload" ? Boolean((reply as { status?: unknown } | null)?.status) : reply?.success === true;
  if (!reply || !isAccepted) {
    throw new RefusedError(method, url, reply);
  }
  correctResponse(reply, options?.keepsNulls);
  return reply;
}

export async function get<T>(token: string, path: readonly Id[], query?: Fields, options?: RequestOptions) {
  const url = buildUrl(Config.API.ROOT_URL, path) + (options?.endsInSlash ? "/" : "");
  return send<T>("get", token, url, query, options);
}

/** `token` is undefined for login and registration, because there is no session yet. */
export async function post<T>(
  token: string | undefined,
  path: readonly Id[],
  body: Fields = {},
  options?: RequestOptions,
) {
  return send<T>("post", token, buildUrl(Config.API.ROOT_URL, path), body, options);
}

export async function put<T>(
  token: string,
  path: readonly Id[],
  body: Fields = {},
  options?: RequestOptions,
) {
  return send<T>("put", token, buildUrl(Config.API.ROOT_URL, path), body, options);
}

export async function remove<T>(token: string, path: readonly Id[], body: Fields = {}) {
  return send<T>("delete", token, buildUrl(Config.API.ROOT_URL, path), body);
}

export async function upload<T>(token: string, path: readonly Id[], form: Fields) {
  return send<T>("upload", token, buildUrl(Config.API.UPLOAD_URL, path), form);
}
