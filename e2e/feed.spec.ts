/*
 * Walks agents through the internal feed as a user would, finding elements by their visible or
 * spoken names and checking the outcome on the screen or in the sandbox's records. A scenario
 * starts with `loginAs`, then opens the feed or a call, and uses the small helpers here to press,
 * write and send. The helpers do not wait for a result, so the tests check it themselves. Since
 * the sandbox is reset before a test, numbers such as 12 likes can be written as fixed values.
 * Tests that delay or drop requests set this up before the action that sends them.
 */
import type { Page } from "@playwright/test";
import { CorvexEnglishTexts as chatTexts } from "../corvex/sdk/ui/languages/CorvexEnglishTexts";
import { CorvexSpokenTexts as spoken } from "../corvex/sdk/ui/languages/CorvexSpokenTexts";
import { accountPassword } from "../sandbox/accounts";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { TesselEnglishTexts as feedTexts } from "../src/libs/tessel/sdk/languages/TesselEnglishTexts";
import { expect, holdRequests, ring, test } from "./fixtures";

/**
 * A string has to equal the whole name, so that "…: 1" does not also match "…: 12" or "…: 13".
 * With a regular expression, `exact` has no effect and the pattern itself must be strict enough.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const openFeed = (page: Page) => button(page, texts.TELESALE_INTRANET_FEED_LIST_TITLE_TEXT).click();
const back = (page: Page) => button(page, texts.SPOKEN_BACK_TEXT).click();

/**
 * Only fills in the form. The caller presses Share, which lets a test add photos, hold requests or
 * try to leave first. It also serves for notes on calls, whose form has the same labels.
 */
async function write(page: Page, content: string) {
  await button(page, feedTexts.NEW_FEED_BUTTON_PLACEHOLDER_TEXT).click();
  await page.getByLabel(feedTexts.NEW_FEED_PLACEHOLDER_TEXT).last().fill(content);
}

/**
 * Needs the details of a post to be open, because the field is looked up there. Returns after the
 * press on Send, not when the comment is stored.
 */
async function comment(page: Page, text: string) {
  await page.getByLabel(feedTexts.FEED_DETAILS_ADD_COMMENT_PLACEHOLDER_TEXT).fill(text);
  await button(page, feedTexts.SPOKEN_SEND_TEXT).click();
}

/** The service number of packets with a text message. */
const sendText = 72;

/**
 * Needs an open chat. The chat takes its labels from its own English tables, unlike the Vietnamese
 * application around it.
 */
async function writeMessage(page: Page, text: string) {
  await page.getByLabel(chatTexts.CHAT_INPUT_TEXT_INPUT_PLACEHOLDER_TEXT).fill(text);
  await button(page, spoken.SPOKEN_SEND_TEXT).click();
}

test("an agent shares a post with two photos, and a colleague likes it and comments on it", async ({
  page: linh,
  browser,
  baseURL,
  loginAs,
}) => {
  await loginAs(linh, "linh");
  await openFeed(linh);
  // The tags are part of the text. The post is later looked up with the same literal string, which
  // fails if the feed renders them as markup.
  await write(linh, "Cả nhóm đạt 200 cuộc <b>trong tuần</b>!");
  // The first photo is added with a different button from the next one, so the title changes with
  // each round.
  for (const [title, file] of [
    [feedTexts.NEW_FEED_IMAGE_BUTTON_TITLE_TEXT, "coin"],
    [feedTexts.NEW_FEED_ADD_IMAGE_BUTTON_TITLE_TEXT, "bank"],
  ] as const) {
    // The wait starts before the click and is awaited after it. Otherwise the chooser could open
    // before anyone listens for it.
    const chooser = linh.waitForEvent("filechooser");
    await button(linh, title).click();
    await (await chooser).setFiles(`src/static/images/classic/${file}@3x.png`);
  }
  // The remove button with number 2 shows that both photos are in the form before it is shared.
  await expect(button(linh, `${feedTexts.SPOKEN_REMOVE_IMAGE_TEXT} 2`)).toBeVisible();
  // A double click must still create a single post, which the count of 1 below checks.
  await button(linh, feedTexts.NEW_FEED_SHARE_BUTTON_TITLE_TEXT).dblclick();
  const post = (page: Page) => page.getByText("Cả nhóm đạt 200 cuộc <b>trong tuần</b>!");
  await expect(post(linh)).toHaveCount(1);
  await expect(linh.locator('img[src*="/files/"]')).toHaveCount(2);

  // A separate browser context has its own storage, so this login leaves Linh's session in the
  // first page untouched.
  const huong = await (await browser.newContext({ baseURL, locale: "vi-VN" })).newPage();
  await loginAs(huong, "huong");
  await button(huong, "Xem bài đăng").click();
  await expect(huong.getByText("Chị nhớ giọng Linh liền!")).toBeVisible();
  await back(huong);
  await openFeed(huong);
  // Other posts may have no likes either, so `first()` takes the topmost match.
  await button(huong, `${feedTexts.SPOKEN_LIKE_TEXT}: 0`).first().click();
  await expect(button(huong, `${feedTexts.SPOKEN_LIKED_TEXT}: 1`)).toBeVisible();
  await post(huong).click();
  await comment(huong, "Giỏi quá!");
  await expect(huong.getByText("Giỏi quá!")).toBeVisible();
  // The post already has a like from the feed, so the only button left with 0 belongs to the
  // comment. Afterwards both the post and the comment show 1.
  await button(huong, `${feedTexts.SPOKEN_LIKE_TEXT}: 0`).click();
  await expect(button(huong, `${feedTexts.SPOKEN_LIKED_TEXT}: 1`)).toHaveCount(2);
  await huong.context().close();

  await post(linh).click();
  await expect(linh.getByText("Giỏi quá!")).toBeVisible();
  await expect(linh.getByText("Mai Thu Hương and 2 other")).toBeVisible();
  // The text field keeps the focus when an emoji is inserted.
  await button(linh, `${feedTexts.SPOKEN_COMMENTS_TEXT}: 1`).click();
  await linh.keyboard.type("Cảm ơn ");
  await button(linh, feedTexts.SPOKEN_EMOJI_TEXT).click();
  await button(linh, "🎉").click();
  // Typed without a locator, so the letters go to whichever element has the focus. They follow the
  // emoji only if the field still has it.
  await linh.keyboard.type(" Hương");
  await button(linh, feedTexts.SPOKEN_SEND_TEXT).click();
  await expect(linh.getByText("Cảm ơn 🎉 Hương")).toBeVisible();
  await back(linh);
  // Counts the comments of both agents, and shows that the feed has updated after the return from
  // the details.
  await expect(button(linh, `${feedTexts.SPOKEN_COMMENTS_TEXT}: 2`)).toBeVisible();
});

test("a note on a past call is listed with the call, but not in the feed", async ({ page, loginAs }) => {
  await loginAs(page, "linh");
  await page.getByRole("tab").last().click();
  await button(page, texts.TELESALE_TABS_MORE_BUTTON_CALL_LOGS_TEXT).click();
  // Matches an entry of the call list by its form: a number, a space, and later five digits
  // followed by " - ".
  await button(page, /^\d+ .*\d{5} - /)
    .first()
    .click();
  await page.getByRole("tab", { name: texts.TELESALE_CALL_RESULT_FILTER_BUTTON_NOTES_TITLE_TEXT }).click();
  await expect(page.getByText("Khách nhờ gửi thêm bảng phí qua tin nhắn.")).toBeVisible();
  await write(page, "Gọi lại sau giờ cơm");
  // Leaving with unsaved text asks for a confirmation. Cancel must keep the form and its text,
  // because Share is pressed right after it.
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
  // Waits for a known post first. In a feed that is still loading, the count of 0 below would pass
  // without proving anything.
  await expect(page.getByText("Chị nhớ giọng Linh liền!")).toBeVisible();
  await expect(page.getByText("Gọi lại sau giờ cơm")).toHaveCount(0);
});

test("a post that is stored while a customer's call rings does not close the call", async ({
  page,
  request,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await openFeed(page);
  await write(page, "Chào cả nhà");
  // Must be registered before Share is pressed, or the request would pass unhindered and the post
  // would be stored before the call rings.
  const releasePost = await holdRequests(page, "**/feed/newfeed");
  await button(page, feedTexts.NEW_FEED_SHARE_BUTTON_TITLE_TEXT).click();
  await ring(request, { from: "0901234567", name: "Chị Sen" });
  const answer = button(page, texts.CALL_CENTER_CALLIN_INFORMATION_BUTTON_ANSWER_TEXT);
  await expect(answer).toBeVisible();
  // Listens before the request is released, because the response could otherwise arrive unnoticed.
  const stored = page.waitForResponse("**/feed/newfeed");
  releasePost();
  await stored;
  await answer.click();
  // Accepts 00:01 to 00:09 but not 00:00, so the timer of the answered call must have advanced at
  // least once.
  await expect(page.getByText(/^Đã kết nối \(00:0[1-9]\)$/)).toBeVisible();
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
  // The button is disabled until the details have loaded, so an enabled one serves as the sign of
  // success. Locators are evaluated on use, which is why this one also works after the reconnect.
  const comments = page.getByRole("button", { name: /^Comments/, disabled: false });
  await expect(comments).toBeVisible();
  await back(page);

  await context.setOffline(true);
  await post.click();
  await expect(loading).toBeVisible();
  // Nothing is pressed after the reconnect, so the open screen has to load by itself.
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

test("after another agent logs in on the same phone, likes, comments and chats belong to that agent", async ({
  page,
  loginAs,
  request,
}) => {
  await loginAs(page, "linh");
  await openFeed(page);
  await button(page, `${feedTexts.SPOKEN_LIKE_TEXT}: 12`).click();
  await expect(button(page, `${feedTexts.SPOKEN_LIKED_TEXT}: 13`)).toBeVisible();
  await back(page);
  await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MESSAGE_TEXT }).click();
  await page.getByText("Phạm Hoài Nam", { exact: true }).first().click();
  // Makes the sandbox ignore one packet with a text message, so that Linh's message stays
  // unconfirmed when she logs out.
  await request.post("/sandbox/chat/faults", { data: { service: sendText, ignore: true, count: 1 } });
  await writeMessage(page, "Chị là Linh");
  await button(page, spoken.SPOKEN_BACK_TEXT).click();
  await page.getByRole("tab").last().click();
  await button(page, texts.TELESALE_TABS_MORE_BUTTON_LOGOUT_TEXT).click();
  await button(page, texts.ALERT_OK_BUTTON_TITLE_TEXT).click();

  // Logs in through the form instead of `loginAs`, which would load the page anew and so discard
  // what the application still holds in memory from the first agent.
  await button(page, "Bằng tài khoản").click();
  await page.getByLabel("Tên người dùng").fill("my");
  await page.getByLabel("Mật khẩu", { exact: true }).fill(accountPassword);
  await button(page, "Đăng nhập").click();
  await openFeed(page);
  // Linh's like is still counted, 12 + 1 = 13, but the button must offer My to like the post
  // rather than show it as liked by her.
  await expect(button(page, `${feedTexts.SPOKEN_LIKE_TEXT}: 13`)).toBeVisible();
  await page.getByText("Chị nhớ giọng Linh liền!").click();
  await comment(page, "Em là My");
  // The post scrolls to the new comment, which is below the earlier ones.
  await expect(page.getByText("Đặng Trà My")).toBeInViewport();
  // The screen alone cannot show whose session sent the comment, so the user name is read from the
  // requests that the server received.
  const { requests } = await (await request.get("/sandbox/received?path=/feed/comment")).json();
  expect(requests.map(({ username }: { username: string }) => username)).toEqual(["my"]);

  await back(page);
  await back(page);
  await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MESSAGE_TEXT }).click();
  await button(page, chatTexts.CONVERSATIONS_LIST_SELECT_MEMBERS_TO_CHAT_TEXT).click();
  await page.getByRole("checkbox", { name: "Phạm Hoài Nam" }).click();
  await button(page, spoken.SPOKEN_DONE_TEXT).click();
  await writeMessage(page, "Em là My");
  await expect(page.getByRole("img", { name: chatTexts.MESSAGE_STATUS_SENT_TEXT })).toBeVisible();
  await expect(page.getByText("Chị là Linh")).toHaveCount(0);
  const sentTexts = await request.get(`/sandbox/chat/packets?service=${sendText}&username=my`);
  // `toMatchObject` also compares the length of the list, so Linh's unconfirmed message must not
  // have been sent again under My's name.
  expect((await sentTexts.json()).packets).toMatchObject([{ body: { msg: "Em là My" } }]);
});
