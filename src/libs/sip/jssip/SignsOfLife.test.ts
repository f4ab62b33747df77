/*
 * Checks that a dead connection is noticed and replaced without losing calls, and that a slow or
 * silent server is not mistaken for one. Most tests run a whole `TestLine` in real time with short
 * limits: they change the server's habits or mute it, act as the agent, and look at connections
 * and calls. One group instead drives `SignsOfLife` alone, with a fake transport and a fake clock.
 * The whole-line tests share `line`, which is closed after the test.
 */
import { wait } from "kit/sdk/timeLimit";
import { TestLine, until } from "../../../testing/TestLine";
import type { JsSipTransport } from "./Farewells";
import { Patience } from "./Patience";
import { SignsOfLife } from "./SignsOfLife";

// A lost connection comes back after some seconds.
jest.setTimeout(15000);

let line: TestLine;
afterEach(() => line.close());

describe("a connection that swallows everything", () => {
  const pause = 500;
  const silence = 250;

  beforeEach(async () => {
    line = await TestLine.open({ pause, silence });
    await line.connect();
    // The server has shown that it answers.
    await wait(50);
  });

  test("is noticed also when it dies before its first question is answered", async () => {
    // The line from `beforeEach` has already had 50 ms for an answer, so this test needs a new
    // one. While `answeredAt` is still 0, a silence makes the limit infinite at once, but
    // `onSilence` is still called that time.
    await line.close();
    line = await TestLine.open({ pause, silence });
    await line.connect();
    line.sip.mute("1001");
    await untilRinging();
  });

  /** Customers are lost until one of them rings the agent. */
  const untilRinging = () =>
    until("a customer rings", () => {
      // Another customer rings only while the line has no status at all. Once one has got through,
      // the first status must be the ringing one.
      if (line.statuses.length === 0) line.sip.ring("1001", { number: "0901234567" });
      return line.statuses[0]?.status === "ringing";
    });

  test("gives way to another one while nothing happens", async () => {
    line.sip.mute("1001");
    await untilRinging();
    expect(line.core.stateControls.connected).toBe(true);
  });

  test("gives way to another one when the agent comes back, and not before", async () => {
    line.media.setInView(false);
    line.sip.mute("1001");
    // 1500 ms would be time enough for a question and its silence, at 500 and 250 ms. That there
    // is still one connection shows that no silence was acted on while the agent was away.
    await wait(2 * (pause + silence));
    expect(line.connections).toHaveLength(1);
    line.media.setInView(true);
    // The question asked on the return runs out after 250 ms, which leaves 100 ms to open the
    // second connection.
    await wait(silence + 100);
    expect(line.connections).toHaveLength(2);
    await untilRinging();
  });

  test("does not take the agent's next call", async () => {
    line.media.setInView(false);
    line.sip.mute("1001");
    // After 250 ms the last answer no longer counts as fresh, since `areFresh` needs an age below
    // `silence`. Without this wait, the call might rely on an answer from before the connection
    // died.
    await wait(silence);
    line.core.prepareCallout();
    await line.dial(5);
    await line.untilTalking();
  });

  test("does not take the agent's next call when an old message is read late", async () => {
    line.sip.habits = { delay: 400 };
    line.sip.ping("1001");
    line.media.setInView(false);
    line.sip.mute("1001");
    line.sip.habits = {};
    // A message delayed by 400 ms is still on its way after these 300, so it can arrive while the
    // question before the call is open. A message without the `id` of `SignsOfLife` ends no
    // question.
    await wait(silence + 50);
    await line.dial(5);
    await line.untilTalking();
  });

  test.each([
    ["answers a customer", true, () => line.core.answerCallin(), () => line.untilTalking()],
    ["calls a contact", false, () => line.dial(5), () => line.untilTalking()],
    [
      "ends a call",
      true,
      () => line.core.declineCallin(),
      () => until("the customer is told", () => line.sip.calls[0]?.ending === "refused", 5000),
    ],
  ])("loses nothing when the agent %s and looks away", async (_what, rings, press, result) => {
    if (rings) {
      line.sip.ring("1001", { number: "0901234567" });
      await line.untilStatus("ringing");
    }
    line.media.setInView(false);
    line.sip.mute("1001");
    await wait(silence);
    line.media.setInView(true);
    // Not awaited here, because the agent has to look away while the action is still under way.
    const pressed = press();
    // 125 ms is half the time of a question, so one asked on the press is still open when the
    // agent looks away. `rest` stops just the timer and leaves such a question to run its course.
    await wait(silence / 2);
    line.media.setInView(false);
    await pressed;
    await result();
  });

  test.each([
    ["by nothing but the silence", () => {}],
    ["by the device, which has another network", () => line.media.setOnline(true)],
  ])("does not take a customer who rings, when it is noticed %s", async (_how, notice) => {
    line.sip.ring("1001", { number: "0901234567" });
    await line.untilStatus("ringing");
    line.media.setInView(false);
    line.sip.mute("1001");
    notice();
    await line.core.answerCallin();
    await line.untilTalking();
  });

  test.each([
    ["hangs up", () => line.core.hangupCallout()],
    ["logs out", () => line.core.disconnect()],
  ])("keeps no contact on the line when the agent %s", async (_what, end) => {
    await line.dial(5);
    await line.untilTalking();
    line.media.setInView(false);
    line.sip.mute("1001");
    await end();
    // Looks at the call on the server's side: the line could take it for ended although the
    // goodbye was swallowed.
    await until("the contact is let go", () => line.sip.calls[0]?.ending === "hung up by agent", 5000);
  });

  test("is not opened again by a logout that comes before the next one is registered", async () => {
    line.sip.habits = { delay: 200 };
    line.media.setOnline(true);
    // The server takes 200 ms, so after 100 the new registration is still under way when the
    // logout comes.
    await wait(100);
    await line.core.disconnect();
    const { length } = line.connections;
    await wait(1500);
    expect(line.connections).toHaveLength(length);
    expect(line.sip.registered("1001")).toBe(false);
  });
});

test.each([
  ["comes back", false],
  ["has refused the customer who rang then", true],
])(
  "a registration that ran out while the device slept is made anew when the agent %s",
  async (_when, rings) => {
    line = await TestLine.open();
    await line.connect();
    if (rings) {
      line.sip.ring("1001", { number: "0901234567" });
      await line.untilStatus("ringing");
    }
    line.media.setInView(false);
    line.sip.forget("1001");
    // Read before the mock is in place. Only the time of day jumps while timers go on as usual,
    // much as after a sleep. A registration is then old if it lasts less than two hours, as half
    // of that is below the hour that passed.
    const anHourLater = Date.now() + 3_600_000;
    jest.spyOn(Date, "now").mockReturnValue(anHourLater);
    line.media.setInView(true);
    if (rings) await line.core.declineCallin();
    // The mocked clock stands still, so the real one has to be back before time is measured again.
    jest.restoreAllMocks();
    await until("the line is registered again", () => line.sip.registered("1001"), 1000);
    // The registration is renewed over the connection that is already open.
    expect(line.connections).toHaveLength(1);
  },
);

describe("what is heard of a server", () => {
  const hour = 3_600_000;
  let life: SignsOfLife;
  let send: jest.Mock;
  // Looks up `ondata` at the time of the call, and so reaches the wrapper that the constructor of
  // `SignsOfLife` has put there.
  const hear = (...lines: string[]) => transport.ondata({ message: lines.join("\r\n") });
  const transport = {
    via_transport: "WS",
    isConnected: () => true,
    ondata: (_data: { message: string }) => {},
  };

  beforeEach(() => {
    jest.useFakeTimers();
    send = jest.fn();
    // Has to come before the constructor, which wraps `ondata`. Without a new one for each test,
    // the wrappers of earlier tests would pile up and hear the messages, too.
    Object.assign(transport, { send, ondata: () => {} });
    const addresses = { line: "sip:1001@kestrel.example", server: "sip:kestrel.example", device: "abc" };
    const patience = new Patience({ pause: 50_000, silence: 10_000, opening: 10_000 });
    life = new SignsOfLife(transport as unknown as JsSipTransport, addresses, patience, () => {});
  });
  afterEach(() => {
    // Aborts questions that are still open while the fake timers are in place.
    life.forget();
    jest.useRealTimers();
  });

  test("is as fresh as its last answer, also after the clock was set back", () => {
    const answer = () => {
      // Need not be awaited: `ask` runs up to its first wait at once, so the request has already
      // been sent on the next line.
      void life.ask();
      // Turns the last request into its own answer by replacing the first line. The headers bring
      // back the `id` and the time of asking, which `hear` looks for.
      hear("SIP/2.0 200 OK", ...send.mock.lastCall[0].split("\r\n").slice(1));
    };
    const now = Date.now();
    answer();
    expect(life.areFresh).toBe(true);
    jest.setSystemTime(now - hour);
    answer();
    expect(life.areFresh).toBe(true);
    jest.setSystemTime(now);
    // The last answer belongs to a question from an hour earlier, and 3,600,000 ms is far above
    // the 10,000 of `silence`. Keeping the highest time instead of the latest would wrongly give
    // true here.
    expect(life.areFresh).toBe(false);
  });

  // The time beside the device's own contact comes first, and the `Expires` header counts only if
  // there is none. In the second case, taking the other device's 5 seconds would make the
  // registration old after 2.5.
  test.each([
    ["beside it", ["Contact: <sip:abc@x.invalid;transport=ws>;expires=600"]],
    [
      "beside it, after another device",
      ["Contact: <sip:old@x.invalid>;expires=5, <sip:abc@x.invalid>;+sip.ice;expires=600"],
    ],
    ["for all", ["Contact: <sip:abc@x.invalid>;+sip.ice", "Expires: 600"]],
  ])("is how long the device stays registered, told %s", (_where, lines) => {
    hear("SIP/2.0 200 OK", "CSeq: 2 REGISTER", ...lines, "", "");
    // 600 seconds are old after more than half, 300,000 ms. The first check is at 290,000 and the
    // second at 310,000.
    jest.setSystemTime(Date.now() + 290_000);
    expect(life.registrationIsOld).toBe(false);
    jest.setSystemTime(Date.now() + 20_000);
    expect(life.registrationIsOld).toBe(true);
  });
});

test("a server with another device of the agent that is about to go keeps the line as it is", async () => {
  line = await TestLine.open();
  // If the 5 seconds of the other device were taken for this one's, the registration would seem
  // old a minute later, and the server would refuse to renew it.
  line.sip.habits = { otherDevice: "<sip:old@device.invalid>;expires=5", refusesRenewals: true };
  await line.connect();
  const inAMinute = Date.now() + 60_000;
  jest.spyOn(Date, "now").mockReturnValue(inAMinute);
  line.media.setInView(true);
  jest.restoreAllMocks();
  await wait(100);
  expect(line.core.stateControls.connected).toBe(true);
});

test("a server that answers some questions late does not keep a call waiting", async () => {
  const pause = 800;
  const silence = 200;
  line = await TestLine.open({ pause, silence });
  // A late answer to OPTIONS does not set `answersOptions`, so the next question goes out as a
  // REGISTER as well, and a quick answer to that is enough.
  line.sip.habits = { optionsDelay: 2.5 * silence };
  await line.connect();
  await wait(3 * pause);
  line.media.setInView(false);
  await wait(silence);
  const startedAt = Date.now();
  await line.dial(5);
  expect(Date.now() - startedAt).toBeLessThan(silence);
  await line.untilTalking();
  expect(line.connections).toHaveLength(1);
});

test("a server that answers fewer and fewer questions is left in peace", async () => {
  const silence = 200;
  line = await TestLine.open({ pause: 100, silence });
  await line.connect();
  for (const habits of [{ ignoresOptions: true }, { ignoresOptions: true, ignoresQuestions: true }]) {
    // The wait comes before the change, so the server at first answers everything and the line can
    // learn to send OPTIONS alone. When that goes unanswered, `answersOptions` is reset and
    // REGISTER is sent again.
    await wait(3 * silence);
    line.sip.habits = habits;
  }
  await wait(10 * silence);
  const { length } = line.connections;
  expect(length).toBeLessThan(5);
  // The second wait is as long as the first, to show that the number of connections has settled
  // and does not just grow slowly.
  await wait(10 * silence);
  expect(line.connections).toHaveLength(length);
  // Only a call tells that nobody is there any more.
  line.sip.mute("1001");
  await line.dial(5);
  await line.untilStatus("connecting");
  await line.giveUpAfter(6000);
  await line.dial(5);
  await line.untilTalking();
});

test("a server that takes its time for everything keeps the line and carries calls", async () => {
  const silence = 250;
  line = await TestLine.open({ pause: 500, silence });
  // 300 ms is too late for the first limit of 250 but within the longer one of 750. Once the limit
  // has grown, `learn` keeps it there for such answers.
  line.sip.habits = { delay: 1.2 * silence };
  await line.connect();
  await wait(6 * silence);
  const { length } = line.connections;
  expect(length).toBeLessThan(3);
  await line.dial(5);
  await line.untilTalking();
  await wait(6 * silence);
  await line.untilTalking();
  expect(line.connections).toHaveLength(length);
  line.sip.mute("1001");
  await line.core.hangupCallout();
  await until("the contact is let go", () => line.sip.calls[0]?.ending === "hung up by agent", 8000);
});

test("a line comes back to a server that takes its time to open a connection", async () => {
  const opening = 1000;
  line = await TestLine.open({ opening });
  await line.connect();
  // The listener is kept before all are removed, so that the new one can call it later with the
  // same request.
  const [open] = line.server.listeners("upgrade") as ((...request: unknown[]) => void)[];
  line.server.removeAllListeners("upgrade");
  // 1500 ms is more than `opening` allows at first. After `lengthen` it allows 3000, so a later
  // attempt can succeed.
  line.server.on("upgrade", (...request) => setTimeout(() => open?.(...request), 1.5 * opening));
  line.sip.drop("1001");
  await until("the line is lost", () => !line.sip.registered("1001"));
  await until("the line is back", () => line.sip.registered("1001"), 10_000);
});

test.each([
  ["takes its time to answer", { delay: 300 }],
  ["answers no questions", { ignoresOptions: true }],
  ["refuses further registrations", { refusesRenewals: true }],
  ["refuses them and answers no questions", { refusesRenewals: true, ignoresOptions: true }],
])("a server that %s loses neither the line nor a call by being asked", async (_what, habits) => {
  const pause = 300;
  line = await TestLine.open({ pause, silence: 500 });
  await line.connect();
  // Set after connecting, so that the first registration is made without these habits. The delay
  // of 300 ms is below the silence of 500 and still counts as quick.
  line.sip.habits = habits;
  await wait(3 * pause);
  line.sip.ring("1001", { number: "0901234567" });
  await line.untilStatus("ringing");
  await wait(3 * pause);
  await line.core.answerCallin();
  await line.untilTalking();
  await wait(3 * pause);
  await line.untilTalking();
  await line.core.hangupCallin();
  await line.dial(5);
  await line.untilTalking();
  expect(line.connections).toHaveLength(1);
  expect(line.core.stateControls).toMatchObject({ connected: true, onCall: true });
});
