import { sendForm } from "kit/platform/files/sendForm";

interface HttpRequest {
  url: string;
  /** Absent only while there is no session: login and registration. */
  token?: string;
  /** The query of `get`, the JSON body of `post`, `put` and `delete`, the form of `upload`. */
  data?: object | null;
}

const jsonHeaders = { Accept: "application/json", "Content-Type": "application/json" };

function authorization({ token = "" }: HttpRequest) {
  return { Authorization: `Bearer ${token}` };
}

function checkUrl({ url }: HttpRequest) {
  if (!url) {
    throw new Error("url param is missing");
  }
}

function queryOf(data: HttpRequest["data"]): string {
  const pairs = Object.entries(data ?? {}).map(
    ([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`,
  );
  return pairs.length > 0 ? `?${pairs.join("&")}` : "";
}

async function sendJson(method: "POST" | "PUT" | "DELETE", request: HttpRequest): Promise<unknown> {
  checkUrl(request);
  const response = await fetch(request.url, {
    method,
    headers: { ...jsonHeaders, ...authorization(request) },
    body: typeof request.data === "object" ? JSON.stringify(request.data) : "",
  });
  return response.json();
}

/**
 * Answers what the server sent as JSON, whatever the HTTP status: whether that means success is for the
 * caller to decide. Rejects when the server cannot be reached or sends no JSON.
 */
export const HttpClient = {
  async get(request: HttpRequest): Promise<unknown> {
    checkUrl(request);
    const response = await fetch(request.url + queryOf(request.data), {
      method: "GET",
      headers: { ...jsonHeaders, debug: "1000", ...authorization(request) },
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
    const reply = await sendForm(request.url, authorization(request), { ...request.data });
    return JSON.parse(reply);
  },

  makeSureHTTPSUrl(url: unknown): string {
    return typeof url === "string" ? url.replace(/^http:\/\//i, "https://") : "";
  },
};
