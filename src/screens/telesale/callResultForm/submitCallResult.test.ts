import type { Job } from "../../../api/records/job";
import type { AuthenticatedData } from "../../../api/records/user";
import { CallResult } from "./CallResult";
import { jobCallHost } from "./CallResultHost";
import { submitCallResult } from "./submitCallResult";

const session = { token: "t", user: { uid: 1001 } } as AuthenticatedData;
const job = { id: 15 } as Job;

/** Requests with answers to store, and pages of the call log that were read. */
let sent: string[];
/** Milliseconds that the server takes to store answers. */
let storing: number;
let log: { id: number; results: unknown[] }[][];

beforeEach(() => {
  jest.useFakeTimers();
  sent = [];
  storing = 0;
  log = [];
  jest.spyOn(globalThis, "fetch").mockImplementation(async (address, init) => {
    const url = new URL(String(address));
    const reply: Record<string, unknown> = { success: true };
    if (url.pathname.endsWith("/results")) {
      sent.push(String(init?.method));
      await new Promise((resolve) => setTimeout(resolve, storing));
    } else if (url.pathname.endsWith("/jobs/15/calls")) {
      const page = Number(url.searchParams.get("page"));
      sent.push(`log ${page}`);
      reply.calls = { data: log[page - 1] ?? [], current_page: page, last_page: log.length };
    }
    return { json: async () => reply } as Response;
  });
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const submit = (result: CallResult) =>
  submitCallResult(session, { host: jobCallHost, job, result, call: { id: 987 } });

test("a server that takes minutes to store answers gets them once", async () => {
  storing = 290_000;
  const result = new CallResult({ notes: "Wants tea" });
  const submitted = submit(result);
  await jest.advanceTimersByTimeAsync(290_000);
  await submitted;
  expect([sent, result.getSnapshot().callSubmited]).toEqual([["POST"], true]);
});

test.each([
  ["stored answers are replaced", [[{ id: 999, results: [] }], [{ id: 987, results: [{}] }], []], "PUT", 2],
  ["a call without answers gets them", [[{ id: 987, results: [] }], []], "POST", 1],
  ["so does one that the log does not have", [[{ id: 999, results: [{}] }], []], "POST", 2],
])("when no answer came, the whole call log tells what to do: %s", async (_, pages, method, read) => {
  log = pages;
  storing = 1_000_000;
  const result = new CallResult({ notes: "Wants tea" });
  const failed = expect(submit(result)).rejects.toThrow("in time");
  await jest.advanceTimersByTimeAsync(300_000);
  await failed;

  storing = 0;
  const submitted = submit(result);
  await jest.advanceTimersByTimeAsync(0);
  await submitted;
  expect(sent).toEqual(["POST", ...["log 1", "log 2"].slice(0, read), method]);
});
