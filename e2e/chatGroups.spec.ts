/*
 * Checks groups, chats with a company, the gallery and links, mostly through labels taken from the
 * app's own text tables. The helpers look only at visible elements, and the tests combine them
 * into longer stories. The first test is one such story: its steps share the two open pages and
 * the group, and each starts from the screen and the member list that the previous one left, so
 * they cannot be reordered or run alone. The other tests rely on conversations that the sandbox
 * already holds or that they post before logging in.
 */
import type { Page } from "@playwright/test";
import { CorvexEnglishTexts as chatTexts } from "../corvex/sdk/ui/languages/CorvexEnglishTexts";
import { CorvexSpokenTexts as spoken } from "../corvex/sdk/ui/languages/CorvexSpokenTexts";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, test } from "./fixtures";

/**
 * Playwright refuses to click when a locator matches several elements. Leaving out hidden ones
 * keeps a control with the same name on a covered screen from causing that.
 */
const visibleElement = (page: Page, role: "button" | "checkbox" | "textbox", name: string | RegExp) =>
  page.getByRole(role, { name, exact: true }).filter({ visible: true });
const press = (page: Page, name: string | RegExp) => visibleElement(page, "button", name).click();
const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true });
const openMessages = (page: Page) =>
  page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MESSAGE_TEXT }).click();

/** Waits for the alert with this text, and presses OK. */
async function confirm(page: Page, words: string) {
  // Checking the words first makes sure that OK answers the expected alert and not another one.
  await expect(text(page, words)).toBeVisible();
  await press(page, chatTexts.ALERT_BUTTON_TITLE_OK_TEXT);
}

/**
 * The list of conversations and the selection of members use the same placeholder, so this field
 * serves both `pick` and the search in the gallery test.
 */
const searchField = (page: Page) =>
  visibleElement(page, "textbox", chatTexts.SELECT_MEMBERS_SEARCH_PLACEHOLDER_TEXT);

/**
 * The search words are typed without accents, such as "hoai nam" for Phạm Hoài Nam, so each pick
 * also tests that the search ignores them.
 */
async function pick(page: Page, search: string, fullname: RegExp) {
  await searchField(page).fill(search);
  await visibleElement(page, "checkbox", fullname).click();
  // The next pick replaces the search and with it the list, so the tick has to be confirmed before
  // that.
  await expect(visibleElement(page, "checkbox", fullname)).toBeChecked();
}

test("colleagues create a group, rename it, add and remove members, and leave", async ({
  page,
  browser,
  loginAs,
}) => {
  // The count can be on the page twice, in the chat and in the group's information; `last` settles
  // on one of them.
  const members = (count: number) => text(page, `${count} ${chatTexts.GROUP_MEMBER_MANY_TEXT}`).last();
  // A page made by the browser itself gets its own context, so Nam's login does not replace
  // Linh's.
  const nam = await browser.newPage();
  await loginAs(page, "linh");
  await loginAs(nam, "nam");
  await openMessages(page);
  // Closes the popup of Nam's account, which would cover the chat.
  await press(nam, texts.SPOKEN_CLOSE_TEXT);
  await openMessages(nam);

  await test.step("two members are selected and the group gets a name", async () => {
    await press(page, chatTexts.CONVERSATIONS_LIST_SELECT_MEMBERS_TO_CHAT_TEXT);
    // Done is pressed with nobody selected, to get the warning first.
    await press(page, spoken.SPOKEN_DONE_TEXT);
    await confirm(page, chatTexts.SELECT_MEMBERS_UNSELECTED_WARNING_TEXT);
    await pick(page, "hoai nam", /Phạm Hoài Nam/);
    // The pattern fits a checkbox with any name. The search is still "hoai nam", so exactly one
    // colleague may be left in the list.
    await expect(visibleElement(page, "checkbox", /./)).toHaveCount(1);
    await pick(page, "yen", /Hồ Hải Yến/);
    await pick(page, "thao", /Lê Thu Thảo/);
    // A second click takes Thảo out of the selection. The group thus starts with Linh, Nam and
    // Yến, which gives the 3 members checked below.
    await visibleElement(page, "checkbox", /Lê Thu Thảo/).click();
    await press(page, spoken.SPOKEN_DONE_TEXT);
    // The name is still empty here, so the group must not be created yet.
    await press(page, chatTexts.GROUP_INPUT_NAME_DONE_BUTTON_TITLE_TEXT);
    await confirm(page, chatTexts.GROUP_INPUT_NAME_NAME_EMPTY_ERROR_TEXT);
    await visibleElement(page, "textbox", chatTexts.GROUP_INPUT_NAME_INPUT_TITLE_TEXT).fill("Ca sáng");
    await press(page, chatTexts.GROUP_INPUT_NAME_DONE_BUTTON_TITLE_TEXT);
    await press(page, /Ca sáng/);
    await expect(members(3)).toBeVisible();
  });

  await test.step("the new name shows for all members", async () => {
    await press(nam, /Ca sáng/);
    await press(page, "Ca sáng");
    await visibleElement(page, "textbox", chatTexts.GROUP_NEW_NAME_INPUT_PLACE_HOLDER_TEXT).fill("Ca chiều");
    await press(page, spoken.SPOKEN_DONE_TEXT);
    await confirm(page, "Are you sure to rename group to Ca chiều?");
    await expect(visibleElement(page, "button", "Ca chiều")).toBeVisible();
    // Needs the new name on Nam's page, so this press also checks that the change reached him.
    await press(nam, /Ca chiều/);
  });

  await test.step("one member is added and one is removed", async () => {
    await press(page, chatTexts.GROUP_ADD_MEMBERS_TEXT);
    await pick(page, "thao", /Lê Thu Thảo/);
    await press(page, spoken.SPOKEN_DONE_TEXT);
    await confirm(page, "Are you sure to add Lê Thu Thảo?");
    // Thảo makes four. Removing Yến below brings the count back to three: Linh, Nam and Thảo.
    await expect(members(4)).toBeVisible();
    await press(page, `${spoken.SPOKEN_KICK_MEMBER_TEXT}: Hồ Hải Yến`);
    await confirm(page, "Are you sure to kick Hồ Hải Yến?");
    await expect(members(3)).toBeVisible();
  });

  await test.step("the admin makes another member the admin", async () => {
    await press(page, `${spoken.SPOKEN_CHANGE_ADMIN_TEXT}: Phạm Hoài Nam`);
    await confirm(page, "Are you sure to change admin to Phạm Hoài Nam?");
    // Nam has to be the admin before the next step, in which his leaving requires a successor.
    await expect(visibleElement(page, "button", /Phạm Hoài Nam \(Admin\)/)).toBeVisible();
  });

  await test.step("the admin appoints a new one and leaves, and can no longer write or add members", async () => {
    await press(nam, chatTexts.GROUP_LEAVE_TEXT);
    await press(nam, /Lê Thu Thảo/);
    await confirm(nam, "Are you sure to leave and change new admin to Lê Thu Thảo?");
    // Linh's page must drop to two members, Linh and Thảo, although Nam did the leaving.
    await expect(members(2)).toBeVisible();
    await expect(visibleElement(nam, "button", /Lê Thu Thảo \(Admin\)/)).toBeVisible();
    // Nam still sees the group after leaving, but without the means to change it.
    await expect(visibleElement(nam, "button", chatTexts.GROUP_ADD_MEMBERS_TEXT)).toBeHidden();
    await press(nam, spoken.SPOKEN_BACK_TEXT);
    await expect(text(nam, chatTexts.CHAT_INPUT_DISABLED_TEXT)).toBeVisible();
  });
  await nam.close();
});

test("a public group shows its messages and members, and can be left and joined again", async ({
  page,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await openMessages(page);
  await press(page, /Mẹo gọi điện/);
  // Text is compared as the elements join it, so the single letter before a name is the one on the
  // avatar. The year and day are left open, but the times are fixed.
  for (const row of [
    /\d{4}\/\d\d\/\d\d 07:56LLý Thùy DungMẹo 4: đứng lên đi lại khi nói, giọng sẽ khỏe hơn/,
    /\d{4}\/\d\d\/\d\d 07:00Đặng Ánh Tuyết created public group/,
  ]) {
    await expect(page.locator("body")).toContainText(row);
  }
  await press(page, /10 members/);
  // Member rows are recognised by the status at their end, which keeps other buttons out of the
  // list.
  const members = visibleElement(page, "button", /(Online|Last seen .*ago)$/);
  const others = [
    "HHoàng Chí ThiệnOnline",
    "HHuỳnh Trường GiangOnline",
    "LLý Thùy DungOnline",
    "MMai Thu HươngLast seen 10 hours ago",
    "NNguyễn Quốc AnhOnline",
    "PPhạm Hoài NamLast seen 10 hours ago",
    "PPhạm Hồng GấmOnline",
    "VVõ Thu HàOnline",
  ];
  // An array in `toHaveText` fixes both the order and the number: the admin, then the user, then
  // the eight others by name.
  await expect(members).toHaveText(["ĐĐặng Ánh Tuyết (Admin)Online", "TYouOnline", ...others]);
  await press(page, chatTexts.GROUP_LEAVE_TEXT);
  await confirm(page, "Are you sure to leave?");
  await expect(members).toHaveText(["ĐĐặng Ánh Tuyết (Admin)Online", ...others]);
  // In the chat and in the information about the group.
  await expect(text(page, `9 ${chatTexts.GROUP_MEMBER_MANY_TEXT}`)).toHaveCount(2);
  await press(page, chatTexts.GROUP_JOIN_TEXT);
  await confirm(page, "Are you sure to join?");
  // Ten again after joining: the nine who stayed and Linh.
  await expect(members).toHaveCount(10);

  await press(page, /Võ Thu Hà/);
  await press(page, spoken.SPOKEN_START_CHAT_TEXT);
  await expect(text(page, "Em mới gọi được 21 cuộc, khách toàn bận họp chị ơi")).toBeVisible();
});

test("an agent starts a chat with a company from its page", async ({ page, loginAs }) => {
  await loginAs(page, "linh");
  await press(page, "Nhà vườn Sáu Thơm");
  await press(page, texts.TELESALE_COMPANY_DETAIL_START_CHAT_TITLE_TEXT);
  await visibleElement(page, "textbox", chatTexts.CHAT_INPUT_TEXT_INPUT_PLACEHOLDER_TEXT).fill(
    "Còn xoài không ạ?",
  );
  await press(page, spoken.SPOKEN_SEND_TEXT);
  await expect(text(page, "Còn xoài không ạ?")).toBeVisible();
  await press(page, spoken.SPOKEN_BACK_TEXT);
  // Back has to return to the company's page, where the chat was started, and not to the list of
  // messages.
  await expect(text(page, texts.TELESALE_COMPANY_DETAIL_TITLE_TEXT)).toBeVisible();
});

test("the gallery steps through the pictures of a chat, and a location opens on a map", async ({
  page,
  loginAs,
  request,
}) => {
  const say = (data: object) =>
    request.post("/sandbox/chat/say", { data: { from: "nam", to: "linh", ...data } });
  // Each message is awaited before the next is sent, which fixes their order: doi-thong.png is the
  // second picture and must show as 2/3.
  for (const file of ["ca-phe-sang.png", "doi-thong.png", "pho-dem.png"]) await say({ file });
  await say({ place: true });
  await say({ text: "Xem https://kestrel.example.com/tips." });
  await loginAs(page, "linh");
  await openMessages(page);
  for (const [name, conversation] of [
    ["hai", /^NCNhóm Chim Cắt2\d minutes agoVõ Gia Bảo: \[Sticker\]3$/],
    ["lanh", /^BBảo hiểm Mây Lành1 hour agoBảo hiểm Mây Lành: \[File\]2$/],
  ] as const) {
    await searchField(page).fill(name);
    // The array has one entry, so the search must leave exactly this conversation.
    await expect(visibleElement(page, "button", / ago/)).toHaveText([conversation]);
  }
  await press(page, spoken.SPOKEN_CLEAR_SEARCH_TEXT);
  await press(page, /Phạm Hoài Nam/);

  await press(page, "doi-thong.png");
  await expect(text(page, "2/3")).toBeVisible();
  await press(page, spoken.SPOKEN_NEXT_TEXT);
  await expect(text(page, "3/3")).toBeVisible();
  // The gallery does not wrap around: the last picture has no Next button. From 3/3, two steps
  // back lead to 1/3.
  await expect(visibleElement(page, "button", spoken.SPOKEN_NEXT_TEXT)).toBeHidden();
  await press(page, spoken.SPOKEN_PREVIOUS_TEXT);
  await press(page, spoken.SPOKEN_PREVIOUS_TEXT);
  await expect(text(page, "1/3")).toBeVisible();
  await page.keyboard.press("Escape");

  /** Presses a link, and waits until the browser opens this URL. */
  const openLink = (name: string, url: RegExp) =>
    Promise.all([
      page.context().waitForEvent("request", (sent) => url.test(sent.url())),
      page.getByRole("link", { name }).click(),
    ]);
  // The message ends with a full stop, which belongs to the sentence. The pattern ends at "tips",
  // so it must not be part of the address that is opened.
  await openLink("https://kestrel.example.com/tips.", /\/tips$/);
  await press(page, /Quán Cà phê Gùi Nâu/);
  const directions = chatTexts.LOCATION_MAP_OPEN_MAP_BUTTON_TITLE_TEXT;
  // The final group demands the end of the number, so a longitude with more digits, such as
  // 106.70091, does not match.
  await openLink(directions, /^https:.*\?daddr=10\.7746,106\.7009(&|$)/);
});
