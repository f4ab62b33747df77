/*
 * Simulates calls with fake timers to check when `keepCallRunning` starts its foreground service.
 * The mocked `start` runs the headless task it gets, `taskCount` tells whether one is still
 * running, and `moveTo` plays changes of the application's state. The module keeps its state
 * between tests, so each test ends its calls, and the remaining timers run out afterwards.
 */
import { AppState, type AppStateStatus, PermissionsAndroid } from "react-native";
import BackgroundService from "react-native-background-actions";
import { keepCallRunning } from "./backgroundCall.android";

jest.mock("react-native-background-actions", () => ({ __esModule: true, default: { start: jest.fn() } }));

const start = jest.mocked(BackgroundService.start);
const addStateListener = jest.spyOn(AppState, "addEventListener");
const isMicrophoneAllowed = jest.spyOn(PermissionsAndroid, "check");
const notification = { title: "Call", text: "Goes on" };

/** The number of running headless tasks. */
let taskCount: number;

function moveTo(state: AppStateStatus) {
  AppState.currentState = state;
  // Calls the listeners that the spy has recorded, even those already removed. For these, the
  // promise is settled and nothing happens.
  for (const [, onChange] of addStateListener.mock.calls)
    (onChange as (state: AppStateStatus) => void)(state);
}

beforeEach(() => {
  jest.useFakeTimers();
  AppState.currentState = "active";
  taskCount = 0;
  // `start` resolves without waiting for the task, which runs until the call ends.
  start.mockReset().mockImplementation(async (task) => {
    taskCount += 1;
    task().then(() => {
      taskCount -= 1;
    });
  });
  isMicrophoneAllowed.mockResolvedValue(true);
});
afterEach(async () => {
  await jest.runAllTimersAsync();
  jest.useRealTimers();
});

const runPromises = () => jest.advanceTimersByTimeAsync(0);

test("a service runs during each call, and starts only after the service of the previous call has closed", async () => {
  const endFirst = keepCallRunning(notification);
  await runPromises();
  expect(start.mock.lastCall?.[1]).toMatchObject({
    taskTitle: "Call",
    foregroundServiceType: ["microphone"],
  });
  expect(taskCount).toBe(1);

  endFirst();
  const endSecond = keepCallRunning(notification);
  await runPromises();
  // The service loop is still in its delay of 1000 ms after the first call, so the second has no
  // task yet.
  expect([taskCount, start.mock.calls.length]).toEqual([0, 1]);
  await jest.advanceTimersByTimeAsync(1000);
  expect([taskCount, start.mock.calls.length]).toEqual([1, 2]);
  endSecond();
  await runPromises();
  expect(taskCount).toBe(0);
});

test("a call that starts in the background gets its service once the application is in the foreground", async () => {
  moveTo("background");
  const endMissed = keepCallRunning(notification);
  await runPromises();
  // This ends the wait for the foreground without a service, so only the second call starts one
  // below.
  endMissed();
  const endCall = keepCallRunning(notification);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(start).not.toHaveBeenCalled();

  moveTo("active");
  await runPromises();
  expect([taskCount, start.mock.calls.length]).toEqual([1, 1]);
  endCall();
});

test.each([
  ["the microphone permission is missing", () => isMicrophoneAllowed.mockResolvedValue(false), 0],
  ["Android rejects the service", () => start.mockRejectedValueOnce(new Error("not in the foreground")), 1],
])(
  "a call continues without a service if %s, and the next call retries",
  async (_, prepare, expectedStarts) => {
    prepare();
    const endCall = keepCallRunning(notification);
    // A failed start is not repeated during the same call, however long it lasts.
    await jest.advanceTimersByTimeAsync(60_000);
    expect(start).toHaveBeenCalledTimes(expectedStarts);
    endCall();
    // No service was started, so no delay follows, and running the promises is enough before the
    // next call.
    await runPromises();
    isMicrophoneAllowed.mockResolvedValue(true);
    const endNext = keepCallRunning(notification);
    await runPromises();
    expect(taskCount).toBe(1);
    endNext();
  },
);
