/*
 * Tests the checks before a call on a fake clock, with the network type, call audio, permission
 * requests and `fetch` mocked. Shared variables describe the simulated device: `beforeEach` resets
 * them to a state in which the checks pass, and a test changes them before or during a run.
 * `check` starts a run, moves the clock forward and returns readers for the results, which are
 * compared as a type plus the English message, so the texts are tested along with the logic. The
 * last table tests only the size formatter that those messages use.
 */
import { callAudio } from "kit/platform/call/callAudio";
import { callLock } from "kit/platform/call/callLock";
import { network } from "kit/platform/device/network";
import { PermissionsAndroid } from "react-native";
import { PermissionHelper } from "../../../../helpers/PermissionHelper";
import { SizeFormatter } from "../../../../helpers/SizeFormatter";
import { TextTables } from "../../../../languages/TextTables";
import { getCheckMessage } from "./checkMessages";
import { allowsContinue, type CheckName, checkNames, PreCallChecks } from "./PreCallChecks";

// Loads the Android variant, so that the mocked `PermissionsAndroid.requestMultiple` decides about
// the location permission. Jest hoists this call above the imports, which is why the factory uses
// `require`.
jest.mock("kit/platform/device/requestPermission", () =>
  require("kit/platform/device/requestPermission.android"),
);

const { ACCESS_FINE_LOCATION } = PermissionsAndroid.PERMISSIONS;

const ready = { network: true, inited: true, connected: true };

/**
 * The simulated download: `length` is the Content-Length header, left out if null, and `seconds`
 * is how long the body takes.
 */
let picture: { length: string | null; seconds: number };
let stateControls: typeof ready;
let connectLine: jest.Mock<Promise<void>>;
let endCallAudio: jest.Mock;
/**
 * The listeners that `start` registers are captured here, so a test can report a change of the
 * device only after `check` has run.
 */
let changeNetwork: () => void;
let changeHeadset: (pluggedIn: boolean) => void;
let cleanups: (() => void)[];

beforeEach(() => {
  jest.useFakeTimers();
  cleanups = [];
  picture = { length: "1000000", seconds: 1 };
  // A copy, because tests modify the fields and `ready` must stay intact for the next test.
  stateControls = { ...ready };
  connectLine = jest.fn(async () => {});
  jest.spyOn(network, "getType").mockResolvedValue("wifi");
  jest.spyOn(network, "onTypeChange").mockImplementation((listener) => {
    changeNetwork = listener;
    return () => {};
  });
  jest.spyOn(callAudio, "isHeadsetPluggedIn").mockResolvedValue(true);
  jest.spyOn(callAudio, "onHeadsetChange").mockImplementation((listener) => {
    changeHeadset = listener;
    return () => {};
  });
  jest
    .spyOn(PermissionsAndroid, "requestMultiple")
    .mockResolvedValue({ [ACCESS_FINE_LOCATION]: "granted" } as never);
  // One mock serves as the stop function of all `callAudio.start` calls, so its call count adds up
  // over several starts.
  endCallAudio = jest.fn();
  jest.spyOn(callAudio, "start").mockReturnValue(endCallAudio);
  jest.spyOn(globalThis, "fetch").mockImplementation(
    async (_, init) =>
      ({
        ok: true,
        headers: new Headers(picture.length ? { "Content-Length": picture.length } : {}),
        // `fetch` itself resolves at once and only the body takes time, so a speed computed when
        // the headers arrive would be wrong. An abort rejects the body, as with a real request.
        arrayBuffer: () =>
          new Promise((resolve, reject) => {
            setTimeout(resolve, picture.seconds * 1000);
            init?.signal?.addEventListener("abort", reject);
          }),
      }) as Response,
  );
});
afterEach(() => {
  // Stopping also unsubscribes from `callLock`, which is not mocked; otherwise the checks of an
  // earlier test would react when a later one takes the lock. A second stop after one in the test
  // does no harm, because call audio is ended only once per start.
  for (const stop of cleanups) stop();
  jest.restoreAllMocks();
  jest.useRealTimers();
});

/**
 * Starts a run and lets `seconds` pass. The default of 5 is enough for the standard download of 1
 * s, and the other mocked checks need no time. The line state is read through a closure, so later
 * changes to `stateControls` are seen by the running checks.
 */
async function check(seconds = 5) {
  const checks = new PreCallChecks(() => ({ stateControls }) as never, connectLine);
  const stop = checks.start();
  cleanups.push(stop);
  await jest.advanceTimersByTimeAsync(seconds * 1000);
  /** The type and the message of a check's result; null if the check has not started. */
  const shownResult = (name: CheckName) => {
    const result = checks.getSnapshot().results[name];
    return result ? [result.type, getCheckMessage(TextTables.en, name, result).message] : null;
  };
  return { checks, stop, shownResult };
}

test("the agent can continue after all checks have passed", async () => {
  const { checks, shownResult } = await check();
  expect(checkNames.map((name) => shownResult(name)?.[0])).toEqual(["pass", "pass", "pass", "pass", "pass"]);
  expect(checks.getSnapshot().showButtons).toBe(true);
  expect(allowsContinue(checks.getSnapshot())).toBe(true);
});

const cellular = "You are currently using mobile cellular";
// The speed is bytes divided by seconds: 500000 in 2 s is 250 kB/s, which equals the minimum and
// still passes, while 500000 in 4 s is 125 kB/s and fails. Cellular turns a pass into a warning,
// but does not soften an error.
test.each([
  ["wifi", "500000", 2, "pass", "Ok, calculated speed 250.00 kB/s"],
  ["ethernet", "1000000", 1, "pass", "Ok, calculated speed 1.00 MB/s"],
  ["cellular", "1000000", 1, "warning", `${cellular}, calculated speed 1.00 MB/s`],
  [
    "cellular",
    "500000",
    4,
    "error",
    `${cellular}, calculated speed 125.00 kB/s, the minimum speed must be 250.00 kB/s`,
  ],
  ["wifi", null, 1, "error", "Ok, can't calculate speed"],
  // The download stalls.
  ["wifi", "1000000", 3600, "error", "Ok, can't calculate speed"],
  ["none", "1000000", 1, "error", "No connection"],
] as const)("a download over %s of %s bytes in %s s", async (networkType, length, seconds, type, message) => {
  jest.mocked(network.getType).mockResolvedValue(networkType);
  picture = { length, seconds };
  // 16 s is longer than the 15 s limit in `measureSpeed`, so even the stalled download has a
  // result by then.
  const { checks, shownResult } = await check(16);
  expect(shownResult("checkNetwork")).toEqual([type, message]);
  // The other four checks pass here, so the network result alone decides.
  expect(allowsContinue(checks.getSnapshot())).toBe(type !== "error");
  expect(checks.getSnapshot().showButtons).toBe(true);
});

// `setSystemTime` moves `Date` but not `performance.now`, which times the download. Measured with
// `Date`, a jump of +3 hours would make 1 s look like 10801 s, or about 93 B/s, and a jump back
// would give a negative duration.
test.each([-3, 3])(
  "a change of the system clock by %d hours does not affect the measured speed",
  async (hours) => {
    // Stops halfway through the download of 1 s, so that the clock changes during the measurement.
    const { shownResult } = await check(0.5);
    jest.setSystemTime(Date.now() + hours * 3_600_000);
    await jest.advanceTimersByTimeAsync(5000);
    expect(shownResult("checkNetwork")).toEqual(["pass", "Ok, calculated speed 1.00 MB/s"]);
  },
);

test("the telephone line, the headset and the network are checked again after changes", async () => {
  stateControls.network = false;
  const { checks, shownResult } = await check();
  expect(shownResult("checkServerConnection")).toEqual(["error", "No connection"]);

  stateControls.network = true;
  // Not awaited: the old results are cleared synchronously, before the first check waits, so the
  // buttons are already hidden on the next line.
  checks.prepareCall();
  expect(checks.getSnapshot().showButtons).toBe(false);
  await jest.advanceTimersByTimeAsync(2000);
  expect(allowsContinue(checks.getSnapshot())).toBe(true);

  changeHeadset(false);
  expect(shownResult("checkHeadSet")).toEqual(["warning", "Unplugged"]);
  // The device goes offline while the speed of its network is being measured.
  changeNetwork();
  await jest.advanceTimersByTimeAsync(500);
  jest.mocked(network.getType).mockResolvedValue("none");
  // Aborts the first measurement. If it went on, it would finish 0.5 s later and replace the error
  // with a pass.
  changeNetwork();
  await jest.advanceTimersByTimeAsync(5000);
  expect(allowsContinue(checks.getSnapshot())).toBe(false);
});

test("Retry reconnects the telephone line, and reports an error after a timeout", async () => {
  stateControls.connected = false;
  const { checks, shownResult } = await check();
  // The first run only reads the state of the line; reconnecting is reserved for
  // `prepareCall(true)`.
  expect(connectLine).not.toHaveBeenCalled();

  // The first retry gets a connection attempt that never settles, so only the timeout can end it.
  connectLine.mockReturnValueOnce(new Promise(() => {}));
  checks.prepareCall(true);
  // The network check comes first and takes 1 s, so the reconnect timeout of 10 s ends 11 s after
  // the retry: at 10 s the line is still being checked, and 1 s later it has failed.
  await jest.advanceTimersByTimeAsync(10000);
  expect(shownResult("checkServerConnection")).toEqual(["checking", "Checking..."]);
  await jest.advanceTimersByTimeAsync(1000);
  expect(checks.getSnapshot().showButtons).toBe(true);
  expect(shownResult("checkServerConnection")).toEqual(["error", "No connection"]);

  // The state changes only inside `connectLine`, so the pass proves that the line is read again
  // after reconnecting.
  connectLine.mockImplementation(async () => {
    stateControls.connected = true;
  });
  checks.prepareCall(true);
  await jest.advanceTimersByTimeAsync(1000);
  expect(allowsContinue(checks.getSnapshot())).toBe(true);
  // The timeouts of the download and of the reconnection must be cleared once their work is done,
  // not left running.
  expect(jest.getTimerCount()).toBe(0);
});

// The last column holds functions because the table is built before `beforeEach` installs the
// mocks.
test.each([
  ["network", "checkNetwork", () => jest.mocked(network.getType)],
  ["location permission", "checkLocation", () => jest.spyOn(PermissionHelper, "checkLocationPermission")],
  [
    "microphone permission",
    "checkMicrophone",
    () => jest.spyOn(PermissionHelper, "checkMicrophonePermission"),
  ],
  ["headset", "checkHeadSet", () => jest.mocked(callAudio.isHeadsetPluggedIn)],
] as const)("while the %s is being checked, there is no result yet", async (_, name, getCheck) => {
  // A promise that never settles holds the run at this check, so the later ones do not start and
  // the buttons stay hidden.
  getCheck().mockReturnValue(new Promise<never>(() => {}));
  const { checks, shownResult } = await check();
  expect(shownResult(name)).toEqual(["checking", "Checking..."]);
  expect(checks.getSnapshot().showButtons).toBe(false);
});

test("on Android, an agent who has denied the location permission cannot continue", async () => {
  jest
    .mocked(PermissionsAndroid.requestMultiple)
    .mockResolvedValue({ [ACCESS_FINE_LOCATION]: "denied" } as never);
  const { checks, shownResult } = await check();
  expect(shownResult("checkLocation")).toEqual(["error", "Permission denied"]);
  expect(allowsContinue(checks.getSnapshot())).toBe(false);
});

test("leaving the screen stops the checks and call audio", async () => {
  // After 0.5 s the run is still in the network check. Stopping must keep it from reaching the
  // headset check, which would turn call audio on.
  const early = await check(0.5);
  early.stop();
  await jest.advanceTimersByTimeAsync(20000);
  expect(callAudio.start).not.toHaveBeenCalled();

  const late = await check();
  expect(endCallAudio).not.toHaveBeenCalled();
  late.stop();
  expect(endCallAudio).toHaveBeenCalledTimes(1);
});

test("call audio is off during an incoming call, so that it rings in the loudspeaker, and on again afterwards", async () => {
  const { checks, stop, shownResult } = await check();
  // Taking the real lock notifies the checks synchronously, so call audio has ended by the next
  // line.
  const freePhone = callLock.take("chat");
  expect(endCallAudio).toHaveBeenCalledTimes(1);
  // Checks that run during the call must not turn call audio on.
  checks.prepareCall();
  await jest.advanceTimersByTimeAsync(5000);
  expect(shownResult("checkHeadSet")).toEqual(["pass", "Ok"]);
  expect(callAudio.start).toHaveBeenCalledTimes(1);

  // The changed answer shows that the headset is queried again once the phone is free, and not
  // just taken from the earlier result.
  jest.mocked(callAudio.isHeadsetPluggedIn).mockResolvedValue(false);
  freePhone?.();
  // No time has to pass; this only lets the pending promises settle.
  await jest.advanceTimersByTimeAsync(0);
  expect(shownResult("checkHeadSet")).toEqual(["warning", "Unplugged"]);
  expect(callAudio.start).toHaveBeenCalledTimes(2);
  stop();
  expect(endCallAudio).toHaveBeenCalledTimes(2);
});

// With 0 decimals, a fraction is still shown: 1536 / 1024 gives 1.5 KiB. Above the largest unit
// the number itself grows: 1e30 / 1e24 is 1000000 YB.
test.each([
  [999, true, 2, "999.00 B"],
  [250000, true, 2, "250.00 kB"],
  [1500, true, 0, "1.5 kB"],
  [1024, false, 0, "1 KiB"],
  [1536, false, 0, "1.5 KiB"],
  [1e30, true, 0, "1000000 YB"],
])("%d bytes (powers of 1000: %s, decimals: %d) are shown as %s", (bytes, inPowersOf1000, decimals, text) => {
  expect(SizeFormatter.sizeAsString(bytes, inPowersOf1000, decimals)).toBe(text);
});
