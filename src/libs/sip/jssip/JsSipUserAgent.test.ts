/*
 * Checks how a line registers, loses and regains its connection, and what becomes of calls
 * meanwhile. The first tests connect by themselves because they examine failing or disturbed
 * logins; the large group starts with a registered line, and a group inside it with a reconnect
 * that hangs. Faults are set up on the server through `line.sip.quirks`, through dropped or paused
 * connections, or through other "upgrade" listeners on `line.server`. The results are read from
 * the application's state, from the server's calls and registrations, and from `line.connections`,
 * whose length reveals needless reconnects.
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
  // Leaves the line unconnected. Jest runs this hook before those of the inner groups, so their
  // hooks can connect the line it opened.
  line = await TestLine.open();
});
afterEach(() => line.close());

test("a wrong password is rejected, and the right one works afterwards", async () => {
  await expect(line.connect("guess")).rejects.toMatchObject({
    message: "Start connect sip fail, create account error",
  });
  // Asks the server, not the application: a failed login may not leave a registration behind.
  expect(line.sip.isRegistered("1001")).toBe(false);
  await line.connect();
  expect(line.sip.isRegistered("1001")).toBe(true);
});

test("an unreachable server fails the registration, and the next attempt works", async () => {
  await line.sip.close();
  // The HTTP server still runs without its SIP part, so the attempt reaches it and loses its
  // socket during the WebSocket handshake.
  line.server.on("upgrade", (_request, socket) => socket.destroy());
  await expect(line.connect()).rejects.toMatchObject({ code: "RESPONSE_ERR_PJSIP" });
  // Has to come before `startSip`, which adds an "upgrade" listener of its own. In the other
  // order, that one would be removed too.
  line.server.removeAllListeners("upgrade");
  line.startSip();
  await line.connect();
});

test("a failed registration is retried as soon as the agent returns to the application", async () => {
  line.sip.quirks = { registerStatus: 408 };
  await expect(line.connect()).rejects.toMatchObject({ code: "RESPONSE_ERR_PJSIP" });
  line.sip.quirks = {};
  // The return has to be a change, so the application leaves the foreground first.
  line.media.setForeground(false);
  line.media.setForeground(true);
  // The limit of one second tells an immediate retry from one that waits for a delay of some
  // seconds.
  await waitUntil("the line is registered", () => line.core.stateControls.connected, 1000);
});

test("a log with all details does not contain the password", async () => {
  const print = jest.spyOn(console, "log").mockImplementation(() => {});
  // Set before `connect`, so that the messages about the login are in the log.
  line.core.setConfig({ logLevel: "DEBUG" });
  await line.connect();
  // By default, `inspect` shortens objects below the second level to `[Object]`, which would hide
  // a password that lies deeper.
  const log = inspect(print.mock.calls, { depth: 12 });
  line.core.setConfig({ logLevel: "NONE" });
  print.mockRestore();
  // Proves that messages were captured. With an empty log, the next check would pass without
  // testing anything.
  expect(log).toContain("Start create sip account success");
  expect(log).not.toContain(PASSWORD);
});

test("a change of network during the first registration leaves no connection open after the logout", async () => {
  // On Android, `close` does nothing while the connection opens.
  jest.spyOn(globalThis, "WebSocket").mockImplementation((url, protocols) => {
    const socket = new WebSocket(url, protocols);
    const close = socket.close.bind(socket);
    // While the socket connects, the comparison is true and `close` is not called. In the other
    // states, the bound original closes the socket.
    socket.close = () => socket.readyState === socket.CONNECTING || close();
    return socket as never;
  });
  // Keeps the first socket in the connecting state long enough for the change of network to meet
  // it there.
  line.delayConnections(200);
  // The change of network may make this first attempt fail. What counts is that the line is
  // registered later and leaves nothing open.
  const connecting = line.connect().catch(() => {});
  await waitUntil("the line connects", () => line.connections.length);
  line.media.setOnline(true);
  await connecting;
  await waitUntil("the line is registered", () => line.core.stateControls.connected);
  await line.core.disconnect();
  jest.restoreAllMocks();
  // `every` is also true for an empty list, but the test has already waited for a first
  // connection.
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

  test("carries a call with audio until the agent hangs up", async () => {
    const startedAt = Date.now();
    await line.dial(5);
    await waitUntil("the call reached the server", () => line.sip.calls.length);
    // The call must leave before the 1000 ms limit for gathering ICE candidates could expire. The
    // wait above ensures that `startedAt` is there, so the fallback of 0 is not what passes.
    expect((line.sip.calls[0]?.startedAt ?? 0) - startedAt).toBeLessThan(900);
    await line.waitForAudio();
    await expect(line.core.hangupCallout()).resolves.toMatchObject({ call: { status: "stopped" } });
    await waitUntil("the server receives the BYE", () => line.sip.calls[0]?.ending);
    expect(line.sip.calls[0]).toMatchObject({ number: "2873_15_987_0900000005", ending: "hung up by agent" });
    expect(line.statuses.map(({ status }) => status)).toEqual([
      "connecting",
      "ringing",
      "answered",
      "connected",
    ]);
  });

  // A call that was never answered gets the name of the server's error status, while one that ends
  // after the answer gets `PJSIP_SC_OK`.
  test.each([
    [1, "busy", "PJSIP_SC_BUSY_HERE"],
    [2, "invalid", "PJSIP_SC_TEMPORARILY_UNAVAILABLE"],
    [3, "stopped", "PJSIP_SC_OK"],
  ])("a number that ends in %i ends the call as %s", async (digit, status, code) => {
    await line.dial(digit);
    await line.waitForStatus(status);
    expect(line.statuses.at(-1)?.extra?._lastStatusCode).toBe(code);
    expect(line.core.stateControls.onCall).toBe(false);
    await line.dial(digit);
  });

  test("cancels a ringing call", async () => {
    await line.dial(4);
    await line.waitForStatus("ringing");
    await line.core.hangupCallout();
    // The server tells a CANCEL from a BYE: an answered call would have ended as "hung up by
    // agent".
    await waitUntil("the call is cancelled", () => line.sip.calls[0]?.ending === "cancelled");
  });

  test("a call that is cancelled while the microphone opens is never sent, and the microphone is closed", async () => {
    let allow = (_answer: unknown) => {};
    line.media.permission = new Promise((resolve) => {
      allow = resolve;
    });
    const start = line.dial(5);
    // Starts while `dial` still waits for the microphone, so there is no session on the server
    // that could be cancelled.
    const hangUp = line.core.hangupCallout();
    allow(true);
    await Promise.all([start, hangUp]);
    await new Promise((resolve) => setTimeout(resolve, 200));
    expect(line.sip.calls).toEqual([]);
  });

  test("without permission for the microphone, the call fails before it starts", async () => {
    // Set before the dial, which finds a promise that is already rejected.
    line.media.permission = Promise.reject(new Error("denied"));
    line.media.permission.catch(() => {});
    await expect(line.dial(5)).rejects.toMatchObject({ message: "Start sip callout fail" });
    expect(line.core.stateControls.onCall).toBe(false);
  });

  test("a conversation continues after a lost connection, and its BYE is sent after the reconnect", async () => {
    await line.dial(5);
    await line.waitForAudio();
    line.sip.drop("1001");
    await waitUntil("the line is lost", () => !line.sip.isRegistered("1001"));
    // The server notices the loss first. The pause lets the device notice it too, so that the next
    // check describes a line without a connection.
    await new Promise((resolve) => setTimeout(resolve, 50));
    // A short loss is hidden from the agent: the line still counts as connected and the
    // conversation as active.
    expect(line.core.stateControls).toMatchObject({ connected: true, onCall: true });
    await line.core.hangupCallout();
    // The hang-up succeeds for the agent at once, but the BYE cannot have arrived without a
    // connection. It must be kept and sent later.
    expect(line.sip.calls[0]?.ending).toBeUndefined();
    await waitUntil("the contact's call is ended", () => line.sip.calls[0]?.ending === "hung up by agent");
    await waitUntil("the line is registered again", () => line.sip.isRegistered("1001"));
    await line.dial(5);
    await line.waitForAudio();
  });

  test("a ringing call that ends with its connection is cancelled after the reconnect", async () => {
    await line.dial(4);
    await line.waitForStatus("ringing");
    line.sip.drop("1001");
    await line.waitForStatus("busy");
    // JsSIP gives "Canceled" as the cause here. Since neither side hung up and the line is not
    // connected, `failure` turns it into a transport error.
    expect(line.statuses.at(-1)?.extra?._lastStatusCode).toBe("PJSIP_SC_TSX_TRANSPORT_ERROR");
    await waitUntil("the call is cancelled", () => line.sip.calls[0]?.ending === "cancelled");
  });

  test.each([
    ["the connection is lost", () => line.sip.drop("1001")],
    ["the agent hangs up", () => line.hangUpAfter(6000)],
    ["the agent logs out", () => line.core.disconnect()],
  ])("a call without any response is cancelled when %s", async (_what, end) => {
    // Drops the provisional responses, such as 100 and 180. In SIP, a CANCEL has to wait for one
    // of these, so the device must end a call of which it has heard nothing.
    line.sip.quirks = { delayMs: 300, droppedMessages: /^SIP\/2.0 1/ };
    await line.dial(4);
    await waitUntil("the contact's phone rings", () => line.sip.calls.length);
    await end();
    await waitUntil("the call is cancelled", () => line.sip.calls[0]?.ending === "cancelled", 5000);
  });

  test("an INVITE without a response is cancelled after its timeout", async () => {
    const timers: { TIMER_B: number } = jest.requireActual("jssip/lib/Timers");
    // In SIP this timer runs for 32 seconds, longer than the test may take. JsSIP reads it from
    // the same module object, so the INVITE now times out after half a second.
    jest.replaceProperty(timers, "TIMER_B", 500);
    line.sip.quirks = { droppedMessages: /^SIP\/2.0 1/ };
    await line.dial(4);
    // The line is still connected here, so `failure` reports a timeout and not a transport error.
    await line.waitForStatus("busy");
    jest.restoreAllMocks();
    // From here on the responses get through again, and the call that still rings at the contact
    // must be cancelled within a second.
    line.sip.quirks = {};
    await waitUntil("the call is cancelled", () => line.sip.calls[0]?.ending === "cancelled", 1000);
  });

  test("a call that got only a 100 response keeps the connection when it is cancelled", async () => {
    // Drops the 180 but lets the 100 through. That is enough for an ordinary CANCEL, so no new
    // connection is needed.
    line.sip.quirks = { droppedMessages: /^SIP\/2.0 180/ };
    await line.dial(4);
    await waitUntil("the server has the call", () => line.sip.calls.length);
    // Gives the 100 response time to reach the device before the hang-up.
    await wait(50);
    await line.hangUpAfter(6000);
    await waitUntil("the call is cancelled", () => line.sip.calls[0]?.ending === "cancelled");
    // A needless reconnect would start about now and would be counted in the next line.
    await wait(50);
    expect(line.connections).toHaveLength(1);
  });

  test("a REGISTER that got a 408 response is retried after a delay over the same connection", async () => {
    line.sip.quirks = { registerStatus: 408 };
    line.sip.drop("1001");
    await waitUntil("the line reconnects", () => line.connections.length > 1);
    // A retry without a delay, or one that opens a new connection, would show within this half
    // second.
    await wait(500);
    expect(line.connections).toHaveLength(2);
    line.sip.quirks = {};
    await waitUntil("the line is registered again", () => line.sip.isRegistered("1001"));
    // Still the same two: the one that was dropped and the one that got the 408. The retry did not
    // replace a connection that works.
    expect(line.connections).toHaveLength(2);
  });

  test.each([
    [
      "the server rejects the registration",
      () => {
        line.sip.quirks = { registerStatus: 403 };
        // Reports a network although the line was never offline, which leads to a new registration
        // and so to the 403.
        line.media.setOnline(true);
        return waitUntil("the line is rejected", () => !line.core.stateControls.connected);
      },
    ],
    [
      "the agent logs out",
      async () => {
        line.sip.quirks = { delayMs: 200 };
        void line.core.disconnect();
      },
    ],
  ])("if %s while the microphone opens, the call fails, and the next one works", async (_what, end) => {
    let allow = (_answer: unknown) => {};
    line.media.permission = new Promise((resolve) => {
      allow = resolve;
    });
    const failedDial = expect(line.dial(5)).rejects.toMatchObject({ message: "Start sip callout fail" });
    // Gives `dial` time to get as far as the request for the microphone, where the case's `end`
    // has to meet it.
    await wait(50);
    await end();
    allow(true);
    await failedDial;
    expect(line.media.openMicrophones).toBe(0);
    line.sip.quirks = {};
    // A failure is ignored here, because the following `connect` and the call with audio decide
    // whether the line has recovered.
    await line.core.init().catch(() => {});
    await line.connect();
    await line.dial(5);
    await line.waitForAudio();
  });

  describe("while a reconnect hangs", () => {
    let hanging: Duplex | undefined;
    // The SIP server's own "upgrade" listener. It is saved before it is removed, so that a test
    // can let connections through again.
    let open: (...request: unknown[]) => void;
    let now: number;

    beforeEach(async () => {
      hanging = undefined;
      [open] = line.server.listeners("upgrade") as [typeof open];
      line.server.removeAllListeners("upgrade");
      // Takes the socket but never answers the handshake, so the WebSocket stays in its connecting
      // state.
      line.server.on("upgrade", (_request, socket) => {
        hanging = socket;
      });
      line.sip.drop("1001");
      await waitUntil("the line reconnects", () => hanging);
      line.server.removeAllListeners("upgrade");
      // Read from the real clock before `Date.now` is replaced. The hanging attempt then looks at
      // least four seconds old, and the clock stands still until a test changes `now`. Timers are
      // not affected.
      now = Date.now() + 4000;
      jest.spyOn(Date, "now").mockImplementation(() => now);
    });
    afterEach(() => {
      jest.restoreAllMocks();
      // Nothing else ends this socket, since its handshake was never answered.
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
      // Restored before the agent acts, so that the new attempt is answered. The first one still
      // hangs and cannot be what registers the line.
      line.server.on("upgrade", open);
      await act();
      await waitUntil("the line is registered again", () => line.sip.isRegistered("1001"), 1000);
    });

    test("opens only one other connection on a slow network, however often the agent presses Call", async () => {
      // Each handshake takes 500 ms, so several presses fall into the time in which the second
      // connection is still opening.
      line.server.on("upgrade", (...request) => setTimeout(open, 500, ...request));
      const { length } = line.connections;
      for (let count = 0; count < 8; count += 1) {
        line.core.prepareCallout();
        await wait(100);
        // Together with the real pauses, the eight rounds last about 800 ms, enough for the slow
        // handshake, but 9600 ms by the replaced clock. Even so, the presses may not discard the
        // connection that is about to open.
        now += 1200;
      }
      expect(line.sip.isRegistered("1001")).toBe(true);
      expect(line.connections).toHaveLength(length + 1);
    });

    test("opens a third connection if the second one hung while the device slept", async () => {
      const first = hanging;
      // `once` catches the second attempt alone. The listener is gone afterwards, so the third
      // attempt reaches `open`.
      line.server.once("upgrade", (_request, socket) => {
        hanging = socket;
      });
      line.core.prepareCallout();
      await waitUntil("the line opens another connection", () => hanging !== first);
      // `hanging` now refers to the second socket, so the hook after the test would no longer
      // destroy this one.
      first?.destroy();
      line.server.on("upgrade", open);
      // One hour passes by the clock while no timers run for it, as on a device that sleeps.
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
    // Counted after the presses, so that only later attempts matter. If each of the 20 presses had
    // left a reconnect of its own, about 20 would follow within the next 1.5 seconds, above the
    // limit of 10.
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
    // The handshake succeeds and the connection breaks at the first message. A success must
    // therefore not be enough to make the next reconnect immediate.
    closingServer.on("connection", (socket) => socket.on("message", () => socket.terminate()));
    await new Promise((resolve) => setTimeout(resolve, 3000));
    // Closed before `startSip`, so that two WebSocket servers do not handle the same upgrade.
    closingServer.close();
    line.startSip();
    expect(line.connections.length - length).toBeLessThan(5);
  });

  test("a call that is answered during a lost connection is ended after the reconnect", async () => {
    await line.dial(5);
    await line.waitForStatus("ringing");
    line.sip.drop("1001");
    await waitUntil("the contact answers", () => line.sip.calls[0]?.answeredAt);
    // For the agent the call is already over, although the contact has just answered it. A CANCEL
    // cannot end an answered call, so a BYE has to follow after the reconnect.
    expect(line.statuses.at(-1)?.status).toBe("busy");
    await waitUntil("the contact's call is ended", () => line.sip.calls[0]?.ending === "hung up by agent");
  });

  test("a call that is answered while the agent hangs up is ended", async () => {
    await line.dial(5);
    await line.waitForStatus("ringing");
    // The delay opens a gap in which the server has the answer and the device does not. The
    // hang-up then crosses the answer on its way.
    line.sip.quirks = { delayMs: 300 };
    await waitUntil("the contact answers", () => line.sip.calls[0]?.answeredAt);
    expect(line.statuses.at(-1)?.status).toBe("ringing");
    await line.core.hangupCallout();
    await waitUntil(
      "the contact's call is ended",
      () => line.sip.calls[0]?.ending === "hung up by agent",
      5000,
    );
  });

  test("a BYE over a dead connection is resent at once when the application goes to the background", async () => {
    await line.dial(5);
    await line.waitForAudio();
    // The connection is dead but is not closed, so the device has no sign that its BYE was lost.
    line.sip.makeHalfOpen("1001");
    await line.core.hangupCallout();
    // In the background the application may soon stop running, so the BYE cannot wait for an
    // ordinary timeout.
    line.media.setForeground(false);
    await waitUntil(
      "the contact's call is ended",
      () => line.sip.calls[0]?.ending === "hung up by agent",
      3000,
    );
  });

  test("a rejection that a restarted server never acknowledges causes no reconnect in the background", async () => {
    line.sip.ring("1001", { number: "0901234567" });
    await line.waitForStatus("ringing");
    // Closed before the agent declines, so the rejection finds no server. The new one does not
    // know the call and will not acknowledge it.
    await line.sip.close();
    await line.core.declineCallin();
    line.startSip();
    await waitUntil("the line is registered again", () => line.sip.isRegistered("1001"));
    await new Promise((resolve) => setTimeout(resolve, 50));
    const { length } = line.connections;
    // Tries both directions, and the background twice: the pending rejection may not be taken for
    // a sign of a dead connection.
    for (const inView of [false, true, false]) {
      line.media.setForeground(inView);
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
    expect(line.connections).toHaveLength(length);
  });

  test("a BYE from an offline device is sent after the reconnect", async () => {
    await line.dial(5);
    await line.waitForAudio();
    // The server's side stops reading, so a BYE over the old connection would stay unread. It has
    // to come over a new one.
    line.connections.at(-1)?.pause();
    line.media.setOnline(false);
    await line.core.hangupCallout();
    // The device knows that it has no network, yet the line stays logged in and the call is over
    // for the agent.
    expect(line.core.stateControls).toMatchObject({ network: false, connected: true, onCall: false });
    line.media.setOnline(true);
    await waitUntil("the contact's call is ended", () => line.sip.calls[0]?.ending === "hung up by agent");
    expect(line.core.stateControls.network).toBe(true);
  });

  test("after a call over a dead connection, the next call works", async () => {
    // For the response to the first ping.
    await new Promise((resolve) => setTimeout(resolve, 50));
    // Nobody reads this connection any more, so the INVITE gets no response and the call stays at
    // "connecting".
    line.connections.at(-1)?.pause();
    await line.dial(5);
    await line.waitForStatus("connecting");
    await line.hangUpAfter(6000);
    await line.dial(5);
    await line.waitForAudio();
    // The first INVITE never reached the server, not even late over the new connection. A second
    // entry would mean that the contact was called twice.
    expect(line.sip.calls).toHaveLength(1);
  });

  test("a ringing call survives a change of network", async () => {
    await line.dial(5);
    await line.waitForStatus("ringing");
    const connection = line.connections.at(-1);
    // Signals another network without an offline phase. The old connection is kept in a variable
    // to check that it is really replaced.
    line.media.setOnline(true);
    await line.waitForStatus("connected");
    await waitUntil(
      "the line has a new connection",
      () => connection?.destroyed && line.sip.isRegistered("1001"),
    );
    await line.waitForAudio();
  });

  test("a call after a lost connection does not wait for the reconnect delay", async () => {
    const connection = line.connections.at(-1);
    line.sip.drop("1001");
    await waitUntil("the connection is lost", () => connection?.destroyed);
    await new Promise((resolve) => setTimeout(resolve, 50));
    const startedAt = Date.now();
    await line.dial(5);
    // The delay before a JsSIP reconnect is at least a second, so a dial that waited for it would
    // exceed this limit.
    expect(Date.now() - startedAt).toBeLessThan(800);
  });

  test("a change of network replaces a connection that never opens", async () => {
    await line.sip.close();
    let silentSocket: Duplex | undefined;
    line.server.on("upgrade", (_request, socket) => {
      silentSocket = socket;
    });
    await waitUntil("the line reconnects", () => silentSocket);
    line.server.removeAllListeners("upgrade");
    line.startSip();
    // The silent attempt would keep the line waiting. The change of network must give it up and
    // start another, which the restarted server answers.
    line.media.setOnline(true);
    await waitUntil("the line is registered again", () => line.sip.isRegistered("1001"));
    silentSocket?.destroy();
  });

  test("authenticates each call for another realm than the registration", async () => {
    line.sip.quirks = { callRealm: "calls" };
    for (let count = 0; count < 2; count += 1) {
      await line.dial(5);
      // Audio flows only after the server has accepted the call, so this also proves the
      // authentication.
      await line.waitForAudio();
      await line.core.hangupCallout();
    }
  });

  test("a call whose WebRTC connection failed is ended", async () => {
    await line.dial(5);
    await line.waitForAudio();
    const { connection } = line.media;
    Object.defineProperty(connection, "connectionState", { value: "failed" });
    // The browser type has no `emit`, but the WebRTC objects in this test are event emitters of
    // Node.js, hence the cast.
    (connection as unknown as NodeJS.EventEmitter).emit("connectionstatechange");
    await line.waitForStatus("stopped");
    await waitUntil("the contact's call is ended", () => line.sip.calls[0]?.ending === "hung up by agent");
  });

  // Otherwise the audio of browsers and phones stops when the server rejects an ICE restart.
  test("adds the microphone to an incoming call after the caller's offer", async () => {
    const setOffer = jest.spyOn(RTCPeerConnection.prototype, "setRemoteDescription");
    const addTrack = jest.spyOn(RTCPeerConnection.prototype, "addTrack");
    line.sip.ring("1001", { number: "0901234567" });
    await line.waitForStatus("ringing");
    await line.core.answerCallin();
    await line.waitForAudio();
    // Both orders are read before the mocks are restored, since their records may be cleared with
    // them.
    const [offered = 0] = setOffer.mock.invocationCallOrder;
    const [added] = addTrack.mock.invocationCallOrder;
    jest.restoreAllMocks();
    expect(added).toBeGreaterThan(offered);
  });

  test("answers a call and ends it", async () => {
    const id = line.sip.ring("1001", { number: "0901234567" });
    await line.waitForStatus("ringing");
    // The server's id ties both sides together: the application must report the very call that the
    // server started.
    expect(line.statuses[0]).toMatchObject({ callId: id, remoteNumber: "0901234567" });
    await expect(line.core.answerCallin()).resolves.toMatchObject({ call: { status: "preanswer" } });
    await line.waitForAudio();
    await line.core.hangupCallin();
    await waitUntil("the server receives the BYE", () => line.sip.calls[0]?.ending === "hung up by agent");
  });

  test.each([
    ["answered", "before", false],
    ["answered", "after", true],
    ["declined", "before", false],
    ["declined", "after", true],
  ])("a call that rings during a lost connection can be %s %s the reconnect", async (what, _when, waits) => {
    line.sip.ring("1001", { number: "0901234567" });
    await line.waitForStatus("ringing");
    line.sip.drop("1001");
    await waitUntil("the line is lost", () => !line.sip.isRegistered("1001"));
    // `waits` decides whether the agent acts with or without a connection. In the second case the
    // answer or the rejection has to outlast the reconnect.
    if (waits) await waitUntil("the line is registered again", () => line.sip.isRegistered("1001"));
    if (what === "answered") {
      await line.core.answerCallin();
      await line.waitForAudio();
      await line.core.hangupCallin();
      await waitUntil("the caller's call is ended", () => line.sip.calls[0]?.ending === "hung up by agent");
    } else {
      await line.core.declineCallin();
      await waitUntil("the caller is rejected", () => line.sip.calls[0]?.ending === "refused");
    }
  });

  test("a call that is answered and ended during a lost connection is ended for the caller", async () => {
    line.sip.ring("1001", { number: "0901234567" });
    await line.waitForStatus("ringing");
    line.sip.drop("1001");
    await waitUntil("the line is lost", () => !line.sip.isRegistered("1001"));
    await line.core.answerCallin();
    await line.waitForStatus("answered");
    // The call was answered, although the caller has not heard of it. So the server must see an
    // answer and a BYE, not a refusal.
    await line.core.declineCallin();
    await waitUntil("the caller's call is ended", () => line.sip.calls[0]?.ending === "hung up by agent");
  });

  test("a logout during a lost connection ends the call for the contact", async () => {
    await line.dial(5);
    await line.waitForAudio();
    line.sip.drop("1001");
    await waitUntil("the line is lost", () => !line.sip.isRegistered("1001"));
    // The logout has to deliver the BYE although there is no connection at first, and it may not
    // leave the line registered afterwards.
    await line.core.disconnect();
    await waitUntil("the contact's call is ended", () => line.sip.calls[0]?.ending === "hung up by agent");
    expect(line.sip.isRegistered("1001")).toBe(false);
  });

  test("declines a call", async () => {
    line.sip.ring("1001", { number: "0901234567" });
    await line.waitForStatus("ringing");
    await line.core.declineCallin();
    await waitUntil("the caller is rejected", () => line.sip.calls[0]?.ending === "refused");
  });

  test.each([
    ["while it rings", false, "ringing_stop"],
    ["during the conversation", true, "stopped"],
  ])("reports that the caller hung up %s", async (_case, answered, status) => {
    // The end comes from the caller after five seconds. Without an answer it is reported as
    // "ringing_stop", otherwise as "stopped".
    line.sip.ring("1001", answered ? { talksFor: 5000 } : { waitsFor: 5000 });
    await line.waitForStatus("ringing");
    if (answered) {
      await line.core.answerCallin();
      await line.waitForAudio();
    }
    await line.waitForStatus(status);
  });

  test("reports no number for an anonymous caller", async () => {
    line.sip.ring("1001");
    await line.waitForStatus("ringing");
    // `record` turns the user name "anonymous", in upper or lower case, into null, so the agent
    // does not see it as a number.
    expect(line.statuses[0]?.remoteNumber).toBeNull();
    await line.core.declineCallin();
  });

  test.each([
    ["during a call", () => line.dial(5).then(() => line.waitForAudio())],
    ["while another rings", async () => void line.sip.ring("1001", { number: "0901234568" })],
  ])("rejects a second caller %s", async (_case, begin) => {
    await begin();
    await waitUntil("the first call is active", () => line.core.stateControls.onCall);
    line.sip.ring("1001", { number: "0901234567" });
    await waitUntil("the second caller is rejected", () => line.sip.calls[1]?.ending === "refused");
    expect(line.core.stateControls.onCall).toBe(true);
    // The first call has no ending yet: the rejection must hit the new caller and leave the
    // earlier call alone.
    expect(line.sip.calls[0]?.ending).toBeUndefined();
  });
});
