import { callAudio } from "kit/platform/call/callAudio";
import { network } from "kit/platform/device/network";
import { SizeFormatter } from "../../../../helpers/SizeFormatter";
import { TextTables } from "../../../../languages/TextTables";
import { allowsContinue, PreCallChecks } from "./PreCallChecks";

const ready = { network: true, inited: true, connected: true };

let picture: { length: string | null; seconds: number };
let stateControls: typeof ready;
let connectLine: jest.Mock<Promise<void>>;
let changeNetwork: () => void;
let changeHeadset: (pluggedIn: boolean) => void;

beforeEach(() => {
  jest.useFakeTimers();
  picture = { length: "1000000", seconds: 1 };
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
  jest.spyOn(callAudio, "start");
  jest.spyOn(callAudio, "stop");
  jest.spyOn(globalThis, "fetch").mockImplementation(
    async (_, init) =>
      ({
        ok: true,
        headers: new Headers(picture.length ? { "Content-Length": picture.length } : {}),
        arrayBuffer: () =>
          new Promise((resolve, reject) => {
            setTimeout(resolve, picture.seconds * 1000);
            init?.signal?.addEventListener("abort", reject);
          }),
      }) as Response,
  );
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

async function check(seconds = 5) {
  const checks = new PreCallChecks(TextTables.en, () => ({ stateControls }) as never, connectLine);
  const stop = checks.start();
  await jest.advanceTimersByTimeAsync(seconds * 1000);
  return { checks, stop, messages: () => checks.getSnapshot().messages };
}

test("a phone that is fit for calls may go on", async () => {
  const { checks, messages } = await check();
  expect(Object.values(messages()).map(({ type }) => type)).toEqual(["pass", "pass", "pass", "pass", "pass"]);
  expect(checks.getSnapshot().showButtons).toBe(true);
  expect(allowsContinue(checks.getSnapshot())).toBe(true);
});

const cellular = "You are currently using mobile cellular";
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
  // A network that stalls.
  ["wifi", "1000000", 3600, "error", "Ok, can't calculate speed"],
  ["none", "1000000", 1, "error", "No connection"],
] as const)("%s with %s bytes in %s s", async (networkType, length, seconds, type, message) => {
  jest.mocked(network.getType).mockResolvedValue(networkType);
  picture = { length, seconds };
  const { checks, messages } = await check(16);
  expect(messages().checkNetwork).toMatchObject({ type, message });
  expect(allowsContinue(checks.getSnapshot())).toBe(type !== "error");
  expect(checks.getSnapshot().showButtons).toBe(true);
});

test("what changes afterwards is checked again", async () => {
  stateControls.connected = false;
  const { checks, messages } = await check();
  expect(messages().checkServerConnection).toMatchObject({ type: "error", message: "No connection" });

  stateControls.connected = true;
  checks.prepareCall();
  expect(checks.getSnapshot().showButtons).toBe(false);
  await jest.advanceTimersByTimeAsync(2000);
  expect(allowsContinue(checks.getSnapshot())).toBe(true);

  changeHeadset(false);
  expect(messages().checkHeadSet).toMatchObject({ type: "warning", message: "Unplugged" });
  jest.mocked(network.getType).mockResolvedValue("none");
  changeNetwork();
  await jest.advanceTimersByTimeAsync(0);
  expect(allowsContinue(checks.getSnapshot())).toBe(false);
});

test("Retry brings a lost telephone line back, and waits for a silent one only for a while", async () => {
  stateControls.connected = false;
  const { checks, messages } = await check();
  expect(connectLine).not.toHaveBeenCalled();

  connectLine.mockReturnValueOnce(new Promise(() => {}));
  checks.prepareCall(true);
  await jest.advanceTimersByTimeAsync(10000);
  expect(messages().checkServerConnection).toMatchObject({ type: "checking" });
  await jest.advanceTimersByTimeAsync(1000);
  expect(checks.getSnapshot().showButtons).toBe(true);
  expect(messages().checkServerConnection).toMatchObject({ type: "error", message: "No connection" });

  connectLine.mockImplementation(async () => {
    stateControls.connected = true;
  });
  checks.prepareCall(true);
  await jest.advanceTimersByTimeAsync(1000);
  expect(allowsContinue(checks.getSnapshot())).toBe(true);
  expect(jest.getTimerCount()).toBe(0);
});

test("nothing goes on once the agent has left", async () => {
  const { stop } = await check(0.5);
  stop();
  await jest.advanceTimersByTimeAsync(20000);
  expect(callAudio.start).not.toHaveBeenCalled();
  expect(callAudio.stop).toHaveBeenCalledTimes(1);
});

test.each([
  [999, true, 2, "999.00 B"],
  [250000, true, 2, "250.00 kB"],
  [1500, true, 0, "1.5 kB"],
  [1024, false, 0, "1 KiB"],
  [1536, false, 0, "1.5 KiB"],
  [1e30, true, 0, "1000000 YB"],
])("%d bytes", (bytes, inPowersOf1000, decimals, text) => {
  expect(SizeFormatter.sizeAsString(bytes, inPowersOf1000, decimals)).toBe(text);
});
