import { accountPassword } from "./accounts";
import { type RunningSandbox, startSandbox } from "./startSandbox";

// biome-ignore lint/suspicious/noExplicitAny: tests read the JSON of responses without declaring its type.
type Reply = any;

/** Starts a sandbox for a test file and resets it before each test. Returns functions for requests. */
export function prepareTestClient() {
  let sandbox: RunningSandbox;

  const sendRequest = async (method: string, path: string, body?: object, token = ""): Promise<Reply> => {
    const response = await fetch(sandbox.url + path, {
      method,
      headers: { "Content-Type": "application/json", Authorization: `Bearer ${token}` },
      body: body && JSON.stringify(body),
    });
    return response.json();
  };

  const control = async (path: string, body?: object): Promise<Reply> => {
    const reply = await sendRequest(body ? "POST" : "GET", `/sandbox/${path}`, body);
    if (!reply.success) throw new Error(`The sandbox refused ${path}: ${reply.message}`);
    return reply;
  };

  beforeAll(async () => {
    sandbox = await startSandbox({ port: 0, quiet: true });
  });
  beforeEach(() => control("reset", {}));
  afterAll(() => sandbox.close());

  return {
    sendRequest,
    /** Sends a request to `/sandbox`, such as `control("faults", { path: "/auth", disconnect: true })`. */
    control,
    url: (path: string) => sandbox.url + path,
    login: async (username: string, password = accountPassword) => {
      const { token, user } = await sendRequest("POST", "/api/v1/auth", { username, password });
      const send = (method: string, path: string, body?: object) =>
        sendRequest(method, `/api/v1${path}`, body, token);
      return {
        token,
        user,
        get: (path: string) => send("GET", path),
        post: (path: string, body: object = {}) => send("POST", path, body),
        put: (path: string, body: object) => send("PUT", path, body),
        remove: (path: string) => send("DELETE", path, {}),
      };
    },
  };
}
