import type { Page } from "@playwright/test";
import { accountPassword } from "../sandbox/accounts";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { TesselEnglishTexts as feedTexts } from "../src/libs/tessel/sdk/languages/TesselEnglishTexts";
import { expect, test } from "./fixtures";

const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const openFeed = (page: Page) => button(page, texts.TELESALE_INTRANET_FEED_LIST_TITLE_TEXT).click();
const back = (page: Page) => button(page, texts.SPOKEN_BACK_TEXT).click();

async function write(page: Page, content: string) {
  await button(page, feedTexts.NEW_FEED_BUTTON_PLACEHOLDER_TEXT).click();
  await page.getByLabel(feedTexts.NEW_FEED_PLACEHOLDER_TEXT).last().fill(content);
}

async function comment(page: Page, text: string) {
  await page.getByLabel(feedTexts.FEED_DETAILS_ADD_COMMENT_PLACEHOLDER_TEXT).fill(text);
  await button(page, feedTexts.SPOKEN_SEND_TEXT).click();
}

test("an agent shares a post with two photos, and a colleague likes it and comments on it", async ({
  page: linh,
  browser,
  baseURL,
  loginAs,
}) => {
  await loginAs(linh, "linh");
  await openFeed(linh);
  await write(linh, "Cả nhóm đạt 200 cuộc <b>trong tuần</b>!");
  const chooser = linh.waitForEvent("filechooser");
  await button(linh, feedTexts.NEW_FEED_IMAGE_BUTTON_TITLE_TEXT).click();
  await (await chooser).setFiles([
    "src/static/images/classic/coin@3x.png",
    "src/static/images/classic/bank@3x.png",
  ]);
  await expect(button(linh, feedTexts.NEW_FEED_ADD_IMAGE_BUTTON_TITLE_TEXT)).toBeVisible();
  await button(linh, feedTexts.NEW_FEED_SHARE_BUTTON_TITLE_TEXT).dblclick();
  const post = (page: Page) => page.getByText("Cả nhóm đạt 200 cuộc <b>trong tuần</b>!");
  await expect(post(linh)).toHaveCount(1);
  await expect(linh.locator('img[src*="/files/"]')).toHaveCount(2);

  const huong = await (await browser.newContext({ baseURL, locale: "vi-VN" })).newPage();
  await loginAs(huong, "huong");
  await button(huong, "Xem bài đăng").click();
  await expect(huong.getByText("Chị nhớ giọng Linh liền!")).toBeVisible();
  await back(huong);
  await openFeed(huong);
  await button(huong, `${feedTexts.SPOKEN_LIKE_TEXT}: 0`).first().click();
  await expect(button(huong, `${feedTexts.SPOKEN_LIKED_TEXT}: 1`)).toBeVisible();
  await post(huong).click();
  await comment(huong, "Giỏi quá!");
  await expect(huong.getByText("Giỏi quá!")).toBeVisible();
  await button(huong, `${feedTexts.SPOKEN_LIKE_TEXT}: 0`).click();
  await expect(button(huong, `${feedTexts.SPOKEN_LIKED_TEXT}: 1`)).toHaveCount(2);
  await huong.context().close();

  await post(linh).click();
  await expect(linh.getByText("Giỏi quá!")).toBeVisible();
  await expect(linh.getByText("Mai Thu Hương and 2 other")).toBeVisible();
  // The text field keeps the focus when an emoji is inserted.
  await linh.getByLabel(feedTexts.FEED_DETAILS_ADD_COMMENT_PLACEHOLDER_TEXT).click();
  await linh.keyboard.type("Cảm ơn ");
  await button(linh, feedTexts.SPOKEN_EMOJI_TEXT).click();
  await button(linh, "🎉").click();
  await linh.keyboard.type(" Hương");
  await button(linh, feedTexts.SPOKEN_SEND_TEXT).click();
  await expect(linh.getByText("Cảm ơn 🎉 Hương")).toBeVisible();
  await back(linh);
  await expect(button(linh, `${feedTexts.SPOKEN_COMMENTS_TEXT}: 2`)).toBeVisible();
});

test("a note on a past call is listed with the call, but not in the feed", async ({ page, loginAs }) => {
  await loginAs(page, "linh");
  await page.getByRole("tab").last().click();
  await button(page, texts.TELESALE_TABS_MORE_BUTTON_CALL_LOGS_TEXT).click();
  await button(page, /^\d+ .*\d{5} - /)
    .first()
    .click();
  await page.getByRole("tab", { name: texts.TELESALE_CALL_RESULT_FILTER_BUTTON_NOTES_TITLE_TEXT }).click();
  await expect(page.getByText("Khách nhờ gửi thêm bảng phí qua tin nhắn.")).toBeVisible();
  await write(page, "Gọi lại sau giờ cơm");
  await back(page);
  await expect(page.getByText(texts.TELESALE_INTRANET_FEED_NEW_CONFIRMATION_EXIT_TEXT)).toBeVisible();
  await button(page, texts.ALERT_CANCEL_BUTTON_TITLE_TEXT).click();
  await button(page, feedTexts.NEW_FEED_SHARE_BUTTON_TITLE_TEXT).click();
  await expect(button(page, feedTexts.NEW_FEED_SHARE_BUTTON_TITLE_TEXT)).toBeHidden();
  await expect(page.getByText("Gọi lại sau giờ cơm")).toBeVisible();

  await back(page);
  await back(page);
  await page.getByRole("tab").first().click();
  await openFeed(page);
  await expect(page.getByText("Chị nhớ giọng Linh liền!")).toBeVisible();
  await expect(page.getByText("Gọi lại sau giờ cơm")).toHaveCount(0);
});

test("a post and the feed that are opened offline load after a reconnect", async ({
  page,
  context,
  loginAs,
}) => {
  await loginAs(page, "linh");
  const post = page.getByText("Chị nhớ giọng Linh liền!");
  const loading = page.getByText(feedTexts.LOADING_TEXT);
  await openFeed(page);
  await post.click();
  const comments = page.getByRole("button", { name: /^Comments/, disabled: false });
  await expect(comments).toBeVisible();
  await back(page);

  await context.setOffline(true);
  await post.click();
  await expect(loading).toBeVisible();
  await context.setOffline(false);
  await expect(comments).toBeVisible();
  await back(page);
  await back(page);

  await context.setOffline(true);
  await openFeed(page);
  await expect(loading).toBeVisible();
  await context.setOffline(false);
  await expect(post).toBeVisible();
});

test("after another agent logs in on the same phone, likes and comments belong to that agent", async ({
  page,
  loginAs,
  request,
}) => {
  await loginAs(page, "linh");
  await openFeed(page);
  await button(page, `${feedTexts.SPOKEN_LIKE_TEXT}: 12`).click();
  await expect(button(page, `${feedTexts.SPOKEN_LIKED_TEXT}: 13`)).toBeVisible();
  await back(page);
  await page.getByRole("tab").last().click();
  await button(page, texts.TELESALE_TABS_MORE_BUTTON_LOGOUT_TEXT).click();
  await button(page, texts.ALERT_OK_BUTTON_TITLE_TEXT).click();

  await button(page, "Bằng tài khoản").click();
  await page.getByLabel("Tên người dùng").fill("my");
  await page.getByLabel("Mật khẩu", { exact: true }).fill(accountPassword);
  await button(page, "Đăng nhập").click();
  await openFeed(page);
  await expect(button(page, `${feedTexts.SPOKEN_LIKE_TEXT}: 13`)).toBeVisible();
  await page.getByText("Chị nhớ giọng Linh liền!").click();
  await comment(page, "Em là My");
  await expect(page.getByText("Đặng Trà My")).toBeVisible();
  const { requests } = await (await request.get("/sandbox/received?path=/feed/comment")).json();
  expect(requests.map(({ username }: { username: string }) => username)).toEqual(["my"]);
});
