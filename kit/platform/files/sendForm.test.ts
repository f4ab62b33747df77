// Tests the real sendForm and postForm, which these first two statements load even where mocks are
// registered for them. MockRequest takes the place of XMLHttpRequest: sendForm sends the request
// before it returns, so a test can take it from MockRequest.last and fire load, error or progress
// events by hand. Fake timers replace the minutes of waiting.
jest.unmock("./postForm");
const { sendForm } = jest.requireActual<typeof import("./sendForm")>("./sendForm");

class MockRequest {
  static last: MockRequest;
  headers: Record<string, string> = {};
  requestLine = "";
  form?: FormData;
  responseText = "";
  upload = { onprogress: () => {} };
  onload = () => {};
  onerror = () => {};
  onabort = () => {};

  constructor() {
    MockRequest.last = this;
  }
  open(method: string, url: string) {
    this.requestLine = `${method} ${url}`;
  }
  setRequestHeader(name: string, value: string) {
    this.headers[name] = value;
  }
  send(form: FormData) {
    this.form = form;
  }
  /**
   * Aborting fires onabort, as in browsers, and this is how the timeout rejects the upload.
   */
  abort() {
    this.onabort();
  }
}

/** Like `FormData` on phones, which accepts file records. In Node they would be converted to strings. */
class MockFormData {
  parts: [string, unknown][] = [];
  append(name: string, value: unknown) {
    this.parts.push([name, value]);
  }
}

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(globalThis, { XMLHttpRequest: MockRequest, FormData: MockFormData });
});

afterEach(() => {
  // However an upload ends, it must have cleared its timeout.
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});

const file = { uri: "file:///video.mp4", type: "video/mp4", name: "video.mp4" };

test("phones add a file to the form by its URI, without reading its content", async () => {
  const response = sendForm(
    "http://host/file",
    { Authorization: "Bearer t" },
    { file: [file, file], folder: "kyc/7" },
  );
  const request = MockRequest.last;
  expect(request.requestLine).toBe("POST http://host/file");
  expect(request.headers).toEqual({ Authorization: "Bearer t" });
  expect(request.form).toEqual({
    parts: [
      ["file", file],
      ["file", file],
      ["folder", "kyc/7"],
    ],
  });
  request.responseText = '{"status":true}';
  request.onload();
  expect(await response).toBe('{"status":true}');
});

test("an upload is rejected if the connection is lost", async () => {
  const response = sendForm("http://host/file", {}, { file });
  MockRequest.last.onerror();
  await expect(response).rejects.toThrow("Network request failed");
});

test("an upload may take minutes, but times out after one minute without progress", async () => {
  const response = sendForm("http://host/file", {}, { file });
  // The expectation is attached before the timeout fires, so the rejection does not count as
  // unhandled.
  const failed = expect(response).rejects.toThrow("Network request failed");
  const onAbort = jest.spyOn(MockRequest.last, "abort");
  for (let minute = 0; minute < 5; minute += 1) {
    // Five gaps of 59 seconds make 295 seconds in total, yet no gap reaches the limit of 60.
    jest.advanceTimersByTime(59_000);
    MockRequest.last.upload.onprogress();
  }
  expect(onAbort).not.toHaveBeenCalled();
  jest.advanceTimersByTime(60_000);
  await failed;
});
