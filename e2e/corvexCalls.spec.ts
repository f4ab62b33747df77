/*
 * Places real voice and video calls between two browser pages and measures the media that arrives.
 * Before the tests, the page's script is bundled into a single HTML file in a temporary folder,
 * which the sandbox then serves. `open` loads that page and connects one user, and the tests steer
 * both users through `window.user`. The sandbox and the folder are shared by all tests and removed
 * at the end.
 */
import { mkdtemp, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { type Browser, expect, type Page, test } from "@playwright/test";
import { build } from "esbuild";
import { readSetting } from "../sandbox/readSetting";
import { type RunningSandbox, startSandbox } from "../sandbox/startSandbox";
import type { CorvexPageUser } from "./corvexPageEntry";

declare const window: { user: CorvexPageUser };

let site: string;
let sandbox: RunningSandbox;

test.beforeAll(async () => {
  const entryPoints = [join(__dirname, "corvexPageEntry.ts")];
  // Keeps the bundle in memory, so that it can be placed inside the HTML instead of being served
  // as a second file.
  const { outputFiles } = await build({ entryPoints, bundle: true, write: false, logLevel: "error" });
  site = await mkdtemp(join(tmpdir(), "corvex-"));
  const page = `<!doctype html><meta charset="utf-8"><script>${outputFiles[0]?.text}</script>`;
  await writeFile(join(site, "index.html"), page);
  // Port 0 lets the system choose a free port, so the pages take the address from `sandbox.url`.
  sandbox = await startSandbox({ port: 0, site });
});
test.afterAll(async () => {
  await sandbox.close();
  await rm(site, { recursive: true });
});

async function open(browser: Browser, corVexUserId: string): Promise<Page> {
  const page = await browser.newPage();
  await page.goto(sandbox.url);
  const appId = readSetting("EXPO_PUBLIC_CORVEX_APP_ID");
  const publicKey = readSetting("EXPO_PUBLIC_CORVEX_PUBLIC_KEY");
  // The function runs in the browser and cannot see variables of the test, so the login data is
  // handed over as an argument.
  await page.evaluate((authenticatingData) => window.user.core.connect({ authenticatingData }), {
    appId,
    publicKey,
    corVexUserId,
    fullname: corVexUserId,
  });
  return page;
}

const getReceivedMedia = (page: Page) => page.evaluate(() => window.user.getReceivedMedia());
const countOpenDevices = (page: Page) => page.evaluate(() => window.user.countOpenDevices());

for (const [name, mediaType] of [
  ["voice", 1],
  ["video", 2],
] as const) {
  test(`a ${name} call between two pages`, async ({ browser }) => {
    const [linh, nam] = [await open(browser, "u1001"), await open(browser, "u1002")];
    // Not awaited yet: the handler must be in place before Linh calls, or the start of the call
    // could be missed.
    const callStarted = nam.evaluate(
      () =>
        new Promise<void>((resolve) => {
          window.user.core.Delegates.onFreeCallStart = () => resolve();
        }),
    );
    const toUserId = await nam.evaluate(() => window.user.core.authenticatedUser?.userId ?? 0);
    await linh.evaluate((call) => window.user.core.startFreeCall(call), { mediaType, toUserId });
    await callStarted;
    await nam.evaluate(() => window.user.core.answerFreeCall());
    for (const page of [linh, nam]) {
      await expect.poll(async () => (await getReceivedMedia(page)).loudness).toBeGreaterThan(0);
      if (mediaType === 2)
        await expect.poll(async () => (await getReceivedMedia(page)).frames).toBeGreaterThan(3);
    }

    if (mediaType === 2) {
      const framesBefore = (await getReceivedMedia(nam)).frames;
      await linh.evaluate(() => window.user.core.switchCameraType());
      // Counts from the value before the switch, so old frames cannot satisfy it: after 50 frames,
      // for example, at least 54 are needed.
      await expect.poll(async () => (await getReceivedMedia(nam)).frames).toBeGreaterThan(framesBefore + 3);
    }

    // The other side receives silence while the microphone is muted.
    await linh.evaluate(() => window.user.core.toggleAudioState({ state: 0 }));
    await expect
      .poll(async () => {
        // The loudness is a running total, so silence shows as no growth, here over 300 ms.
        // Polling allows for sound that was still on its way when the microphone was muted.
        const before = (await getReceivedMedia(nam)).loudness;
        await nam.waitForTimeout(300);
        return (await getReceivedMedia(nam)).loudness - before;
      })
      .toBeLessThan(1e-6);

    await linh.evaluate(() => window.user.core.stopFreeCall());
    await expect.poll(() => countOpenDevices(linh)).toBe(0);
    // Nam did not hang up himself, but his microphone and camera must be released as well.
    await expect.poll(() => countOpenDevices(nam)).toBe(0);
  });
}
