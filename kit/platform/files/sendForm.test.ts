jest.unmock("./postForm");
const { sendForm } = jest.requireActual<typeof import("./sendForm")>("./sendForm");

class FakeRequest {
  static last: FakeRequest;
  headers: Record<string, string> = {};
  address = "";
  form?: FormData;
  responseText = "";
  upload = { onprogress: () => {} };
  onload = () => {};
  onerror = () => {};
  onabort = () => {};

  constructor() {
    FakeRequest.last = this;
  }
  open(method: string, url: string) {
    this.address = `${method} ${url}`;
  }
  setRequestHeader(name: string, value: string) {
    this.headers[name] = value;
  }
  send(form: FormData) {
    this.form = form;
  }
  abort() {
    this.onabort();
  }
}

/** A phone's form keeps file records as they are; Node's would turn them into text. */
class PhoneForm {
  parts: [string, unknown][] = [];
  append(name: string, value: unknown) {
    this.parts.push([name, value]);
  }
}

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(globalThis, { XMLHttpRequest: FakeRequest, FormData: PhoneForm });
});

afterEach(() => {
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});

const file = { uri: "file:///video.mp4", type: "video/mp4", name: "video.mp4" };

test("a phone hands over the address of a file, never its content", async () => {
  const answer = sendForm(
    "http://host/file",
    { Authorization: "Bearer t" },
    { file: [file, file], folder: "kyc/7" },
  );
  const request = FakeRequest.last;
  expect(request.address).toBe("POST http://host/file");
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
  expect(await answer).toBe('{"status":true}');
});

test("a lost connection rejects", async () => {
  const answer = sendForm("http://host/file", {}, { file });
  FakeRequest.last.onerror();
  await expect(answer).rejects.toThrow("Network request failed");
});

test("an upload may take long, but not fall silent", async () => {
  const answer = sendForm("http://host/file", {}, { file });
  const failed = expect(answer).rejects.toThrow("Network request failed");
  const onAbort = jest.spyOn(FakeRequest.last, "abort");
  for (let minute = 0; minute < 5; minute += 1) {
    jest.advanceTimersByTime(59_000);
    FakeRequest.last.upload.onprogress();
  }
  expect(onAbort).not.toHaveBeenCalled();
  jest.advanceTimersByTime(60_000);
  await failed;
});
