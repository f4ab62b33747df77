import { act } from "@testing-library/react-native";
import { type AccountName, accountPassword } from "../../sandbox/accounts";
import { prepareTestClient } from "../../sandbox/testClient";
import type { AuthenticatedData } from "../api/records/user";
import { Config } from "../Config";

/**
 * Starts a sandbox server for the tests of a file and sends the application's requests there. Its data is reset before
 * each test.
 */
export function prepareSandbox() {
  const { sendRequest, control, url } = prepareTestClient();

  beforeAll(() => {
    const root = url("/api/v1");
    Object.assign(Config.API, { ROOT_URL: root, UPLOAD_URL: root });
    Object.assign(Config.TESSEL.CONFIG, { ROOT_URL: url("/feed/api") });
  });

  // With `act`, because the rendered components may receive responses of their own during these requests.
  return {
    control: (order: string, body?: object) => act(() => control(order, body)),
    login: (username: AccountName): Promise<AuthenticatedData> =>
      act(() => sendRequest("POST", "/api/v1/auth", { username, password: accountPassword })),
    /** The requests that arrived at the path, with their query and body. */
    received: async (path: string) => (await act(() => control(`received?path=${path}`))).requests,
  };
}
