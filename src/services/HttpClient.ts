import { sendForm } from "kit/platform/files/sendForm";

interface HttpRequest {
  url: string;
  /** The session token. Requests without a session, such as a login, have none. */
  token?: string;
  /** Sent as query string by `get`, as JSON by `post`, `put` and `delete`, and as form by `upload`. */
  data?: object | null;
}

const jsonHeaders = { Accept: "application/json", "Content-Type": "application/json" };

function authorizationHeader({ token = "" }: HttpRequest) {
  return { Authorization: `Bearer ${token}` };
}

function checkUrl({ url }: HttpRequest) {
  if (!url) {
    throw new Error("url param is missing");
  }
}

function toQueryString(data: HttpRequest["data"]): string {
  const pairs = Object.entries(data ?? {}).map(
    ([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`,
  );
  return pairs.length > 0 ? `?${pairs.join("&")}` : "";
}

async function sendJson(method: "POST" | "PUT" | "DELETE", request: HttpRequest): Promise<unknown> {
  checkUrl(request);
  const response = await fetch(request.url, {
    method,
    headers: { ...jsonHeaders, ...authorizationHeader(request) },
    body: typeof request.data === "object" ? JSON.stringify(request.data) : "",
  });
  return response.json();
}

/**
 * Every request resolves with the parsed JSON response, whatever its HTTP status: the caller checks whether it
 * means success. Rejects if the server is unreachable or the response is not JSON.
 */
export const HttpClient = {
  async get(request: HttpRequest): Promise<unknown> {
    checkUrl(request);
    const response = await fetch(request.url + toQueryString(request.data), {
      method: "GET",
      headers: { ...jsonHeaders, debug: "1000", ...authorizationHeader(request) },
    });
    return response.json();
  },

  post(request: HttpRequest): Promise<unknown> {
    return sendJson("POST", request);
  },

  put(request: HttpRequest): Promise<unknown> {
    return sendJson("PUT", request);
  },

  delete(request: HttpRequest): Promise<unknown> {
    return sendJson("DELETE", request);
  },

  async upload(request: HttpRequest): Promise<unknown> {
    checkUrl(request);
    const responseText = await sendForm(request.url, authorizationHeader(request), { ...request.data });
    return JSON.parse(responseText);
  },

  makeSureHTTPSUrl(url: unknown): string {
    return typeof url === "string" ? url.replace(/^http:\/\//i, "https://") : "";
  },
};
