/*
 * Checks that `create` doesn't pay out twice when a response is lost, late or an error, and that a
 * retry is still possible. The promise gives true once the request is known to have arrived, false
 * while that is in doubt, and rejects on a refusal. Most tests lose a POST in the sandbox, move
 * mocked clocks and count the POSTs that arrived. The last group replaces `fetch` with a small
 * server, to vary the order and times of the history.
 */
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
/**
 * An answer that refuses the request, in contrast to none at all.
 */
const rejection = { reply: { success: false } };
const hourMs = 60 * 60_000;

/** The mocked clocks, in milliseconds: the system clock, and the monotonic clock, which starts with the application. */
let now: number;
let uptime: number;
/**
 * Moves both clocks, as passing time does. Tests that change `now` alone simulate a system clock
 * that was set, and `uptime = 0` simulates a restart.
 */
const advance = (milliseconds: number) => {
  now += milliseconds;
  uptime += milliseconds;
};
// Mocked time stands still unless a test moves it, so a wait can be checked to the millisecond.
// The storage is cleared because a request left in doubt by one test would otherwise be known in
// the next.
beforeEach(() => {
  now = Date.now();
  uptime = 0;
  jest.spyOn(Date, "now").mockImplementation(() => now);
  jest.spyOn(performance, "now").mockImplementation(() => uptime);
  return AsyncStorage.clear();
});
afterEach(() => jest.restoreAllMocks());

/**
 * Includes requests whose response was lost and those sent directly through
 * `createWithdrawRequest`, so expected totals must allow for both.
 */
const countPosts = async () =>
  (await sandbox.received(path)).filter(({ method }: { method: string }) => method === "POST").length;

/**
 * Affects only the next request with this method; later ones are answered normally.
 */
const fail = (method: string, fault: object = noResponse) =>
  sandbox.control("faults", { path, method, count: 1, ...fault });

/**
 * A second sender for the same account stands in for the restarted application in the tests below.
 */
async function createSender(username: AccountName = "linh") {
  const { token, user } = await sandbox.login(username);
  return { token, sender: new WithdrawalSender(token, user.uid) };
}

/** Sends a request that gets no response. `arriveLate` simulates that the server processes the request afterwards. */
async function startUnconfirmed() {
  // Accounts for one POST, and `arriveLate` for another. It goes around the sender, which
  // therefore learns of the row only from the history.
  const { token, sender } = await createSender();
  await fail("POST");
  expect(await sender.create(request)).toBe(false);
  return { sender, arriveLate: () => createWithdrawRequest(token, request) };
}

// After a success nothing is in doubt, so an equal request counts as a new withdrawal.
test("the same withdrawal can be sent again after a success response", async () => {
  const { sender } = await createSender();
  expect(await sender.create(request)).toBe(true);
  expect(await sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(2);
});

test("rejects if the server does, and sends nothing if the history cannot be loaded", async () => {
  const { sender } = await createSender();
  // The refused amount is the one POST counted below. The second call fails at the GET, before
  // anything is sent.
  await expect(sender.create({ ...request, amount: "1" })).rejects.toThrow("refused");
  await fail("GET");
  await expect(sender.create(request)).rejects.toThrow();
  expect(await countPosts()).toBe(1);
});

test("a request that the server processes after the timeout is not sent again", async () => {
  const { sender, arriveLate } = await startUnconfirmed();
  await arriveLate();
  expect(await sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(2);
});

// The wait is the time the request took, at most a minute. A lost request waits ten seconds at
// least, but one rejected at once can be repeated immediately.
test.each<[how: string, took: number, fault: object, waits: number]>([
  ["lost at once", 0, noResponse, 10_000],
  ["lost after half a minute", 30_000, noResponse, 30_000],
  ["lost on a phone that slept for three hours", 3 * hourMs, noResponse, 60_000],
  ["rejected at once", 0, rejection, 0],
  ["rejected after half a minute", 30_000, rejection, 30_000],
  ["rejected on a phone that slept for three hours", 3 * hourMs, rejection, 60_000],
])(
  "a request that was %s can be retried after a wait as long as it took, within limits, whatever the system clock shows",
  async (_, took, fault, waits) => {
    const { sender } = await createSender();
    // The delay is real time, which leaves room to move the mocked clocks while the request is
    // under way.
    await fail("POST", { delay: 300, ...fault });
    const result = sender.create(request).catch(({ name }) => name);
    // Moving the clocks earlier would add the time to the steps before the POST instead of to the
    // POST itself.
    await waitFor(async () => expect(await countPosts()).toBe(1));
    advance(took);
    expect(await result).toBe(fault === rejection ? "RefusedError" : false);
    if (waits > 0) {
      // The offsets add up to 0, 49, -49 and 0 hours, so the system clock ends where it began.
      // None of them may shorten the wait or make the sender forget the request, although 49 hours
      // exceed the day after which it expires.
      for (const clockSetBy of [0, 49 * hourMs, -98 * hourMs, 49 * hourMs]) {
        now += clockSetBy;
        expect(await sender.create(request)).toBe(false);
      }
      // One millisecond short of the wait nothing may be sent; the next millisecond allows it.
      advance(waits - 1);
      expect(await sender.create(request)).toBe(false);
      expect(await countPosts()).toBe(1);
      advance(1);
    }
    expect(await sender.create(request)).toBe(true);
    expect(await countPosts()).toBe(2);
  },
);

// The row appears while `create` is still waiting for its response, so it counts as this request
// even if it has been paid out by then. Only a canceled one is reported as refused.
test.each([
  ["pending", [], true],
  ["paid out at once", [1, 2], true],
  ["canceled at once", [5], "RefusedError"],
])("after an error response, the history may show the request as %s", async (_, steps, outcome) => {
  const { token, sender } = await createSender();
  await fail("POST", { status: 500, delay: 500 });
  const result = sender.create(request).catch(({ name }) => name);
  // The row must not be created before the POST arrives, or the sender could take it for an
  // earlier withdrawal.
  await waitFor(async () => expect(await countPosts()).toBe(1));
  await createWithdrawRequest(token, request);
  for (const status of steps) await sandbox.control("withdrawals", { username: "linh", status });
  expect(await result).toBe(outcome);
});

// Blanks and leading zeros in the account number don't count, so "0129 7", "01297" and 1297 are
// equal, and amounts are compared as numbers. On a retry, only a row with status 0 or 1 is taken
// for the unconfirmed request.
test.each([
  ["with the input unchanged", {}, true],
  ["without blanks in its account number", { bank_account_number: "01297" }, true],
  ["with a number as its account number", { bank_account_number: 1297 }, true],
  ["with the text of such a number", { bank_account_number: "1297" }, true],
  ["with decimals in its amount", { amount: "600000.00" }, true],
  ["in progress", { status: 1 }, true],
  ["in progress, as text", { status: "1" }, true],
  ["paid out", { status: 2 }, false],
  ["paid out, as text", { status: "2" }, false],
  ["paid out and confirmed", { status: 3 }, false],
  ["paid out, with feedback", { status: 4 }, false],
  ["canceled, as text", { status: "5" }, false],
  ["for another account", { bank_account_number: "0129 8" }, false],
  ["for another amount", { amount: 650000 }, false],
])("a retry compares the request with a row %s", async (_, changes, isKnown) => {
  const { sender } = await startUnconfirmed();
  // Equal to the request except for the one changed property.
  const row = { ...request, id: 900, status: 0, ...changes };
  const withdrawRequests = { data: [row], current_page: 1, last_page: 1 };
  await fail("GET", { reply: { success: true, withdrawRequests } });
  // Ends the wait, so a row that doesn't match leads to a new POST at once. `create` gives true
  // either way, and only the number of POSTs tells the cases apart.
  advance(10_000);
  expect(await sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(isKnown ? 1 : 2);
});

// The three POSTs are the lost one, the late one and the new one. No clock is moved: the canceled
// row settles the old request, so there is nothing to wait for. The new POST loses its answer as
// well, and its row in the history confirms it.
test("a request that was processed without a response and then canceled is sent again", async () => {
  const { sender, arriveLate } = await startUnconfirmed();
  await arriveLate();
  await sandbox.control("withdrawals", { username: "linh", status: 5 });
  await fail("POST", { losesAnswer: true });
  expect(await sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(3);
});

test("an unconfirmed request is found behind ten newer ones, and a failed load is not a rejection", async () => {
  const { sender, arriveLate } = await startUnconfirmed();
  await arriveLate();
  // Ten newer rows push the unconfirmed one off a first page of ten.
  for (let others = 0; others < 10; others += 1) {
    expect(await sender.create({ ...request, amount: "500000" })).toBe(true);
  }
  // With a request in doubt, a failed load proves nothing, so the result is false and the next
  // call finds the row. The total of 12 is the lost POST, the late one and the ten others.
  await fail("GET");
  expect(await sender.create(request)).toBe(false);
  expect(await sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(12);
});

// The second sender starts while the first still waits for its response. It can hold back only if
// the request was recorded before the answer came.
test("a request that is pending at a restart of the application is not sent again", async () => {
  const { sender } = await createSender();
  await fail("POST", { delay: 1000 });
  const result = sender.create(request);
  await waitFor(async () => expect(await countPosts()).toBe(1));
  const restarted = await createSender();
  expect(await restarted.sender.create(request)).toBe(false);
  expect(await result).toBe(true);
  expect(await countPosts()).toBe(1);
});

test.each([
  ["unchanged", 0],
  ["set forward", hourMs],
  ["set back", -hourMs],
])(
  "a request that was lost at a restart is retried after a minute, with the system clock %s",
  async (_, by) => {
    const { sender } = await createSender();
    await fail("POST", { delay: 300, disconnect: true });
    const result = sender.create(request);
    await waitFor(async () => expect(await countPosts()).toBe(1));
    // The monotonic clock starts again at 0 and the system clock may have been set, so neither
    // tells how long ago the request was sent. The full minute is therefore counted after the
    // restart.
    now += by;
    uptime = 0;
    const restarted = await createSender();
    expect(await restarted.sender.create(request)).toBe(false);
    advance(59_999);
    expect(await restarted.sender.create(request)).toBe(false);
    expect(await countPosts()).toBe(1);
    advance(1);
    expect(await restarted.sender.create(request)).toBe(true);
    expect(await countPosts()).toBe(2);
    // Lets the first sender finish before the mocks are restored.
    await result;
  },
);

// Requests in doubt belong to one agent. The equal request of "nam" is sent as a third POST, while
// the new sender for "linh" finds the late row and sends nothing.
test("an unconfirmed request is still known after a restart, but not to other agents", async () => {
  const { arriveLate } = await startUnconfirmed();
  await arriveLate();
  const nam = await createSender("nam");
  expect(await nam.sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(3);
  const linh = await createSender();
  expect(await linh.sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(3);
});

test("an unconfirmed request is known until a restart if the device has no space to store it", async () => {
  // Set up before the sender runs, so that its first write fails. The request still goes out, and
  // the same sender remembers it.
  jest.mocked(AsyncStorage.multiSet).mockRejectedValueOnce(new Error("disk full"));
  const { sender, arriveLate } = await startUnconfirmed();
  await arriveLate();
  expect(await sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(2);
});

// The day counts from the second POST at 23 hours. At 25 hours the request is still known, which
// shows in the failed load giving false instead of a rejection. At 48 hours, 25 after the last
// POST, it has expired, and an equal request is sent although the late row is in the history.
test("an unconfirmed request expires a day after it was last sent", async () => {
  const { sender, arriveLate } = await startUnconfirmed();
  advance(23 * hourMs);
  await fail("POST");
  expect(await sender.create(request)).toBe(false);
  await arriveLate();
  advance(2 * hourMs);
  await fail("GET");
  expect(await sender.create(request)).toBe(false);
  advance(23 * hourMs);
  expect(await sender.create(request)).toBe(true);
  expect(await countPosts()).toBe(4);
});

test.each([
  ["processed", true],
  ["never received", false],
])("an unconfirmed request that an older version stored, and that the server %s", async (_, hasArrived) => {
  const { token, user } = await sandbox.login("linh");
  const { data } = (await getWithdrawRequests(token, { page: 1, limit: 12, uid: user.uid })).withdrawRequests;
  // The older version stored only the ids of the ten newest withdrawals. The request has the same account and amount as
  // an earlier withdrawal, which must not be mistaken for it.
  const { bank_account_number, amount } = data[11] as WithdrawRequest;
  const repeatedRequest = { ...request, bank_account_number, amount: String(amount) };
  const known = data.slice(0, 10).map(({ id }) => String(id));
  // The key joins the user id, the account number without blanks and the amount. It must have
  // exactly this form for the sender to find the entry.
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
  if (hasArrived) await createWithdrawRequest(token, repeatedRequest);
  const sender = new WithdrawalSender(token, user.uid);
  // A request that never arrived gives false first, as its ten seconds aren't over. The total is
  // one POST in both cases: either the direct one or that of the sender.
  expect(await sender.create(repeatedRequest)).toBe(hasArrived);
  advance(10_000);
  if (!hasArrived) expect(await sender.create(repeatedRequest)).toBe(true);
  expect(await countPosts()).toBe(1);
});

describe("a history in pages of ten rows", () => {
  const newestFirst = (history: WithdrawRequest[]) => history.toReversed();
  const oldestFirst = (history: WithdrawRequest[]) => history;
  // Sorts by the remainder of the id divided by 7, so a new row lands in the middle. Row 31 has
  // remainder 3 and comes nineteenth of 31, on page two.
  const unsorted = (history: WithdrawRequest[]) =>
    history.toSorted((a, b) => (Number(a.id) % 7) - (Number(b.id) % 7));

  type Lost = "nothing" | "the request" | "the response";

  /**
   * Mocks a server with `count` equal withdrawals. `lost` selects whether the next request or its response gets lost.
   */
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
      // By default the time equals the id, so a later row is also a newer one.
      const requested_at = timeOf(id) as number;
      history.push({ ...request, id, amount, status: 0, requested_at });
    };
    for (let times = 0; times < count; times += 1) addRow(request.amount);
    let loses = lost;
    jest.spyOn(globalThis, "fetch").mockImplementation(async (address, init) => {
      const reply = { success: true, withdrawRequests: {} };
      if (init?.method === "POST") {
        // A lost request leaves no row, whereas a lost response leaves one and then fails in the
        // same way for the sender.
        if (loses !== "the request") addRow(request.amount);
        if (loses !== "nothing") {
          // Only one request gets lost, so a retry succeeds.
          loses = "nothing";
          throw new TypeError("offline");
        }
      } else {
        server.reads += 1;
        // Adds a row for another amount before each read, which moves rows between pages while the
        // sender is reading them.
        if (isBusy) addRow("500000");
        const page = Number(new URL(String(address)).searchParams.get("page"));
        // Page 2 gives rows 11 to 20. With 30 rows there are three pages, and the 31st opens a
        // fourth.
        const data = sort(history).slice(page * 10 - 10, page * 10);
        reply.withdrawRequests = { data, current_page: page, last_page: Math.ceil(history.length / 10) };
      }
      return { json: async () => reply } as Response;
    });
    return server;
  }

  // `reads` is the number of pages loaded by the first call. It guards the cost: a sorted history
  // needs five at most, and only an unsorted one needs more.
  test.each<[string, lost: Lost, typeof newestFirst, isBusy: boolean, reads: number]>([
    ["newest first", "nothing", newestFirst, false, 2],
    ["newest first", "the request", newestFirst, false, 4],
    ["newest first", "the response", newestFirst, false, 4],
    ["newest first, while others are added", "the response", newestFirst, true, 4],
    ["oldest first", "nothing", oldestFirst, false, 2],
    ["oldest first", "the request", oldestFirst, false, 4],
    ["oldest first", "the response", oldestFirst, false, 5],
    ["oldest first, while others are added", "the response", oldestFirst, true, 4],
    ["unsorted", "nothing", unsorted, false, 4],
    ["unsorted", "the response", unsorted, false, 9],
    ["unsorted, while others are added", "the response", unsorted, true, 11],
  ])("%s: creates one withdrawal when %s is lost", async (_, lost, sort, isBusy, reads) => {
    const server = serve(30, sort, lost, { isBusy });
    const sender = new WithdrawalSender("token", 1001);
    const hasArrived = await sender.create(request);
    // Checked before the retry, whose reads would add to the number. Only a lost request leaves
    // the result in doubt, because a lost response is made up for by the row in the history.
    expect([hasArrived, server.reads]).toEqual([lost !== "the request", reads]);
    advance(10_000);
    if (!hasArrived) expect(await sender.create(request)).toBe(true);
    // The 30 earlier rows plus exactly one, whichever part was lost.
    expect(server.history.filter(({ amount }) => amount === request.amount)).toHaveLength(31);
  });

  // Rows 20 and 21 share a time, and oldest first they fall on pages two and three.
  const lastTwoAtOnce = (id: number) => Math.min(id, 20);
  // Rows 11 to 21 share a time. Newest first, ten of them fill page one and row 11 begins page
  // two.
  const lastElevenAtOnce = (id: number) => Math.min(id, 11);
  // The history starts with 21 rows, so only those added by the sender lack a time.
  const newWithoutTime = (id: number) => (id > 21 ? null : id);
  const newestWithoutTime = (id: number) => (id === 21 ? null : id);

  test.each<[string, Lost, typeof newestFirst, timeOf: (id: number) => number | null]>([
    ["the newest second on the last two pages", "the request", oldestFirst, lastTwoAtOnce],
    ["the newest second on the first two pages", "the request", newestFirst, lastElevenAtOnce],
    ["no time for new requests", "the response", newestFirst, newWithoutTime],
    ["no time for new requests, oldest first", "the response", oldestFirst, newWithoutTime],
    ["no time for the newest earlier request", "the request", newestFirst, newestWithoutTime],
  ])("with %s: creates one withdrawal when %s is lost", async (_, lost, sort, timeOf) => {
    // 21 rows make three pages, the last with a single row, which puts equal or absent times right
    // at a page boundary.
    const { history } = serve(21, sort, lost, { timeOf });
    const sender = new WithdrawalSender("token", 1001);
    expect(await sender.create(request)).toBe(lost === "the response");
    advance(10_000);
    if (lost === "the request") expect(await sender.create(request)).toBe(true);
    expect(history).toHaveLength(22);
  });
});
