/*
 * Checks that submitting a result creates its answers once and replaces them afterwards, including
 * after a timeout that leaves the outcome unknown. A fake `fetch` plays the server and writes the
 * relevant requests to `requests`, and fake timers let minutes pass at once. Each test sets the
 * delay and the log, submits, advances the clock and compares the recorded order of requests.
 */
import type { Job } from "../../../api/records/job";
import type { AuthenticatedData } from "../../../api/records/user";
import { CallResult } from "./CallResult";
import { jobCallVariant, type SubmittedCall } from "./FormVariant";
import { submitCallResult } from "./submitCallResult";

const session = { token: "t", user: { uid: 1001 } } as AuthenticatedData;
const job = { id: 15 } as Job;

/**
 * The requests that the server has received: "POST" or "PUT" for a request that stores answers, and "log 1" for a
 * request for the first page of the call log.
 */
let requests: string[];
/** The server's response time for requests that store answers, in milliseconds. */
let storeDelayMs: number;
/** The job's call log. The server returns it in pages of ten calls and rejects other page sizes. */
let log: { id: number; call_at: number | null; results: unknown[] }[];

beforeEach(() => {
  jest.useFakeTimers();
  requests = [];
  storeDelayMs = 0;
  log = [];
  jest.spyOn(globalThis, "fetch").mockImplementation(async (address, init) => {
    const url = new URL(String(address));
    const reply: Record<string, unknown> = { success: true };
    if (url.pathname.endsWith("/results")) {
      // Recorded before the delay, so a request that later times out still counts as received.
      requests.push(String(init?.method));
      await new Promise((resolve) => setTimeout(resolve, storeDelayMs));
    } else if (url.pathname.endsWith("/jobs/15/calls")) {
      const page = Number(url.searchParams.get("page"));
      requests.push(`log ${page}`);
      // Pages count from 1: page 2 takes the entries at positions 10 to 19. With 35 calls, page 4
      // holds the last five.
      const data = log.slice(page * 10 - 10, page * 10);
      reply.success = url.searchParams.get("limit") === "10";
      reply.calls = { data, current_page: page, last_page: Math.ceil(log.length / 10) };
    }
    return { json: async () => reply } as Response;
  });
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const submit = (result: CallResult, call: SubmittedCall = { id: 987 }) =>
  submitCallResult(session, { variant: jobCallVariant, job, result, call });

test("answers are sent only once, and replaced only once, even if the server needs minutes to store them", async () => {
  storeDelayMs = 290_000;
  const result = new CallResult({ notes: "Wants tea" });
  // Both rounds submit the same `result`, so the second one knows that the answers are stored and
  // sends a PUT. `requests` keeps growing, which is why the second expectation contains the first.
  for (const sentRequests of [["POST"], ["POST", "PUT"]]) {
    const submission = submit(result);
    await jest.advanceTimersByTimeAsync(290_000);
    await submission;
    expect([requests, result.getSnapshot().callSubmited]).toEqual([sentRequests, true]);
  }
});

const newCall = { id: 987 };
const earlierCall = { id: 964, at: 964_000 };
const newestFirst = (calls: typeof log) => calls.reverse();
const oldestFirst = (calls: typeof log) => calls;
/**
 * Groups the calls by the remainder of their id. Call 987 lands at position 20, the first on page
 * 3, where neither end of the log hints at it.
 */
const unsorted = (calls: typeof log) => calls.sort((a, b) => (a.id % 5) - (b.id % 5));

// The last column lists the log pages in the order they are requested. With the newest first, call
// 964 is on page 3, so the search reads 1, 4, 2, 3. The time 975,500 falls between two calls on
// page 2, so the search ends there without a match.
test.each<[string, SubmittedCall, typeof newestFirst, hasAnswers: boolean, pages: number[]]>([
  ["the newest call", newCall, newestFirst, true, [1]],
  ["the newest call, with its id as text", { id: "987" }, newestFirst, true, [1]],
  ["the newest call, without stored answers", newCall, newestFirst, false, [1]],
  ["the newest call in a log that is sorted from old to new", newCall, oldestFirst, true, [1, 4]],
  ["an earlier call", earlierCall, newestFirst, true, [1, 4, 2, 3]],
  ["an earlier call in a log that is sorted from old to new", earlierCall, oldestFirst, true, [1, 4, 3, 2]],
  ["a call in an unsorted log", newCall, unsorted, true, [1, 4, 2, 3]],
  ["a new call that is not in the log", { id: 1 }, newestFirst, false, [1, 4]],
  ["an earlier call that is not in the log", { id: 1, at: 975_500 }, newestFirst, false, [1, 4, 2]],
])(
  "after a timeout, the call log shows whether to create or replace the answers of %s",
  async (_, call, sort, hasAnswers, pages) => {
    log = sort(
      Array.from({ length: 35 }, (_, index) => {
        // The ids run from 953 to 987 in ascending order, so `oldestFirst` can return the list
        // unchanged.
        const id = 953 + index;
        // A call without a time must not end the search.
        const call_at = id === 970 ? null : id * 1000;
        return { id, call_at, results: id === call.id && !hasAnswers ? [] : [{}] };
      }),
    );
    // Far longer than the 300,000 ms that the test waits, so the first attempt fails while its
    // answers are still being stored.
    storeDelayMs = 1_000_000;
    const result = new CallResult({ notes: "Wants tea" });
    // The expectation is attached before the clock moves; otherwise the promise would reject with
    // no handler in place.
    const failed = expect(submit(result, call)).rejects.toThrow("in time");
    await jest.advanceTimersByTimeAsync(300_000);
    await failed;

    storeDelayMs = 0;
    const submission = submit(result, call);
    // Even a delay of 0 uses a timer, which under fake timers fires only when the clock is
    // advanced.
    await jest.advanceTimersByTimeAsync(0);
    await submission;
    expect(requests).toEqual(["POST", ...pages.map((page) => `log ${page}`), hasAnswers ? "PUT" : "POST"]);
  },
);
