import { ServerClock } from "./ServerClock";

const MINUTE_MS = 60_000;
const startTime = Date.UTC(2025, 0, 1);

/** @param aheadMs how many milliseconds the device's clock is ahead of the server's */
function createClock(aheadMs: number) {
  const setBackTimes: number[] = [];
  const clock = new ServerClock((now) => setBackTimes.push(now - startTime));
  jest.setSystemTime(startTime + aheadMs);
  return { clock, setBackTimes, wait: (time: number) => jest.advanceTimersByTime(time) };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([5 * MINUTE_MS, 3000, -3000, -5 * MINUTE_MS])("corrects a clock that is %d ms ahead", (aheadMs) => {
  const { clock, setBackTimes, wait } = createClock(aheadMs);
  // First, a list arrives whose newest entry is 10 seconds old. Then a new message arrives 200 ms after it was sent.
  clock.syncWithPastTime(startTime - 10_000);
  wait(200);
  clock.syncWithEvent(startTime);
  wait(MINUTE_MS);
  expect(clock.now()).toBe(startTime + MINUTE_MS);
  expect(setBackTimes).toEqual(aheadMs > 0 ? [0] : []);
});

test("a time in a list moves the estimate forward if the device's clock is behind", () => {
  const { clock } = createClock(-5 * MINUTE_MS);
  clock.syncWithPastTime(startTime - MINUTE_MS);
  expect(clock.now()).toBe(startTime - MINUTE_MS);
});

test("delayed messages do not change the estimated time", () => {
  const { clock, wait } = createClock(0);
  clock.syncWithEvent(startTime);
  wait(MINUTE_MS);
  clock.syncWithEvent(startTime + MINUTE_MS / 2);
  expect(clock.now()).toBe(startTime + MINUTE_MS);

  // The connection is lost, and a new one opens.
  clock.onLostConnection();
  // The device sleeps before a message arrives over the new connection.
  wait(180 * MINUTE_MS);
  // After waking up, it receives delayed messages, and then notices that this connection is lost, too.
  clock.syncWithEvent(startTime + 2 * MINUTE_MS);
  clock.syncWithEvent(startTime + 2 * MINUTE_MS + 5000);
  clock.onLostConnection();
  expect(clock.now()).toBe(startTime + 181 * MINUTE_MS);
});

test.each([5 * MINUTE_MS, 180 * MINUTE_MS, -5 * MINUTE_MS, -180 * MINUTE_MS])(
  "the time stays correct if the device's clock is changed by %d ms during a connection",
  (change) => {
    const { clock, setBackTimes, wait } = createClock(0);
    clock.syncWithEvent(startTime);
    wait(MINUTE_MS);
    jest.setSystemTime(Date.now() + change);
    // A clock that was set ahead cannot be distinguished from a device that has slept, until the next message arrives.
    if (change > 0) clock.syncWithEvent(startTime + MINUTE_MS);
    expect([clock.now(), setBackTimes]).toEqual([startTime + MINUTE_MS, change > 0 ? [MINUTE_MS] : []]);
    wait(MINUTE_MS);
    clock.onLostConnection();
    expect(clock.now()).toBe(startTime + 2 * MINUTE_MS);
  },
);

test("the time is correct after the device has slept, although the monotonic clock stopped", () => {
  const { clock } = createClock(0);
  clock.syncWithEvent(startTime);
  jest.setSystemTime(startTime + 180 * MINUTE_MS);
  expect(clock.now()).toBe(startTime + 180 * MINUTE_MS);
  // This message was delayed while the device slept. The clock recognises this because the connection is lost next.
  clock.syncWithEvent(startTime + 2 * MINUTE_MS);
  clock.onLostConnection();
  expect(clock.now()).toBe(startTime + 180 * MINUTE_MS);
});

test.each([undefined, 0, "a"])("ignores the invalid time %j", (time) => {
  const { clock } = createClock(0);
  clock.syncWithEvent(time as number);
  clock.syncWithPastTime(time as number);
  expect(clock.now()).toBe(startTime);
});
