/*
 * Checks that `FeedConnection` looks at the abort signal again once the SDK has loaded, before it
 * sets the agent's token.
 */
import type { User } from "../../api/records/user";
import type { GetCoreInstances } from "../../CoreInstances";
import { FeedConnection } from "./FeedConnection";

test("an agent who logs out while the code is loading is not authenticated in the feed", async () => {
  const setToken = jest.fn();
  // `TesselSdk` is null as long as loading has not finished, so `end` has no token to forget.
  const getCoreInstances = () => ({ loadTesselSdk: async () => ({ setToken }), TesselSdk: null });
  const connection = new FeedConnection(getCoreInstances as unknown as GetCoreInstances);
  const abortController = new AbortController();
  const started = connection.start({ tessel_token: "abc" } as User, abortController.signal);
  abortController.abort();
  await connection.end();
  await started;
  expect(setToken).not.toHaveBeenCalled();
});
