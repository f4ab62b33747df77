/*
 * Runs the promise helpers on Jest's fake clock and checks both the outcome and that no timer is
 * left pending, whether the promise, the limit or an abort ends the wait.
 */
import { wait, withinTime } from "./timeLimit";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const late = () => {
  throw new Error("late");
};

test("settles with the promise or the timeout, whichever is first, and leaves no timer", async () => {
  await expect(withinTime(Promise.resolve("answer"), 1000, late)).resolves.toBe("answer");
  await expect(withinTime(Promise.reject(new Error("refused")), 1000, late)).rejects.toThrow("refused");
  expect(jest.getTimerCount()).toBe(0);

  // The expectation is attached before the clock moves, so the rejection finds a handler when the
  // limit passes.
  const silent = expect(withinTime(new Promise(() => {}), 1000, late)).rejects.toThrow("late");
  const replaced = withinTime(new Promise(() => {}), 1000, () => null);
  await jest.advanceTimersByTimeAsync(1000);
  await silent;
  expect(await replaced).toBeNull();
});

test("an aborted wait resolves at once", async () => {
  const stop = new AbortController();
  const waiting = wait(1000, stop.signal);
  stop.abort();
  await waiting;
  await wait(1000, stop.signal);
  expect(jest.getTimerCount()).toBe(0);
});
