import { withinTime } from "kit/sdk/timeLimit";
import { Config } from "../Config";
import { HttpClient } from "../services/HttpClient";
import { mendReply } from "./mendReply";
import type { Id } from "./records/user";

/** What every reply may carry beside its own records. */
interface Reply {
  success?: boolean;
  code?: number | null;
  error_code?: number | null;
  reason?: string | null;
  message?: string | null;
}

export interface RequestOptions {
  /** Milliseconds after which the request counts as failed; with 0 it waits for ever. */
  timeout?: number;
  /** The server knows the path only with a "/" at its end. */
  endsInSlash?: boolean;
  /** The places in its lists count, also those of records that were deleted. */
  keepsNulls?: boolean;
}

/** As long as an iPhone waits by itself. Android waits for ever, and a loading layer with it. */
const longestWait = 60_000;

type Fields = object;
type Method = "get" | "post" | "put" | "delete" | "upload";

/** The server answered, and the answer was no. */
export class RefusedError extends Error {
  override name = "RefusedError";
  /** The answer as it came, for messages and for the diagnostic log. */
  readonly reply: Reply;
  readonly code: number | null;
  readonly reason: string | null;

  /** What was sent stays out of the error: it may hold a password. */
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

/** null when the server refuses: then it does not have what was asked for, or not any more. */
export async function orNull<T>(answer: Promise<T>): Promise<T | null> {
  try {
    return await answer;
  } catch (error) {
    if (error instanceof RefusedError) return null;
    throw error;
  }
}

/**
 * An address below `root`. Ids may come from notices and banners, so each segment stays one segment:
 * browsers resolve "." and ".." even when they are percent-encoded, which would address another request.
 */
export function address(root: string, path: readonly Id[]): string {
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

const tooLate = () => {
  throw new Error("The server did not answer in time");
};

async function send<T>(
  method: Method,
  token: string | undefined,
  url: string,
  data?: Fields,
  options?: RequestOptions,
): Promise<Reply & T> {
  const answer = HttpClient[method]({ url, token, data: withoutUndefined(data) });
  // A video may take its time.
  const timeout = options?.timeout ?? (method === "upload" ? undefined : longestWait);
  const reply = (await (timeout ? withinTime(answer, timeout, tooLate) : answer)) as (Reply & T) | null;
  const accepted =
    method === "upload" ? Boolean((reply as { status?: unknown } | null)?.status) : reply?.success === true;
  if (!reply || !accepted) {
    throw new RefusedError(method, url, reply);
  }
  mendReply(reply, options?.keepsNulls);
  return reply;
}

export async function get<T>(token: string, path: readonly Id[], query?: Fields, options?: RequestOptions) {
  const url = address(Config.API.ROOT_URL, path) + (options?.endsInSlash ? "/" : "");
  return send<T>("get", token, url, query, options);
}

/** `token` is absent only while there is no session: login and registration. */
export async function post<T>(
  token: string | undefined,
  path: readonly Id[],
  body: Fields = {},
  options?: RequestOptions,
) {
  return send<T>("post", token, address(Config.API.ROOT_URL, path), body, options);
}

export async function put<T>(
  token: string,
  path: readonly Id[],
  body: Fields = {},
  options?: RequestOptions,
) {
  return send<T>("put", token, address(Config.API.ROOT_URL, path), body, options);
}

export async function remove<T>(token: string, path: readonly Id[], body: Fields = {}) {
  return send<T>("delete", token, address(Config.API.ROOT_URL, path), body);
}

export async function upload<T>(token: string, path: readonly Id[], form: Fields) {
  return send<T>("upload", token, address(Config.API.UPLOAD_URL, path), form);
}
