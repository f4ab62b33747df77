/*
 * Checks the retry loop of a telephone line whose core keeps failing to initialise, on fake
 * timers, so that the ten-second pauses take no real time.
 */
import { wait } from "kit/sdk/timeout";
import type { User } from "../../api/records/user";
import type { GetCoreInstances } from "../../CoreInstances";
import { LineConnection } from "./LineConnection";

afterEach(() => jest.useRealTimers());

test("a telephone line that cannot be initialised is retried after ten seconds, until the logout", async () => {
  jest.useFakeTimers();
  const init = jest.fn(async () => {
    await wait(100);
    throw new Error("no network");
  });
  const getCoreInstances = () => ({ SipCore: { init, stateControls: { inited: false } } });
  const connection = new LineConnection(getCoreInstances as unknown as GetCoreInstances);
  const abortController = new AbortController();
  const account = { sip_user: "agent1001", domain: "localhost", password: "", tcp: "" };
  // Rejects after the logout, because the account has no valid password.
  connection.start({ sip_account: account } as User, abortController.signal).catch(() => {});
  // Each attempt fails after 100 ms and is followed by a pause of 10,000 ms, so the attempts begin
  // at about 0, 10,100 and 20,200 ms.
  await jest.advanceTimersByTimeAsync(25_000);
  expect(init).toHaveBeenCalledTimes(3);
  abortController.abort();
  // Without the abort, a fourth attempt would begin at about 30,300 ms, within this second span.
  await jest.advanceTimersByTimeAsync(25_000);
  expect(init).toHaveBeenCalledTimes(3);
});
