import type { User } from "../../api/records/user";
import { AgentConnection } from "./AgentConnection";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const [linh, nam] = [{ uid: 1001 }, { uid: 1002 }] as User[] as [User, User];

/** A connection that takes as long to end as a test wants. */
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

const tick = () => jest.advanceTimersByTimeAsync(0);

test("the next agent is connected when the last one has left, and no agent who is gone by then", async () => {
  const { connection, log, endings } = connect();
  await connection.start(linh);
  connection.end();
  connection.start(linh);
  connection.start(nam);
  await tick();
  expect(log).toEqual(["start 1001", "end"]);
  endings[0]?.();
  await tick();
  expect(log).toEqual(["start 1001", "end", "start 1002"]);
});

test("an ending without end holds up the next agent only for a while, and no other connection", async () => {
  const slow = connect();
  const quick = connect();
  for (const { connection } of [slow, quick]) {
    connection.end();
    connection.start(nam);
  }
  quick.endings[0]?.();
  await tick();
  expect([slow.log, quick.log]).toEqual([["end"], ["end", "start 1002"]]);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(slow.log).toEqual(["end", "start 1002"]);
});
