interface ReceivedRequest {
  method: string;
  path: string;
  query: Record<string, unknown>;
  body: unknown;
  /** The agent who sent the request, found by the session or feed token; null without a valid token. */
  username: string | null;
  at: number;
}

const secretField = /password|token$/i;
const MAX_REQUESTS = 2000;

/** Returns a copy of request data without passwords and tokens. Only the push token is kept, because tests check it. */
function withoutSecrets(value: unknown): unknown {
  if (Array.isArray(value)) {
    return value.map(withoutSecrets);
  }
  if (typeof value !== "object" || value === null) {
    return value;
  }
  const entries = Object.entries(value).filter(([key]) => key === "device_token" || !secretField.test(key));
  return Object.fromEntries(entries.map(([key, inner]) => [key, withoutSecrets(inner)]));
}

/** Stores the last requests of the application, so that tests can check what was sent. */
export class RequestLog {
  private requests: ReceivedRequest[] = [];

  add(request: ReceivedRequest) {
    this.requests.push({
      ...request,
      query: withoutSecrets(request.query) as Record<string, unknown>,
      body: withoutSecrets(request.body),
    });
    this.requests.splice(0, this.requests.length - MAX_REQUESTS);
  }

  find({ path, method }: { path?: string; method?: string }) {
    return this.requests.filter(
      (request) => (!path || request.path === path) && (!method || request.method === method.toUpperCase()),
    );
  }

  clear() {
    this.requests = [];
  }
}
