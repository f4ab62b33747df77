/**
 * Makes some hundred telephone calls in a browser, one after the other, and prints what they leave in its memory.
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
/** JsSIP waits half a minute for late messages of a call. */
const TRANSACTION_TIMEOUT_MS = 35_000;

/** A whole conversation. */
const makeCall = (page: Page) =>
  page.evaluate(async () => {
    const { core, statuses, clearRecords } = window.line;
    await core.startCallout({ phoneNumber: "5" });
    while (statuses.at(-1) !== "connected") await new Promise((resolve) => setTimeout(resolve, 5));
    // Chromium keeps a connection that is closed in the very moment in which it comes about.
    await new Promise((resolve) => setTimeout(resolve, 300));
    await core.hangupCallout();
    clearRecords();
  });

async function usedMemory(page: Page, session: CDPSession): Promise<string> {
  await page.waitForTimeout(TRANSACTION_TIMEOUT_MS);
  // What the page and the browser hold of each other goes in several steps.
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

  for (let count = 0; count < WARM_UP; count += 1) await makeCall(page);
  const before = await usedMemory(page, session);
  for (let count = 0; count < CALLS; count += 1) await makeCall(page);
  console.log(`Memory: ${before} before ${CALLS} calls, ${await usedMemory(page, session)} after them`);
  await browser.close();
  await sipPage.close();
}

void measure();
