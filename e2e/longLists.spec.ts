/*
 * Replaces the inbox's replies with long pages of made-up notifications, then checks one
 * virtualized list in sequence: scrolling up from the middle, returning from an opened row, and
 * loading more at the end. The route handler and the assertions share `requestCount`, which keeps
 * the ids of the pages apart and shows when the list has asked for more.
 */
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, test } from "./fixtures";

test("a virtualized list scrolls without jumps, keeps its position and loads the next page at its end", async ({
  page,
  loginAs,
}) => {
  let requestCount = 0;
  await page.route("**/notifications?*", async (route) => {
    const response = await route.fetch();
    const { notifications, ...reply } = await response.json();
    const notice = notifications.data.find(({ message = "" }) => message?.startsWith("Tuần lễ"));
    // Ids run on across replies, 0 to 499 and then 500 to 999. The texts differ in length: row 1
    // repeats the phrase 7 times, row 6 twice (42 % 40). With rows of equal height, a wrong height
    // estimate would not show up as a jump.
    notifications.data = Array.from({ length: 500 }, (_, id) => ({
      ...notice,
      id: requestCount * 500 + id,
      message: `Tin ${id}: ${"gọi thêm khách ".repeat((id * 7) % 40)}`,
    }));
    notifications.last_page = 2;
    requestCount += 1;
    await route.fulfill({ response, json: { ...reply, notifications } });
  });
  await loginAs(page, "linh");
  await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MORE_TEXT }).click();
  await page.getByRole("button", { name: texts.TELESALE_TABS_MORE_BUTTON_NOTIFICATION_TEXT }).click();
  await expect(page.getByText(/^Tin 0:/)).toBeInViewport();
  const requestCountBefore = requestCount;

  const list = await page.waitForFunction<HTMLElement>(
    `[...document.querySelectorAll("div")].findLast((one) => one.scrollHeight > 10000 && one.clientHeight < 1000)`,
  );
  /** How many pixels each scroll step has moved the row in the middle. */
  const moves = await list.evaluate(async (list) => {
    // The second callback runs one frame later, when the first frame with the new scroll position
    // has been rendered.
    const waitForPaint = () =>
      new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done)));
    list.scrollTop = list.scrollHeight / 2;
    await waitForPaint();
    const moves: number[] = [];
    for (let step = 0; step < 60; step += 1) {
      const row = [...list.querySelectorAll("button")].find(
        (one) => one.getBoundingClientRect().bottom > 450,
      );
      const top = row?.getBoundingClientRect().top ?? 0;
      // Scrolling up by 200 pixels must move the row down by 200; the check below tolerates one
      // pixel of rounding.
      list.scrollBy(0, -200);
      await waitForPaint();
      moves.push(Math.round((row?.getBoundingClientRect().top ?? 0) - top));
    }
    return moves;
  });
  expect(moves.filter((move) => Math.abs(move - 200) > 1)).toEqual([]);
  expect(requestCount).toBe(requestCountBefore);

  const row = page.getByRole("button", { name: /^Tin \d+:/ });
  const middle = await list.evaluate((list) => {
    const rows = [...list.querySelectorAll("button")];
    return rows.find((one) => one.getBoundingClientRect().bottom > 450)?.textContent?.match(/Tin \d+:/)?.[0];
  });
  await row.filter({ hasText: middle }).click();
  await page.getByRole("button", { name: texts.SPOKEN_BACK_TEXT }).click();
  await expect(row.filter({ hasText: middle })).toBeInViewport();

  await list.evaluate((list) => {
    list.scrollTop = list.scrollHeight;
  });
  await expect.poll(() => requestCount).toBe(requestCountBefore + 1);
});
