import { AppState, type AppStateStatus, PermissionsAndroid } from "react-native";
import BackgroundService from "react-native-background-actions";
import { keepCallRunning } from "./backgroundCall.android";

jest.mock("react-native-background-actions", () => ({ __esModule: true, default: { start: jest.fn() } }));

const start = jest.mocked(BackgroundService.start);
const listen = jest.spyOn(AppState, "addEventListener");
const isMicrophoneAllowed = jest.spyOn(PermissionsAndroid, "check");
const notice = { title: "Call", text: "Goes on" };

/** The number of running headless tasks. */
let tasks: number;

function moveTo(state: AppStateStatus) {
  AppState.currentState = state;
  for (const [, onChange] of listen.mock.calls) (onChange as (state: AppStateStatus) => void)(state);
}

beforeEach(() => {
  jest.useFakeTimers();
  AppState.currentState = "active";
  tasks = 0;
  start.mockReset().mockImplementation(async (task) => {
    tasks += 1;
    task().then(() => {
      tasks -= 1;
    });
  });
  isMicrophoneAllowed.mockResolvedValue(true);
});
afterEach(async () => {
  await jest.runAllTimersAsync();
  jest.useRealTimers();
});

const tick = () => jest.advanceTimersByTimeAsync(0);

test("a service runs during the call, and the next one starts after it has closed", async () => {
  const endFirst = keepCallRunning(notice);
  await tick();
  expect(start.mock.lastCall?.[1]).toMatchObject({
    taskTitle: "Call",
    foregroundServiceType: ["microphone"],
  });
  expect(tasks).toBe(1);

  endFirst();
  const endSecond = keepCallRunning(notice);
  await tick();
  expect([tasks, start.mock.calls.length]).toEqual([0, 1]);
  await jest.advanceTimersByTimeAsync(1000);
  expect([tasks, start.mock.calls.length]).toEqual([1, 2]);
  endSecond();
  await tick();
  expect(tasks).toBe(0);
});

test("a call that starts in the background gets its service once the application is in the foreground", async () => {
  moveTo("background");
  const endMissed = keepCallRunning(notice);
  await tick();
  endMissed();
  const endCall = keepCallRunning(notice);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(start).not.toHaveBeenCalled();

  moveTo("active");
  await tick();
  expect([tasks, start.mock.calls.length]).toEqual([1, 1]);
  endCall();
});

test.each([
  ["the microphone permission is missing", () => isMicrophoneAllowed.mockResolvedValue(false), 0],
  ["Android rejects the service", () => start.mockRejectedValueOnce(new Error("not in the foreground")), 1],
])("a call continues without a service if %s, and the next call retries", async (_, prepare, tries) => {
  prepare();
  const endCall = keepCallRunning(notice);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(start).toHaveBeenCalledTimes(tries);
  endCall();
  await tick();
  isMicrophoneAllowed.mockResolvedValue(true);
  const endNext = keepCallRunning(notice);
  await tick();
  expect(tasks).toBe(1);
  endNext();
});
