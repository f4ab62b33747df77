/*
 * Tests the registration of a line and its recovery after failures, through real WebSocket
 * connections to a test server. Each test opens its own line, disturbs it, and then checks whether
 * the agent is registered and how many connections were opened. Disturbances come from the quirks
 * of the SIP server, from replaced "upgrade" listeners of the HTTP server, and from simulated
 * changes of network or foreground. A replaced listener has to be removed before the normal server
 * can accept connections again.
 */
import type { Duplex } from "node:stream";
import { inspect } from "node:util";
import { wait } from "kit/sdk/timeout";
import { WebSocket, WebSocketServer } from "ws";
import { PASSWORD, TestLine, waitUntil } from "../../../testing/TestLine";

// After a lost connection, JsSIP waits some seconds before it reconnects.
jest.setTimeout(15000);

let line: TestLine;

beforeEach(async () => {
  line = await TestLine.open();
});
afterEach(() => line.close());

test("a wrong password is rejected, and the right one works afterwards", async () => {
  await expect(line.connect("guess")).rejects.toMatchObject({
    message: "Start connect sip fail, create account error",
  });
  expect(line.sip.isRegistered("1001")).toBe(false);
  await line.connect();
  expect(line.sip.isRegistered("1001")).toBe(true);
});

test("an unreachable server fails the registration, and the next attempt works", async () => {
  await line.sip.close();
  // The socket is destroyed before the WebSocket opens. The account is then disconnected without
  // ever having been registered, which it reports as a failure instead of retrying silently.
  line.server.on("upgrade", (_request, socket) => socket.destroy());
  await expect(line.connect()).rejects.toMatchObject({ code: "RESPONSE_ERR_PJSIP" });
  line.server.removeAllListeners("upgrade");
  line.startSip();
  await line.connect();
});

test("a failed registration is retried as soon as the agent returns to the application", async () => {
  line.sip.quirks = { registerStatus: 408 };
  await expect(line.connect()).rejects.toMatchObject({ code: "RESPONSE_ERR_PJSIP" });
  line.sip.quirks = {};
  // The foreground has to be left first, so that the return is a change. The limit of one second
  // below is shorter than the account's retry delay of five seconds, so a delayed retry would not
  // pass.
  line.media.setForeground(false);
  line.media.setForeground(true);
  await waitUntil("the line is registered", () => line.core.stateControls.connected, 1000);
});

test("a log with all details does not contain the password", async () => {
  const print = jest.spyOn(console, "log").mockImplementation(() => {});
  line.core.setConfig({ logLevel: "DEBUG" });
  await line.connect();
  // By default, `inspect` shortens deeply nested objects to "[Object]", which could hide a
  // password in a payload.
  const log = inspect(print.mock.calls, { depth: 12 });
  line.core.setConfig({ logLevel: "NONE" });
  print.mockRestore();
  // Proves that the details were recorded at all. With an empty log, the next check would pass
  // without testing anything.
  expect(log).toContain("Start create sip account success");
  expect(log).not.toContain(PASSWORD);
});

test("a change of network during the first registration leaves no connection open after the logout", async () => {
  // On Android, `close` does nothing while the connection opens.
  jest.spyOn(globalThis, "WebSocket").mockImplementation((url, protocols) => {
    // This is the class imported from "ws", not the mocked global one, so the mock does not call
    // itself.
    const socket = new WebSocket(url, protocols);
    const close = socket.close.bind(socket);
    socket.close = () => socket.readyState === socket.CONNECTING || close();
    return socket as never;
  });
  // Keeps the first connection in its opening state long enough for the change of network to
  // happen during it.
  line.delayConnections(200);
  // The change of network may fail this first attempt. Only the later registration matters here.
  const connecting = line.connect().catch(() => {});
  await waitUntil("the line connects", () => line.connections.length);
  line.media.setOnline(true);
  await connecting;
  await waitUntil("the line is registered", () => line.core.stateControls.connected);
  await line.core.disconnect();
  jest.restoreAllMocks();
  await waitUntil(
    "every connection is closed",
    () => line.connections.every(({ destroyed }) => destroyed),
    1000,
  );
});

describe("a registered line", () => {
  beforeEach(() => line.connect());

  test("unregisters at the logout", async () => {
    await line.core.disconnect();
    expect(line.sip.isRegistered("1001")).toBe(false);
  });

  test("a REGISTER that got a 408 response is retried after a delay over the same connection", async () => {
    line.sip.quirks = { registerStatus: 408 };
    line.sip.drop("1001");
    await waitUntil("the line reconnects", () => line.connections.length > 1);
    // Much shorter than the retry delay of five seconds: a line that answered the 408 response
    // with an immediate reconnect would show a third connection here.
    await wait(500);
    expect(line.connections).toHaveLength(2);
    line.sip.quirks = {};
    await waitUntil("the line is registered again", () => line.sip.isRegistered("1001"));
    expect(line.connections).toHaveLength(2);
  });

  describe("while a reconnect hangs", () => {
    let hanging: Duplex | undefined;
    let open: (...request: unknown[]) => void;
    let now: number;

    beforeEach(async () => {
      hanging = undefined;
      // The normal listener is kept, so that a test can install it again when the server should
      // recover.
      [open] = line.server.listeners("upgrade") as [typeof open];
      line.server.removeAllListeners("upgrade");
      line.server.on("upgrade", (_request, socket) => {
        // The request is never answered, so the client's WebSocket neither opens nor fails.
        hanging = socket;
      });
      line.sip.drop("1001");
      await waitUntil("the line reconnects", () => hanging);
      line.server.removeAllListeners("upgrade");
      // Makes the hanging attempt look four seconds older without a real wait. From here on the
      // mocked clock stands still unless a test moves it, while timers run in real time.
      now = Date.now() + 4000;
      jest.spyOn(Date, "now").mockImplementation(() => now);
    });
    afterEach(() => {
      jest.restoreAllMocks();
      hanging?.destroy();
    });

    test.each([
      ["presses Call", () => line.dial(5)],
      [
        "returns to the application",
        async () => {
          line.media.setForeground(false);
          line.media.setForeground(true);
        },
      ],
    ])("opens another connection when the agent %s", async (_what, act) => {
      line.server.on("upgrade", open);
      await act();
      await waitUntil("the line is registered again", () => line.sip.isRegistered("1001"), 1000);
    });

    test("opens only one other connection on a slow network, however often the agent presses Call", async () => {
      // Each connection opens 500 ms late, so several presses fall into the time in which the
      // second attempt is still opening.
      line.server.on("upgrade", (...request) => setTimeout(open, 500, ...request));
      const { length } = line.connections;
      for (let count = 0; count < 8; count += 1) {
        line.core.prepareCallout();
        await wait(100);
        // Eight rounds take about 800 ms in real time, but 9600 ms on the mocked clock. The
        // attempt opens after about five rounds, when it looks some six seconds old, and must not
        // have been replaced by then.
        now += 1200;
      }
      expect(line.sip.isRegistered("1001")).toBe(true);
      expect(line.connections).toHaveLength(length + 1);
    });

    test("opens a third connection if the second one hung while the device slept", async () => {
      const first = hanging;
      // Only the second attempt hangs this way. `hanging` then refers to its socket, which
      // `afterEach` destroys, so the first socket has to be destroyed in the test.
      line.server.once("upgrade", (_request, socket) => {
        hanging = socket;
      });
      line.core.prepareCallout();
      await waitUntil("the line opens another connection", () => hanging !== first);
      first?.destroy();
      line.server.on("upgrade", open);
      // One hour, as if the device had slept while the second attempt was pending.
      now += 3_600_000;
      line.core.prepareCallout();
      await waitUntil("the line is registered again", () => line.sip.isRegistered("1001"), 1000);
    });
  });

  test("presses of Call while the server is down do not multiply the reconnects", async () => {
    await line.sip.close();
    line.server.on("upgrade", (_request, socket) => socket.destroy());
    // JsSIP then waits only one second before each attempt.
    jest.spyOn(Math, "random").mockReturnValue(0);
    for (let count = 0; count < 20; count += 1) {
      line.core.prepareCallout();
      await wait(20);
    }
    // Counted after the presses, so that only the reconnects that follow by themselves are
    // measured. One chain with a delay of a second makes one or two attempts in 1500 ms, whereas a
    // chain for each of the 20 presses would exceed the limit of ten.
    const { length } = line.connections;
    await wait(1500);
    jest.restoreAllMocks();
    line.server.removeAllListeners("upgrade");
    line.startSip();
    expect(line.connections.length - length).toBeLessThan(10);
  });

  test("a server that closes every connection is not flooded with reconnects", async () => {
    const { length } = line.connections;
    await line.sip.close();
    const closingServer = new WebSocketServer({ server: line.server });
    // The connection opens normally and is cut at its first message. The line thus sees connects
    // that succeed but never lead to a registration.
    closingServer.on("connection", (socket) => socket.on("message", () => socket.terminate()));
    await new Promise((resolve) => setTimeout(resolve, 3000));
    closingServer.close();
    line.startSip();
    expect(line.connections.length - length).toBeLessThan(5);
  });

  test("a call after a lost connection does not wait for the reconnect delay", async () => {
    const connection = line.connections.at(-1);
    line.sip.drop("1001");
    await waitUntil("the connection is lost", () => connection?.destroyed);
    // The server's side is closed first. This gives the client a moment to notice the loss, so
    // that the call really starts without a connection.
    await new Promise((resolve) => setTimeout(resolve, 50));
    const startedAt = Date.now();
    await line.dial(5);
    // The account waits at least one second before it reconnects by itself, so a call within 800
    // ms must have skipped that delay.
    expect(Date.now() - startedAt).toBeLessThan(800);
  });

  test("a change of network replaces a connection that never opens", async () => {
    await line.sip.close();
    let silentSocket: Duplex | undefined;
    line.server.on("upgrade", (_request, socket) => {
      silentSocket = socket;
    });
    await waitUntil("the line reconnects", () => silentSocket);
    // Later requests must reach the restarted server. The silent socket stays open, so the line
    // can only recover by giving it up.
    line.server.removeAllListeners("upgrade");
    line.startSip();
    line.media.setOnline(true);
    await waitUntil("the line is registered again", () => line.sip.isRegistered("1001"));
    silentSocket?.destroy();
  });
});
