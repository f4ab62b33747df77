/*
 * Runs the SIP line in a real browser page against a local SIP server, and compares what both ends
 * observe. The page exposes the line as `window.line`; the server side is `sipPage.sip`, with its
 * record of calls and its switchable `quirks`. One server serves the tests of a worker, while each
 * test gets a fresh page and opens the line anew. After each test, no microphone may be left open.
 */
import { expect, type Page, test } from "@playwright/test";
import { type SipPage, sipUser, startSipPage } from "./sipPage";
import type { SipPageLine } from "./sipPageEntry";

declare const window: { line: SipPageLine };

// Chromium grants the microphone without a prompt and feeds it a generated signal, so audio flows
// on machines without a sound device.
test.use({
  permissions: ["microphone"],
  launchOptions: {
    executablePath: process.env.CHROMIUM_PATH || undefined,
    args: ["--use-fake-ui-for-media-stream", "--use-fake-device-for-media-stream"],
  },
});

let sipPage: SipPage;
test.beforeAll(async () => {
  sipPage = await startSipPage(0.2);
});
test.afterAll(() => sipPage.close());

test.beforeEach(async ({ page }) => {
  await page.goto(sipPage.url);
  await page.evaluate(({ name, password }) => window.line.open(name, password), sipUser);
});

test.afterEach(async ({ page }) => {
  expect(await page.evaluate(() => window.line.countOpenMicrophones())).toBe(0);
});

/**
 * A function, because polls have to look up the newest call each time; it is undefined until there
 * is one.
 */
const lastCall = () => sipPage.sip.calls.at(-1);
const dial = (page: Page, phoneNumber: string) =>
  page.evaluate((number) => window.line.core.startCallout({ phoneNumber: number }), phoneNumber);
/**
 * Compares the whole history in order, so a skipped, repeated or additional status fails, too.
 */
const expectStatuses = (page: Page, ...statuses: string[]) =>
  expect.poll(() => page.evaluate(() => window.line.statuses)).toEqual(statuses);
/**
 * Checks both directions: the page must receive sound, and the server must hear the agent.
 */
const expectConversation = async (page: Page) => {
  await expect.poll(() => page.evaluate(() => window.line.getReceivedAudioEnergy())).toBeGreaterThan(0);
  await expect.poll(() => lastCall()?.heard.loudest).toBeGreaterThan(1000);
};
/** Expects that both sides receive new audio within this many milliseconds. */
const expectAudioWithin = async (page: Page, timeout: number) => {
  const countPackets = async () => [
    await page.evaluate(() => window.line.countReceivedPackets()),
    lastCall()?.heard.packets ?? 0,
  ];
  // The baseline is taken once, outside the retries. With 400 packets at first, an attempt passes
  // from 411 on, however many attempts that takes.
  const [agentPackets = 0, contactPackets = 0] = await countPackets();
  await expect(async () => {
    const [agent, contact] = await countPackets();
    expect(agent).toBeGreaterThan(agentPackets + 10);
    expect(contact).toBeGreaterThan(contactPackets + 10);
  }).toPass({ timeout });
};

// A reload must end the call for the contact just as hanging up does, although the page that held
// it is gone.
for (const [action, end] of [
  ["hangs up", (page: Page) => page.evaluate(() => window.line.core.hangupCallout())],
  ["reloads the page", (page: Page) => page.reload()],
] as const) {
  test(`both sides receive audio until the agent ${action}`, async ({ page }) => {
    await dial(page, "2873_15_987_0900000005");
    await expectStatuses(page, "connecting", "ringing", "answered", "connected");
    await expectConversation(page);
    await end(page);
    await expect.poll(() => lastCall()?.ending).toBe("hung up by agent");
  });
}

test("a busy contact ends the call", async ({ page }) => {
  await dial(page, "2873_15_987_0900000001");
  await expectStatuses(page, "connecting", "ringing", "busy");
});

test("a ringing call can be cancelled", async ({ page }) => {
  await dial(page, "2873_15_987_0900000004");
  await expectStatuses(page, "connecting", "ringing");
  await page.evaluate(() => window.line.core.hangupCallout());
  // Nobody has answered yet, so the server must see a cancellation and not the end of a
  // conversation.
  await expect.poll(() => lastCall()?.ending).toBe("cancelled");
});

test("an incoming call is answered, and ends when the caller hangs up", async ({ page }) => {
  const id = sipPage.sip.ring(sipUser.name, { number: "0901234567" });
  await expectStatuses(page, "ringing");
  await page.evaluate(() => window.line.core.answerCallin());
  await expectStatuses(page, "ringing", "answered", "connected");
  await expectConversation(page);
  sipPage.sip.hangUp(id);
  await expectStatuses(page, "ringing", "answered", "connected", "stopped");
});

// Each row gives a suffix for the test's name, the offers that the server sends at the same moment
// as the agent, and the time within which audio must be back. Collisions cost extra rounds, so
// those rows get more time.
for (const [condition, crossingOffers, timeout] of [
  ["", [], 5000],
  [", also if the server's re-INVITEs cross the agent's three times", ["INVITE", "INVITE", "INVITE"], 12_000],
  [", also if the server sends an UPDATE with an offer at the same time", ["UPDATE"], 8000],
] as const) {
  test(`the audio resumes after a change of network${condition}`, async ({ page }) => {
    await dial(page, "2873_15_987_0900000005");
    await expectConversation(page);
    // Set after the conversation has begun, so that the negotiation after the drop meets the quirk
    // and the setup of the call does not. The spread makes an array of the read-only tuple.
    sipPage.sip.quirks = { crossingOffers: [...crossingOffers] };
    await sipPage.sip.dropWithAudio(sipUser.name);
    await expectAudioWithin(page, timeout);
    sipPage.sip.quirks = {};
    await page.evaluate(() => window.line.core.hangupCallout());
    await expect.poll(() => lastCall()?.ending).toBe("hung up by agent");
  });
}

test("after a half-open connection, incoming calls ring again soon after the agent returns to the application", async ({
  page,
}) => {
  sipPage.sip.makeHalfOpen(sipUser.name);
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await expect
    .poll(
      () => {
        // Rings anew on each attempt, because a call that comes in before the line has recovered
        // does not reach the page.
        sipPage.sip.ring(sipUser.name, { waitsFor: 2000 });
        return page.evaluate(() => window.line.statuses[0]);
      },
      { timeout: 13_000 },
    )
    .toBe("ringing");
});

for (const direction of ["outgoing", "incoming"]) {
  test(`an ${direction} call continues if the server rejects an ICE restart, and a later one works`, async ({
    page,
  }) => {
    sipPage.sip.quirks = { rejectsReinvites: true };
    // Remembers the count so far, as the server and its counter outlive a single test.
    const { rejectedReinvites } = sipPage.sip;
    if (direction === "outgoing") await dial(page, "2873_15_987_0900000005");
    else {
      sipPage.sip.ring(sipUser.name, { number: "0901234567" });
      await expectStatuses(page, "ringing");
      await page.evaluate(() => window.line.core.answerCallin());
    }
    await expectConversation(page);
    sipPage.sip.drop(sipUser.name);
    await expect.poll(() => sipPage.sip.rejectedReinvites).toBe(rejectedReinvites + 1);
    // The rejected restart must leave the existing audio path in use, so packets have to keep
    // coming.
    await expectAudioWithin(page, 2000);
    sipPage.sip.quirks = {};
    // This time the audio is lost as well, so the call survives only if the new restart is
    // accepted.
    await sipPage.sip.dropWithAudio(sipUser.name);
    await expectAudioWithin(page, 5000);
    // Closing the whole line, not just the call, must also hang up properly at the server.
    await page.evaluate(() => window.line.core.disconnect());
    await expect.poll(() => lastCall()?.ending).toBe("hung up by agent");
  });
}
