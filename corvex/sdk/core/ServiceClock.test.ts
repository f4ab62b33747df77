import { ServiceClock } from "./ServiceClock";

const minute = 60_000;
const start = Date.UTC(2025, 0, 1);

/** @param ahead how many milliseconds the device's clock is ahead of the server's */
function createClock(ahead: number) {
  const setBackTimes: number[] = [];
  const clock = new ServiceClock((now) => setBackTimes.push(now - start));
  jest.setSystemTime(start + ahead);
  return { clock, setBack: setBackTimes, wait: (time: number) => jest.advanceTimersByTime(time) };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([5 * minute, 3000, -3000, -5 * minute])("corrects a clock that is %d ms ahead", (ahead) => {
  const { clock, setBack, wait } = createClock(ahead);
  // Times in a list are in the past. The next message takes 200 ms to arrive.
  clock.syncWithPastTime(start - 10_000);
  wait(200);
  clock.syncWithEvent(start);
  wait(minute);
  expect(clock.now()).toBe(start + minute);
  expect(setBack).toEqual(ahead > 0 ? [0] : []);
});

test("a time in a list moves the estimate forward if the device's clock is behind", () => {
  const { clock } = createClock(-5 * minute);
  clock.syncWithPastTime(start - minute);
  expect(clock.now()).toBe(start - minute);
});

test("delayed messages do not change the estimated time", () => {
  const { clock, wait } = createClock(0);
  clock.syncWithEvent(start);
  wait(minute);
  clock.syncWithEvent(start + minute / 2);
  expect(clock.now()).toBe(start + minute);

  // After a reconnect, the device sleeps before any message arrives. When it wakes up, it receives delayed messages
  // and then notices that the connection is lost.
  clock.onLostConnection();
  wait(180 * minute);
  clock.syncWithEvent(start + 2 * minute);
  clock.syncWithEvent(start + 2 * minute + 5000);
  clock.onLostConnection();
  expect(clock.now()).toBe(start + 181 * minute);
});

test.each([5 * minute, 180 * minute, -5 * minute, -180 * minute])(
  "the time stays correct if the device's clock is changed by %d ms during a connection",
  (change) => {
    const { clock, setBack, wait } = createClock(0);
    clock.syncWithEvent(start);
    wait(minute);
    jest.setSystemTime(Date.now() + change);
    // If the clock jumps ahead, the device may also have slept. Only the next message shows that it has not.
    if (change > 0) clock.syncWithEvent(start + minute);
    expect([clock.now(), setBack]).toEqual([start + minute, change > 0 ? [minute] : []]);
    wait(minute);
    clock.onLostConnection();
    expect(clock.now()).toBe(start + 2 * minute);
  },
);

test("the time is correct after the device has slept, although the monotonic clock stopped", () => {
  const { clock } = createClock(0);
  clock.syncWithEvent(start);
  jest.setSystemTime(start + 180 * minute);
  expect(clock.now()).toBe(start + 180 * minute);
  // This message was delayed while the device slept, as the lost connection shows.
  clock.syncWithEvent(start + 2 * minute);
  clock.onLostConnection();
  expect(clock.now()).toBe(start + 180 * minute);
});

test.each([undefined, 0, "a"])("ignores the invalid time %j", (time) => {
  const { clock } = createClock(0);
  clock.syncWithEvent(time as number);
  clock.syncWithPastTime(time as number);
  expect(clock.now()).toBe(start);
});
