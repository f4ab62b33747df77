/*
 * Checks with fake timers that loadCode waits between attempts and gives up only on errors that
 * are not network errors.
 */
import { loadCode } from "./loadCode";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test("retries after a network error, but not after an error in the code", async () => {
  // The name decides about the retry, not the message.
  const networkError = Object.assign(new Error("Loading module failed"), { name: "AsyncRequireError" });
  const load = jest
    .fn()
    .mockRejectedValueOnce(networkError)
    .mockRejectedValueOnce(networkError)
    .mockResolvedValue("screen");
  const loaded = loadCode(load);
  await jest.advanceTimersByTimeAsync(1000);
  // Retries without a delay would keep an offline browser busy.
  expect(load).toHaveBeenCalledTimes(1);
  // Now at 4000 ms: the retries ran at 2000 and 4000, and the third attempt succeeded.
  await jest.advanceTimersByTimeAsync(3000);
  expect(await loaded).toBe("screen");
  expect(load).toHaveBeenCalledTimes(3);

  const codeError = new TypeError("x is not a function");
  await expect(loadCode(() => Promise.reject(codeError))).rejects.toBe(codeError);
});
