/*
 * Runs `sendFiles` with a real outbox and file converter, while the form upload is mocked and a
 * small object takes the place of the core. The mock decides when and how each upload is answered,
 * and the fake core collects the URLs of the messages that are sent. The tests compare these URLs
 * with what is left in the outbox, where a failed message has the status -1.
 */
import { sendForm } from "kit/platform/files/sendForm";
import { Emitter } from "kit/sdk/Emitter";
import type { CorvexCore } from "../../core/CorvexCore";
import type { CorvexSdk } from "../CorvexSdk";
import { createLinkConstants } from "../constants";
import type { CorvexEvents } from "../events";
import { defaultHooks } from "../hostHooks";
import { Outbox } from "../model/Outbox";
import { FileConverter } from "../tools/FileConverter";
import { sendFiles } from "./sendFiles";

jest.mock("kit/platform/files/sendForm", () => ({ sendForm: jest.fn() }));
const post = jest.mocked(sendForm);

const chat = { chatType: 1, chatId: 7 };
/**
 * An http address, so that a row of the second test can check that URLs on this host keep their
 * scheme.
 */
const fileHost = "http://10.0.0.5:8080";

function createSdk() {
  const sent: string[] = [];
  const core = {
    Events: new Emitter(),
    Clock: { now: Date.now },
    authenticatedUser: { userId: 3, corVexUserId: "u3" },
    uniqueId: 100,
    // The counter starts at 100 and is raised by one, so the first message gets the id 101. The
    // form fields and the hash expected below rely on this.
    newUniqueId() {
      this.uniqueId += 1;
    },
    // Records the URLs in the order of the calls, so `sent` shows both which messages went out and
    // in which order.
    newMessage: async ({ file }: { file: { url: string } }) => void sent.push(file.url),
  };
  const host = {
    CorvexCore: core as unknown as CorvexCore,
    EventEmitter: new Emitter<CorvexEvents>(),
    Message: defaultHooks,
  };
  const sdk = {
    ...host,
    Outbox: new Outbox(host),
    FileConverter: new FileConverter(),
    fileHost,
    fileSalt: "k7Rz2mQx9LdWf",
    linkConstants: createLinkConstants({ fileHost, mapsPage: "" }),
  } as unknown as CorvexSdk;
  return { sdk, sent };
}

const createPicture = (name: string) => ({
  name,
  uri: `file:///${name}`,
  mimeType: "image/png",
  size: 9,
  type: 1,
});
/**
 * The default status is the number 1000, which `uploadFile` accepts. `JSON.stringify` leaves out
 * `data` if it is undefined, so a call without arguments gives a successful response without a
 * URL.
 */
const createResponse = (data?: unknown, status: unknown = 1000) => JSON.stringify({ status, data });

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  post.mockReset();
});

test("several files are uploaded in parallel and sent in order", async () => {
  const { sdk, sent } = createSdk();
  // Holds the resolvers in the order in which the uploads started, so that the test can finish
  // them in another order.
  const finishUpload: ((response: string) => void)[] = [];
  post.mockImplementation(() => new Promise((resolve) => finishUpload.push(resolve)));
  sendFiles(sdk, chat, [createPicture("1.png"), createPicture("2.png"), createPicture("3.png")]);
  // Nothing has been awaited yet, so this proves that no upload waits for an earlier one to
  // finish.
  expect(post).toHaveBeenCalledTimes(3);
  expect(post.mock.calls[0]).toEqual([
    `${fileHost}/api/uploadmessagefile`,
    {},
    {
      uid: "u3",
      msgId: "101",
      // The message id, the salt and the user id.
      hash: sdk.FileConverter.MD5("101k7Rz2mQx9LdWfu3"),
      fileToUpload: { uri: "file:///1.png", type: "image/png", name: "1.png" },
    },
  ]);

  // The third upload finishes first, and the second gets a body that is not JSON, which makes
  // `JSON.parse` throw. The third message still has to wait for the first upload.
  finishUpload[2]?.(createResponse("https://files.example.com/3"));
  finishUpload[1]?.("<html>Bad gateway</html>");
  // Moves the clock by 0 ms, which lets the pending promise callbacks run before the check.
  await jest.advanceTimersByTimeAsync(0);
  expect(sent).toEqual([]);
  finishUpload[0]?.(createResponse("https://files.example.com/1"));
  await jest.advanceTimersByTimeAsync(0);
  // The failed second upload is left out but does not hold back the third message, because a
  // message waits until the earlier uploads are settled, not until they succeed.
  expect(sent).toEqual(["https://files.example.com/1", "https://files.example.com/3"]);
  expect(sdk.Outbox.getMessages(chat).map(({ status }) => status)).toEqual([-1]);
});

test.each([
  [
    "an http URL",
    createResponse("http://files.example.com/1?of=http://a"),
    "https://files.example.com/1?of=http://a",
  ],
  ["an http URL on the configured file host", createResponse(`${fileHost}/1`), `${fileHost}/1`],
  ["no URL", createResponse(), undefined],
  ["a status that is a string", createResponse("https://files.example.com/1", "1000"), undefined],
  ["an error status", createResponse("https://files.example.com/1", 1001), undefined],
])("the message fails or gets a safe URL if the upload response has %s", async (_, response, url) => {
  const { sdk, sent } = createSdk();
  post.mockResolvedValue(response);
  sendFiles(sdk, chat, [createPicture("1.png")]);
  await jest.advanceTimersByTimeAsync(0);
  expect(sent).toEqual(url ? [url] : []);
  expect(sdk.Outbox.getMessages(chat).map(({ status }) => status)).toEqual(url ? [] : [-1]);
});
