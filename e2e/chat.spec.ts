/*
 * Tests the chat in a browser, with a second browser or the sandbox server as the other side.
 * Requests to the sandbox make messages arrive, cut the connection of the chat service or let it
 * ignore packets, and the tests then check what the agent sees. A test opens a conversation with
 * openChat before it uses write, which needs the text field of an open chat. The chat's own labels
 * are in English, while those of the application around it come from the Vietnamese text table.
 */
import type { Browser, Page } from "@playwright/test";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, shiftClock, test, waitForPushConnection } from "./fixtures";

const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
/**
 * The field exists while a chat is open, so tests also use it to tell whether the chat has opened
 * or closed.
 */
const field = (page: Page) => page.getByRole("textbox", { name: "Enter text..." });
/** Finds a message in the chat, not in the list of conversations below the chat. */
const message = (page: Page, text: string) => page.getByText(text).last();
/** Finds the icon that shows the delivery status of a message. */
const deliveryStatus = (page: Page, text: string) =>
  message(page, text).locator("xpath=ancestor::*[.//*[@role='img']][1]//*[@role='img']");
const [linh, nam] = ["Trần Thùy Linh", "Phạm Hoài Nam"];
// The service numbers of packets.
const sendText = 72;
/**
 * The state in the body is 1 when the application goes to the background and 2 when it returns.
 */
const applicationState = 105;
const readReceipt = 153;

/**
 * The name can appear more than once on the screen, and the first match is pressed. Returns when
 * the chat is ready for typing.
 */
async function openChat(page: Page, name: string) {
  await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MESSAGE_TEXT }).click();
  await page.getByText(name, { exact: true }).first().click();
  await expect(field(page)).toBeVisible();
}

/**
 * An empty field shows that the application has taken the text, not that the message was
 * delivered. Tests that need the delivery check its status as well.
 */
async function write(page: Page, text: string) {
  await field(page).fill(text);
  await button(page, "Send").click();
  await expect(field(page)).toHaveValue("");
}

/**
 * A new context shares no cookies or storage with the first page, so another account can be logged
 * in at the same time. The test that asks for it must close it.
 */
const otherPhone = async (browser: Browser) => (await browser.newContext()).newPage();

test("two agents exchange messages, and messages that were missed offline are loaded later", async ({
  page,
  browser,
  request,
  loginAs,
}) => {
  const other = await otherPhone(browser);
  await loginAs(page, "linh");
  await openChat(page, nam);
  await expect(page.getByText("Last seen 10 hours ago")).toBeVisible();
  const question = "Nam ơi, chiều nay họp nhé";
  await write(page, question);
  // The other agent has not logged in yet, so the message can't get further than this status. It
  // changes to "Seen" below, after the chat was opened on the other phone.
  await expect(deliveryStatus(page, question)).toHaveAttribute("aria-label", "Sent");

  await loginAs(other, "nam");
  // Closes the popup of Nam's account, which would cover the chat.
  await button(other, texts.SPOKEN_CLOSE_TEXT).click();
  await openChat(other, linh);
  await expect(message(other, question)).toBeInViewport();
  await expect(deliveryStatus(page, question)).toHaveAttribute("aria-label", "Seen");
  await write(other, "Dạ chị, 3 giờ em rảnh");
  await expect(message(page, "Dạ chị, 3 giờ em rảnh")).toBeInViewport();

  // Linh loses the connection while she types, and Nam sends another message.
  await field(page).fill("Ừ, 3 giờ nha");
  // The text is already in the field when the connection closes, so the failed sending below has a
  // draft that could be lost.
  await request.post("/sandbox/chat/settings", { data: { closed: true } });
  await expect(message(page, "Connecting...")).toBeVisible();
  await button(page, "Send").click();
  await expect(page.getByText("Can't send message, please try again later.")).toBeVisible();
  await button(page, "OK").click();
  await expect(message(page, "Dạ chị, 3 giờ em rảnh")).toBeInViewport();
  // Sent while the connection is still closed, so the message can't arrive live. It has to be
  // loaded after the connection is back, which is why the order of these two requests matters.
  await request.post("/sandbox/chat/say", { data: { from: "nam", to: "linh", text: "Phòng số 2 nha chị" } });
  await request.post("/sandbox/chat/settings", { data: { closed: false } });
  await expect(message(page, "Phòng số 2 nha chị")).toBeInViewport();
  // The failed attempt must leave the draft in the field, and the next press sends it without
  // typing it again.
  await expect(field(page)).toHaveValue("Ừ, 3 giờ nha");
  await button(page, "Send").click();
  await expect(message(other, "Ừ, 3 giờ nha")).toBeInViewport();
  await other.context().close();
});

// Holds the offset of the clock in seconds and whether it changes after the chat has opened. An
// offset of -300 puts the phone five minutes behind.
for (const [state, clockOffset, changesLater] of [
  ["is slow", -300, false],
  ["is fast", 300, false],
  ["is set back during the chat", -300, true],
  // Only 8 seconds: after a larger jump, the application assumes that the phone has slept, and reconnects.
  ["is set forward during the chat", 8, true],
] as const) {
  test(`if the phone's clock ${state}, all messages arrive and stay in order`, async ({
    page,
    request,
    loginAs,
  }) => {
    // An init script runs before the scripts of the page, so the application starts with the wrong
    // clock. It must be added before the login opens the page.
    if (!changesLater) await page.addInitScript(shiftClock, clockOffset * 1000);
    const say = (text: string) =>
      request.post("/sandbox/chat/say", { data: { from: "nam", to: "linh", text } });
    const conversation = button(page, new RegExp(`${nam}.*ago`, "s"));
    await say("Em hỏi chút");
    await loginAs(page, "linh");
    await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MESSAGE_TEXT }).click();
    await expect(conversation).toContainText("Em hỏi chút");
    await conversation.click();
    // Shifts the clock of the running page, after the application has already worked with the
    // right time.
    if (changesLater) await page.evaluate(shiftClock, clockOffset * 1000);
    await write(page, "Chị nghe nè");
    await expect(deliveryStatus(page, "Chị nghe nè")).toHaveAttribute("aria-label", "Sent");
    await say("Mai họp mấy giờ");
    await expect(message(page, "Mai họp mấy giờ")).toBeInViewport();
    await write(page, "9 giờ nha");
    // Reads the vertical positions in the order in which the messages were sent. A message without
    // a box counts as 0.
    const heights = await Promise.all(
      ["Em hỏi chút", "Chị nghe nè", "Mai họp mấy giờ", "9 giờ nha"].map(
        async (text) => (await message(page, text).boundingBox())?.y ?? 0,
      ),
    );
    // Positions such as 100, 160, 220, 280 equal their sorted copy, but 160, 100, 220, 280 do not.
    // The copy matters: sort() would reorder the list itself, and the comparison would then
    // succeed for any order.
    expect(heights).toEqual(heights.toSorted((one, other) => one - other));

    await button(page, "Back").click();
    await say("Dạ chị");
    // The age must be in seconds, although the clock can be wrong by five minutes. The 1 at the
    // end fits the one message that arrived after the chat was left.
    await expect(conversation).toHaveText(/^PPhạm Hoài Nam\d+ seconds? agoPhạm Hoài Nam: Dạ chị1$/);
  });
}

test("a long chat opens at its newest messages, and loads older ones on scrolling", async ({
  page,
  request,
  loginAs,
}) => {
  const say = (text: string, count: number) =>
    request.post("/sandbox/chat/say", { data: { from: "u1110", to: "linh", text, count } });
  await say("Tin đầu", 1);
  // Puts many messages between the first and the last, so that the older history is far from the
  // end of the chat.
  await say("Tin giữa", 100);
  await say("Tin cuối", 1);
  await loginAs(page, "linh");
  await openChat(page, "Phan Tuấn Kiệt");
  await expect(message(page, "Tin cuối")).toBeInViewport();
  // The test does not send this message itself. It belongs to the history that was there before.
  const oldest = message(page, "Chiều nay Linh rảnh không");
  // The wheel scrolls what is under the mouse, so the mouse must be over the messages first.
  await message(page, "Tin cuối").hover();
  // One turn of the wheel stops at the top of what is loaded so far. Repeating it gives older
  // messages time to load, until the oldest one is in view.
  await expect(async () => {
    await page.mouse.wheel(0, -1500);
    await expect(oldest).toBeInViewport({ timeout: 100 });
  }).toPass();

  // A new message scrolls the chat to its end.
  await say("Linh ơi", 1);
  await expect(message(page, "Linh ơi")).toBeInViewport();
  await request.post("/sandbox/chat/say", { data: { from: "u1110", to: "linh", typing: true } });
  // In the chat, and in the list of conversations below it.
  await expect(page.getByText(/typing/)).toHaveText(Array(2).fill("Phan Tuấn Kiệt is typing..."));
});

test("a press on a message shows its delivery status, and a long press offers to copy it", async ({
  page,
  context,
  loginAs,
}) => {
  // Reading the clipboard in the page at the end of the test needs this permission.
  await context.grantPermissions(["clipboard-read", "clipboard-write"]);
  await loginAs(page, "linh");
  await openChat(page, nam);
  const [question, answer] = ["Chốt được rồi chị ơi!!!", "Giỏi quá, mới nửa ngày mà"].map((text) =>
    page.getByText(text, { exact: false }),
  );
  const details = page.getByText("Seen", { exact: true });
  await answer?.click();
  await expect(details).toHaveCount(1);
  // The count stays at 1 because the details move from the answer to the question. Another press
  // on the question then closes them, which leaves 0.
  await question?.click();
  await expect(details).toHaveCount(1);
  await question?.click();
  await expect(details).toHaveCount(0);

  // Holds the button down for 800 milliseconds, which makes it a long press instead of the short
  // one above.
  await question?.click({ delay: 800 });
  await button(page, "Copy").click();
  await expect(button(page, "Copy")).toBeHidden();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain("Chốt được rồi chị ơi!!!");
});

test("a message that could not be sent is marked with an error, even after the chat was closed and reopened", async ({
  page,
  request,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await openChat(page, nam);
  // The service gives no reply to the packet, so the message stays at "Sending" until the
  // application gives up and marks it with "Error".
  await request.post("/sandbox/chat/faults", { data: { service: sendText, ignore: true } });
  await write(page, "Alo?");
  await expect(deliveryStatus(page, "Alo?")).toHaveAttribute("aria-label", "Sending");
  await expect(deliveryStatus(page, "Alo?")).toHaveAttribute("aria-label", "Error");
  await button(page, "Back").click();
  await openChat(page, nam);
  await expect(message(page, "Alo?")).toBeInViewport();
  await expect(deliveryStatus(page, "Alo?")).toHaveAttribute("aria-label", "Error");
});

test("messages that arrive while the application is in the background stay unread until it returns", async ({
  page,
  request,
  loginAs,
}) => {
  // The property on the document hides the browser's own getter. It must be configurable, or the
  // second call could not define it again, and the event must be sent by hand, because a defined
  // property triggers none.
  const setVisibility = (state: string) =>
    page.evaluate((value) => {
      Object.defineProperty(document, "visibilityState", { value, configurable: true });
      document.dispatchEvent(new Event("visibilitychange"));
    }, state);
  // Reduces the packets of the agent to pairs of service and state, such as [105, 1], and leaves
  // out other services, whose number and order don't matter here.
  const getPackets = async () => {
    const { packets } = await (await request.get("/sandbox/chat/packets?username=linh")).json();
    return packets
      .filter(({ service }: { service: number }) => service === applicationState || service === readReceipt)
      .map(({ service, body }: { service: number; body: { state?: number } }) => [service, body.state]);
  };
  const background = [applicationState, 1];
  const foreground = [applicationState, 2];
  await loginAs(page, "linh");
  await openChat(page, "Phan Tuấn Kiệt");
  await setVisibility("hidden");
  // Waits for the background packet before the message is sent, so that the message surely arrives
  // in the background.
  await expect.poll(getPackets).toEqual([background]);
  await request.post("/sandbox/chat/say", { data: { from: "u1110", to: "linh", text: "Linh ơi" } });
  await expect(message(page, "Linh ơi")).toBeInViewport();
  await setVisibility("visible");
  // Compares the whole list in order, so a receipt sent before the return to the foreground would
  // fail the test. Receipts carry no state, hence the undefined.
  await expect.poll(getPackets).toEqual([background, foreground, [readReceipt, undefined]]);
});

test("a notification that opens another screen closes the chat", async ({ page, request, loginAs }) => {
  // Starts waiting before the login, during which the connection can open. The notice may only be
  // sent once it is there, or the page could miss it.
  const pushConnected = waitForPushConnection(page);
  await loginAs(page, "linh");
  await pushConnected;
  await openChat(page, nam);
  const notice = { username: "linh", title: "Lời mời mới", data: { type: 4, job: { id: 207 } } };
  await request.post("/sandbox/notice", { data: notice });
  await button(page, /Lời mời mới/).click();
  await expect(page.getByText("Nhận đơn quà biếu cuối năm")).toBeVisible();
  await expect(field(page)).toBeHidden();
});

test("the focus returns to its former element when a chat screen closes", async ({ page, loginAs }) => {
  await loginAs(page, "linh");
  await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MESSAGE_TEXT }).click();
  const conversation = button(page, new RegExp(`${nam}.*ago`, "s"));
  // Pressing a key through a locator focuses the element first, so this is the element to which
  // the focus must return at the end.
  await conversation.press("Enter");
  await expect(field(page)).toBeVisible();
  await page.keyboard.press("Tab");
  await expect(button(page, "Back")).toBeFocused();
  const colleague = button(page, new RegExp(`${nam}.*Last seen`, "s"));
  await colleague.press("Enter");
  await expect(page.getByText("User Information")).toBeVisible();
  // Closes the screen with the user information, which lies over the chat. The second Escape
  // closes the chat, so the focus goes back in the reverse order of opening.
  await page.keyboard.press("Escape");
  await expect(colleague).toBeFocused();
  await page.keyboard.press("Escape");
  await expect(conversation).toBeFocused();
});

test("the text field keeps the focus while the chat scrolls by itself and after a message is sent", async ({
  page,
  request,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await openChat(page, nam);
  await page.getByText("Chốt được rồi chị ơi!!!").hover();
  // Scrolls away from the end of the chat, so that the new message makes it scroll by itself
  // during the typing.
  await page.mouse.wheel(0, -300);
  await expect(page.getByText("Chốt được rồi chị ơi!!!")).not.toBeInViewport();
  await field(page).click();
  await request.post("/sandbox/chat/say", { data: { from: "nam", to: "linh", text: "Chị xem chưa" } });
  // The 17 characters take about a second, so the message can arrive between them. If the
  // scrolling took the focus, the remaining characters would be missing from the field.
  await page.keyboard.type("Em doi chi ti nhe", { delay: 60 });
  await expect(message(page, "Chị xem chưa")).toBeInViewport();
  await expect(field(page)).toHaveValue("Em doi chi ti nhe");
  await button(page, "Send").click();
  // Types into whatever has the focus, without a click on the field, so the text arrives there
  // only if pressing "Send" did not keep the focus.
  await page.keyboard.type("Xong roi");
  await expect(field(page)).toHaveValue("Xong roi");
});

test("the Tab key reaches the sticker and attachment panels, and Escape returns to their buttons", async ({
  page,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await openChat(page, nam);
  // Pairs the button that opens a panel with the first button inside that panel.
  for (const [name, first] of [
    ["Sticker", "Add stickers"],
    ["Attach", "Gallery"],
  ] as const) {
    await button(page, name).press("Enter");
    await expect(button(page, first)).toBeVisible();
    await page.keyboard.press("Tab");
    await expect(button(page, first)).toBeFocused();
    await page.keyboard.press("Escape");
    await expect(button(page, first)).toBeHidden();
    await expect(button(page, name)).toBeFocused();
  }
});

test("a double press opens a chat once", async ({ page, loginAs }) => {
  await loginAs(page, "linh");
  await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MESSAGE_TEXT }).click();
  await page.getByText("Phan Tuấn Kiệt", { exact: true }).dblclick();
  await expect(field(page)).toBeVisible();
  // A single Escape must be enough. If the double press had opened two chats, the field of the
  // other would still be visible.
  await page.keyboard.press("Escape");
  await expect(field(page)).toBeHidden();
});

test("offline, icons still render, and a location that cannot be sent keeps its address", async ({
  page,
  context,
  request,
  loginAs,
}) => {
  // The icon is requested early, so the waiting starts before the login. It must have arrived
  // completely before the browser goes offline.
  const iconLoaded = page.waitForResponse(/end-call.*png/);
  await loginAs(page, "linh");
  await openChat(page, nam);
  await (await iconLoaded).finished();
  await request.post("/sandbox/chat/settings", { data: { closed: true } });
  await context.setOffline(true);
  await button(page, "Attach").click();
  await button(page, "Location").click();
  await page.getByLabel("Address").fill("Chợ Bến Thành");
  // The chat below this screen has a "Send" button too, and the last one belongs to the screen on
  // top. The same holds for "Back".
  await button(page, "Send").last().click();
  await button(page, "OK").click();
  await expect(page.getByLabel("Address")).toHaveValue("Chợ Bến Thành");
  await button(page, "Back").last().click();

  // Starts waiting for the icon before the press, because the call fails soon while offline, and its screen closes.
  const iconRendered = page.waitForFunction(
    () => document.querySelector<HTMLImageElement>("[aria-label='End call'] img")?.naturalWidth,
  );
  await button(page, "Voice call").click();
  // The natural width is 0 while a picture has not loaded, so this resolves only if the icon is
  // available offline.
  await iconRendered;
});
