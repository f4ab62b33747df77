import { type APIRequestContext, test as base, expect, type Locator, type Page } from "@playwright/test";
import { type AccountName, accountPassword } from "../sandbox/accounts";
import { type RunningSandbox, startSandbox } from "../sandbox/startSandbox";

interface Fixtures {
  /** Opens the application with the agent logged in. */
  loginAs: (page: Page, username: AccountName) => Promise<void>;
  resetSandbox: undefined;
}

/**
 * Each worker starts its own local servers (the sandbox), which serve the exported web build, and resets their data
 * before every test. `page` and `request` accept paths of these servers: `request.post("/sandbox/faults", { data })`.
 */
export const test = base.extend<Fixtures, { sandbox: RunningSandbox }>({
  sandbox: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names of the required fixtures from the pattern
    async ({}, use) => {
      const sandbox = await startSandbox({ port: 0, site: process.env.TEST_SITE ?? "dist/test" });
      await use(sandbox);
      await sandbox.close();
    },
    { scope: "worker" },
  ],
  baseURL: ({ sandbox }, use) => use(sandbox.url),
  resetSandbox: [
    async ({ request }, use) => {
      await request.post("/sandbox/reset");
      await use(undefined);
    },
    { auto: true },
  ],
  loginAs: async ({ request }, use) => {
    await use(async (page, username) => {
      const reply = await request.post("/api/v1/auth", { data: { username, password: accountPassword } });
      const { token } = await reply.json();
      await page.addInitScript((session) => {
        localStorage.setItem("KEY_AUTHENTICATION_DATA", session);
        // Skips the user guide, which would cover the screen.
        localStorage.setItem("KEY_USER_GUIDE", "true");
      }, JSON.stringify({ token }));
      // Does not wait for all requests of the page, because some tests delay them with `holdRequests`.
      await page.goto("/", { waitUntil: "domcontentloaded" });
    });
  },
});

/** Resolves once the page can receive push notifications. Must run before the login. */
export const waitForPushConnection = (page: Page) =>
  Promise.all([page.waitForResponse(/sandbox\/events/), page.waitForResponse(/registerDeviceToken/)]);

/** Simulates a customer who calls Linh, once her line is registered. Resolves with the ID of the call. */
export async function ring(request: APIRequestContext, caller: object): Promise<string> {
  let call = "";
  await expect
    .poll(async () => {
      const reply = await request.post("/sandbox/ring", { data: { username: "linh", ...caller } });
      call = reply.ok() ? (await reply.json()).call : "";
      return call;
    })
    .not.toBe("");
  return call;
}

export const hangUp = (request: APIRequestContext, call: string) =>
  request.post("/sandbox/hang-up", { data: { call } });

/** Resolves once the text is visible, even if only for a moment. Must run before the text appears. */
export const waitForText = (page: Page, text: RegExp) =>
  // biome-ignore lint/performance/useDomNodeTextContent: textContent would include hidden text
  page.waitForFunction((text) => text.test(document.body.innerText), text, { polling: 100 });

/**
 * Turns the mouse wheel over the middle of a visible element until the target is in the viewport. Playwright's own
 * actions, also `hover()`, scroll by script, which works even where the user cannot scroll.
 */
export async function scrollWithWheel(page: Page, over: Locator, target: Locator) {
  const box = await over.boundingBox();
  if (!box) throw new Error("The element is not visible");
  await page.mouse.move(box.x + box.width / 2, box.y + box.height / 2);
  await expect(async () => {
    await page.mouse.wheel(0, 200);
    await expect(target).toBeInViewport({ ratio: 1, timeout: 300 });
  }).toPass({ timeout: 10_000 });
}

/** Delays the page's requests to this URL until the returned function runs. */
export async function holdRequests(page: Page, url: string | RegExp): Promise<() => void> {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(url, async (route) => {
    await released;
    await route.continue();
  });
  return release;
}

/** Runs in the page: shifts its system clock by this many milliseconds. */
export function shiftClock(difference: number) {
  const { now } = Date;
  Date.now = () => now() + difference;
}

export { expect };
