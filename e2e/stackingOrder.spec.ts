/*
 * Checks which layer ends up on top, and which one reacts to a press or to Back, when calls,
 * chats, dialogs, popups and late replies meet. The page acts as the agent, while `request` posts
 * to the sandbox to start calls, send notices and delay or reject replies. Many tests follow one
 * order: open a screen, set up the delay, press, let a call ring, and wait until the late reply
 * has arrived. A click then serves as the check, because Playwright does not click an element that
 * another one covers.
 */
import type { APIRequestContext, Page } from "@playwright/test";
import { CorvexEnglishTexts as chatTexts } from "../corvex/sdk/ui/languages/CorvexEnglishTexts";
import { CorvexSpokenTexts as spoken } from "../corvex/sdk/ui/languages/CorvexSpokenTexts";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, hangUp, holdRequests, ring, test, waitForPushConnection, waitForText } from "./fixtures";
import { passChecks } from "./passChecks";

/**
 * `exact` applies only to strings. A regular expression matches any part of the name unless it is
 * anchored.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const tab = (page: Page, name: string) => page.getByRole("tab", { name, exact: true });
const answerButton = (page: Page) => button(page, texts.CALL_CENTER_CALLIN_INFORMATION_BUTTON_ANSWER_TEXT);
const backButton = (page: Page) => button(page, texts.SPOKEN_BACK_TEXT);
const okButton = (page: Page) => button(page, texts.ALERT_OK_BUTTON_TITLE_TEXT);
const { TELESALE_TABS_TITLE_HOME_TEXT: home, TELESALE_TABS_TITLE_MORE_TEXT: more } = texts;

/**
 * The popup is recognized by the text of its dismiss button.
 */
const popup = (page: Page) => page.getByText(texts.USER_POPUP_DISMISS_BUTON_TITLE_TEXT, { exact: true });

/** Delays the request for the popup until the returned function runs. Must run before the login. */
const holdPopupRequest = (page: Page) => holdRequests(page, /popup/);

const sen = { from: "0901234567", name: "Chị Sen" };
/**
 * The tests press the notice by its title and then expect the name in `invitedJob`, so the job's
 * id and that name belong together.
 */
const invitation = { username: "linh", title: "Lời mời mới", data: { type: 4, job: { id: 207 } } };
const invitedJob = "Nhận đơn quà biếu cuối năm";

async function openChat(page: Page, colleague: string) {
  await tab(page, texts.TELESALE_TABS_TITLE_MESSAGE_TEXT).click();
  await page.getByText(colleague, { exact: true }).first().click();
  // The attach button shows that the chat is open, so callers can continue without waiting.
  await expect(button(page, "Attach")).toBeVisible();
}

test("a customer's call can be answered if it rings while a colleague's call closes over a chat", async ({
  page,
  request,
  loginAs,
}) => {
  await request.post("/sandbox/chat/settings", { data: { pace: 0.3 } });
  await loginAs(page, "linh");
  await openChat(page, "Võ Thu Hà");
  // Starts to watch before the call is made and is awaited only afterwards, so that a text that
  // shows briefly is not missed.
  const callEnded = waitForText(page, /Busy/);
  await button(page, "Voice call").click();
  await callEnded;
  // Rings as soon as "Busy" has appeared, while the ended call is still closing. The next line
  // waits until that text is gone, and only then is the answer button pressed.
  await ring(request, sen);
  await expect(page.getByText("Busy")).toHaveCount(0);
  await answerButton(page).click();
  await expect(page.getByText(/^Đã kết nối \(/)).toBeVisible();
});

test("a chat and its voice note are restored after a customer's call, and Back asks before it discards the note", async ({
  page,
  request,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await openChat(page, "Phạm Hoài Nam");
  await button(page, "Attach").click();
  await button(page, "Voice").click();
  await button(page, "Start recording").click();
  // 00:00 does not match, so at least one second is recorded before the call interrupts.
  await expect(page.getByText(/^00:0[1-9]$/)).toBeVisible();
  const call = await ring(request, sen);
  // The call must really have covered the chat before it is hung up. Otherwise there would be
  // nothing to restore.
  await expect(answerButton(page)).toBeVisible();
  await hangUp(request, call);
  await backButton(page).click();
  // Nobody stopped the recording, so a play button means that the call ended it and kept the note.
  const play = button(page, "Play");
  await expect(play).toBeVisible();
  await page.goBack();
  await expect(page.getByText("Are you sure to discard recorded audio?")).toBeVisible();
  await button(page, "Cancel").click();
  await expect(play).toBeVisible();
});

test("Back closes the sheet that the agent opened, not the popup that appeared below it", async ({
  page,
  loginAs,
}) => {
  const releasePopup = await holdPopupRequest(page);
  await loginAs(page, "nam");
  await tab(page, more).click();
  await page.getByRole("button", { name: /^Ngôn ngữ/ }).click();
  const english = button(page, "Tiếng Anh");
  await expect(english).toBeVisible();
  // Released only now, so that the popup arrives while the sheet is already open. In the other
  // order, the sheet would simply be the later layer.
  releasePopup();
  await expect(popup(page)).toBeVisible();
  // Escape takes the role of Back here. It must close one layer only: the sheet disappears, and
  // the popup remains.
  await page.keyboard.press("Escape");
  await expect(english).toBeHidden();
  await expect(popup(page)).toBeVisible();
});

test("a popup stays hidden until the current call ends", async ({ page, loginAs }) => {
  const releasePopup = await holdPopupRequest(page);
  await loginAs(page, "nam");
  await page.getByText("Giới thiệu gói bảo hiểm gia đình").first().click();
  await passChecks(page);
  await button(page, texts.TELESALE_JOB_CALL_CALL_BUTTON_TITLE_TEXT).click();
  await okButton(page).click();
  // The button's label is the running time of the call, so a match shows that the call has lasted
  // at least a second.
  await expect(button(page, /^00:0[1-9]$/)).toBeVisible();
  releasePopup();
  // Attached means present in the document, visible or not. This proves that the popup has arrived
  // during the call; the press on the stop button below would fail if the popup covered it.
  await expect(popup(page)).toBeAttached();
  await button(page, texts.TELESALE_JOB_CALL_STOP_BUTTON_TITLE_TEXT).click();
  await expect(popup(page)).toBeVisible();
});

test("a selection that was opened in one customer's ticket closes when the next customer calls", async ({
  page,
  request,
  loginAs,
}) => {
  await loginAs(page, "linh");
  const first = await ring(request, sen);
  await expect(answerButton(page)).toBeVisible();
  await hangUp(request, first);
  // The ticket stays open after the customer has hung up, and this opens a selection in it that
  // the next call must close.
  await page
    .getByRole("button", { name: new RegExp(`^${texts.CALL_CENTER_TICKET_FORM_FIELD_ASSIGN_USER_TEXT}`) })
    .click();
  const search = page.getByPlaceholder(texts.COMMON_USER_SELECTION_CONTENT_BODY_SEARCH_PLACEHOLDER_TEXT);
  await expect(search).toBeVisible();

  const second = await ring(request, { from: "0907654321" });
  await expect(search).toBeHidden();
  await answerButton(page).waitFor();
  await hangUp(request, second);
  await backButton(page).click();
  await expect(tab(page, home)).toBeVisible();
  // Checked again on the home tab, because the selection could also come back once the ticket is
  // closed. The press on the next tab then shows that no invisible layer is left.
  await expect(search).toBeHidden();
  await tab(page, more).click();
});

/** Starts a chat with a company. The chat opens after two seconds, because the response is delayed. */
async function openSlowCompanyChat(page: Page, request: APIRequestContext) {
  await page.getByText("Nhà vườn Sáu Thơm").first().click();
  const chat = button(page, texts.TELESALE_COMPANY_DETAIL_START_CHAT_TITLE_TEXT);
  // The company's page must be complete before the delay is set up, so that the delay meets the
  // request of the press and not an earlier one.
  await expect(chat).toBeVisible();
  await request.post("/sandbox/chat/faults", { data: { service: 165, username: "linh", delay: 2000 } });
  await chat.click();
}

/**
 * Opens the list of caller numbers, which appears only after two seconds: the first request for the numbers fails when
 * the screen opens, and the response to the second one is delayed.
 */
async function openSlowNumberList(page: Page, request: APIRequestContext) {
  const path = "/cc/numbers/";
  await request.post("/sandbox/faults", { data: { path, reply: { success: false }, count: 1 } });
  // Registered before the screen opens, as a response that arrives earlier would be missed. The
  // dot in the pattern stands for the slash.
  const numbersRejected = page.waitForResponse(/cc.numbers/);
  await tab(page, more).click();
  await button(page, texts.TELESALE_TABS_MORE_BUTTON_CALL_CENTER_TEXT).click();
  await button(page, /^Gọi nhỡ 0120/)
    .first()
    .click();
  // The first request must be over before the delay is set up, or the delay could apply to it
  // instead of the second one.
  await numbersRejected;
  await request.post("/sandbox/faults", { data: { path, delay: 2000 } });
  await button(page, texts.CALL_CENTER_CALLOUT_FROM_NUMBER_EMPTY_TEXT).click();
}

const groupName = "Ca sáng";

/** Creates a group. Its chat opens after two seconds, because the response is delayed. */
async function createSlowGroup(page: Page, request: APIRequestContext) {
  await tab(page, texts.TELESALE_TABS_TITLE_MESSAGE_TEXT).click();
  await button(page, chatTexts.CONVERSATIONS_LIST_SELECT_MEMBERS_TO_CHAT_TEXT).click();
  // The patterns are not anchored, so a checkbox is found even if its name contains more than the
  // member's name.
  for (const member of [/Phạm Hoài Nam/, /Hồ Hải Yến/])
    await page.getByRole("checkbox", { name: member }).click();
  await button(page, spoken.SPOKEN_DONE_TEXT).click();
  await page.getByLabel(chatTexts.GROUP_INPUT_NAME_INPUT_TITLE_TEXT).fill(groupName);
  // Set up directly before the last press, so that the steps up to here run at normal speed.
  await request.post("/sandbox/chat/faults", { data: { service: 42, username: "linh", delay: 2000 } });
  await button(page, chatTexts.GROUP_INPUT_NAME_DONE_BUTTON_TITLE_TEXT).click();
}

// Each function returns right after its last press, while the reply is still on its way, so the
// call below can ring first. `as const` keeps every title paired with its function in the types.
for (const [name, open] of [
  ["a company's chat", openSlowCompanyChat],
  ["a new group's chat", createSlowGroup],
  ["a list", openSlowNumberList],
] as const) {
  test(`${name} that was requested before a call does not open over the ringing call`, async ({
    page,
    request,
    loginAs,
  }) => {
    await loginAs(page, "linh");
    await open(page, request);
    await ring(request, sen);
    await answerButton(page).waitFor();
    // Longer than the delay of 2000 ms, which began before the call rang. If the call takes 300 ms
    // to appear, the reply arrives about 1700 ms into this wait, and 800 ms remain for a wrong
    // screen to open.
    await page.waitForTimeout(2500);
    await answerButton(page).click();
    await expect(page.getByText(/^Đã kết nối \(/)).toBeVisible();
  });
}

test("a company's chat does not open after the agent has left the company's page", async ({
  page,
  request,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await openSlowCompanyChat(page, request);
  await backButton(page).click();
  await page.waitForTimeout(2500);
  // This press is the actual check: a chat that had opened late would cover the tab.
  await tab(page, more).click();
});

test("a new group's chat does not open after the agent has opened another chat", async ({
  page,
  request,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await createSlowGroup(page, request);
  await page.getByText("Phạm Hoài Nam", { exact: true }).first().click();
  await page.waitForTimeout(2500);
  // The chat that the agent chose must still react, and its Back button must lead to the list. A
  // group's chat opened on top would disturb this sequence.
  await button(page, "Attach").click();
  await button(page, "Close").click();
  await button(page, spoken.SPOKEN_BACK_TEXT).click();
  // The group itself was still created and is listed; only its chat did not open by itself.
  await page.getByText(groupName).first().click();
});

test("a subscription that completes during a call shows no dialog, and the job offers its test after the call", async ({
  page,
  request,
  loginAs,
}) => {
  await request.post("/sandbox/subscriptions", { data: { username: "linh", job: 203, status: 3 } });
  await loginAs(page, "linh");
  await tab(page, texts.TELESALE_TABS_TITLE_JOB_TEXT).click();
  await button(page, texts.TELESALE_JOB_OPENING_LIST_TITLE_TEXT).click();
  await page.getByText("Tư vấn niềng răng trong suốt", { exact: true }).click();
  await button(page, texts.TELESALE_JOB_DETAIL_BUTTON_SUBSCRIBLE_TEXT).click();
  // The press on OK sends the subscription, so the delay has to be in place before it.
  await request.post("/sandbox/faults", { data: { path: "/jobs/203/subscribe", delay: 2000 } });
  await okButton(page).click();
  const call = await ring(request, sen);
  await answerButton(page).waitFor();
  await page.waitForTimeout(2500);
  // A trial click performs all checks of a click, including whether something covers the button,
  // but does not press it. The call therefore keeps ringing and can be hung up below.
  await answerButton(page).click({ trial: true, timeout: 3000 });
  await hangUp(request, call);
  await backButton(page).click();
  // The offered test proves that the subscription completed during the call, although no dialog
  // reported it.
  await expect(button(page, texts.TELESALE_JOB_DETAIL_BUTTON_TAKE_TEST_TEXT)).toBeVisible();
  await expect(page.getByRole("alertdialog")).toBeHidden();
});

const loadingMessage = (page: Page, text: string) => page.getByText(text, { exact: true });

test("the loading message of a team change is hidden during a call, and visible again after it", async ({
  page,
  request,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await tab(page, texts.TELESALE_TABS_TITLE_TEAM_TEXT).click();
  await tab(page, texts.TELESALE_TABS_TEAM_TAB_BUTTON_MY_TEAM_TITLE_TEXT).click();
  await button(page, `${texts.SPOKEN_REMOVE_MEMBER_TEXT}: Phạm Hoài Nam`).click();
  await request.post("/sandbox/faults", { data: { path: "/teams/*/kick/*", delay: 1500 } });
  // Keeps the loading message up for long enough that the call can ring, end and be left before
  // the message disappears. The last check allows ten seconds, which is more than this delay.
  await request.post("/sandbox/chat/faults", { data: { service: 165, username: "linh", delay: 8000 } });
  await okButton(page).click();
  const call = await ring(request, sen);
  await answerButton(page).waitFor();
  const kicking = loadingMessage(page, texts.TELESALE_TEAM_MY_KICK_CHAT_LOADING_TEXT);
  // During the call, the message only has to exist in the document. Without this step, the trial
  // click could succeed just because the message had not appeared yet.
  await expect(kicking).toBeAttached();
  await answerButton(page).click({ trial: true, timeout: 3000 });
  await hangUp(request, call);
  await backButton(page).click();
  await expect(kicking).toBeVisible();
  await expect(kicking).toBeHidden({ timeout: 10_000 });
  await tab(page, more).click();
});

test("a customer's call can be answered while a chosen picture is uploaded", async ({
  page,
  request,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await tab(page, more).click();
  await button(page, texts.SPOKEN_CHANGE_PICTURE_TEXT).click();
  // Registered before the press, as the event would otherwise be missed. The chooser stays usable
  // after the call has started to ring, so the picture is chosen during the call.
  const chooser = page.waitForEvent("filechooser");
  await button(page, texts.TELESALE_TABS_MORE_SELECT_IMAGE_ACTION_SHEET_OPTION_GALLERY_TEXT).click();
  const fileChooser = await chooser;
  await ring(request, sen);
  await answerButton(page).waitFor();
  // Both delays must be set up before the file is chosen, since that starts the upload. They
  // stretch the two steps, so that each loading message lasts long enough to be checked.
  await request.post("/sandbox/faults", { data: { path: "/user_info", method: "PUT", delay: 8000 } });
  await request.post("/sandbox/faults", { data: { path: "/file", delay: 1500 } });
  await fileChooser.setFiles("src/static/images/classic/alarm@3x.png");
  // The order matters: the upload message comes first, and the message about the new picture
  // follows it.
  for (const words of [
    texts.TELESALE_TABS_MORE_LOADING_UPLOAD_TEXT,
    texts.TELESALE_TABS_MORE_LOADING_CHANGE_AVATAR_TEXT,
  ]) {
    await expect(loadingMessage(page, words)).toBeAttached();
    await answerButton(page).click({ trial: true, timeout: 3000 });
  }
  await answerButton(page).click();
  await expect(page.getByText(/^Đã kết nối \(/)).toBeVisible();
});

test("Back leads from every tab to the home tab", async ({ page, loginAs }) => {
  await loginAs(page, "linh");
  for (const name of [
    texts.TELESALE_TABS_TITLE_MESSAGE_TEXT,
    texts.TELESALE_TABS_TITLE_JOB_TEXT,
    texts.TELESALE_TABS_TITLE_TEAM_TEXT,
    more,
  ]) {
    await tab(page, name).click();
    // Waits for the tab change to finish. If Back came too early, it would act on the home tab
    // instead.
    await expect(tab(page, name)).toHaveAttribute("aria-selected", "true");
    await page.goBack();
    await expect(tab(page, home)).toHaveAttribute("aria-selected", "true");
  }
  // Each Back was used up by the change to the home tab, so none may have led to the question
  // about leaving the app.
  await expect(page.getByText(texts.BACK_BUTTON_EXIT_MODAL_TITLE_TEXT)).toBeHidden();
});

test("a press on a notification over a form opens its screen only after the agent confirms to leave the form", async ({
  page,
  request,
  loginAs,
}) => {
  // Starts to wait before the login, so that a connection opened during the login is noticed. It
  // is awaited before a notice is sent, because the page could not receive one earlier.
  const pushConnected = waitForPushConnection(page);
  await loginAs(page, "linh");
  await pushConnected;
  await page.getByRole("button", { name: texts.TELESALE_TABS_HOME_BLANCE_WITHDRAW_TEXT }).click();
  await button(page, texts.TELESALE_WITHDRAW_FORM_TITLE_TEXT).click();
  const bank = page.getByLabel(texts.TELESALE_WITHDRAW_BANK_NAME_TEXT);
  // Gives the form content that would be lost, and a value that shows later whether it was kept.
  await bank.fill("Vietcombank");
  // Sends a new notice on each call, so the same press can be tested first with Cancel and then
  // with OK.
  const openNotice = async () => {
    await request.post("/sandbox/notice", { data: invitation });
    await page.getByText(invitation.title).click();
    await expect(page.getByText(texts.TELESALE_WITHDRAW_FORM_CONFIRMATION_EXIT_TEXT)).toBeVisible();
  };
  await openNotice();
  await button(page, texts.ALERT_CANCEL_BUTTON_TITLE_TEXT).click();
  await expect(bank).toHaveValue("Vietcombank");
  await openNotice();
  await okButton(page).click();
  await expect(page.getByText(invitedJob)).toBeVisible();
  // The form was discarded, so Back must not return to it.
  await backButton(page).click();
  await expect(bank).toBeHidden();
  await expect(page.getByRole("alertdialog")).toBeHidden();
});

test("an open dialog closes when a notification opens another screen", async ({ page, request, loginAs }) => {
  const pushConnected = waitForPushConnection(page);
  await loginAs(page, "linh");
  await pushConnected;
  await tab(page, more).click();
  await button(page, texts.TELESALE_TABS_MORE_BUTTON_LOGOUT_TEXT).click();
  await expect(okButton(page)).toBeVisible();
  await request.post("/sandbox/notice", { data: invitation });
  await page.getByText(invitation.title).click();
  await expect(page.getByText(invitedJob)).toBeVisible();
  // The dialog must be gone although nobody answered it, and the job on the screen shows that the
  // agent was not logged out.
  await expect(okButton(page)).toBeHidden();
});

test("a double press of Enter answers a colleague's call, but does not end it", async ({
  page,
  request,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await openChat(page, "Phan Tuấn Kiệt");
  // Waits until the chat is connected, so that the colleague's call can reach the page.
  await expect(page.getByText("Online", { exact: true })).toBeVisible();
  await request.post("/sandbox/chat/ring", { data: { username: "linh" } });
  await button(page, "Answer").focus();
  // The two presses follow each other without a wait, so the second can arrive when the controls
  // of the running call have already replaced the answer button.
  await page.keyboard.press("Enter");
  await page.keyboard.press("Enter");
  // Starts at 00:02, so the call must have gone on for a while after the second press. A call that
  // was ended at once would not get that far.
  await expect(page.getByText(/^00:0[2-9]$/)).toBeVisible();
});

test("a double press of Enter opens a dialog, but does not confirm it", async ({ page, loginAs }) => {
  await loginAs(page, "linh");
  await tab(page, more).click();
  await button(page, texts.TELESALE_TABS_MORE_BUTTON_LOGOUT_TEXT).focus();
  await page.keyboard.press("Enter");
  await page.keyboard.press("Enter");
  // The dialog is still open after the second press, and its OK button has the focus. The third
  // press shows that Enter does confirm once the dialog has settled.
  await expect(okButton(page)).toBeFocused();
  await page.keyboard.press("Enter");
  await expect(button(page, "Bằng tài khoản")).toBeVisible();
});
