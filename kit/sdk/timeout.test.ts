/*
 * Uses fake timers, so a limit of 1000 ms passes without real waiting, and counts the pending
 * timers to show that settling early or aborting also clears the timer.
 */
import { wait, withTimeout } from "./timeout";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const throwLate = () => {
  throw new Error("late");
};

test("settles with the promise or the timeout, whichever is first, and leaves no timer", async () => {
  await expect(withTimeout(Promise.resolve("answer"), 1000, throwLate)).resolves.toBe("answer");
  await expect(withTimeout(Promise.reject(new Error("refused")), 1000, throwLate)).rejects.toThrow("refused");
  expect(jest.getTimerCount()).toBe(0);

  const timedOut = expect(withTimeout(new Promise(() => {}), 1000, throwLate)).rejects.toThrow("late");
  const replaced = withTimeout(new Promise(() => {}), 1000, () => null);
  await jest.advanceTimersByTimeAsync(1000);
  await timedOut;
  expect(await replaced).toBeNull();
});

test("an aborted wait resolves at once", async () => {
  const abortController = new AbortController();
  const waiting = wait(1000, abortController.signal);
  abortController.abort();
  await waiting;
  // The signal is already aborted here and fires no second event, so `wait` must check its state
  // first instead of only listening.
  await wait(1000, abortController.signal);
  expect(jest.getTimerCount()).toBe(0);
});
