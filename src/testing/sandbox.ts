import { type AccountName, accountPassword } from "../../sandbox/accounts";
import { type RunningSandbox, startSandbox } from "../../sandbox/startSandbox";
import type { AuthenticatedData } from "../api/records/user";
import { Config } from "../Config";

/** A sandbox for the tests of a file, with a fresh world for each; the application's requests go there. */
export function prepareSandbox() {
  let sandbox: RunningSandbox;

  const send = async (method: string, path: string, body?: object) => {
    const response = await fetch(sandbox.url + path, {
      method,
      headers: { "Content-Type": "application/json" },
      body: body && JSON.stringify(body),
    });
    return response.json();
  };

  beforeAll(async () => {
    sandbox = await startSandbox({ port: 0 });
    const root = `${sandbox.url}/api/v1`;
    Object.assign(Config.API, { ROOT_URL: root, UPLOAD_URL: root });
    Object.assign(Config.TESSEL.CONFIG, { ROOT_URL: `${sandbox.url}/feed/api` });
  });
  beforeEach(() => send("POST", "/sandbox/reset"));
  afterAll(() => sandbox.close());

  return {
    /** What nobody can do from the application: `control("faults", { path: "/auth", disconnect: true })`. */
    control: (path: string, body?: object) => send("POST", `/sandbox/${path}`, body),
    login: (username: AccountName): Promise<AuthenticatedData> =>
      send("POST", "/api/v1/auth", { username, password: accountPassword }),
    /** The requests that arrived at the path, with their query and body. */
    received: async (path: string) => (await send("GET", `/sandbox/received?path=${path}`)).requests,
  };
}
