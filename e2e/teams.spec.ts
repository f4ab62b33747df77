/*
 * Plays one team's life from creation to deletion in a single test with two browser pages, the
 * leader's and the member's. The helpers take the page as an argument, so the same locators serve
 * both sides. The steps build on each other: the code read from the leader's page lets the member
 * join, the chat needs both of them, and the team is deleted after the member has been removed.
 * The sandbox server is prepared through `request`, beside the application.
 */
import type { Page } from "@playwright/test";
import { CorvexSpokenTexts as spoken } from "../corvex/sdk/ui/languages/CorvexSpokenTexts";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, test } from "./fixtures";

/**
 * Screens that stay mounted in the background can contain the same button, and Playwright refuses
 * to click when a locator matches several elements. The visibility filter leaves the one in front.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole("button", { name, exact: true }).filter({ visible: true });
const field = (page: Page) => page.getByRole("textbox").filter({ visible: true });
const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true });
const confirm = (page: Page) => button(page, texts.ALERT_OK_BUTTON_TITLE_TEXT).click();
/**
 * The leader is not counted: a new team shows 0/10, and 1/10 after the colleague has joined.
 */
const members = (count: number) => `${count}/10 ${texts.TELESALE_TEAM_MY_INFORMATION_MEMBER_MANY_TEXT}`;
const chat = texts.TELESALE_TEAM_MY_INFORMATION_CHAT_BUTTON_TITLE_TEXT;

const showMyTeam = async (page: Page) => {
  await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_TEAM_TEXT, exact: true }).click();
  await page.getByRole("tab", { name: texts.TELESALE_TABS_TEAM_TAB_BUTTON_MY_TEAM_TITLE_TEXT }).click();
};

/**
 * Drags 250 pixels down in five steps, so that the page receives a series of moves, as from a
 * finger, and not one jump.
 */
async function pullDown(page: Page) {
  await page.mouse.move(200, 150);
  await page.mouse.down();
  await page.mouse.move(200, 400, { steps: 5 });
  await page.mouse.up();
}

async function write(page: Page, words: string) {
  await field(page).fill(words);
  await button(page, spoken.SPOKEN_SEND_TEXT).click();
}

test("an agent creates a team, another one joins, both use its chat, the member is removed, and the team is deleted", async ({
  page: leader,
  browser,
  request,
  loginAs,
}) => {
  await request.post("/sandbox/popup", { data: { username: "huong", popup: null } });
  await loginAs(leader, "huong");
  await showMyTeam(leader);

  await test.step("the team is created only once, even if the response is lost", async () => {
    await button(leader, texts.TELESALE_TEAM_MY_EMPTY_CREATE_BUTTON_TITLE_TEXT).click();
    await button(leader, texts.TELESALE_TEAM_MY_CREATE_TEAM_ALERT_CREATE_TEXT).click();
    await field(leader).fill("Nhóm Đại Bàng");
    // The fault applies to one POST. If the application repeated it blindly and created a second
    // team, the name could appear twice, and the strict locator below would fail.
    const fault = { path: "/teams", method: "POST", losesAnswer: true, count: 1 };
    await request.post("/sandbox/faults", { data: fault });
    await button(leader, texts.TELESALE_TEAM_CREATE_SUBMIT_BUTTON_TITLE_TEXT).click();
    await expect(text(leader, "Nhóm Đại Bàng")).toBeVisible();
    await expect(text(leader, members(0))).toBeVisible();
  });

  // A separate context has its own storage and cookies, so this login does not replace the
  // leader's.
  const member = await (await browser.newContext()).newPage();
  await test.step("a colleague joins with the team's code", async () => {
    const code = (await leader.getByText(/^NHOM\d+$/).textContent()) ?? "";
    await loginAs(member, "my");
    await showMyTeam(member);
    await button(member, texts.TELESALE_TEAM_MY_EMPTY_JOIN_BUTTON_TITLE_TEXT).click();
    await field(member).fill(code);
    await field(member).press("Enter");
    await button(member, texts.TELESALE_TEAM_JOIN_JOIN_BUTTON_TITLE_TEXT).click();
    await confirm(member);
    await expect(text(member, members(1))).toBeVisible();
    await expect(text(member, code)).toBeHidden();
  });

  await test.step("both write in the team's chat", async () => {
    await button(leader, chat).click();
    await button(member, chat).click();
    await write(leader, "Chào mừng em!");
    await expect(text(member, "Chào mừng em!")).toBeVisible();
    await write(member, "Em chào chị ạ");
    await expect(text(leader, "Em chào chị ạ")).toBeVisible();
    // The member's page stays in the chat, where the message about the removal is expected later.
    await button(leader, spoken.SPOKEN_BACK_TEXT).click();
  });

  await test.step("the leader removes the colleague from the team and from its chat", async () => {
    const remove = button(leader, `${texts.SPOKEN_REMOVE_MEMBER_TEXT}: Đặng Trà My`);
    // Repeats the gesture, because presses are ignored for a moment after the chat has closed.
    await expect(async () => {
      await pullDown(leader);
      // The short timeout lets `toPass` repeat the gesture soon, instead of spending the full
      // default time on a pull that was ignored.
      await expect(remove).toBeVisible({ timeout: 1000 });
    }).toPass();
    await remove.click();
    await confirm(leader);
    await expect(text(leader, texts.TELESALE_TEAM_MY_EMPTY_MEMBER_TEXT)).toBeVisible();
    await expect(member.getByText(/kicked you from group/)).toBeVisible();
  });
  await member.context().close();

  await test.step("the leader deletes the team", async () => {
    await button(leader, texts.TELESALE_TEAM_MY_DELETE_TITLE_TEXT).click();
    await confirm(leader);
    await expect(button(leader, texts.TELESALE_TEAM_MY_EMPTY_JOIN_BUTTON_TITLE_TEXT)).toBeVisible();
  });
});
