/*
 * Runs `SipCore` against scripted user agents and checks its promises, events and `stateControls`.
 * `setUp` builds a core that records its call events, `setUpLine` also registers it, and
 * `setUpCall` also places an outgoing call, so a test starts at the depth it needs. The tests play
 * the server by emitting events on the agent. An operation that waits for such an event has to be
 * started first and awaited only after the event, or the test would hang. Time moves only when a
 * test advances it, which makes timeouts and retries exact.
 */
import { isLineFailure, type SipCallResult } from "./callResults";
import { SipCore } from "./SipCore";
import type { SipCall } from "./SipUserAgent";
import { makeCallRecord, ScriptedUserAgent } from "./testing/ScriptedUserAgent";

/**
 * The logging test searches the output for this password, so its pattern must change along with
 * it.
 */
const credentials = { name: "1001", username: "1001", password: "very secret" };
/**
 * Tests spread this record and change single fields. The `callId` stays the same unless
 * overridden, which ties later events to the same call.
 */
const incoming = makeCallRecord({
  callId: "call-in",
  remoteOfferer: true,
  remoteNumber: "0901",
  state: "PJSIP_INV_STATE_NULL",
});

/**
 * `options` is spread last, so a test can add settings such as `logLevel` or replace the defaults.
 */
function setUp(options = {}) {
  const agents: ScriptedUserAgent[] = [];
  const core = new SipCore({
    webSocketUrl: "wss://sip.example.com:7443/sip",
    // Adds a new agent for each request, because a core that starts again after a logout must not
    // get the closed one.
    createUserAgent: async () => {
      agents.push(new ScriptedUserAgent());
      return agents.at(-1) as ScriptedUserAgent;
    },
    ...options,
  });
  // The three events share one list, so a test can check the order across them and also that
  // nothing else was reported. `events` keeps just the statuses, `results` the whole objects.
  const events: string[] = [];
  const results: unknown[] = [];
  for (const name of [
    "EVENT_NAME_ON_CALLOUT_STATUS_CHANGED",
    "EVENT_NAME_ON_CALLIN_STATUS_CHANGED",
    "EVENT_NAME_ON_CALLIN_START",
  ] as const) {
    core.listen({
      name,
      handler: (_error, result) => {
        events.push(result.status);
        results.push(result);
      },
    });
  }
  // `agent` is a function because the current agent changes with each start. Before `init` there
  // is none, and the cast hides that it would return undefined.
  return { core, events, results, agents, agent: () => agents.at(-1) as ScriptedUserAgent };
}

/** Runs all pending promises. */
const settle = () => jest.advanceTimersByTimeAsync(0);

/**
 * `connect` settles only after the agent reports a registration, so its promise is kept, the
 * pending steps are run, the success is emitted, and only then is the promise awaited.
 */
async function setUpLine(options = {}) {
  const line = setUp(options);
  await line.core.init();
  const connecting = line.core.connect({ authenticationData: credentials });
  await settle();
  line.agent().emit("registration_changed", { registrationStatus: "PJSIP_SC_OK" });
  await connecting;
  return line;
}

/**
 * The call placed here has the id "call-1", which is also what `makeCallRecord` gives by default.
 * Events built from that helper therefore belong to this call unless a test sets another id.
 */
async function setUpCall(options = {}) {
  const line = await setUpLine(options);
  await line.core.startCallout({ phoneNumber: "2873_15_987_0901" });
  return line;
}

/**
 * Turns a rejection into a plain value. The handler is attached at once, so a promise that fails
 * while a test advances the time does not count as an unhandled rejection. Success and failure
 * look alike afterwards, so the caller has to check the content.
 */
const outcomeOf = (promise: Promise<unknown>) =>
  promise.then(
    (result) => result,
    (error) => error,
  );

// Must run before a core exists, since its timeouts and retries need the fake clock from the
// start.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

describe("an operation", () => {
  // Nothing is awaited between the call and the first check, so reports that came only in a later
  // microtask would fail the test.
  test("reports an invalid option synchronously to the event and the callback, then rejects", async () => {
    const { core } = setUp();
    const reports: string[] = [];
    core.listen({
      name: "EVENT_NAME_ON_START_CALLOUT_DONE",
      handler: (error) => reports.push(`event: ${error?.message}`),
    });
    const promise = core.startCallout({
      phoneNumber: "",
      callback: (error) => reports.push(`callback: ${error?.code}`),
    });
    // The order matters too: listeners hear of the error before the callback does.
    expect(reports).toEqual([
      "event: Start sip callout fail, params validation error: phoneNumber is required",
      "callback: RESPONSE_ERR_PARAM_INVALID",
    ]);
    await expect(promise).rejects.toMatchObject({ code: "RESPONSE_ERR_PARAM_INVALID" });
  });

  // Each row spoils one field. The domain 0 is falsy but not absent, so it must be refused for its
  // type instead of passing as a missing option.
  test.each([
    [{ ...credentials, password: undefined }, "authenticationData.password is required"],
    [{ ...credentials, transport: 5 }, "authenticationData.transport must be in [UDP,TCP]"],
    [{ ...credentials, domain: 0 }, "authenticationData.domain must be string"],
  ])("rejects the credentials %j and does not store them", async (authenticationData, reason) => {
    const { core } = setUp();
    await expect(core.connect({ authenticationData } as never)).rejects.toMatchObject({
      message: `Start connect sip fail, params validation error: ${reason}`,
    });
    // The username itself was valid, so its absence shows that the credentials were refused as a
    // whole.
    expect(core.authenticationData.username).toBe("");
  });

  test("logs neither the password nor the push tokens", async () => {
    const write = jest.spyOn(console, "log").mockImplementation(() => {});
    const push = { appId: "app", voipToken: "token-voip", imToken: "token-im" };
    const { core, agent } = setUp({ logLevel: "DEBUG" });
    await core.init({ authenticationData: { ...credentials, push } });
    // Passes no credentials, so the ones stored by `init` have to be used.
    void core.connect();
    await settle();
    agent().emit("registration_changed", { registrationStatus: "PJSIP_SC_OK" });
    // The calls are copied before `mockRestore`, which clears them.
    const written = JSON.stringify(write.mock.calls);
    write.mockRestore();
    // Shows that the tokens did reach the agent. Together with the check that something was
    // logged, this keeps the last check from passing merely because there was nothing to find.
    expect(agent().records[0]?.regContactParams).toBe(
      ";app-id=app;pn-voip-tok=token-voip;pn-im-tok=token-im",
    );
    expect(written).toContain("Start create sip account");
    expect(written).not.toMatch(/very secret|token-/);
  });

  test("calls all listeners, except one that another one has just removed", () => {
    const { core } = setUp();
    const calls: string[] = [];
    const name = "EVENT_NAME_ON_IS_READY_DONE";
    core.listen({
      name,
      // Reads `removeSecond` only when the event arrives. An event before its declaration has run
      // would throw a ReferenceError.
      handler: () => {
        calls.push("first");
        removeSecond?.();
      },
    });
    const removeSecond = core.listen({
      name,
      handler: () => {
        calls.push("second");
      },
    });
    core.isReady().catch(() => {});
    // The second listener was still registered when this event began, yet it must not run once the
    // first has removed it.
    expect(calls).toEqual(["first"]);
    core.isReady().catch(() => {});
    expect(calls).toEqual(["first", "first"]);
  });
});

describe("the line", () => {
  test("registers with the domain of the server or of the account, and is lost when a registration is rejected", async () => {
    const { core, agent } = await setUpLine();
    // The credentials name no domain, so the host of `webSocketUrl` is used, without its port.
    expect(agent().records[0]).toMatchObject({
      domain: "sip.example.com",
      transport: "UDP",
      regTimeout: 3600,
    });
    await expect(core.isReady()).resolves.toMatchObject({ code: "RESPONSE_SUCCESS" });

    // A rejection after a success costs the registration but not the start: the core stays inited,
    // and the account is deleted at the agent.
    agent().emit("registration_changed", { registrationStatus: "PJSIP_SC_FORBIDDEN" });
    expect(core.stateControls).toMatchObject({ inited: true, connected: false });
    expect(agent().requests).toContain("delete account");

    const ownServer = { domain: "agents.example.com", proxy: "proxy.example.com" };
    core.connect({ authenticationData: { ...credentials, ...ownServer } }).catch(() => {});
    await settle();
    expect(agent().records[1]).toMatchObject(ownServer);
  });

  test("reports a registration that times out, and accepts its late success", async () => {
    const { core, agent } = setUp();
    await core.init();
    // `outcomeOf` has to wrap the promise before the clock moves, because the rejection happens
    // during the advance.
    const outcome = outcomeOf(core.connect({ authenticationData: credentials }));
    await jest.advanceTimersByTimeAsync(60000);
    expect(await outcome).toEqual({
      code: "RESPONSE_ERR_PROCESS_TIMEOUT",
      message:
        'process with processKey "PROCESS_KEY_CONNECT" and requestKey "PROCESS_REQUEST_KEY_DEFAULT" has exceed timeout 60000',
    });
    // "OK" must count as a success just as "PJSIP_SC_OK" does. The operation has already failed by
    // now, but the line still becomes connected.
    agent().emit("registration_changed", { registrationStatus: "OK" });
    expect(core.stateControls.connected).toBe(true);
  });

  test("reports a failed registration once, and retries with exponential backoff", async () => {
    const { core, agent } = setUp();
    await core.init();
    const outcome = outcomeOf(core.connect({ authenticationData: credentials }));
    await settle();
    const fail = () => agent().emit("registration_changed", { registrationStatus: "PJSIP_SC_TSX_TIMEOUT" });
    fail();
    expect(await outcome).toMatchObject({ code: "RESPONSE_ERR_PJSIP" });

    const delays: number[] = [];
    // Starts at 2 because the first registration has already failed. Each round waits until the
    // agent has that many records, notes the seconds, and fails again.
    for (let tries = 2; tries < 9; tries += 1) {
      const since = Date.now();
      while (agent().records.length < tries) await jest.advanceTimersByTimeAsync(1000);
      delays.push((Date.now() - since) / 1000);
      fail();
    }
    // The delay doubles from 5 to 80 seconds. The next would be 160 and is capped at 120.
    expect(delays).toEqual([5, 10, 20, 40, 80, 120, 120]);

    // A retry is pending at this point. Going offline has to cancel it, so the count stays at 8
    // for ten minutes, and coming back online registers at once without any advance of the clock.
    agent().emit("connectivity_changed", false);
    await jest.advanceTimersByTimeAsync(600_000);
    expect(agent().records).toHaveLength(8);
    agent().emit("connectivity_changed", true);
    expect(agent().records).toHaveLength(9);
    agent().emit("registration_changed", { registrationStatus: "PJSIP_SC_OK" });
    await expect(core.startCallout({ phoneNumber: "0901" })).resolves.toMatchObject({
      code: "RESPONSE_SUCCESS",
    });

    // After a success, the delays start from the beginning.
    fail();
    // The last measured delay was 120 seconds, so a tenth registration after 5 seconds shows that
    // the delay was reset.
    await jest.advanceTimersByTimeAsync(5000);
    expect(agent().records).toHaveLength(10);
  });

  test("registers as soon as the device is online", async () => {
    const { core, agent } = setUp();
    await core.init();
    agent().emit("connectivity_changed", false);
    // The attempt fails at once, but the credentials are kept: the registration below happens
    // without a second `connect`.
    const outcome = await outcomeOf(core.connect({ authenticationData: credentials }));
    expect(outcome).toMatchObject({ code: "RESPONSE_ERR_NETWORK_NOT_AVAILABLE" });
    agent().emit("connectivity_changed", true);
    expect(agent().requests).toEqual(["register 1001"]);
  });

  // The last column lists what the agent may still be asked after the action. A surviving retry
  // would add another "register 1001".
  test.each([
    ["a logout", (core: SipCore) => core.disconnect(), []],
    [
      "another request",
      (core: SipCore) => core.connect({ authenticationData: { ...credentials, username: "1002" } }),
      ["delete account", "register 1002"],
    ],
  ])("%s cancels the retries of a registration", async (_case, act, requests) => {
    const { core, agent } = await setUpLine();
    const first = agent();
    first.emit("registration_changed", { registrationStatus: "PJSIP_SC_FORBIDDEN" });
    // Lets the first retry go out, so that the action meets a registration in progress. The
    // requests up to here are then dropped.
    await jest.advanceTimersByTimeAsync(5000);
    first.requests = [];
    act(core).catch(() => {});
    await jest.advanceTimersByTimeAsync(600_000);
    // "close" is left out because it belongs to the logout itself and not to the retries.
    expect(first.requests.filter((request) => request !== "close")).toEqual(requests);
  });

  // Each row puts the line in a different condition before the logout. The logout may report a
  // failure, but it must still close the agent and leave a core that can start again.
  test.each([
    ["while registered", () => {}, { code: "RESPONSE_SUCCESS" }],
    [
      "offline",
      (agent: ScriptedUserAgent) => agent.emit("connectivity_changed", false),
      {
        code: "RESPONSE_ERR_NETWORK_NOT_AVAILABLE",
        message: "Start disconnect sip fail, network not available",
      },
    ],
    [
      "after the registration was lost",
      (agent: ScriptedUserAgent) =>
        agent.emit("registration_changed", { registrationStatus: "PJSIP_SC_FORBIDDEN" }),
      { code: "RESPONSE_ERR_UNEXPECTED_DATA", message: "Start disconnect sip fail, sip not connected" },
    ],
    [
      "when the account cannot be deleted",
      (agent: ScriptedUserAgent) => {
        agent.removeAccount = () => Promise.reject(new Error("no answer"));
      },
      { code: "RESPONSE_ERR_PJSIP", message: "Start disconnect sip fail, delete account error" },
    ],
  ])("the next agent can register after a logout %s", async (_case, prepare, report) => {
    const { core, agent } = await setUpLine();
    const first = agent();
    prepare(first);
    expect(await outcomeOf(core.disconnect())).toMatchObject(report);
    await settle();
    expect(first.requests).toContain("close");
    // `network` must be true even in the row that went offline, so the state is reset and not
    // carried over to the next start.
    expect(core.stateControls).toMatchObject({
      network: true,
      inited: false,
      connected: false,
      onCall: false,
    });

    await core.init();
    void core.connect({ authenticationData: { ...credentials, username: "1002" } });
    await settle();
    agent().emit("registration_changed", { registrationStatus: "PJSIP_SC_OK" });
    expect(core.stateControls.connected).toBe(true);
    // This is the second agent. Its only request is for 1002, so nothing of the earlier account is
    // left.
    expect(agent().requests).toEqual(["register 1002"]);
  });

  test("starts once for simultaneous calls of init, and rejects later ones", async () => {
    const { core, agents } = setUp();
    // Both calls must share one start. A second agent would show in the count below.
    await Promise.all([core.init(), core.init()]);
    await expect(core.init()).rejects.toMatchObject({ message: "Start init core fail, inited" });
    expect(agents).toHaveLength(1);
  });

  test("starts after the logout before has finished", async () => {
    const { core, agent } = await setUpLine();
    const first = agent();
    // Replaced by the resolver once `removeAccount` is called, so the test decides when the
    // deletion ends.
    let finishDeleting = (_done: boolean) => {};
    first.removeAccount = () =>
      new Promise((resolve) => {
        finishDeleting = resolve;
      });
    const closing = core.disconnect();
    const starting = core.init();
    await settle();
    // `init` has been called, but no new agent may exist while the old account is still being
    // deleted.
    expect(agent()).toBe(first);
    finishDeleting(true);
    await Promise.all([closing, starting]);
    expect(agent()).not.toBe(first);
    expect(core.stateControls.inited).toBe(true);
  });
});

describe("an outgoing call", () => {
  test("reports its progress", async () => {
    const { agent, events } = await setUpCall();
    for (const state of ["CALLING", "EARLY", "CONNECTING", "CONFIRMED"] as const) {
      agent().emit("call_changed", makeCallRecord({ state: `PJSIP_INV_STATE_${state}` }));
    }
    // Belongs to another call and must be ignored. Otherwise a second "ringing" would appear at
    // the end.
    agent().emit("call_changed", makeCallRecord({ callId: "another", state: "PJSIP_INV_STATE_EARLY" }));
    expect(events).toEqual(["connecting", "ringing", "answered", "connected"]);
  });

  // The rows with 27 and 28 seconds mark the limit: an unavailable number counts as "invalid"
  // below 28 seconds and as "not_answer" from 28 on.
  test.each([
    ["PJSIP_SC_OK", 40, "stopped"],
    ["PJSIP_SC_TEMPORARILY_UNAVAILABLE", 0, "invalid"],
    ["PJSIP_SC_TEMPORARILY_UNAVAILABLE", 27, "invalid"],
    ["PJSIP_SC_TEMPORARILY_UNAVAILABLE", 28, "not_answer"],
    ["PJSIP_SC_BUSY_HERE", 40, "busy"],
    ["PJSIP_SC_REQUEST_TERMINATED", 40, "busy"],
  ] as const)("that ends with %s after %i seconds is %s", async (lastStatusCode, totalDuration, status) => {
    const { core, agent, results } = await setUpCall();
    agent().emit("call_terminated", makeCallRecord({ lastStatusCode, totalDuration, lastReason: "why" }));
    // Compares the whole list, so the end must be reported exactly once.
    expect(results).toEqual([
      {
        callId: "call-1",
        status,
        connectDuration: -1,
        totalDuration,
        constructionTime: 1700000000,
        extra: { _lastReason: "why", _lastStatusCode: lastStatusCode },
      },
    ]);
    expect(isLineFailure(results[0] as SipCallResult)).toBe(false);
    expect(core.stateControls.onCall).toBe(false);
  });

  // The status "busy" alone cannot tell a failed line from a refusal, so `isLineFailure` is
  // checked beside it. The same timeout status counts as a failure after CALLING, but as
  // "not_answer" after EARLY.
  test.each([
    ["lost its connection", "EARLY", "PJSIP_SC_TSX_TRANSPORT_ERROR", "busy", true],
    ["failed at the server", "EARLY", "PJSIP_SC_SERVICE_UNAVAILABLE", "busy", true],
    ["got no response", "CALLING", "PJSIP_SC_REQUEST_TIMEOUT", "busy", true],
    ["rang until a timeout", "EARLY", "PJSIP_SC_REQUEST_TIMEOUT", "not_answer", false],
  ] as const)(
    "that %s is distinguished from a rejected one",
    async (_case, state, lastStatusCode, status, failed) => {
      const { agent, results } = await setUpCall();
      // The state has to be emitted before the end, because the outcome of a timeout depends on
      // how far the call had come.
      agent().emit("call_changed", makeCallRecord({ state: `PJSIP_INV_STATE_${state}` }));
      agent().emit("call_terminated", makeCallRecord({ lastStatusCode }));
      const result = results.at(-1) as SipCallResult;
      expect([result.status, isLineFailure(result)]).toEqual([status, failed]);
    },
  );

  test("is hung up without a status event, and a second press does not fail the first one", async () => {
    const { core, agent, events } = await setUpCall();
    const first = core.hangupCallout();
    await expect(core.hangupCallout()).rejects.toMatchObject({
      message: "Hangup sip callout fail, sip hanging up call",
    });
    // In the table above this status means "busy". Here the agent hung up, so the result is
    // "stopped", and it arrives through the promise and not as an event.
    agent().emit("call_terminated", makeCallRecord({ lastStatusCode: "PJSIP_SC_REQUEST_TERMINATED" }));
    await expect(first).resolves.toMatchObject({ call: { status: "stopped" } });
    expect(events).toEqual([]);
  });

  test("can be hung up offline and without a registration", async () => {
    const { core, agent } = await setUpCall();
    agent().emit("registration_changed", { registrationStatus: "PJSIP_SC_FORBIDDEN" });
    agent().emit("connectivity_changed", false);
    const hangUp = core.hangupCallout();
    // Checked without any await, so the request must go out during the call of `hangupCallout`,
    // despite the lost registration and network.
    expect(agent().requests).toContain("hang up call-1");
    agent().emit("call_terminated", makeCallRecord());
    await expect(hangUp).resolves.toMatchObject({ code: "RESPONSE_SUCCESS" });
    await expect(core.startCallout({ phoneNumber: "1" })).rejects.toMatchObject({
      code: "RESPONSE_ERR_NETWORK_NOT_AVAILABLE",
    });
  });

  test("can be hung up again when the user agent failed to end it", async () => {
    const { core, agent } = await setUpCall();
    // Rejects with undefined, so the core must build its report without reading anything from the
    // error.
    agent().endCall = () => Promise.reject(undefined);
    await expect(core.hangupCallout()).rejects.toEqual({
      code: "RESPONSE_ERR_PJSIP",
      message: "Hangup sip callout fail",
    });
    // The call still exists, so `onCall` stays true, while the cleared flag allows another
    // attempt.
    expect(core.stateControls).toMatchObject({ onCall: true, hangingUpCallout: false });
  });

  // The delay is the time in milliseconds until the agent delivers the call. After 60000 the
  // operation has already timed out, and the late call must be hung up although nobody asked for
  // it.
  test.each([
    ["hung up while it is being placed", 1000, true],
    ["placed after its operation timed out", 60000, false],
  ])("%s ends as soon as it exists", async (_case, delay, hungUp) => {
    const { core, agent, events } = await setUpLine();
    let place = (_call: SipCall) => {};
    agent().placeCall = () =>
      new Promise((resolve) => {
        place = resolve;
      });
    const start = outcomeOf(core.startCallout({ phoneNumber: "0901" }));
    // The line counts as busy from the request on, before the agent has delivered a call.
    await expect(core.startCallout({ phoneNumber: "0902" })).rejects.toMatchObject({
      message: "Start sip callout fail, sip on call",
    });
    const hangUp = hungUp ? core.hangupCallout() : null;
    await jest.advanceTimersByTimeAsync(delay);
    place(makeCallRecord());
    await settle();
    // Skips the registration, which is the first request of the agent.
    expect(agent().requests.slice(1)).toEqual(["call 0901", "hang up call-1"]);
    agent().emit("call_terminated", makeCallRecord());
    // A call hung up early still counts as a successful start. Only the row with the full delay
    // reports a timeout.
    expect(await start).toMatchObject({ code: hungUp ? "RESPONSE_SUCCESS" : "RESPONSE_ERR_PROCESS_TIMEOUT" });
    await hangUp;
    expect(events).toEqual([]);
    expect(core.stateControls).toMatchObject({ onCall: false, hangingUpCallout: false });
  });

  test("ends at a logout, and its end is reported", async () => {
    const { core, agent, events } = await setUpCall();
    // The end of the call arrives while the logout is running, so the core must still be listening
    // to the agent then.
    agent().endCall = async () =>
      agent().emit("call_terminated", makeCallRecord({ lastStatusCode: "PJSIP_SC_OK" }));
    await core.disconnect();
    expect(events).toEqual(["stopped"]);
  });

  test("that could not be placed does not block the next one", async () => {
    const { core, agent } = await setUpLine();
    agent().placeCall = () => Promise.reject(new Error("no microphone"));
    await expect(core.startCallout({ phoneNumber: "0901" })).rejects.toEqual({
      code: "RESPONSE_ERR_PJSIP",
      message: "Start sip callout fail",
    });
    // The second attempt gets through only if the failed one has released the line.
    agent().placeCall = async () => makeCallRecord();
    await core.startCallout({ phoneNumber: "0901" });
    expect(core.stateControls.onCall).toBe(true);
  });
});

describe("an incoming call", () => {
  test("starts once; another one at the same time is ignored", async () => {
    const { core, agent, results } = await setUpLine();
    agent().emit("call_received", incoming);
    agent().emit("call_received", { ...incoming, callId: "second" });
    // The end of the ignored call must not be taken for the end of the current one.
    agent().emit("call_terminated", { ...incoming, callId: "second" });
    expect(results).toEqual([
      {
        callId: "call-in",
        status: "ringing",
        remoteNumber: "0901",
        connectDuration: -1,
        totalDuration: 0,
        constructionTime: 1700000000,
      },
    ]);
    expect(core.call?.callId).toBe("call-in");
  });

  // Follows one call through its operations. Hanging up needs a connected call, and declining is
  // refused while an answer is under way.
  test("is answered when its state changes to incoming, then hung up", async () => {
    const { core, agent, events } = await setUpLine();
    agent().emit("call_received", incoming);
    await expect(core.hangupCallin()).rejects.toMatchObject({
      message: "Hangup sip callin fail, sip call not connected",
    });
    const answer = core.answerCallin();
    await expect(core.declineCallin()).rejects.toMatchObject({
      message: "Decline sip callin fail, sip answering call",
    });
    agent().emit("call_changed", { ...incoming, state: "PJSIP_INV_STATE_CONNECTING" });
    // The answer resolves with this state. Its "preanswer" goes to the promise and is missing from
    // the events, as is the final "stopped" of the hang-up.
    agent().emit("call_changed", { ...incoming, state: "PJSIP_INV_STATE_INCOMING" });
    await expect(answer).resolves.toMatchObject({ call: { status: "preanswer" } });
    agent().emit("call_changed", { ...incoming, state: "PJSIP_INV_STATE_CONFIRMED", connectDuration: 0 });
    const hangUp = core.hangupCallin();
    agent().emit("call_terminated", { ...incoming, lastStatusCode: "PJSIP_SC_OK" });
    await expect(hangUp).resolves.toMatchObject({ call: { status: "stopped" } });
    expect(events).toEqual(["ringing", "answered", "connected"]);
  });

  test.each([
    ["PJSIP_SC_OK", "stopped"],
    ["PJSIP_SC_REQUEST_TERMINATED", "ringing_stop"],
  ] as const)(
    "that the caller ends with %s is reported as %s, and the next one can be answered",
    async (lastStatusCode, status) => {
      const { core, agent, events } = await setUpLine();
      agent().emit("call_received", incoming);
      // The caller hangs up while this answer is pending. Whatever becomes of it, it must not
      // block the answer to the next call.
      core.answerCallin().catch(() => {});
      agent().emit("call_terminated", { ...incoming, lastStatusCode });
      expect(events).toEqual(["ringing", status]);

      agent().emit("call_received", { ...incoming, callId: "next" });
      const answer = core.answerCallin();
      agent().emit("call_changed", { ...incoming, callId: "next", state: "PJSIP_INV_STATE_INCOMING" });
      await expect(answer).resolves.toMatchObject({ call: { callId: "next" } });
    },
  );

  test("can be declined after the registration was lost", async () => {
    const { core, agent } = await setUpLine();
    agent().emit("call_received", incoming);
    agent().emit("registration_changed", { registrationStatus: "PJSIP_SC_FORBIDDEN" });
    const decline = core.declineCallin();
    // Emitted before the await, since the decline is settled by the end of the call.
    agent().emit("call_terminated", { ...incoming, lastStatusCode: "PJSIP_SC_BUSY_HERE" });
    await expect(decline).resolves.toMatchObject({ call: { status: "stopped" } });
    // With the incoming call over and no outgoing one, there is nothing to hang up, and the
    // operation must reject.
    await expect(core.hangupCallout()).rejects.toMatchObject({ code: "RESPONSE_ERR_UNEXPECTED_DATA" });
  });
});
