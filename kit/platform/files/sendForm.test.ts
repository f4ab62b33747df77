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

/** Like `FormData` on phones, which accepts file records. In Node they would be converted to strings. */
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

test("phones add a file to the form by its URI, without reading its content", async () => {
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

test("an upload is rejected if the connection is lost", async () => {
  const answer = sendForm("http://host/file", {}, { file });
  FakeRequest.last.onerror();
  await expect(answer).rejects.toThrow("Network request failed");
});

test("an upload may take minutes, but times out after one minute without progress", async () => {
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
