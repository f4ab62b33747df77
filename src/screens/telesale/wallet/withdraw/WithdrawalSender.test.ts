import AsyncStorage from "@react-native-async-storage/async-storage";
import { waitFor } from "@testing-library/react-native";
import type { AccountName } from "../../../../../sandbox/accounts";
import type { WithdrawRequest } from "../../../../api/records/wallet";
import { createWithdrawRequest, getWithdrawRequests } from "../../../../api/wallet";
import { StorageKeys } from "../../../../constants/StorageKeys";
import { KeyValueStorage } from "../../../../services/KeyValueStorage";
import { prepareSandbox } from "../../../../testing/sandbox";
import { WithdrawalSender } from "./WithdrawalSender";

const sandbox = prepareSandbox();
const path = "/withdraw_request";
const request = {
  bank_name: "Lúa Vàng",
  bank_branch: "Bến Nước",
  bank_account_name: "LINH",
  bank_account_number: "0129 7",
  amount: "600000",
};
const noResponse = { disconnect: true };
const rejection = { reply: { success: false } };
const hour = 60 * 60_000;

/** The time of day, and the time since the application was opened. */
let now: number;
let uptime: number;
const advance = (milliseconds: number) => {
  now += milliseconds;
  uptime += milliseconds;
};
beforeEach(() => {
  now = Date.now();
  uptime = 0;
  jest.spyOn(Date, "now").mockImplementation(() => now);
  jest.spyOn(performance, "now").mockImplementation(() => uptime);
  return AsyncStorage.clear();
});
afterEach(() => jest.restoreAllMocks());

const countPosts = async () =>
  (await sandbox.received(path)).filter(({ method }: { method: string }) => method === "POST").length;

const fail = (method: string, fault: object = noResponse) =>
  sandbox.control("faults", { path, method, count: 1, ...fault });

async function start(username: AccountName = "linh") {
  const { token, user } = await sandbox.login(username);
  return { token, sender: new WithdrawalSender(token, user.uid) };
}

/** Money whose request is on its way when the agent is told that there was no answer. */
async function startUnconfirmed() {
  const { token, sender } = await start();
  await fail("POST");
  expect(await sender.create(request)).toBe(false);
  return { sender, arriveLate: () => createWithdrawRequest(token, request) };
}

test("may be made again after it has arrived", async () => {
  const { sender } = await start();
  expect(await sender.create(request)).toBe(true);
  expect(await sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(2);
});

test("is refused when the server says so, and not sent when it cannot be reached", async () => {
  const { sender } = await start();
  await expect(sender.create({ ...request, amount: "1" })).rejects.toThrow("refused");
  await fail("GET");
  await expect(sender.create(request)).rejects.toThrow();
  expect(await countPosts()).toBe(1);
});

test("that arrives after its answer was given up is not sent again", async () => {
  const { sender, arriveLate: arrive } = await startUnconfirmed();
  await arrive();
  expect(await sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(2);
});

test.each<[how: string, took: number, fault: object, waits: number]>([
  ["lost at once", 0, noResponse, 10_000],
  ["lost after half a minute", 30_000, noResponse, 30_000],
  ["lost on a phone that slept for three hours", 3 * hour, noResponse, 60_000],
  ["refused at once", 0, rejection, 0],
  ["refused after half a minute", 30_000, rejection, 30_000],
  ["refused on a phone that slept for three hours", 3 * hour, rejection, 60_000],
])(
  "that is %s is sent again after as long, within limits, whatever the clock says",
  async (_, took, fault, waits) => {
    const { sender } = await start();
    await fail("POST", { delay: 300, ...fault });
    const answer = sender.create(request).catch(({ name }) => name);
    await waitFor(async () => expect(await countPosts()).toBe(1));
    advance(took);
    expect(await answer).toBe(fault === rejection ? "RefusedError" : false);
    if (waits > 0) {
      for (const clockSetBy of [0, 49 * hour, -98 * hour, 49 * hour]) {
        now += clockSetBy;
        expect(await sender.create(request)).toBe(false);
      }
      advance(waits - 1);
      expect(await sender.create(request)).toBe(false);
      expect(await countPosts()).toBe(1);
      advance(1);
    }
    expect(await sender.create(request)).toBe(true);
    expect(await countPosts()).toBe(2);
  },
);

test.each([
  ["entered", [], true],
  ["paid out at once", [1, 2], true],
  ["canceled at once", [5], "RefusedError"],
])("that is %s but answered with an error", async (_, steps, outcome) => {
  const { token, sender } = await start();
  await fail("POST", { status: 500, delay: 500 });
  const answer = sender.create(request).catch(({ name }) => name);
  await waitFor(async () => expect(await countPosts()).toBe(1));
  await createWithdrawRequest(token, request);
  for (const status of steps) await sandbox.control("withdrawals", { username: "linh", status });
  expect(await answer).toBe(outcome);
});

test.each([
  ["as it was typed", {}, true],
  ["without blanks", { bank_account_number: "01297" }, true],
  ["with a number for its account", { bank_account_number: 1297 }, true],
  ["with the text of such a number", { bank_account_number: "1297" }, true],
  ["with an exact amount", { amount: "600000.00" }, true],
  ["in work", { status: 1 }, true],
  ["in work, told as text", { status: "1" }, true],
  ["paid out", { status: 2 }, false],
  ["paid out, told as text", { status: "2" }, false],
  ["paid out and confirmed", { status: 3 }, false],
  ["canceled, told as text", { status: "5" }, false],
  ["for another account", { bank_account_number: "0129 8" }, false],
  ["for another amount", { amount: 650000 }, false],
])("whose answer got lost and that the history shows %s", async (_, changes, isKnown) => {
  const { sender } = await startUnconfirmed();
  const row = { ...request, id: 900, status: 0, ...changes };
  const withdrawRequests = { data: [row], current_page: 1, last_page: 1 };
  await fail("GET", { reply: { success: true, withdrawRequests } });
  advance(10_000);
  expect(await sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(isKnown ? 1 : 2);
});

test("that has arrived unnoticed and was cancelled since is sent again", async () => {
  const { sender, arriveLate: arrive } = await startUnconfirmed();
  await arrive();
  await sandbox.control("withdrawals", { username: "linh", status: 5 });
  await fail("POST", { losesAnswer: true });
  expect(await sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(3);
});

test("whose fate is unknown is still known after many others, and not called refused", async () => {
  const { sender, arriveLate: arrive } = await startUnconfirmed();
  await arrive();
  for (let others = 0; others < 10; others += 1) {
    expect(await sender.create({ ...request, amount: "500000" })).toBe(true);
  }
  await fail("GET");
  expect(await sender.create(request)).toBe(false);
  expect(await sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(12);
});

test("that is under way when the application is closed is not sent again", async () => {
  const { sender } = await start();
  await fail("POST", { delay: 1000 });
  const answer = sender.create(request);
  await waitFor(async () => expect(await countPosts()).toBe(1));
  const restarted = await start();
  expect(await restarted.sender.create(request)).toBe(false);
  expect(await answer).toBe(true);
  expect(await countPosts()).toBe(1);
});

test.each([
  ["as it was", 0],
  ["set forward", hour],
  ["set back", -hour],
])(
  "that got lost with the application waits for a minute of the next run, with the clock %s",
  async (_, by) => {
    const { sender } = await start();
    await fail("POST", { delay: 300, disconnect: true });
    const answer = sender.create(request);
    await waitFor(async () => expect(await countPosts()).toBe(1));
    now += by;
    uptime = 0;
    const restarted = await start();
    expect(await restarted.sender.create(request)).toBe(false);
    advance(59_999);
    expect(await restarted.sender.create(request)).toBe(false);
    expect(await countPosts()).toBe(1);
    advance(1);
    expect(await restarted.sender.create(request)).toBe(true);
    expect(await countPosts()).toBe(2);
    await answer;
  },
);

test("is still known after the application was closed, and to its own agent only", async () => {
  const { arriveLate: arrive } = await startUnconfirmed();
  await arrive();
  const nam = await start("nam");
  expect(await nam.sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(3);
  const linh = await start();
  expect(await linh.sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(3);
});

test("is still known on a phone that has no room to remember it", async () => {
  jest.mocked(AsyncStorage.multiSet).mockRejectedValueOnce(new Error("disk full"));
  const { sender, arriveLate: arrive } = await startUnconfirmed();
  await arrive();
  expect(await sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(2);
});

test("is known for a day after it was last sent, and meant anew later", async () => {
  const { sender, arriveLate: arrive } = await startUnconfirmed();
  advance(23 * hour);
  await fail("POST");
  expect(await sender.create(request)).toBe(false);
  await arrive();
  advance(2 * hour);
  await fail("GET");
  expect(await sender.create(request)).toBe(false);
  advance(23 * hour);
  expect(await sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(4);
});

test.each([
  ["has arrived", true],
  ["has not", false],
])("that an older version of the application left in doubt and that %s", async (_, hasArrived) => {
  const { token, user } = await sandbox.login("linh");
  const { data } = (await getWithdrawRequests(token, { page: 1, limit: 12, uid: user.uid })).withdrawRequests;
  // As much has gone to the same account before, longer ago than that version looked.
  const { bank_account_number, amount } = data[11] as WithdrawRequest;
  const again = { ...request, bank_account_number, amount: String(amount) };
  const known = data.slice(0, 10).map(({ id }) => String(id));
  await KeyValueStorage.set({
    key: StorageKeys.KEY_WITHDRAW_REQUESTS_IN_DOUBT,
    value: {
      [`${user.uid} ${bank_account_number.replaceAll(" ", "")} ${amount}`]: {
        sentAt: now,
        known,
        wait: 10_000,
      },
    },
  });
  if (hasArrived) await createWithdrawRequest(token, again);
  const sender = new WithdrawalSender(token, user.uid);
  expect(await sender.create(again)).toBe(hasArrived);
  advance(10_000);
  if (!hasArrived) expect(await sender.create(again)).toBe(true);
  expect(await countPosts()).toBe(1);
});

describe("with a history that comes in pages of ten, whatever is asked for", () => {
  const newestFirst = (history: WithdrawRequest[]) => history.toReversed();
  const oldestFirst = (history: WithdrawRequest[]) => history;
  const unsorted = (history: WithdrawRequest[]) =>
    history.toSorted((a, b) => (Number(a.id) % 7) - (Number(b.id) % 7));

  type Lost = "nothing" | "the request" | "the answer";

  /** A server with `count` requests for the same money, which loses the first new one or the response to it. */
  function serve(
    count: number,
    sort: typeof newestFirst,
    lost: Lost,
    { isBusy = false, timeOf = (id: number): number | null => id } = {},
  ) {
    const history: WithdrawRequest[] = [];
    const server = { history, reads: 0 };
    const addRow = (amount: string) => {
      const id = history.length + 1;
      const requested_at = timeOf(id) as number;
      history.push({ ...request, id, amount, status: 0, requested_at });
    };
    for (let times = 0; times < count; times += 1) addRow(request.amount);
    let loses = lost;
    jest.spyOn(globalThis, "fetch").mockImplementation(async (address, init) => {
      const reply = { success: true, withdrawRequests: {} };
      if (init?.method === "POST") {
        if (loses !== "the request") addRow(request.amount);
        if (loses !== "nothing") {
          loses = "nothing";
          throw new TypeError("offline");
        }
      } else {
        server.reads += 1;
        if (isBusy) addRow("500000");
        const page = Number(new URL(String(address)).searchParams.get("page"));
        const data = sort(history).slice(page * 10 - 10, page * 10);
        reply.withdrawRequests = { data, current_page: page, last_page: Math.ceil(history.length / 10) };
      }
      return { json: async () => reply } as Response;
    });
    return server;
  }

  test.each<[string, lost: Lost, typeof newestFirst, isBusy: boolean, reads: number]>([
    ["newest first", "nothing", newestFirst, false, 2],
    ["newest first", "the request", newestFirst, false, 4],
    ["newest first", "the answer", newestFirst, false, 4],
    ["newest first, while others are made", "the answer", newestFirst, true, 4],
    ["oldest first", "nothing", oldestFirst, false, 2],
    ["oldest first", "the request", oldestFirst, false, 4],
    ["oldest first", "the answer", oldestFirst, false, 5],
    ["oldest first, while others are made", "the answer", oldestFirst, true, 4],
    ["in no order", "nothing", unsorted, false, 4],
    ["in no order", "the answer", unsorted, false, 9],
    ["in no order, while others are made", "the answer", unsorted, true, 11],
  ])("%s, is entered once when %s gets lost", async (_, lost, sort, isBusy, reads) => {
    const server = serve(30, sort, lost, { isBusy });
    const sender = new WithdrawalSender("token", 1001);
    const hasArrived = await sender.create(request);
    expect([hasArrived, server.reads]).toEqual([lost !== "the request", reads]);
    advance(10_000);
    if (!hasArrived) expect(await sender.create(request)).toBe(true);
    expect(server.history.filter(({ amount }) => amount === request.amount)).toHaveLength(31);
  });

  const lastTwoAtOnce = (id: number) => Math.min(id, 20);
  const lastElevenAtOnce = (id: number) => Math.min(id, 11);
  const newWithoutTime = (id: number) => (id > 21 ? null : id);
  const newestWithoutTime = (id: number) => (id === 21 ? null : id);

  test.each<[string, Lost, typeof newestFirst, timeOf: (id: number) => number | null]>([
    ["the newest second on the last two pages", "the request", oldestFirst, lastTwoAtOnce],
    ["the newest second on the first two pages", "the request", newestFirst, lastElevenAtOnce],
    ["no time for new requests", "the answer", newestFirst, newWithoutTime],
    ["no time for new requests, at the end", "the answer", oldestFirst, newWithoutTime],
    ["no time for the newest earlier request", "the request", newestFirst, newestWithoutTime],
  ])("and with %s, is entered once when %s gets lost", async (_, lost, sort, timeOf) => {
    const { history } = serve(21, sort, lost, { timeOf });
    const sender = new WithdrawalSender("token", 1001);
    expect(await sender.create(request)).toBe(lost === "the answer");
    advance(10_000);
    if (lost === "the request") expect(await sender.create(request)).toBe(true);
    expect(history).toHaveLength(22);
  });
});
