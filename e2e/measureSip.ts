// npx tsx e2e/measureSip.ts: how soon a call leaves the browser, and whether calls leave memory behind.
import { type CDPSession, chromium, type Page } from "@playwright/test";
import { sipUser, startSipPage } from "./sipPage";
import type { SipPageLine } from "./sipPageEntry";

declare const window: { line: SipPageLine };

const CALLS = 200;
const WARM_UP = 20;
/** JsSIP waits half a minute for late messages of a call. */
const LATE_MESSAGES = 35_000;

/** A whole conversation; answers when it was asked for, in milliseconds since the epoch. */
const call = (page: Page) =>
  page.evaluate(async () => {
    const { core, statuses, forget } = window.line;
    const startedAt = Date.now();
    await core.startCallout({ phoneNumber: "5" });
    while (statuses.at(-1) !== "connected") await new Promise((resolve) => setTimeout(resolve, 5));
    // Chromium keeps a connection that is closed in the very moment in which it comes about.
    await new Promise((resolve) => setTimeout(resolve, 300));
    await core.hangupCallout();
    forget();
    return startedAt;
  });

async function usedMemory(page: Page, session: CDPSession): Promise<number> {
  await page.waitForTimeout(LATE_MESSAGES);
  // What the page and the browser hold of each other goes in several steps.
  for (let count = 0; count < 5; count += 1) await session.send("HeapProfiler.collectGarbage");
  return (await session.send("Runtime.getHeapUsage")).usedSize / 1024;
}

async function measure() {
  const served = await startSipPage(0.01);
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM_PATH || undefined,
    args: ["--use-fake-ui-for-media-stream", "--use-fake-device-for-media-stream"],
  });
  const page = await (await browser.newContext({ permissions: ["microphone"] })).newPage();
  const session = await page.context().newCDPSession(page);
  await page.goto(served.url);
  await page.evaluate(({ name, password }) => window.line.open(name, password), sipUser);

  for (let count = 0; count < WARM_UP; count += 1) await call(page);
  const before = await usedMemory(page, session);
  const delays: number[] = [];
  for (let count = 0; count < CALLS; count += 1) {
    const startedAt = await call(page);
    delays.push((served.sip.calls.at(-1)?.startedAt ?? 0) - startedAt);
  }
  const after = await usedMemory(page, session);

  delays.sort((a, b) => a - b);
  console.log(`INVITE after ${delays[CALLS / 2]} ms in the middle, ${delays.at(-1)} ms at the most`);
  console.log(`Memory ${before.toFixed(0)} KB before and ${after.toFixed(0)} KB after ${CALLS} calls`);
  await browser.close();
  await served.close();
}

void measure();
