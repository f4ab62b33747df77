/*
 * Checks how `BackgroundConnection` orders starts and ends. The fake connection logs its calls and
 * holds each end open until the test resolves it, which makes the waiting visible in the log.
 */
import type { User } from "../../api/records/user";
import { BackgroundConnection } from "./BackgroundConnection";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const [linh, nam] = [{ uid: 1001 }, { uid: 1002 }] as User[] as [User, User];

/** A fake connection. Each `end` is pending until the test calls its function in `pendingEnds`. */
function createConnection() {
  const log: string[] = [];
  const pendingEnds: (() => void)[] = [];
  const connection = new BackgroundConnection({
    start: async ({ uid }) => {
      log.push(`start ${uid}`);
    },
    end: () => {
      log.push("end");
      return new Promise<void>((resolve) => pendingEnds.push(resolve));
    },
  });
  return { connection, log, pendingEnds };
}

const tick = () => jest.advanceTimersByTimeAsync(0);

test("a start waits for the previous end, and is skipped if another start or end follows meanwhile", async () => {
  const { connection, log, pendingEnds } = createConnection();
  await connection.start(linh);
  connection.end();
  connection.start(linh);
  connection.start(nam);
  await tick();
  expect(log).toEqual(["start 1001", "end"]);
  pendingEnds[0]?.();
  await tick();
  // `splice(0)` returns the log and empties it, so the second half of the test starts from a clean
  // list.
  expect(log.splice(0)).toEqual(["start 1001", "end", "start 1002"]);

  connection.end();
  connection.start(linh);
  // This end aborts the start that is still waiting, so once both ends resolve, the log holds two
  // ends and no start.
  connection.end();
  // Resolving the first end a second time has no effect.
  for (const resolve of pendingEnds) resolve();
  await tick();
  expect(log).toEqual(["end", "end"]);
});

test("an end that never finishes delays the next start until a timeout, and does not delay other connections", async () => {
  const slow = createConnection();
  const quick = createConnection();
  for (const { connection } of [slow, quick]) {
    connection.end();
    connection.start(nam);
  }
  // Only the quick connection's end is resolved. The slow one must wait for the 10 seconds below,
  // which shows that the two instances share no state.
  quick.pendingEnds[0]?.();
  await tick();
  expect([slow.log, quick.log]).toEqual([["end"], ["end", "start 1002"]]);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(slow.log).toEqual(["end", "start 1002"]);
});
