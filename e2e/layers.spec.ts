/*
 * Checks how sheets, screens and tabs that lie on top of each other share presses, keys and focus.
 * The tests use the real keyboard and mouse, because the browser decides there which element
 * receives the input. They then look at the layer below as well as the one on top, as a mistake
 * usually shows in the element that should have stayed untouched.
 */
import type { Page } from "@playwright/test";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, test } from "./fixtures";

const tab = (page: Page, name: string) => page.getByRole("tab", { name, exact: true });
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const { TELESALE_TABS_TITLE_JOB_TEXT: jobTab, TELESALE_TABS_TITLE_MORE_TEXT: moreTab } = texts;
const cancel = texts.TELESALE_TABS_MORE_SELECT_LANGUAGE_ACTION_SHEET_OPTION_CANCEL_TEXT;
const job = "Tư vấn niềng răng trong suốt";

/** Presses Tab repeatedly, and returns the text of each element that receives the focus. */
async function pressTab(page: Page, presses: number) {
  const focusedTexts: (string | null | undefined)[] = [];
  for (let press = 0; press < presses; press += 1) {
    await page.keyboard.press("Tab");
    // Read after each press, as the next one moves the focus on. The body is the active element
    // when nothing else has the focus.
    focusedTexts.push(await page.evaluate(() => document.activeElement?.textContent));
  }
  return focusedTexts;
}

test("the second press of a double press does not reach the elements below a closing sheet", async ({
  page,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await tab(page, moreTab).click();
  await page.getByRole("button", { name: /^Ngôn ngữ/ }).click();
  // The Cancel button covers the tab bar, so the second press could change the tab.
  await button(page, cancel).dblclick();
  await expect(button(page, cancel)).toBeHidden();
  // If the second press had reached the tab bar, another tab would be selected now.
  await expect(tab(page, moreTab)).toHaveAttribute("aria-selected", "true");
});

test("a sheet traps the focus, and restores it when it closes", async ({ page, loginAs }) => {
  await loginAs(page, "linh");
  await tab(page, moreTab).click();
  const language = page.getByRole("button", { name: /^Ngôn ngữ/ });
  // Opened with the keyboard, so that this button has the focus beforehand and can get it back
  // after Escape.
  await language.press("Enter");
  await expect(button(page, "Tiếng Anh")).toBeVisible();
  // Three presses must yield just the three entries of the sheet, in order, and nothing from the
  // screen behind it.
  expect(await pressTab(page, 3)).toEqual(["Tiếng Anh", "Tiếng Việt", cancel]);
  await page.keyboard.press("Escape");
  await expect(language).toBeFocused();
});

test("the space bar opens a tab, and a new screen focuses its title", async ({ page, loginAs }) => {
  await loginAs(page, "linh");
  await tab(page, jobTab).press("Space");
  await expect(tab(page, jobTab)).toHaveAttribute("aria-selected", "true");
  await page
    .getByRole("button", { name: new RegExp(job) })
    .first()
    .press("Enter");
  await expect(page.getByRole("heading", { name: job })).toBeFocused();
});

test("the Tab key skips the elements of hidden tabs", async ({ page, loginAs }) => {
  await loginAs(page, "linh");
  const withdraw = texts.TELESALE_TABS_HOME_BLANCE_WITHDRAW_TEXT;
  // Waits until the home tab has this button. Otherwise there would be nothing to skip, and the
  // test would pass without a reason.
  await expect(page.getByRole("button", { name: withdraw })).toBeVisible();
  await tab(page, moreTab).click();
  const logout = texts.TELESALE_TABS_MORE_BUTTON_LOGOUT_TEXT;
  await button(page, logout).focus();
  const passed = await pressTab(page, 30);
  // The focus started on this button, so meeting it again means that 30 presses went full circle.
  // Only then does the absence of the hidden button prove anything.
  expect(passed).toContain(logout);
  expect(passed.filter((text) => text?.startsWith(withdraw))).toEqual([]);
});

test("Escape closes the job's questions while their search field has the focus", async ({
  page,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await tab(page, jobTab).click();
  await button(page, `${texts.SPOKEN_MORE_TEXT}: ${job}`).click();
  await button(page, texts.TELESALE_TABS_JOB_JOB_ACTION_SHEET_OPTION_JOB_FAQS_TEXT).click();
  const search = page.getByPlaceholder(texts.TELESALE_JOB_FAQS_SEARCH_PLACEHOLDER_TEXT);
  await search.fill("giá");
  // Pressed in the field itself, which holds text at this point, so the key must not be used up by
  // the field.
  await search.press("Escape");
  await expect(search).toBeHidden();
  await expect(tab(page, jobTab)).toBeVisible();
});

test("Back closes a chat that is still loading, but not the screen below it", async ({ page, loginAs }) => {
  // The handler neither answers nor continues the request, so the code of the chat never arrives
  // and the chat stays in its loading state.
  await page.route(/\/chatScreens-/, () => {});
  await loginAs(page, "linh");
  await page.getByText("Nhà vườn Sáu Thơm").first().click();
  const company = page.getByText(texts.TELESALE_COMPANY_DETAIL_TITLE_TEXT, { exact: true });
  const startChat = button(page, texts.TELESALE_COMPANY_DETAIL_START_CHAT_TITLE_TEXT);
  await startChat.click();
  await expect(startChat).toBeHidden();
  await page.keyboard.press("Escape");
  // The first Escape may only remove the chat, which brings this button back. The second one then
  // closes the company's screen.
  await expect(startChat).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(company).toBeHidden();
});
