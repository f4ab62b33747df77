/*
 * Runs whole cores through connecting, authenticating, losing the connection, retrying and logging
 * out, and checks what callers and delegates are told. Most tests first use `control` to make the
 * server delay, drop, ignore or replace a packet, because a fault must be in place before the core
 * sends that packet. The core is then created or connected, and `packets` shows what the server
 * received. Delegate calls are awaited one after the other with `nextResult` or
 * `nextDelegateCall`, while `countCalls` proves that a call happened a certain number of times or
 * not at all.
 */
import { wait } from "kit/sdk/timeout";
import { waitUntil } from "../../../sandbox/waitUntil";
import { serviceTypes } from "./constants/serviceTypes";
import { prepareCores, type TestCore } from "./testing/testCores";

const { create, connect, control, packets, authenticatingData } = prepareCores();

const {
  AUTHENTICATION_GET_SERVER_ADDR: ADDRESS,
  AUTHENTICATION_SEND_AUTHENTICATE: AUTHENTICATE,
  GROUP_GET_LIST_PRIVATE: GROUPS,
  PING,
} = serviceTypes;

/** Turns on automatic reconnects, with a shorter delay than in the application. */
const autoReconnectConfig = { autoReconnect: true, autoReconnectIntervalTime: 50 };

/**
 * A plain request that the server answers only on a working connection. Tests await it last to
 * prove that the connection is usable again, since a rejection would fail the test.
 */
const fetchGroups = ({ core }: TestCore) => core.getListGroups({ groupType: 0 });
/**
 * Handles the rejection at once, so a request may fail long before the test awaits its code. A
 * request that succeeds unexpectedly gives "done", which matches no error code.
 */
const errorCodeOf = (request: Promise<unknown>) =>
  request.then(
    () => "done",
    ({ code }) => code,
  );

test("connects, sends the device's data, and reports to callback, promise and delegate", async () => {
  const userData = { namespace: "kestrel", userCredentials: "a secret" };
  const linh = create("u1001", { authenticatingData: { ...authenticatingData("u1001"), ...userData } });
  const callback = jest.fn();
  const user = await linh.core.connect({}, callback);
  // `corVexUserId` is the `username` of the server's response, not a copy of the ID that the
  // client sent.
  expect(user).toEqual({ userId: 51001, corVexUserId: "u1001", fullname: "Agent u1001" });
  expect(callback).toHaveBeenCalledWith(null, user);
  expect(await linh.nextResult("onConnectReturn")).toEqual(user);
  expect(linh.core.authenticatedUser).toEqual(user);
  expect(linh.core.slaveSocketConnected).toBe(true);
  // `slaveIp` and `slavePort` are the values that the first socket received, sent back unchanged.
  // The token is compared in its readable form, although the client sends it encrypted.
  expect((await packets(AUTHENTICATE))[0]?.body).toEqual({
    slaveIp: "127.0.0.1",
    slavePort: 9200,
    token: { sdkVersion: "2.2.4", corVexUserID: "u1001", ...userData },
    fullname: "Agent u1001",
    namespace: "kestrel",
    appId: authenticatingData("u1001").appId,
    platform: 3,
    sdkVersion: "2.2.4",
    screenSize: "360x640",
  });
});

test("pings the server, which closes silent connections", async () => {
  // More than one ping is awaited, because a single one would not prove that the timer repeats.
  await connect("u1001", { intervalPingTime: 20 });
  await waitUntil(async () => (await packets(PING)).length > 1);
});

test("before the user is authenticated, messages have no sender and changing a group's admin fails", async () => {
  // The delayed response leaves 200 ms in which the socket is open but `user` is still null. The
  // checks below must run within this time.
  await control("faults", { service: AUTHENTICATE, delay: 200, count: 1 });
  const { core } = create("u1001");
  const connected = core.connect();
  await waitUntil(() => core.slaveSocketConnected);
  // `CorvexConnection.send` refuses packets during an attempt only if a user is already set. On a
  // first connect there is none, so this message is sent.
  expect((await core.newMessage({ chatType: 1, chatId: 51002, text: "a" })).senderId).toBe(0);
  await expect(core.changeAdminGroup({ groupId: 1, newAdminId: 2 })).rejects.toEqual({
    code: "ERR_UNEXPECTED_DATA",
    message: "Cannot change admin group when not authenticated",
  });
  await connected;
});

test("requests from before the authentication fail, and do not receive later responses", async () => {
  await control("faults", { service: AUTHENTICATE, delay: 200, count: 1 });
  const linh = create("u1001");
  const connected = linh.core.connect();
  await waitUntil(() => linh.core.slaveSocketConnected);
  // The early and the later request are of the same kind. If the early one stayed pending, it
  // could take the response to the later one and end with "done".
  const earlyRequest = errorCodeOf(fetchGroups(linh));
  await connected;
  await fetchGroups(linh);
  expect(await earlyRequest).toBe("ERR_SOCKET_NOT_CONNECTED");
});

test("rejects operations that its state does not allow", async () => {
  const { core } = create("u1001");
  const missingDataMessage =
    "appId, publicKey, corVexUserId, fullname are required for authenticating data, connect fail";
  const expectError = (request: Promise<unknown>, code: string, message: string) =>
    expect(request).rejects.toEqual({ code, message });

  await expectError(core.reconnect(), "ERR_UNEXPECTED_DATA", "Cannot reconnect, core not inited");
  // The empty `fullname` is stored before the check rejects it. The next `connect` must therefore
  // pass complete data again, which works because `coreInited` is still false.
  await expectError(
    core.connect({ authenticatingData: { ...authenticatingData("u1001"), fullname: "" } }),
    "ERR_UNEXPECTED_SEND_DATA",
    missingDataMessage,
  );
  expect(core.stateControls.coreInited).toBe(false);
  const connected = core.connect({ authenticatingData: authenticatingData("u1001") });
  // Read without awaiting anything: `connect` starts the attempt synchronously, so the state has
  // changed by the time the call returns.
  expect(core.stateControls).toMatchObject({ coreInited: true, connecting: true });
  await expectError(core.connect(), "ERR_UNEXPECTED_DATA", "Cannot init core, already inited");
  await expectError(core.reconnect(), "ERR_UNEXPECTED_DATA", "Cannot reconnect, already try connecting");
  await connected;
  await expectError(
    core.reconnect(),
    "ERR_UNEXPECTED_DATA",
    "Cannot reconnect, slave socket already connected",
  );
  expect(await core.disconnect()).toBeNull();
  expect(core.authenticatedUser).toBeNull();
  const notConnectedMessage = "Cannot disconnect to slave server, slave socket not connected";
  await expectError(core.disconnect(), "ERR_SOCKET_NOT_CONNECTED", notConnectedMessage);
  // The core stays initialised after a logout, so `reconnect` is the way back in and reuses the
  // stored data.
  expect(await core.reconnect()).toMatchObject({ corVexUserId: "u1001" });
});

test.each([
  ["while the server address is fetched", { service: ADDRESS, drop: "before" }],
  ["after the server address is fetched", { service: ADDRESS, drop: "after" }],
  ["before the user is authenticated", { service: AUTHENTICATE, drop: "before" }],
  ["before the authentication is confirmed", { service: AUTHENTICATE, drop: "after" }],
])("a socket lost %s ends the attempt, and a retry follows", async (_, fault) => {
  // The fault applies once, so the first attempt fails and the retry meets a server that responds
  // normally.
  await control("faults", { ...fault, count: 1 });
  const linh = create("u1001", autoReconnectConfig);
  // The code depends on which socket is lost: ERR_SOCKET_CONNECT for the one that fetches the
  // address, ERR_SOCKET_NOT_CONNECTED for the one that authenticates.
  expect(await errorCodeOf(linh.core.connect())).toMatch(/^ERR_SOCKET_/);
  expect(linh.core.slaveSocketConnected).toBe(false);
  await linh.nextResult("onAutoReconnectStart");
  expect(await linh.nextResult("onAutoReconnected")).toMatchObject({ userId: 51001 });
  expect(linh.core.stateControls.autoReconnecting).toBe(false);
  await fetchGroups(linh);
});

test("an attempt without a response ends when its request times out, and a retry follows", async () => {
  await control("faults", { service: AUTHENTICATE, count: 1, ignore: true });
  // The request times out after 300 ms, long before the attempt's own limit of 30 seconds. Its
  // error aborts the attempt, which does not count as a permanent failure, so a retry is
  // scheduled.
  const linh = create("u1001", { ...autoReconnectConfig, requestTimeout: 300 });
  expect(await errorCodeOf(linh.core.connect())).toBe("ERR_REQUEST_TIMEOUT");
  expect(await linh.nextResult("onAutoReconnected")).toMatchObject({ userId: 51001 });
});

test("does not retry if the server rejects the user or the key is invalid", async () => {
  // This reply has no `ice_server` array, which the attempt treats as a rejection of the user.
  await control("faults", { service: AUTHENTICATE, reply: "{", count: 1 });
  const linh = create("u1001", autoReconnectConfig);
  expect(await errorCodeOf(linh.core.connect())).toBe("ERR_SOCKET_PARSE_BODY");
  const data = { ...authenticatingData("u1001"), publicKey: "no key" };
  expect(await errorCodeOf(linh.core.reconnect({ authenticatingData: data }))).toBe("ERR_UNEXPECTED_DATA");
  // Three times the retry interval of 50 ms, so a scheduled retry would have started by now.
  await wait(150);
  expect(linh.countCalls("onAutoReconnectStart")).toBe(0);
  // A permanent failure stops only the automatic retries. The valid data must be passed again,
  // because the invalid key replaced the stored one.
  await linh.core.reconnect({ authenticatingData: authenticatingData("u1001") });
});

test("a lost connection fails pending requests, and reconnects when the server is available again", async () => {
  const linh = await connect("u1001", autoReconnectConfig);
  // Without a response, the request is still pending when the connection is lost.
  await control("faults", { service: GROUPS, ignore: true, count: 1 });
  const pendingRequest = errorCodeOf(fetchGroups(linh));
  await control("settings", { closed: true });
  expect(await pendingRequest).toBe("ERR_SOCKET_NOT_CONNECTED");
  expect(await linh.nextResult("onDisconnected")).toBeNull();
  expect((await linh.nextDelegateCall("onAutoReconnected")).error?.code).toBe("ERR_SOCKET_CONNECT");
  expect((await linh.nextDelegateCall("onAutoReconnected")).error?.code).toBe("ERR_SOCKET_CONNECT");
  // The user remains set while the connection is lost, so that screens can still recognise the user's own messages.
  expect(linh.userId).toBe(51001);
  expect(await errorCodeOf(fetchGroups(linh))).toBe("ERR_SOCKET_NOT_CONNECTED");
  await control("settings", { closed: false });
  // Skips failed retries, whose number depends on timing, and ends with the first successful one.
  while ((await linh.nextDelegateCall("onAutoReconnected")).error);
  // The start is reported once for each lost connection, not for each retry. A successful attempt
  // resets the retry count, so the drop below is reported as a second start.
  expect(linh.countCalls("onAutoReconnectStart")).toBe(1);
  await fetchGroups(linh);
  await control("drop");
  await linh.nextResult("onAutoReconnected");
  expect(linh.countCalls("onAutoReconnectStart")).toBe(2);
});

test("stops reconnecting after the configured number of attempts", async () => {
  const linh = await connect("u1001", { ...autoReconnectConfig, autoReconnectLimitTries: 2 });
  await control("settings", { closed: true });
  const { error } = await linh.nextDelegateCall("onAutoReconnectedStop");
  expect(error?.message).toBe("Stop auto reconnect, trieds exceed limit");
  // With a limit of 2, the retry count is 0 after the loss, 1 after the first failed retry and 2
  // after the second. Then 2 >= 2 stops the retries, so exactly two results are reported.
  expect(linh.countCalls("onAutoReconnected")).toBe(2);
  expect(linh.core.stateControls.autoReconnecting).toBe(false);
});

test("a network change replaces a half-open connection", async () => {
  // With a retry interval of one minute, only the network change can reconnect the core within the
  // test.
  const linh = await connect("u1001", { ...autoReconnectConfig, autoReconnectIntervalTime: 60_000 });
  const pendingRequest = errorCodeOf(fetchGroups(linh));
  linh.core.onNetworkChange();
  expect(await pendingRequest).toBe("ERR_SOCKET_NOT_CONNECTED");
  await linh.nextResult("onAutoReconnected");
  await fetchGroups(linh);
  // The server would otherwise deliver messages and calls to a connection that the device no longer reads.
  expect((await control("drop")).count).toBe(1);
});

test("a network change ends the wait for the next retry", async () => {
  const linh = await connect("u1001", { ...autoReconnectConfig, autoReconnectIntervalTime: 60_000 });
  await control("drop");
  // The retry timer is set before this delegate is called, so the network change below finds a
  // core that is waiting.
  await linh.nextResult("onAutoReconnectStart");
  linh.core.onNetworkChange();
  await linh.nextResult("onAutoReconnected");
});

test("reconnecting as another user closes the existing connection", async () => {
  const linh = await connect("u1001", autoReconnectConfig);
  // For the same user, this call would be rejected because the socket is open. Another user is
  // logged out first, which makes room for the new attempt.
  const user = await linh.core.reconnect({ authenticatingData: authenticatingData("u1002") });
  expect(user).toMatchObject({ userId: 51002 });
  expect((await packets(AUTHENTICATE)).length).toBe(2);
  // Closing the socket on purpose removes its listeners first, so a logout is not reported as a
  // lost connection.
  expect(linh.countCalls("onDisconnected")).toBe(0);
});

describe("a logout cancels", () => {
  test.each([
    ["the first attempt", { service: ADDRESS, delay: 100, count: 1 }],
    ["a running authentication", { service: AUTHENTICATE, delay: 100, count: 1 }],
  ])("%s", async (_, fault) => {
    await control("faults", fault);
    const linh = create("u1001", autoReconnectConfig);
    const connecting = errorCodeOf(linh.core.connect());
    // Half of the 100 ms delay, so the logout comes while the response is still outstanding.
    await wait(50);
    // While the address is being fetched, the socket does not count as open. `disconnect` then
    // rejects although it cancels the attempt, so its error is ignored.
    await linh.core.disconnect().catch(() => {});
    expect(await connecting).toBe("ERR_SOCKET_NOT_CONNECTED");
    // Long enough for the delayed response to arrive and for a retry after 50 ms, so either would
    // show in the checks below.
    await wait(200);
    expect(linh.core.slaveSocketConnected).toBe(false);
    expect(linh.core.authenticatedUser).toBeNull();
    expect(linh.countCalls("onAutoReconnectStart")).toBe(0);
  });

  test("automatic reconnects, even if the `onDisconnected` delegate logs out", async () => {
    const linh = await connect("u1001", autoReconnectConfig);
    const nam = await connect("u1002", autoReconnectConfig);
    // This logout runs inside the delegate call, before a retry is scheduled. The other core logs
    // out later, when its retry timer is already running.
    nam.core.Delegates.onDisconnected = () => void nam.core.disconnect();
    await control("drop");
    await linh.nextResult("onAutoReconnectStart");
    await linh.core.disconnect().catch(() => {});
    await wait(200);
    // One authentication for each of the two initial connections. A retry of either core would add
    // a third.
    expect((await packets(AUTHENTICATE)).length).toBe(2);
    expect([linh.core.authenticatedUser, nam.core.authenticatedUser]).toEqual([null, null]);
  });
});

test("logs contain no secrets, even at the DEBUG level", async () => {
  const log = jest.spyOn(console, "log").mockImplementation(() => {});
  const secret = "a secret";
  const data = { ...authenticatingData("u1001"), userCredentials: secret };
  // The secret is in the user's credentials, in this server response and in a device token, so
  // both sent and received data are covered.
  const ice_server = [{ url: "turn:example.com", username: "a", password: secret }];
  await control("faults", {
    service: AUTHENTICATE,
    count: 1,
    reply: { userId: 51001, username: "u1001", fullname: "a", ice_server },
  });
  const { core } = create("u1001", { logLevel: "DEBUG" });
  await core.connect({ authenticatingData: data });
  void core.notificationUnregisterDevice({ deviceToken: secret });
  core.Logger.setLogLevel("NONE");
  const written = JSON.stringify(log.mock.calls);
  log.mockRestore();
  // Proves that something was logged. With an empty log, the two checks below would pass without
  // testing anything.
  expect(written).toContain("UNCALL_KEY_CONNECT");
  expect(written).not.toContain(secret);
  expect(written).not.toContain(data.publicKey);
});
