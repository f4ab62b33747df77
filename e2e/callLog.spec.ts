/*
 * Drives the call log in a browser against a sandbox server, which keeps the records of calls and
 * can show a popup to an account. The tests log in as linh, reach the log through its tab or a
 * popup, and then work on its rows. Labels come from the application's own text table, so a
 * changed wording does not break the tests. Locators are evaluated anew at each use, so the same
 * one can point to another button once the screen has changed.
 */
import type { APIRequestContext, Page } from "@playwright/test";
import type { SipCallRecord } from "../sandbox/sip/ContactCall";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, scrollWithWheel, test } from "./fixtures";

/**
 * Playwright ignores "exact" when the name is a regular expression, so patterns need their own ^
 * and $.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const notes = (page: Page) =>
  page.getByLabel(texts.TELESALE_CALL_RESULT_JOB_NOTE_TITLE_TEXT).filter({ visible: true });
/** The playback position of a recording, such as "00:02". */
const playbackTime = (page: Page, time: string) =>
  page.getByText(new RegExp(`^${time} / (?!00:00)`)).filter({ visible: true });
/**
 * A row's name starts with a number and has five digits right before " - ".
 */
const rows = (page: Page) => button(page, /^\d+ .*\d{5} - /);

async function openLog(page: Page) {
  await page.getByRole("tab").last().click();
  await button(page, texts.TELESALE_TABS_MORE_BUTTON_CALL_LOGS_TEXT).click();
  await expect(rows(page).first()).toBeVisible();
}

/**
 * Returns without waiting for the results, so the caller must follow with an expectation that
 * retries.
 */
async function search(page: Page, keywords: string) {
  await page.getByLabel(texts.TELESALE_CALL_LOGS_CALLS_SEARCH_PLACEHOLDER_TEXT).fill(keywords);
  await button(page, texts.SPOKEN_SEARCH_TEXT).click();
}

/**
 * Fetches the records afresh and takes the last, so it has to be polled to see a call progress.
 */
async function lastCall(request: APIRequestContext): Promise<SipCallRecord> {
  const { calls } = await (await request.get("/sandbox/calls")).json();
  return calls.at(-1);
}

test("an agent finds a past call, plays its recording, calls back and corrects the notes", async ({
  page,
  loginAs,
  request,
}) => {
  await loginAs(page, "linh");
  await openLog(page);
  await search(page, "Vũ Tuyết Nhung");
  const row = rows(page).filter({ hasText: texts.TELESALE_CALL_LIST_ITEM_CONVERTED_TITLE_TEXT }).first();
  // Waits until the old rows are gone. Without this, the text below could be read from a row of
  // the unfiltered list.
  await expect(rows(page).filter({ hasNotText: "Vũ Tuyết Nhung" })).toHaveCount(0);
  const rowText = await row.innerText();
  await row.click();

  // The pattern refuses a total of 00:00, so this also waits until the length of the recording is
  // known.
  await expect(playbackTime(page, "00:00")).toBeVisible();
  await button(page, texts.SPOKEN_PLAY_TEXT).click();
  await expect(playbackTime(page, "00:0[1-9]")).toBeVisible();

  await button(page, texts.TELESALE_CALL_RESULT_CALL_BUTTON_TITLE_TEXT).click();
  // The call button takes the recording back to its start, even before the call is confirmed with
  // OK.
  await expect(playbackTime(page, "00:00")).toBeVisible();
  await button(page, texts.ALERT_OK_BUTTON_TITLE_TEXT).click();
  // The running time of the call has no " / " and total behind it, which tells it from a playback
  // time.
  await expect(button(page, /^00:0[1-9]$/)).toBeVisible();
  await expect.poll(async () => (await lastCall(request)).heard.packets).toBeGreaterThan(10);
  // During a call, both buttons are refused with their own message, which must be closed before
  // the next press.
  for (const [press, errorText] of [
    [texts.SPOKEN_PLAY_TEXT, texts.TELESALE_CALL_RESULT_ERROR_PLAY_AUDIO_WHEN_ON_CALL_TEXT],
    [texts.SPOKEN_BACK_TEXT, texts.TELESALE_CALL_RESULT_ERROR_EXIT_WHEN_ON_CALL_TEXT],
  ] as const) {
    await button(page, press).click();
    await expect(page.getByText(errorText)).toBeVisible();
    await button(page, texts.ALERT_OK_BUTTON_TITLE_TEXT).click();
  }
  await button(page, texts.TELESALE_CALL_RESULT_STOP_BUTTON_TITLE_TEXT).click();
  await expect.poll(async () => (await lastCall(request)).ending).toBe("hung up by agent");

  await notes(page).fill("Khách đã nhận hợp đồng");
  await button(page, texts.TELESALE_CALL_RESULT_SUBMIT_BUTTON_TITLE_TEXT).click();
  await expect(page.getByText(`${texts.TELESALE_CALL_RESULT_SUBMIT_SUCCESS_TEXT}.`)).toBeVisible();
  await button(page, texts.ALERT_OK_BUTTON_TITLE_TEXT).click();
  await button(page, texts.SPOKEN_BACK_TEXT).click();
  // Finds the same call again by the first five digits in a row in its text. The click fails if
  // more than one row contains them.
  await rows(page)
    .filter({ hasText: rowText.match(/\d{5}/)?.[0] })
    .click();
  await expect(notes(page)).toHaveValue("Khách đã nhận hợp đồng");
});

test("only one recording plays at a time, and it stops when another screen opens", async ({
  page,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await openLog(page);
  // A playing recording has a pause button instead, so play.first() means the first recording that
  // is not playing: the first one, then the second, then the first again.
  const play = button(page, texts.SPOKEN_PLAY_TEXT);
  const pause = button(page, texts.SPOKEN_PAUSE_TEXT);
  await play.first().click();
  await expect(playbackTime(page, "00:0[1-9]")).toBeVisible();
  await play.first().click();
  await expect(playbackTime(page, "00:(0[1-9]|1.)")).toHaveCount(2);
  await expect(pause).toHaveCount(1);
  // The first recording resumes at its last position.
  const first = playbackTime(page, "..:..").first();
  const pausedAt = await first.innerText();
  await play.first().click();
  await expect(first).not.toHaveText(pausedAt);
  // Times are padded with zeros, so comparing text compares time: "00:04" is greater than "00:03",
  // while a restart from "00:00" would be smaller.
  expect((await first.innerText()) > pausedAt).toBe(true);
  await expect(pause).toHaveCount(1);
  await rows(page).first().click();
  await button(page, texts.SPOKEN_BACK_TEXT).click();
  await expect(play.first()).toBeVisible();
  await expect(pause).toHaveCount(0);
});

test("a recording that failed to load can be played later, and leaving while one loads causes no error", async ({
  page,
  loginAs,
}) => {
  const errors: Error[] = [];
  // Collects uncaught errors of the page, and must be registered before anything can fail.
  page.on("pageerror", (error) => errors.push(error));
  await page.route(/recordings/, (route) => route.abort());
  await loginAs(page, "linh");
  await openLog(page);
  const play = button(page, texts.SPOKEN_PLAY_TEXT);
  await play.first().click();
  await expect(button(page, texts.SPOKEN_PAUSE_TEXT)).toHaveCount(0);
  await page.unroute(/recordings/);
  await play.first().click();
  await expect(playbackTime(page, "00:0[1-9]")).toBeVisible();

  // A handler that neither continues nor aborts leaves the request pending, so the recording is
  // still loading when the screen closes.
  await page.route(/recordings/, () => {});
  // Starts waiting before the press, because the request could otherwise be gone before anyone
  // listens.
  const recordingRequested = page.waitForRequest(/recordings/);
  await play.first().click();
  await recordingRequested;
  await button(page, texts.SPOKEN_BACK_TEXT).click();
  await expect(rows(page).first()).toBeHidden();
  expect(errors).toEqual([]);
});

test("a popup opens the call log, which can be filtered by job", async ({ page, loginAs, request }) => {
  const popup = { html: "<p>Xem lại</p>", button: "Xem", action: "page", target: "call_logs" };
  await request.post("/sandbox/popup", { data: { username: "linh", popup } });
  await loginAs(page, "linh");
  await button(page, popup.button).click();
  await expect(rows(page).first()).toBeVisible();
  await button(page, texts.SPOKEN_FILTER_TEXT).click();
  await button(page, "Giới thiệu gói bảo hiểm gia đình").click();
  await expect(page.getByText("Công việc: Giới thiệu gói bảo hiểm gia đình")).toBeVisible();
  // An empty list would also pass the count of 0 below, so a row must be visible first.
  await expect(rows(page).first()).toBeVisible();
  await expect(rows(page).filter({ hasNotText: /^101/ })).toHaveCount(0);

  // The list of jobs is longer than the screen of a small phone.
  await page.setViewportSize({ width: 360, height: 640 });
  await button(page, texts.SPOKEN_FILTER_TEXT).click();
  const lastOption = button(page, texts.TELESALE_CALL_LOGS_CALLS_FILTER_ACTION_SHEET_OPTION_ALL_TEXT);
  // Makes sure that the option really has to be scrolled to.
  await expect(lastOption).not.toBeInViewport();
  const title = page.getByText(texts.TELESALE_CALL_LOGS_CALLS_FILTER_ACTION_SHEET_TITLE_TEXT);
  await scrollWithWheel(page, title, lastOption);
  await lastOption.click();
  await expect(rows(page).filter({ hasNotText: /^101/ })).not.toHaveCount(0);
});
