/**
 * Measures the code size and the speed of an exported web build in a browser. Fails if the code that is loaded before
 * the login exceeds its budget. Times depend on the machine, so they are only printed next to their target.
 *
 * Usage: npm run measure [-- FOLDER]. FOLDER defaults to the last build of npm test.
 */
import { gzipSync } from "node:zlib";
import type { Page } from "@playwright/test";
import { passChecks } from "../e2e/passChecks";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { type BuiltApplication, withBuiltApplication } from "./builtApplication";

/** The maximum size of the code that is loaded before the login, in bytes after compression. */
const codeBudget = 400_000;

const report = (what: string, value: string, target: string) =>
  console.log(`${what.padEnd(44)}${value.padStart(10)}   ${target}`);
const milliseconds = (value: number) => `${Math.round(value)} ms`;
const median = (values: number[]) => values.toSorted((one, other) => one - other)[values.length >> 1] ?? 0;
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });

async function repeat(count: number, measure: () => Promise<number>): Promise<number> {
  const values: number[] = [];
  for (let round = 0; round < count; round += 1) values.push(await measure());
  return median(values);
}

/**
 * Returns the milliseconds from a press until a condition is true in a painted frame. The press and the condition are
 * browser code.
 */
const timePress = (page: Page, press: string, isPainted: string): Promise<number> =>
  page.evaluate(`(async () => {
    const started = performance.now();
    ${press};
    while (!(${isPainted})) await new Promise(requestAnimationFrame);
    return performance.now() - started;
  })()`);

/**
 * Browser code that stores in `window.shownAfter` when the first button appears, in milliseconds since the page was
 * opened. Playwright cannot measure this: its query takes as long as rendering the login.
 */
const recordFirstButton = `new MutationObserver((_, observer) => {
  if (!document.querySelector('[role="button"], button')) return;
  observer.disconnect();
  requestAnimationFrame(() => { window.shownAfter = performance.now(); });
}).observe(document, { childList: true, subtree: true })`;

async function measureStart({ newPage }: BuiltApplication): Promise<number> {
  const page = await newPage();
  let codeBytes = 0;
  const bodies: Promise<void>[] = [];
  page.on("response", (response) => {
    if (!["document", "script"].includes(response.request().resourceType())) return;
    const addSize = (body: Buffer) => {
      codeBytes += gzipSync(body).length;
    };
    // Responses that are cut off when the page closes are not counted: the page preloads them for later screens.
    bodies.push(response.body().then(addSize, () => {}));
  });
  await page.goto("/");
  await page.getByRole("button").first().waitFor();
  await Promise.all(bodies);
  await page.close();

  const loginTime = await repeat(5, async () => {
    const fresh = await newPage();
    await fresh.addInitScript(recordFirstButton);
    await fresh.goto("/");
    const shown = await (await fresh.waitForFunction<number>("window.shownAfter")).jsonValue();
    await fresh.context().close();
    return shown;
  });
  report("Code before the login", `${Math.round(codeBytes / 1000)} kB`, `at most ${codeBudget / 1000} kB`);
  report("Login shows after", milliseconds(loginTime), "350 ms");
  return codeBytes;
}

async function measureTabs(page: Page) {
  const homeTime = await repeat(5, async () => {
    const started = performance.now();
    await page.goto("/", { waitUntil: "commit" });
    await page.getByText("Giới thiệu gói bảo hiểm gia đình").first().waitFor();
    return performance.now() - started;
  });
  report("Home shows its data after", milliseconds(homeTime), "500 ms");

  // The last five tabs on the page are those of the tab bar. Earlier ones belong to the content of the screen.
  const tab = (index: number) => `[...document.querySelectorAll('[role="tab"]')].slice(-5)[${index}]`;
  const open = (index: number) =>
    timePress(page, `${tab(index)}.click()`, `${tab(index)}.ariaSelected === "true"`);
  for (const index of [1, 2, 3, 4, 0]) {
    await open(index);
    await page.waitForTimeout(500);
  }
  let next = 0;
  const tabTime = await repeat(10, async () => {
    next = (next + 1) % 5;
    return open(next);
  });
  report("A tab opens within", milliseconds(tabTime), "two frames");
}

async function measureChat(page: Page) {
  await page.request.post("/sandbox/chat/history", { data: { between: ["linh", "u1110"], count: 10_000 } });
  await page.reload();
  await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MESSAGE_TEXT }).click();
  await page.getByText("Phan Tuấn Kiệt").first().click();
  const input = page.getByPlaceholder("Enter text...");
  let count = 0;
  const messageTime = await repeat(10, async () => {
    count += 1;
    await input.fill(`Đã gửi lần ${count}`);
    return timePress(
      page,
      `document.querySelector('[aria-label="Send"]').click()`,
      `document.body.innerText.includes("Đã gửi lần ${count}")`,
    );
  });
  report("A sent text is painted within", milliseconds(messageTime), "a frame or two");
}

/** Scrolls fast through a list of 10,000 rows, and counts the frames in which rows are missing. */
async function measureRows(page: Page) {
  await page.route("**/transactions?*", async (route) => {
    const response = await route.fetch();
    const { transactions, ...reply } = await response.json();
    const { data } = transactions;
    transactions.data = Array.from({ length: 10_000 }, (_, id) => ({ ...data[id % data.length], id }));
    transactions.last_page = 1;
    await route.fulfill({ response, json: { ...reply, transactions } });
  });
  await page.goto("/");
  await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MORE_TEXT }).click();
  await button(page, texts.TELESALE_TABS_MORE_BUTTON_TRANSACTION_TEXT).click();
  const list = await page.waitForFunction<HTMLElement>(
    `[...document.querySelectorAll("div")].findLast((one) => one.scrollHeight > 100000 && one.clientHeight < 1000)`,
  );
  // Checks in each frame that the rendered rows fill the list from its top to its bottom.
  await list.evaluate(`(list) => {
    window.frames = { all: 0, blank: 0 };
    const check = () => {
      const { top, bottom } = list.getBoundingClientRect();
      // Elements without a child are spacers in place of the rows that are not rendered.
      const rows = [...list.firstElementChild.children].filter((row) => row.firstElementChild);
      const isFull = rows[0].getBoundingClientRect().top < top + 50 && rows.at(-1).getBoundingClientRect().bottom > bottom - 50;
      frames.all += 1;
      if (!isFull) frames.blank += 1;
      requestAnimationFrame(check);
    };
    requestAnimationFrame(check);
  }`);
  await page.mouse.move(195, 500);
  for (const distance of [200, -200, 3000, -3000]) {
    for (let turn = 0; turn < 50; turn += 1) await page.mouse.wheel(0, distance);
  }
  await page.waitForTimeout(500);
  const { all, blank } = await page.evaluate<{ all: number; blank: number }>("frames");
  report("Frames with a blank row among 10,000", blank ? `${blank} of ${all}` : "none", "none");
}

/** Measures the time from the agent's confirmation to the INVITE, including the requests to the REST API. */
async function measureCall(page: Page) {
  const readCalls = async () => (await (await page.request.get("/sandbox/calls")).json()).calls;
  const delay = await repeat(5, async () => {
    // Reloads the page, because an answered call blocks the screen until its result is submitted.
    await page.goto("/");
    await page.getByText("Giới thiệu gói bảo hiểm gia đình").first().click();
    await passChecks(page);
    await button(page, texts.TELESALE_JOB_CALL_CALL_BUTTON_TITLE_TEXT).click();
    const callsBefore = (await readCalls()).length;
    const pressedAt: number = await page.evaluate(`(() => {
      document.querySelector('[role="alertdialog"] button:last-child').click();
      return Date.now();
    })()`);
    while ((await readCalls()).length === callsBefore) await page.waitForTimeout(20);
    return (await readCalls()).at(-1).startedAt - pressedAt;
  });
  report("A call leaves after", milliseconds(delay), "100 ms");
}

withBuiltApplication(async (application) => {
  const codeBytes = await measureStart(application);
  if (codeBytes > codeBudget) process.exitCode = 1;
  // On a shared CI machine, only the code size is checked: times are not meaningful there.
  if (process.env.CI) return;
  const page = await application.openAs("linh");
  await measureTabs(page);
  await measureChat(page);
  await measureRows(page);
  await measureCall(page);
});
