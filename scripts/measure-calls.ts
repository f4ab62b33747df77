/**
 * Makes 200 calls with the SIP client in a browser, and prints the page's memory usage before and after them. Takes about
 * three minutes.
 *
 * Usage: npx tsx scripts/measure-calls.ts
 */
import { type CDPSession, chromium, type Page } from "@playwright/test";
import { sipUser, startSipPage } from "../e2e/sipPage";
import type { SipPageLine } from "../e2e/sipPageEntry";
import { findBrowser } from "./setup.mjs";

declare const window: { line: SipPageLine };

const CALLS = 200;
const WARM_UP = 20;
/** JsSIP releases the transactions of a call after 32 s. Until then, messages may be repeated. */
const TRANSACTION_TIMEOUT_MS = 35_000;

/** Makes one call, and hangs up after the contact has answered. */
const makeCall = (page: Page) =>
  page.evaluate(async () => {
    const { core, statuses, clearRecords } = window.line;
    await core.startCallout({ phoneNumber: "5" });
    while (statuses.at(-1) !== "connected") await new Promise((resolve) => setTimeout(resolve, 5));
    // Hangs up a little later, because Chromium leaks a peer connection that is closed right after it is established.
    await new Promise((resolve) => setTimeout(resolve, 300));
    await core.hangupCallout();
    clearRecords();
  });

async function makeCalls(page: Page, total: number) {
  for (let count = 1; count <= total; count += 1) {
    await makeCall(page);
    if (count % 20 === 0) console.log(`${count} of ${total} calls made`);
  }
}

async function usedMemory(page: Page, session: CDPSession): Promise<string> {
  console.log(`Waiting ${TRANSACTION_TIMEOUT_MS / 1000} s until the calls are released …`);
  await page.waitForTimeout(TRANSACTION_TIMEOUT_MS);
  // Objects that the page and the browser reference mutually are freed only after several garbage collections.
  for (let count = 0; count < 5; count += 1) await session.send("HeapProfiler.collectGarbage");
  return `${Math.round((await session.send("Runtime.getHeapUsage")).usedSize / 1024)} KB`;
}

async function measure() {
  const sipPage = await startSipPage(0.01);
  const browser = await chromium.launch({
    executablePath: findBrowser(),
    args: ["--use-fake-ui-for-media-stream", "--use-fake-device-for-media-stream"],
  });
  const page = await (await browser.newContext({ permissions: ["microphone"] })).newPage();
  const session = await page.context().newCDPSession(page);
  await page.goto(sipPage.url);
  await page.evaluate(({ name, password }) => window.line.open(name, password), sipUser);

  await makeCalls(page, WARM_UP);
  const before = await usedMemory(page, session);
  await makeCalls(page, CALLS);
  console.log(`Memory: ${before} before ${CALLS} calls, ${await usedMemory(page, session)} after them`);
  await browser.close();
  await sipPage.close();
}

void measure();
