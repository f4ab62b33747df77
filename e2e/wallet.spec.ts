/*
 * Checks in the browser that a withdrawal is sent once, however the user presses or the connection
 * fails, and that the amount field and the transaction list behave. The tests fill in the form
 * like a user, while `request` talks to the sandbox server directly: it sets faults, changes a
 * withdrawal's status and reads which POST requests have arrived. A fault must be set before the
 * press that it is meant to affect. The number of received requests is the proof against double
 * sending, since the page alone could hide a second one.
 */
import type { APIRequestContext, Page } from "@playwright/test";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, test, waitForPushConnection } from "./fixtures";

const path = "/withdraw_request";
const createButton = (page: Page) =>
  page.getByRole("button", { name: texts.TELESALE_WITHDRAW_FORM_CREATE_BUTTON_TITLE_TEXT, exact: true });
const ok = (page: Page) => page.getByRole("button", { name: texts.ALERT_OK_BUTTON_TITLE_TEXT });

/**
 * Starts from the home tab, where the withdrawal button is, and stops before submitting, so that a
 * test can set its faults in between.
 */
async function fillForm(page: Page, amount: string) {
  await page.getByRole("button", { name: texts.TELESALE_TABS_HOME_BLANCE_WITHDRAW_TEXT }).click();
  await page.getByRole("button", { name: texts.TELESALE_WITHDRAW_FORM_TITLE_TEXT }).click();
  await page.getByLabel(texts.TELESALE_WITHDRAW_BANK_NAME_TEXT).fill("Ngân hàng Lúa Vàng");
  await page.getByLabel(texts.TELESALE_WITHDRAW_BANK_BRANCH_TEXT).fill("Quận 3");
  await page.getByLabel(texts.TELESALE_WITHDRAW_ACCOUNT_NAME_TEXT).fill("TRAN THUY LINH");
  // The space is intended: the request is expected to contain the account number exactly as typed,
  // unlike the amount, which loses its separators.
  await page.getByLabel(texts.TELESALE_WITHDRAW_ACCOUNT_NUMBER_TEXT).fill("0129 7");
  await page.getByLabel(texts.TELESALE_WITHDRAW_AMOUNT_TEXT).fill(amount);
}

async function postedRequests(request: APIRequestContext) {
  const reply = await request.get(`/sandbox/received?path=${path}&method=POST`);
  return (await reply.json()).requests;
}

test("a double press sends one withdrawal, whose status the agent can follow", async ({
  page,
  loginAs,
  request,
}) => {
  // Starts waiting before the login, because a connection that opens during the login would
  // otherwise be missed.
  const pushConnected = waitForPushConnection(page);
  await loginAs(page, "linh");
  await pushConnected;
  await fillForm(page, "1,250,000");
  // Keeps the first request pending for half a second, so that the second press and Enter arrive
  // while it is still running.
  await request.post("/sandbox/faults", { data: { path, method: "POST", delay: 500 } });
  await createButton(page).dblclick();
  await page.keyboard.press("Enter");
  await expect(page.getByText(texts.TELESALE_WITHDRAW_FORM_CREATE_SUCCESS_TEXT)).toBeVisible();
  await ok(page).click();
  // Comparing the whole list checks the content and the count together: a second request would add
  // an element.
  expect((await postedRequests(request)).map(({ body }: { body: unknown }) => body)).toEqual([
    {
      bank_name: "Ngân hàng Lúa Vàng",
      bank_branch: "Quận 3",
      bank_account_name: "TRAN THUY LINH",
      bank_account_number: "0129 7",
      amount: "1250000",
    },
  ]);

  // The balance of 12,480,500 less the 1,250,000 withdrawn.
  const newBalance = page.getByText("11,230,500").filter({ visible: true });
  await expect(newBalance).toBeVisible();
  await page.getByRole("button", { name: texts.SPOKEN_BACK_TEXT }).click();
  // Leaving the form opens a dialog, which must be confirmed before the next press on the back
  // button.
  await ok(page).click();
  await page.getByRole("button", { name: texts.SPOKEN_BACK_TEXT }).click();
  await expect(newBalance).toBeVisible();

  await page.getByRole("button", { name: texts.TELESALE_TABS_HOME_BLANCE_WITHDRAW_TEXT }).click();
  await expect(page.getByRole("button", { name: /1,250,000/ })).toBeVisible();
  // Status 5 cancels the withdrawal. The history then shows it as canceled, and the note appears
  // in its details.
  const canceled = { username: "linh", status: 5, note: "Số tài khoản không đúng" };
  await request.post("/sandbox/withdrawals", { data: canceled });
  // The test does not reload the page after the change of status, so this button has to appear by
  // itself.
  await page.getByRole("button", { name: "Yêu cầu rút tiền đã bị huỷ" }).click();
  await expect(page.getByText(canceled.note)).toBeVisible();

  await page.getByRole("button", { name: texts.SPOKEN_BACK_TEXT }).click();
  await expect(page.getByRole("button", { name: /1,250,000/ })).toContainText(
    texts.TELESALE_WITHDRAW_STAUS_CANCELED_TEXT,
  );
  await page.getByRole("button", { name: texts.SPOKEN_BACK_TEXT }).click();
  // The canceled amount is back: 11,230,500 + 1,250,000 = 12,480,500.
  await expect(page.getByText("12,480,500")).toBeVisible();
});

test("a withdrawal whose response is lost is found in the history and not sent again", async ({
  page,
  loginAs,
  request,
}) => {
  await loginAs(page, "linh");
  await fillForm(page, "600000");
  // The POST reaches the server, but its answer does not reach the page. The success text must
  // therefore come from a look at the history, and a blind retry would raise the count below to 2.
  await request.post("/sandbox/faults", { data: { path, method: "POST", losesAnswer: true, count: 1 } });
  await createButton(page).click();
  await expect(page.getByText(texts.TELESALE_WITHDRAW_FORM_CREATE_SUCCESS_TEXT)).toBeVisible();
  expect(await postedRequests(request)).toHaveLength(1);
});

test("an unconfirmed withdrawal is not sent again after a restart", async ({ page, loginAs, request }) => {
  await loginAs(page, "linh");
  await fillForm(page, "600000");
  await request.post("/sandbox/faults", { data: { path, method: "POST", delay: 500, losesAnswer: true } });
  await createButton(page).click();
  // Waits until the server has the POST, whose answer is still being delayed. The next fault has
  // to be in place before the application starts to look for the withdrawal in the history.
  await expect.poll(async () => (await postedRequests(request)).length).toBe(1);
  // Now the history cannot be read either, so the application can neither confirm nor rule out the
  // withdrawal.
  await request.post("/sandbox/faults", { data: { path, method: "GET", disconnect: true } });
  await expect(page.getByText(texts.TELESALE_WITHDRAW_FORM_CREATE_UNKNOWN_TEXT)).toBeVisible();
  await ok(page).click();
  // Removes both faults. Otherwise, the history could not load below.
  await request.delete("/sandbox/faults");
  await page.getByRole("button", { name: texts.SPOKEN_BACK_TEXT }).click();
  await ok(page).click();
  await expect(page.getByRole("button", { name: /600,000/ })).toBeVisible();

  // Loads the page anew, which discards everything that the application held in memory. The same
  // amount is then entered again.
  await page.goto("/");
  await fillForm(page, "600000");
  await createButton(page).click();
  await expect(page.getByText(texts.TELESALE_WITHDRAW_FORM_CREATE_SUCCESS_TEXT)).toBeVisible();
  // Success is reported although no second POST has arrived: the earlier withdrawal was
  // recognised.
  expect(await postedRequests(request)).toHaveLength(1);
});

test("the cursor keeps its place in the amount, and Enter does not submit the form", async ({
  page,
  loginAs,
  request,
}) => {
  await loginAs(page, "linh");
  await fillForm(page, "");
  const amount = page.getByLabel(texts.TELESALE_WITHDRAW_AMOUNT_TEXT);
  const press = async (keys: string) => {
    for (const key of keys.split(" ")) await page.keyboard.press(key);
  };
  await amount.pressSequentially("1250000");
  await expect(amount).toHaveValue("1,250,000");
  // The cursor stops behind the 2 of 1,250,000. Backspace leaves 150,000 with the cursor behind
  // the 1, and the 0 typed there gives 1,050,000. A cursor that jumped to the end would give
  // 1,500,000.
  await press("Home ArrowRight ArrowRight ArrowRight Backspace 0");
  await expect(amount).toHaveValue("1,050,000");
  // Delete removes the 1 and leaves 050000. The leading zero must survive until the 2 is typed, or
  // the result would be 250,000.
  await press("Home Delete 2");
  await expect(amount).toHaveValue("2,050,000");
  // The first Backspace only moves the cursor over the separator. The second one deletes the digit before it.
  await press("ArrowRight Backspace Backspace 3");
  await expect(amount).toHaveValue("3,050,000");
  await press("Enter");
  await expect(amount).not.toBeFocused();
  await expect(amount).toHaveValue("3,050,000");
  expect(await postedRequests(request)).toEqual([]);
});

test("transactions can be filtered by period, but a partner's agents have none", async ({
  page,
  loginAs,
  request,
}) => {
  // Cancels the open withdrawal, so that the list contains a transaction of today (the refund), even right after
  // midnight.
  await request.post("/sandbox/withdrawals", { data: { username: "linh", status: 5 } });
  await loginAs(page, "linh");
  const openMore = () => page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MORE_TEXT }).click();
  const transactions = page.getByRole("button", { name: texts.TELESALE_TABS_MORE_BUTTON_TRANSACTION_TEXT });
  await openMore();
  await transactions.click();
  await expect(page.getByText("+2,000,000")).toBeVisible();
  await page.getByRole("button", { name: texts.SPOKEN_FILTER_TEXT }).click();
  await page
    .getByRole("button", {
      name: texts.TELESALE_TRANSACTION_DATE_TIME_FILTER_ACTION_SHEET_OPTION_YESTERDAY_TEXT,
    })
    .click();
  // Waits for the title of the new period first, so that the next check does not look at the list
  // before the filter applies.
  await expect(
    page.getByText(texts.TELESALE_TRANSACTION_DATE_TIME_FILTER_TITLE_TYPE_YESTERDAY_TEXT),
  ).toBeVisible();
  await expect(page.getByText("+2,000,000")).toBeHidden();

  await loginAs(page, "duc");
  await openMore();
  // Proves that the menu has been rendered. Without this, the check for the hidden button would
  // also pass on a page that is still empty.
  await expect(page.getByText(texts.TELESALE_TABS_MORE_BUTTON_CALL_LOGS_TEXT)).toBeVisible();
  await expect(transactions).toBeHidden();
});
