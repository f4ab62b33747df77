/*
 * Checks the request layer through the public API functions, with only `fetch` replaced, so URLs,
 * bodies and errors are the ones that callers really get. Each test queues its replies first,
 * calls an API function, then inspects the outcome or the recorded `fetch` calls. The timeout
 * tests leave `fetch` unanswered and move a fake clock instead.
 */
import { Config } from "../Config";
import { updateCallResults } from "./calls";
import { thumbnailUrl, uploadFile } from "./files";
import { getFaqs, getJob, subscribeJob } from "./jobs";
import { RefusedError } from "./request";
import { getUserInfo } from "./user";

const mockFetch = jest.fn();

function mockResponse(reply: unknown) {
  const text = JSON.stringify(reply);
  mockFetch.mockResolvedValueOnce({ json: async () => reply, text: async () => text });
}

beforeEach(() => {
  // Also discards queued replies and the lasting return value of the upload test, which would
  // otherwise leak into the next test.
  mockFetch.mockReset();
  globalThis.fetch = mockFetch;
});

test("a rejected request throws an error with the server's reason", async () => {
  mockResponse({ success: false, reason: "not_qualified" });
  // The promise is kept because one queued reply serves one request; both expectations examine the
  // same rejection.
  const rejectedRequest = subscribeJob("token", 7);
  await expect(rejectedRequest).rejects.toBeInstanceOf(RefusedError);
  await expect(rejectedRequest).rejects.toMatchObject({
    reason: "not_qualified",
    code: null,
    method: "post",
    url: `${Config.API.ROOT_URL}/jobs/7/subscribe`,
  });
});

// Acceptance needs `success` to be exactly true, so even `{ job: {} }`, which has data but no
// `success`, is refused.
test.each([{ success: false, error_code: 404, message: "Gone" }, null, [], { job: {} }])(
  "the response %j is treated as a rejection",
  async (reply) => {
    mockResponse(reply);
    await expect(getJob("token", 7)).rejects.toBeInstanceOf(RefusedError);
  },
);

test("an id cannot change the path of a request", async () => {
  mockResponse({ success: true, job: {} });
  await getJob("token", "7/subscribe?x=1#");
  expect(mockFetch.mock.calls[0][0]).toBe(`${Config.API.ROOT_URL}/jobs/7%2Fsubscribe%3Fx%3D1%23`);
  for (const id of ["", ".", ".."]) {
    await expect(getJob("token", id)).rejects.toThrow("needs an id");
  }
  // The count is still 1 because the three bad ids throw while the URL is built, before `fetch` is
  // reached.
  expect(mockFetch).toHaveBeenCalledTimes(1);
});

test("the URL of a thumbnail contains the picture's whole URL", () => {
  // Unless encoded, the "&" would end the `url` parameter at `id=7` and turn `version=2` into a
  // separate one.
  const picture = "https://files.example/user?id=7&version=2";
  const { searchParams } = new URL(thumbnailUrl(picture, 300));
  expect(Object.fromEntries(searchParams)).toEqual({ size: "300", url: picture });
});

test("query values are encoded, and call results are sent as JSON text in a field", async () => {
  mockResponse({ success: true, faqs: { data: [] } });
  await getFaqs("token", { limit: 100, job_id: 7, search: "phí & thưởng" });
  expect(mockFetch.mock.calls[0][0]).toMatch(/\/faqs\?limit=100&job_id=7&search=ph%C3%AD%20%26%20th/);

  mockResponse({ success: true });
  await updateCallResults("token", 9, [{ enquiry_id: "1", data: "Có" }]);
  const [address, { method, body }] = mockFetch.mock.calls[1];
  expect([method, address]).toEqual(["PUT", `${Config.API.ROOT_URL}/calls/9/results`]);
  // Parsed twice: the body is JSON, and its `results` field is itself JSON text.
  expect(JSON.parse(JSON.parse(body).results)).toEqual([{ enquiry_id: "1", data: "Có" }]);
});

test("the URL of a thumbnail contains the whole URL of its picture", () => {
  // Covers the "#" as well: unencoded, it would start a fragment, and `#1` would be missing from
  // `url`.
  const picture = "https://files.example/a.png?version=2&key=x#1";
  const { searchParams } = new URL(thumbnailUrl(picture, 300));
  expect(Object.fromEntries(searchParams)).toEqual({ size: "300", url: picture });
});

describe("a request without a response", () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test.each([
    ["after the given time", { timeout: 30_000 }, 30_000],
    ["after a minute", undefined, 60_000],
  ])("times out %s, and leaves no timer after a response", async (_, options, timeoutMs) => {
    mockFetch.mockReturnValueOnce(new Promise(() => {}));
    const onError = jest.fn();
    // The handler is attached before the clock moves, so the rejection never counts as unhandled.
    getUserInfo("token", options).catch(onError);
    // Stops one millisecond early, at 29,999 or 59,999, to pin the exact limit.
    await jest.advanceTimersByTimeAsync(timeoutMs - 1);
    expect(onError).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(1);
    expect(onError).toHaveBeenCalledTimes(1);

    mockResponse({ success: true, user: {} });
    await getUserInfo("token", options);
    // A timer left behind after the reply would make this count 1.
    expect(jest.getTimerCount()).toBe(0);
  });

  test("does not time out while it uploads a file", async () => {
    mockFetch.mockReturnValue(new Promise(() => {}));
    const onError = jest.fn();
    uploadFile("token", { file: { uri: "", type: "video/mp4", name: "" }, folder: "kyc/7" }).catch(onError);
    // Ten minutes, ten times the default timeout, which uploads do not get.
    await jest.advanceTimersByTimeAsync(600_000);
    expect(onError).not.toHaveBeenCalled();
  });
});
