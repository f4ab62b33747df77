/*
 * Checks how `AgentConnection` orders starts and ends, using a fake connection that logs its calls
 * and leaves each end pending until the test resolves it.
 */
import type { User } from "../../api/records/user";
import { AgentConnection } from "./AgentConnection";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const [linh, nam] = [{ uid: 1001 }, { uid: 1002 }] as User[] as [User, User];

/** A fake connection. Each `end` is pending until the test calls its function in `pendingEnds`. */
function connect() {
  const log: string[] = [];
  const endings: (() => void)[] = [];
  const connection = new AgentConnection({
    start: async ({ uid }) => {
      log.push(`start ${uid}`);
    },
    end: () => {
      log.push("end");
      return new Promise<void>((resolve) => endings.push(resolve));
    },
  });
  return { connection, log, endings };
}

/**
 * Lets pending promise callbacks run without moving the clock, so the time limit on an end is not
 * reached.
 */
const tick = () => jest.advanceTimersByTimeAsync(0);

test("a start waits for the previous end, and is skipped if another start follows meanwhile", async () => {
  const { connection, log, endings } = connect();
  await connection.start(linh);
  connection.end();
  connection.start(linh);
  // This start aborts the one before it while both wait for the end, so 1001 is not started again.
  connection.start(nam);
  await tick();
  expect(log).toEqual(["start 1001", "end"]);
  endings[0]?.();
  await tick();
  expect(log).toEqual(["start 1001", "end", "start 1002"]);
});

test("an end that never finishes delays the next start up to a timeout, and no other connection", async () => {
  const slow = connect();
  const quick = connect();
  for (const { connection } of [slow, quick]) {
    connection.end();
    connection.start(nam);
  }
  quick.endings[0]?.();
  await tick();
  expect([slow.log, quick.log]).toEqual([["end"], ["end", "start 1002"]]);
  // Reaches the limit of 10 seconds, after which the start goes ahead although the end is still
  // pending.
  await jest.advanceTimersByTimeAsync(10_000);
  expect(slow.log).toEqual(["end", "start 1002"]);
});
