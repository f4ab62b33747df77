import { ServiceClock } from "./ServiceClock";

const minute = 60_000;
const start = Date.UTC(2025, 0, 1);

/** A device whose clock is ahead of the service's, or behind it. */
function createClock(ahead: number) {
  const setBack: number[] = [];
  const clock = new ServiceClock((now) => setBack.push(now - start));
  jest.setSystemTime(start + ahead);
  return { clock, setBack, wait: (time: number) => jest.advanceTimersByTime(time) };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([5 * minute, 3000, -3000, -5 * minute])("a device that is %d ms ahead learns the time", (ahead) => {
  const { clock, setBack, wait } = createClock(ahead);
  // What a list tells is old, and the next message takes a moment.
  clock.read(start - 10_000);
  wait(200);
  clock.hear(start);
  wait(minute);
  expect(clock.now()).toBe(start + minute);
  expect(setBack).toEqual(ahead > 0 ? [0] : []);
});

test("a device that is behind learns from a list that it must be later", () => {
  const { clock } = createClock(-5 * minute);
  clock.read(start - minute);
  expect(clock.now()).toBe(start - minute);
});

test("messages that were held up say nothing of the clock", () => {
  const { clock, wait } = createClock(0);
  clock.hear(start);
  wait(minute);
  clock.hear(start + minute / 2);
  expect(clock.now()).toBe(start + minute);

  // The next connection has told nothing when the device falls asleep, and ends when it wakes up.
  clock.onLostConnection();
  wait(180 * minute);
  clock.hear(start + 2 * minute);
  clock.hear(start + 2 * minute + 5000);
  clock.onLostConnection();
  expect(clock.now()).toBe(start + 181 * minute);
});

test.each([5 * minute, 180 * minute, -5 * minute, -180 * minute])(
  "a device whose clock is set by %d ms in the middle of a connection goes on knowing the time",
  (by) => {
    const { clock, setBack, wait } = createClock(0);
    clock.hear(start);
    wait(minute);
    jest.setSystemTime(Date.now() + by);
    // A clock that goes ahead may also be that of a device which has slept, until something is heard.
    if (by > 0) clock.hear(start + minute);
    expect([clock.now(), setBack]).toEqual([start + minute, by > 0 ? [minute] : []]);
    wait(minute);
    clock.onLostConnection();
    expect(clock.now()).toBe(start + 2 * minute);
  },
);

test("a device that has slept tells the time at once, though one of its clocks stood still", () => {
  const { clock } = createClock(0);
  clock.hear(start);
  jest.setSystemTime(start + 180 * minute);
  expect(clock.now()).toBe(start + 180 * minute);
  // It had waited, as the end of the connection shows.
  clock.hear(start + 2 * minute);
  clock.onLostConnection();
  expect(clock.now()).toBe(start + 180 * minute);
});

test.each([undefined, 0, "a"])("%j is no time", (time) => {
  const { clock } = createClock(0);
  clock.hear(time as number);
  clock.read(time as number);
  expect(clock.now()).toBe(start);
});
