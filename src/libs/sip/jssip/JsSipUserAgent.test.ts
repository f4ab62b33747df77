import { createServer, type Server } from "node:http";
import type { AddressInfo, Socket } from "node:net";
import type { Duplex } from "node:stream";
import { inspect } from "node:util";
import { SipServer } from "../../../../sandbox/sip/SipServer";
import type { SipCallResult } from "../callResults";
import { SipCore } from "../SipCore";
import { installBrowserGlobals, NodeMedia } from "../testing/nodeMedia";
import { JsSipUserAgent } from "./JsSipUserAgent";

installBrowserGlobals();
// A lost connection comes back after some seconds.
jest.setTimeout(15000);

const PASSWORD = "line password";
const authenticationData = { name: "1001", username: "1001", password: PASSWORD };

let server: Server;
let connections: Socket[];
let sip: SipServer;
let port: number;
let core: SipCore;
let media: NodeMedia;
let statuses: SipCallResult[];

async function until(what: string, test: () => unknown, limit = 20_000): Promise<void> {
  for (const end = Date.now() + limit; !test(); ) {
    if (Date.now() > end) throw new Error(`Waited in vain until ${what}`);
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}

const untilStatus = (status: string) =>
  until(`the call is ${status}, after ${JSON.stringify(statuses)}`, () => statuses.at(-1)?.status === status);

/** Connected, and the other side can be heard. */
async function untilTalking(): Promise<void> {
  await untilStatus("connected");
  const { heardPackets } = media;
  await until("the other side is heard", () => media.heardPackets > heardPackets + 2);
}

const dial = (digit: number) => {
  statuses = [];
  return core.startCallout({ phoneNumber: `2873_15_987_090 000 000${digit}` });
};

const startSip = () =>
  new SipServer({
    server,
    path: "/sip",
    passwordOf: (user) => (user === "1001" ? PASSWORD : undefined),
    pace: 0.1,
  });

beforeEach(async () => {
  server = createServer();
  connections = [];
  server.on("connection", (socket) => connections.push(socket));
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  port = (server.address() as AddressInfo).port;
  sip = startSip();
  media = new NodeMedia();
  statuses = [];
  const webSocketUrl = `ws://127.0.0.1:${port}/sip`;
  core = new SipCore({ webSocketUrl, createUserAgent: async () => new JsSipUserAgent(webSocketUrl, media) });
  const handler = (_error: null, result: SipCallResult) => void statuses.push(result);
  core.listen({ name: "EVENT_NAME_ON_CALLOUT_STATUS_CHANGED", handler });
  core.listen({ name: "EVENT_NAME_ON_CALLIN_STATUS_CHANGED", handler });
  core.listen({ name: "EVENT_NAME_ON_CALLIN_START", handler });
  await core.init();
});

afterEach(async () => {
  await core.disconnect().catch(() => {});
  await sip.close();
  await new Promise((resolve) => server.close(resolve));
  expect(media.openMicrophones).toBe(0);
});

const connect = () => core.connect({ authenticationData });

test("a wrong password is refused, and the right one is tried after it", async () => {
  const wrong = { ...authenticationData, password: "guess" };
  await expect(core.connect({ authenticationData: wrong })).rejects.toMatchObject({
    message: "Start connect sip fail, create account error",
  });
  expect(sip.registered("1001")).toBe(false);
  await connect();
  expect(sip.registered("1001")).toBe(true);
});

test("a server that cannot be reached is a failed registration, not a blocked one", async () => {
  await sip.close();
  server.on("upgrade", (_request, socket) => socket.destroy());
  await expect(connect()).rejects.toMatchObject({ code: "RESPONSE_ERR_PJSIP" });
  server.removeAllListeners("upgrade");
  sip = startSip();
  await connect();
});

test("a line whose every step is written registers, and its password is never written", async () => {
  const write = jest.spyOn(console, "log").mockImplementation(() => {});
  core.setConfig({ logLevel: "DEBUG" });
  await connect();
  const written = inspect(write.mock.calls, { depth: 12 });
  core.setConfig({ logLevel: "NONE" });
  write.mockRestore();
  expect(written).toContain("Start create sip account success");
  expect(written).not.toContain(PASSWORD);
});

describe("a registered line", () => {
  beforeEach(connect);

  test("logs out at the server", async () => {
    await core.disconnect();
    expect(sip.registered("1001")).toBe(false);
  });

  test("carries a call with sound until the agent hangs up", async () => {
    const startedAt = Date.now();
    await dial(5);
    await until("the call reached the server", () => sip.calls.length);
    expect((sip.calls[0]?.startedAt ?? 0) - startedAt).toBeLessThan(900);
    await untilTalking();
    await expect(core.hangupCallout()).resolves.toMatchObject({ call: { status: "stopped" } });
    await until("the server knows", () => sip.calls[0]?.ending);
    expect(sip.calls[0]).toMatchObject({ number: "2873_15_987_0900000005", ending: "hung up by agent" });
    expect(statuses.map(({ status }) => status)).toEqual(["connecting", "ringing", "answered", "connected"]);
  });

  test.each([
    [1, "busy", "PJSIP_SC_BUSY_HERE"],
    [2, "invalid", "PJSIP_SC_TEMPORARILY_UNAVAILABLE"],
    [3, "stopped", "PJSIP_SC_OK"],
  ])("a number that ends in %i ends the call as %s", async (digit, status, code) => {
    await dial(digit);
    await untilStatus(status);
    expect(statuses.at(-1)?.extra?._lastStatusCode).toBe(code);
    expect(core.stateControls.onCall).toBe(false);
    await dial(digit);
  });

  test("gives up a ringing call", async () => {
    await dial(4);
    await untilStatus("ringing");
    await core.hangupCallout();
    await until("the contact's phone is silent", () => sip.calls[0]?.ending === "cancelled");
  });

  test("a call given up during the question for the microphone never leaves, and the microphone is off", async () => {
    let allow = (_answer: unknown) => {};
    media.question = new Promise((resolve) => {
      allow = resolve;
    });
    const start = dial(5);
    const hangUp = core.hangupCallout();
    allow(true);
    await Promise.all([start, hangUp]);
    await new Promise((resolve) => setTimeout(resolve, 200));
    expect(sip.calls).toEqual([]);
  });

  test("a refused microphone fails the call before it begins", async () => {
    media.question = Promise.reject(new Error("denied"));
    await expect(dial(5)).rejects.toMatchObject({ message: "Start sip callout fail" });
    expect(core.stateControls.onCall).toBe(false);
  });

  test("a conversation outlives a lost connection, and its end is told when the connection is back", async () => {
    await dial(5);
    await untilTalking();
    sip.drop("1001");
    await until("the line is lost", () => !sip.registered("1001"));
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(core.stateControls).toMatchObject({ connected: true, onCall: true });
    await core.hangupCallout();
    expect(sip.calls[0]?.ending).toBeUndefined();
    await until("the contact is let go", () => sip.calls[0]?.ending === "hung up by agent");
    await until("the line is back", () => sip.registered("1001"));
    await dial(5);
    await untilTalking();
  });

  test("a contact does not ring on for a call that a lost connection has ended", async () => {
    await dial(4);
    await untilStatus("ringing");
    sip.drop("1001");
    await untilStatus("busy");
    expect(statuses.at(-1)?.extra?._lastStatusCode).toBe("PJSIP_SC_TSX_TRANSPORT_ERROR");
    await until("the contact's phone is silent", () => sip.calls[0]?.ending === "cancelled");
  });

  test("a contact who answers while the line is lost is let go when it is back", async () => {
    await dial(5);
    await untilStatus("ringing");
    sip.drop("1001");
    await until("the contact answers", () => sip.calls[0]?.answeredAt);
    expect(statuses.at(-1)?.status).toBe("busy");
    await until("the contact is let go", () => sip.calls[0]?.ending === "hung up by agent");
  });

  test("a conversation that ends while the device is offline is ended for the contact too", async () => {
    await dial(5);
    await untilTalking();
    connections.at(-1)?.pause();
    media.setOnline(false);
    await core.hangupCallout();
    expect(core.stateControls).toMatchObject({ network: false, connected: true, onCall: false });
    media.setOnline(true);
    await until("the contact is let go", () => sip.calls[0]?.ending === "hung up by agent");
    expect(core.stateControls.network).toBe(true);
  });

  test("a connection that has died without a word costs one call, not the next", async () => {
    connections.at(-1)?.pause();
    await dial(5);
    await untilStatus("connecting");
    const now = Date.now();
    jest.spyOn(Date, "now").mockReturnValue(now + 6000);
    const hangUp = core.hangupCallout();
    jest.restoreAllMocks();
    await hangUp;
    await dial(5);
    await untilTalking();
    expect(sip.calls).toHaveLength(1);
  });

  test("a call outlives a network that changes while it rings", async () => {
    await dial(5);
    await untilStatus("ringing");
    const connection = connections.at(-1);
    media.setOnline(true);
    await untilStatus("connected");
    await until("the line has a new connection", () => connection?.destroyed && sip.registered("1001"));
    await untilTalking();
  });

  test("a call does not wait for the pause after a lost connection", async () => {
    const connection = connections.at(-1);
    sip.drop("1001");
    await until("the connection is lost", () => connection?.destroyed);
    await new Promise((resolve) => setTimeout(resolve, 50));
    const startedAt = Date.now();
    await dial(5);
    expect(Date.now() - startedAt).toBeLessThan(800);
  });

  test("a connection that never comes about gives way to one over the next network", async () => {
    await sip.close();
    let silentSocket: Duplex | undefined;
    server.on("upgrade", (_request, socket) => {
      silentSocket = socket;
    });
    await until("the line tries to come back", () => silentSocket);
    server.removeAllListeners("upgrade");
    sip = startSip();
    media.setOnline(true);
    await until("the line is back", () => sip.registered("1001"));
    silentSocket?.destroy();
  });

  test("proves its password again to a server that asks for it at every call, for another realm", async () => {
    sip.habits = { callRealm: "calls" };
    for (let count = 0; count < 2; count += 1) {
      await dial(5);
      await untilTalking();
      await core.hangupCallout();
    }
  });

  test("a call whose sound has failed is ended", async () => {
    await dial(5);
    await untilTalking();
    const { connection } = media;
    Object.defineProperty(connection, "connectionState", { value: "failed" });
    (connection as unknown as NodeJS.EventEmitter).emit("connectionstatechange");
    await untilStatus("stopped");
    await until("the contact is let go", () => sip.calls[0]?.ending === "hung up by agent");
  });

  test("takes a call and ends it", async () => {
    const id = sip.ring("1001", { number: "0901234567" });
    await untilStatus("ringing");
    expect(statuses[0]).toMatchObject({ callId: id, remoteNumber: "0901234567" });
    await expect(core.answerCallin()).resolves.toMatchObject({ call: { status: "preanswer" } });
    await untilTalking();
    await core.hangupCallin();
    await until("the server knows", () => sip.calls[0]?.ending === "hung up by agent");
  });

  test.each([
    ["taken", "before the line is back", false],
    ["taken", "after it", true],
    ["declined", "before the line is back", false],
    ["declined", "after it", true],
  ])("a call that rings while the line is lost can be %s %s", async (what, _when, waits) => {
    sip.ring("1001", { number: "0901234567" });
    await untilStatus("ringing");
    sip.drop("1001");
    await until("the line is lost", () => !sip.registered("1001"));
    if (waits) await until("the line is back", () => sip.registered("1001"));
    if (what === "taken") {
      await core.answerCallin();
      await untilTalking();
      await core.hangupCallin();
      await until("the caller is let go", () => sip.calls[0]?.ending === "hung up by agent");
    } else {
      await core.declineCallin();
      await until("the caller is told", () => sip.calls[0]?.ending === "refused");
    }
  });

  test("a call that is taken and ended while the line is lost lets the caller go", async () => {
    sip.ring("1001", { number: "0901234567" });
    await untilStatus("ringing");
    sip.drop("1001");
    await until("the line is lost", () => !sip.registered("1001"));
    await core.answerCallin();
    await untilStatus("answered");
    await core.declineCallin();
    await until("the caller is let go", () => sip.calls[0]?.ending === "hung up by agent");
  });

  test("an agent who logs out while the line is lost leaves nobody on it", async () => {
    await dial(5);
    await untilTalking();
    sip.drop("1001");
    await until("the line is lost", () => !sip.registered("1001"));
    await core.disconnect();
    await until("the contact is let go", () => sip.calls[0]?.ending === "hung up by agent");
    expect(sip.registered("1001")).toBe(false);
  });

  test("declines a call as busy", async () => {
    sip.ring("1001", { number: "0901234567" });
    await untilStatus("ringing");
    await core.declineCallin();
    await until("the caller is told", () => sip.calls[0]?.ending === "refused");
  });

  test.each([
    ["while it rings", false, "ringing_stop"],
    ["during the conversation", true, "stopped"],
  ])("hears that the caller has hung up %s", async (_case, answered, status) => {
    sip.ring("1001", answered ? { talksFor: 5000 } : { waitsFor: 5000 });
    await untilStatus("ringing");
    if (answered) {
      await core.answerCallin();
      await untilTalking();
    }
    await untilStatus(status);
  });

  test("does not take a hidden number for one", async () => {
    sip.ring("1001");
    await untilStatus("ringing");
    expect(statuses[0]?.remoteNumber).toBeNull();
    await core.declineCallin();
  });

  test.each([
    ["during a call", () => dial(5).then(untilTalking)],
    ["while another rings", async () => void sip.ring("1001", { number: "0901234568" })],
  ])("refuses a second caller %s", async (_case, begin) => {
    await begin();
    await until("the first call is on", () => core.stateControls.onCall);
    sip.ring("1001", { number: "0901234567" });
    await until("the second caller is refused", () => sip.calls[1]?.ending === "refused");
    expect(core.stateControls.onCall).toBe(true);
    expect(sip.calls[0]?.ending).toBeUndefined();
  });
});
