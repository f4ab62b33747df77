/*
 * Tests the HTTP client against a real local server, which records each request and then answers
 * with an error status. The tests compare what arrived in the shared list with what was sent, so
 * the list is emptied before each test. The last two tests don't contact the server: one replaces
 * HttpClient.post, the other checks a URL conversion.
 */
import { createServer, type IncomingHttpHeaders, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { sendForm } from "kit/platform/files/sendForm.web";
import { DiagnosticLog } from "./DiagnosticLog";
import { HttpClient } from "./HttpClient";

interface ReceivedRequest {
  method: string;
  url: string;
  headers: IncomingHttpHeaders;
  body: string;
}

let server: Server;
let serverUrl: string;
const received: ReceivedRequest[] = [];

beforeAll(async () => {
  server = createServer(async (request, response) => {
    const chunks: Buffer[] = [];
    // The body arrives in chunks, so the request is recorded only after all of them have been
    // read, and before the response is sent.
    for await (const chunk of request) {
      chunks.push(chunk);
    }
    const { method = "", url = "", headers } = request;
    received.push({ method, url, headers, body: Buffer.concat(chunks).toString() });
    // Every status is an error. A response with a JSON body still resolves, so callers have to
    // look at its success field.
    response.statusCode = url.startsWith("/html") ? 502 : 500;
    response.end(url.startsWith("/html") ? "<html>Bad gateway</html>" : '{"success":false,"code":3}');
  });
  // Port 0 lets the system choose a free port, which is known only once the server is listening.
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  serverUrl = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});

afterAll(() => {
  // Ends connections that are kept alive, which could otherwise keep the server from closing.
  server.closeAllConnections();
  server.close();
});

beforeEach(() => {
  received.length = 0;
});

test("get sends its data as an escaped query string", async () => {
  // Unescaped, the & would split the value and the + would be read back as a space.
  const text = "a&b=c+d é?#";
  const response = await HttpClient.get({
    url: `${serverUrl}/jobs`,
    token: "t",
    data: { page: 2, text, all: true },
  });
  expect(response).toEqual({ success: false, code: 3 });

  const query = new URL(serverUrl + received[0]?.url).searchParams;
  expect([...query]).toEqual([
    ["page", "2"],
    ["text", text],
    ["all", "true"],
  ]);
  expect(received[0]?.headers).toMatchObject({
    accept: "application/json",
    debug: "1000",
    authorization: "Bearer t",
  });
});

test.each([[undefined], [null], [{}]])("get adds no query for %p", async (data) => {
  await HttpClient.get({ url: `${serverUrl}/jobs`, data });
  expect(received[0]?.url).toBe("/jobs");
  expect(received[0]?.headers.authorization?.trim()).toBe("Bearer");
});

test.each([
  ["post", "POST"],
  ["put", "PUT"],
  ["delete", "DELETE"],
] as const)("%s sends its data as JSON", async (operation, method) => {
  const url = `${serverUrl}/calls`;
  await HttpClient[operation]({ url, token: "t", data: { a: 1 } });
  // Null is sent as the JSON text "null", while missing data gives an empty body.
  await HttpClient[operation]({ url, data: null });
  await HttpClient[operation]({ url });
  expect(received.map(({ body }) => body)).toEqual(['{"a":1}', "null", ""]);
  expect(received[0]).toMatchObject({ method, headers: { "content-type": "application/json" } });
  expect(received[0]?.headers.debug).toBeUndefined();
});

test("rejects if the URL is empty, the server is unreachable or the response is not JSON", async () => {
  await expect(HttpClient.get({ url: "" })).rejects.toThrow("url param is missing");
  await expect(HttpClient.upload({ url: "" })).rejects.toThrow("url param is missing");
  // Empty URLs must be rejected before anything is sent.
  expect(received).toHaveLength(0);
  await expect(HttpClient.post({ url: `${serverUrl}/html` })).rejects.toThrow();
  await expect(HttpClient.get({ url: "http://127.0.0.1:1/" })).rejects.toThrow();
});

test("browsers upload a form with the content of its files", async () => {
  // The two types differ on purpose: the uploaded part must carry image/jpeg from the type field,
  // not text/plain from the data URL.
  const file = { uri: "data:text/plain,front%20side", type: "image/jpeg", name: "card.jpg" };
  const fields = { file, folder: "kyc/7" };
  expect(await sendForm(`${serverUrl}/file`, { Authorization: "Bearer t" }, fields)).toContain("success");

  const [request] = received;
  expect(request?.headers["content-type"]).toMatch(/^multipart\/form-data; boundary=/);
  expect(request?.body).toMatch(
    /name="file"; filename="card.jpg"\r\nContent-Type: image\/jpeg\r\n\r\nfront side\r\n/,
  );
  expect(request?.body).toMatch(/name="folder"\r\n\r\nkyc\/7\r\n/);
});

test("DiagnosticLog.send ignores network errors", async () => {
  const post = jest.spyOn(HttpClient, "post").mockRejectedValueOnce(new Error("offline"));
  DiagnosticLog.send("t", { type: "click_banner", data: { id: 1 }, extra: null });
  // Gives the rejection time to be handled before the test ends.
  await new Promise((resolve) => setTimeout(resolve, 0));
  expect(post).toHaveBeenCalledWith({
    url: expect.stringMatching(/^http.*\/api\/v1\/log$/),
    token: "t",
    data: { type: "click_banner", data: { id: 1 }, extra: null },
  });
});

test.each([
  ["HTTP://a.vn/http://b", "https://a.vn/http://b"],
  ["https://a.vn", "https://a.vn"],
  ["ftp://a.vn", "ftp://a.vn"],
  ["", ""],
  [7, ""],
])("makeSureHTTPSUrl(%p) is %p", (url, expected) => {
  expect(HttpClient.makeSureHTTPSUrl(url)).toBe(expected);
});
