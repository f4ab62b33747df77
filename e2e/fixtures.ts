import { type APIRequestContext, test as base, expect, type Page } from "@playwright/test";
import { type AccountName, accountPassword } from "../sandbox/accounts";
import { type RunningSandbox, startSandbox } from "../sandbox/startSandbox";

interface Fixtures {
  /** Opens the application with the agent already logged in. */
  loginAs: (page: Page, username: AccountName) => Promise<void>;
  resetSandbox: undefined;
}

/**
 * The exported web build on a sandbox of its own for every worker, with a fresh world for every test.
 * `page` and `request` take paths on it: `request.post("/sandbox/faults", { data })`.
 */
export const test = base.extend<Fixtures, { sandbox: RunningSandbox }>({
  sandbox: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names of the fixtures it needs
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
        // The guide of the first start would lie over the screen.
        localStorage.setItem("KEY_USER_GUIDE", "true");
      }, JSON.stringify({ token }));
      // A test may hold back what the first screen loads.
      await page.goto("/", { waitUntil: "domcontentloaded" });
    });
  },
});

/** To be called before the agent comes in: resolves once notices reach the page. */
export const waitForPushConnection = (page: Page) =>
  Promise.all([page.waitForResponse(/sandbox\/events/), page.waitForResponse(/registerDeviceToken/)]);

/** A customer calls Linh, as soon as her line is there. Answers the name of the call. */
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

/** To be called before they come: resolves once these words show, be it for a moment only. */
export const waitForText = (page: Page, words: RegExp) =>
  // biome-ignore lint/performance/useDomNodeTextContent: what is hidden does not show
  page.waitForFunction((words) => words.test(document.body.innerText), words, { polling: 100 });

/** What the page asks for at this address does not come until the returned function is called. */
export async function holdRequests(page: Page, address: string | RegExp): Promise<() => void> {
  let release = () => {};
  const mayCome = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(address, async (route) => {
    await mayCome;
    await route.continue();
  });
  return release;
}

/** Runs in the page: sets its time of day, by milliseconds. */
export function shiftClock(difference: number) {
  const { now } = Date;
  Date.now = () => now() + difference;
}

export { expect };
