/*
 * Tests the frame around the screens: Back and keyboard handling, code and icons that load late or
 * offline, alerts on low screens, and mouse use in a wide window. Most tests bring about a
 * condition first, such as a lost network, a blocked chunk or an unusual window size, and then use
 * the application as an agent would. The small locator helpers match names exactly, so a longer
 * label that contains the same words is not hit.
 */
import type { Page } from "@playwright/test";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, scrollWithWheel, test } from "./fixtures";

const tab = (page: Page, name: string) => page.getByRole("tab", { name, exact: true });
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const { TELESALE_TABS_TITLE_JOB_TEXT: jobTab, TELESALE_TABS_TITLE_MORE_TEXT: moreTab } = texts;
const job = "Tư vấn niềng răng trong suốt";

test("Back closes the top layer, then the screen, and leaves the application only when pressed twice", async ({
  page,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await tab(page, jobTab).click();
  await page.getByText(job).click();
  await expect(page.getByRole("heading", { name: job })).toBeVisible();
  await page.goBack();
  await expect(tab(page, jobTab)).toHaveAttribute("aria-selected", "true");

  await tab(page, moreTab).click();
  const language = page.getByRole("button", { name: /^Ngôn ngữ/ });
  await language.click();
  await expect(button(page, "Tiếng Anh")).toBeVisible();
  // Escape takes away the language choice alone; the "More" tab below it has to stay.
  await page.keyboard.press("Escape");
  await expect(button(page, "Tiếng Anh")).toBeHidden();
  await expect(language).toBeVisible();

  // From another tab, Back goes to the home tab first. There, one press shows the exit hint, and
  // the next one leaves.
  await page.goBack();
  await expect(tab(page, texts.TELESALE_TABS_TITLE_HOME_TEXT)).toHaveAttribute("aria-selected", "true");
  await page.goBack();
  await expect(page.getByText(texts.BACK_BUTTON_EXIT_MODAL_TITLE_TEXT)).toBeVisible();
  await page.goBack();
  // A new Playwright page starts at this address, so reaching it means that the application's own
  // history entries are used up.
  await expect(page).toHaveURL("about:blank");
});

test("Enter confirms an alert, and does not press the button below it again", async ({ page }) => {
  await page.goto("/");
  await button(page, "Bằng tài khoản").click();
  await button(page, "Đăng nhập").press("Enter");
  // Enter goes to the focused element. Without this wait, the next key press could still reach the
  // login button.
  await expect(button(page, texts.ALERT_OK_BUTTON_TITLE_TEXT)).toBeFocused();
  await page.keyboard.press("Enter");
  // If Enter also pressed the login button, the empty form would open another alert, and this
  // would fail.
  await expect(page.getByRole("alertdialog")).toBeHidden();
});

test("a lazy-loaded screen that is opened offline appears after a reconnect", async ({ page, context }) => {
  await page.goto("/");
  await expect(button(page, "Bằng tài khoản")).toBeVisible();
  await context.setOffline(true);
  // The first screen is there, but the code of this one is requested now and cannot arrive. After
  // the reconnect nobody clicks again, so the application itself has to retry.
  await button(page, "Bằng tài khoản").click();
  await expect(page.getByText(texts.LOADING_TEXT).last()).toBeVisible();
  await context.setOffline(false);
  await expect(button(page, "Đăng nhập")).toBeVisible();
});

test("tabs and HTML texts show a loading message until their code is loaded", async ({ page, loginAs }) => {
  const chunks = [/TabNavigator-/, /HtmlContent-/] as const;
  // Aborted requests count as failed, not as slow. Once a route is removed below, the screen must
  // recover without a reload.
  for (const file of chunks) await page.route(file, (route) => route.abort());
  const loading = page.getByText(texts.LOADING_TEXT).filter({ visible: true });
  await loginAs(page, "linh");
  await expect(loading).toBeVisible();
  await page.unroute(chunks[0]);
  await tab(page, jobTab).click();
  await page.getByText(job).click();
  await page.getByText(texts.TELESALE_JOB_DETAIL_JOB_GUIDE_TITLE_TEXT).waitFor();
  // Several HTML texts may be waiting at once, so this asks for at least one message instead of
  // exactly one.
  await expect(loading).not.toHaveCount(0);
  await page.unroute(chunks[1]);
  await expect(loading).toHaveCount(0);
});

test("icons are preloaded, and render offline even if no screen has shown them yet", async ({
  page,
  context,
  loginAs,
}) => {
  const icon = page.waitForResponse(/backspace.*png/);
  await loginAs(page, "linh");
  const response = await icon;
  // A response is reported as soon as its headers are there. Going offline before the body is
  // complete would cut the icon off.
  await response.finished();
  await context.setOffline(true);
  const width = await page.evaluate(async (address) => {
    const image = new Image();
    image.src = address;
    // Rejects if the image cannot be loaded, so the test fails here when the icon is not cached.
    await image.decode();
    return image.naturalWidth;
  }, response.url());
  expect(width).toBeGreaterThan(0);
});

test("on a low screen, an alert keeps its button visible, and its text scrolls", async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 240 });
  await page.goto("/");
  await button(page, "Bằng tài khoản").click();
  await button(page, "Đăng nhập").press("Enter");
  const alert = page.getByRole("alertdialog");
  const message = alert.getByText(texts.AUTHENTICATION_BY_ACCOUNT_EMPTY_USERNAME_ERROR_TEXT);
  // A ratio of 1 asks for the whole button, while the message is expected to be cut off at first.
  await expect(button(page, texts.ALERT_OK_BUTTON_TITLE_TEXT)).toBeInViewport({ ratio: 1 });
  await expect(message).not.toBeInViewport({ ratio: 1 });
  await scrollWithWheel(page, alert.getByText(texts.ALERT_TITLE_ERROR_TEXT), message);
});

test.describe("with a mouse in a wide window", () => {
  test.use({ hasTouch: false, viewport: { width: 1600, height: 900 } });

  test("the application stays a narrow column, and pulling a list down refreshes it", async ({
    page,
    request,
    loginAs,
  }) => {
    await loginAs(page, "linh");
    await tab(page, jobTab).click();
    const card = page.getByText(job);
    const cardBox = await card.boundingBox();
    if (!cardBox) throw new Error("The job is not visible");
    // A column of 480 pixels centred in the 1600 wide window reaches from 560 to 1040.
    expect(cardBox.x).toBeGreaterThan(560);
    expect(cardBox.x + cardBox.width).toBeLessThan(1040);

    const pull = async (distance: number) => {
      await page.mouse.move(cardBox.x + 20, cardBox.y + 10);
      await page.mouse.down();
      // The intermediate steps send several move events, as a real drag does, instead of a single
      // leap.
      await page.mouse.move(cardBox.x + 20, cardBox.y + 10 + distance, { steps: 5 });
      await page.mouse.up();
    };
    const countRequests = async () => {
      const reply = await request.get("/sandbox/received?path=/pending_jobs");
      return (await reply.json()).requests.length;
    };
    // This pull is too short for a refresh, but must not count as a click on the job either.
    await pull(30);
    expect(await countRequests()).toBe(1);
    // Long enough for a refresh: the one request from opening the tab becomes two.
    await pull(200);
    await expect.poll(countRequests).toBe(2);
    // The card is still there, so neither pull has opened the job.
    await expect(card).toBeVisible();
  });
});
