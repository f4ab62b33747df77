/*
 * Plays an agent who calls the contacts of a job, and compares the screen with what the sandbox
 * recorded about the calls. `openJob`, `startCall` and `startConversation` build on each other and
 * bring a test to the point where it differs from the others. The simulated contact behaves
 * according to the last digit of its phone number, which is why some tests skip contacts first.
 * Call records and status updates reach the sandbox with a delay, so they are mostly polled rather
 * than read once.
 */
import type { APIRequestContext, Page } from "@playwright/test";
import type { SipCallRecord } from "../sandbox/sip/ContactCall";
import type { CallStatusUpdate } from "../src/api/records/call";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, shiftClock, test } from "./fixtures";
import { passChecks } from "./passChecks";

const job = "Giới thiệu gói bảo hiểm gia đình";

const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const callButton = (page: Page) => button(page, texts.TELESALE_JOB_CALL_CALL_BUTTON_TITLE_TEXT);
const stopButton = (page: Page) => button(page, texts.TELESALE_JOB_CALL_STOP_BUTTON_TITLE_TEXT);
const nextButton = (page: Page) => button(page, texts.TELESALE_JOB_CALL_NEXT_BUTTON_TITLE_TEXT);
/**
 * The talk time is the name of a button, such as "01:25", so its appearance also tells that the
 * conversation has begun.
 */
const talkTime = (page: Page) => button(page, /^\d\d:\d\d$/);

/**
 * Matches a masked number such as "(090XXX4567)" and ignores hidden copies. The last digits stay
 * readable, which `goToContact` relies on.
 */
const phone = (page: Page) => page.getByText(/^ ?\(\d{3}X+\d{4}\)$/).filter({ visible: true });

/** Opens the job from the home tab, and passes the checks before the call. */
async function openJob(page: Page, title = job) {
  await page.getByText(title).first().click();
  await passChecks(page);
  await expect(callButton(page)).toBeEnabled();
}

/**
 * Skips contacts until one has a phone number with this last digit. The digit determines how the simulated contact
 * behaves.
 */
async function goToContact(page: Page, lastDigit: number) {
  // Has no limit of its own. If no contact has the digit, the timeout of the test or of a step
  // ends the search.
  for (;;) {
    const currentPhone = await phone(page).innerText();
    // The closing parenthesis ties the digit to the end: for 1, "(090XXX4561)" matches but
    // "(090XXX4517)" does not.
    if (currentPhone.includes(`${lastDigit})`)) return;
    await nextButton(page).click();
    // Waits until the next contact is shown. Otherwise the loop could read the old number again
    // and skip a contact unseen.
    await expect(phone(page)).not.toHaveText(currentPhone);
  }
}

/**
 * Confirms the question that follows Call, and returns before the contact has reacted.
 */
async function startCall(page: Page) {
  await callButton(page).click();
  await button(page, texts.ALERT_OK_BUTTON_TITLE_TEXT).click();
}

/** Opens the job, calls the first contact and waits for the conversation. */
async function startConversation(page: Page) {
  await openJob(page);
  await startCall(page);
  await expect(talkTime(page)).toBeVisible();
}

/**
 * Fetches the list anew each time, so that it can be polled while a call goes on. The newest call
 * is the last one.
 */
async function lastCall(request: APIRequestContext): Promise<SipCallRecord> {
  const { calls } = await (await request.get("/sandbox/calls")).json();
  return calls.at(-1);
}

/**
 * Returns right after the press on Submit, because one test expects success and another a failure.
 * The latter also looks for this note text again.
 */
async function submitResult(page: Page) {
  await page
    .getByRole("radio", { name: texts.TELESALE_JOB_CALL_JOB_RESULT_STATUS_CAN_TALK_TEXT })
    .first()
    .click();
  await page.getByRole("radio", { name: "Chưa có" }).click();
  await page.getByLabel(texts.TELESALE_JOB_CALL_JOB_NOTE_TITLE_TEXT).fill("Hẹn gặp tuần sau");
  await button(page, texts.TELESALE_JOB_CALL_SUBMIT_BUTTON_TITLE_TEXT).click();
}

/** The updates of calls that the application has sent to the server, in order. */
async function getUpdates(request: APIRequestContext): Promise<CallStatusUpdate[]> {
  const { requests } = await (await request.get("/sandbox/received?method=PUT")).json();
  return requests.map(({ body }: { body: CallStatusUpdate }) => body);
}

/**
 * Updates without a status are left out: "calling", none, "reject" becomes ["calling", "reject"].
 */
const getReportedStatuses = async (request: APIRequestContext) =>
  (await getUpdates(request)).flatMap(({ status }) => status ?? []);

test("an agent calls a contact, submits the result and continues with the next contact", async ({
  page,
  loginAs,
  request,
}) => {
  // Stores the peer connection in `window.connection`, because the received audio can only be measured there.
  await page.addInitScript(() => {
    const create = window.RTCPeerConnection;
    // A subclass keeps the normal behavior and only records the instance. The script runs before
    // the application's own code, so the application already finds this class. A later connection
    // replaces an earlier one.
    window.RTCPeerConnection = class extends create {
      constructor(configuration?: RTCConfiguration) {
        super(configuration);
        Object.assign(window, { connection: this });
      }
    };
  });
  const receivedAudioEnergy = () =>
    page.evaluate(async () => {
      const { connection } = window as unknown as { connection: RTCPeerConnection };
      const reports = [...(await connection.getStats()).values()];
      // Gives 0 as long as no audio stream has been reported, so that polling can start early.
      return reports.find(({ type }) => type === "inbound-rtp")?.totalAudioEnergy ?? 0;
    });

  await loginAs(page, "linh");
  await startConversation(page);
  // Both directions are checked: this line measures the sound that reaches the agent, and the next
  // one the packets that reach the contact.
  await expect.poll(receivedAudioEnergy).toBeGreaterThan(0);
  await expect.poll(async () => (await lastCall(request)).heard.packets).toBeGreaterThan(10);
  await stopButton(page).click();
  await expect.poll(async () => (await lastCall(request)).ending).toBe("hung up by agent");

  await submitResult(page);
  await expect(page.getByText(texts.TELESALE_JOB_CALL_SUBMIT_SUCCESS_PART_1_TEXT)).toBeVisible();
  // After the submission the screen still shows the contact who was called. The number is kept to
  // prove that Next moves on.
  const calledPhone = await phone(page).innerText();
  const next = button(page, texts.TELESALE_JOB_CALL_SUBMIT_SUCCESS_NEXT_BUTTON_TEXT);
  await expect(next).toBeFocused();
  await next.click();
  await expect(callButton(page)).toBeEnabled();
  await expect(phone(page)).not.toHaveText(calledPhone);
  // The note belongs to the previous contact and must not be carried over.
  await expect(page.getByLabel(texts.TELESALE_JOB_CALL_JOB_NOTE_TITLE_TEXT)).toHaveValue("");
});

test("a contact who rejects the call can be called again, and the tones are preloaded", async ({
  page,
  loginAs,
  request,
}) => {
  await page.addInitScript(() => {
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = async function () {
      // Waits for the original method first, so that the mark is only set if playback really
      // started. A rejected `play` leaves it unset.
      await play.call(this);
      // Only preloaded tones have a blob URL.
      if (this.src.startsWith("blob:")) sessionStorage.setItem("tonePlayed", "yes");
    };
  });
  await loginAs(page, "linh");
  await openJob(page);
  await goToContact(page, 1);
  // Blocked only after the job is open, when the tones should be loaded already. A tone that is
  // still heard from here on cannot have come from the network.
  await page.route("**/*.wav*", (route) => route.abort());
  await startCall(page);
  await expect(button(page, texts.TELESALE_JOB_CALL_CALL_STATUS_REJECTED_TEXT)).toBeVisible();
  await expect(callButton(page)).toBeEnabled();
  expect(await page.evaluate(() => sessionStorage.getItem("tonePlayed"))).toBe("yes");
  await expect.poll(() => getReportedStatuses(request)).toEqual(["calling", "reject"]);
  // The statistics of the home tab now include the call.
  await button(page, texts.SPOKEN_BACK_TEXT).click();
  await expect(page.getByText("42.9% (12)")).toBeVisible();
});

test("a double press on Call opens the list of caller numbers and does not close it", async ({
  page,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await openJob(page, "Chăm sóc khách đặt cà phê văn phòng");
  // The second press arrives while the list opens. This job asks for a caller number, so choosing
  // one takes the place of the confirmation in `startCall`.
  await callButton(page).dblclick();
  await button(page, /Sông Tiền/).click();
  await expect(talkTime(page)).toBeVisible();
});

test("the duration of a conversation stays correct when the system clock is set back, and is stored with the result", async ({
  page,
  loginAs,
  request,
}) => {
  await loginAs(page, "linh");
  await startConversation(page);
  // Sets the clock back by 3 × 3,600,000 ms, which is three hours. A duration taken from the
  // difference of two clock readings would become negative.
  await page.evaluate(shiftClock, -3 * 3_600_000);
  await expect(button(page, /^00:0[2-9]$/)).toBeVisible();
  await stopButton(page).click();
  const getReportedDuration = async () => (await getUpdates(request)).at(-1)?.duration;
  await expect.poll(getReportedDuration).toBeGreaterThan(1);
  const duration = await getReportedDuration();
  // The upper limit catches a clock shift that ends up in the duration, since the conversation
  // lasts only seconds.
  expect(duration).toBeLessThan(60);
  await submitResult(page);
  await expect(page.getByText(texts.TELESALE_JOB_CALL_SUBMIT_SUCCESS_PART_1_TEXT)).toBeVisible();
  // Reads the latest update again, because submitting the result must not replace the duration
  // with a newly measured one.
  expect(await getReportedDuration()).toBe(duration);
});

test("the first call succeeds on a half-open connection", async ({ page, loginAs, request }) => {
  // Triples the timeout, since the application first has to notice the dead connection and replace
  // it.
  test.slow();
  await loginAs(page, "linh");
  await openJob(page);
  // Comes after the job is open, so that the connection was working before and fails without the
  // page being told.
  await request.post("/sandbox/mute", { data: { username: "linh" } });
  // Simulates that the server's last response is a minute old, so that the line checks the connection before it dials.
  await page.evaluate(shiftClock, 60_000);
  await startCall(page);
  await expect(talkTime(page)).toBeVisible({ timeout: 20_000 });
  await stopButton(page).click();
  await expect.poll(async () => (await lastCall(request)).ending).toBe("hung up by agent");
});

test("Stop cancels a call that has been ringing for 25 seconds", async ({ page, loginAs, request }) => {
  // Must be installed before the page loads, so that the application's timers use the controlled
  // clock. Time runs on normally until it is moved forward.
  await page.clock.install();
  await loginAs(page, "linh");
  await openJob(page);
  await goToContact(page, 4);
  await startCall(page);
  await expect(button(page, texts.TELESALE_JOB_CALL_CALL_STATUS_RINGING_TEXT)).toBeVisible();
  // Stop is not offered at the start of the ringing. It appears only after the clock has jumped 25
  // seconds ahead.
  await expect(stopButton(page)).toBeHidden();
  await page.clock.fastForward("00:25");
  await stopButton(page).click();
  await expect.poll(async () => (await lastCall(request)).ending).toBe("cancelled");
  await expect.poll(() => getReportedStatuses(request)).toEqual(["calling", "cancel"]);
});

test("Back and notifications cannot leave a conversation, and reloading the page ends it", async ({
  page,
  loginAs,
  request,
}) => {
  await loginAs(page, "linh");
  await startConversation(page);
  const notice = { username: "linh", title: "Lời mời mới", data: { type: 4, job: { id: 207 } } };
  const openNotice = async () => {
    await request.post("/sandbox/notice", { data: notice });
    await page.getByText(notice.title).click();
  };
  // Tries three ways out: the button on the screen, the browser's history and a pushed
  // notification. Each must show the same message and leave the call running.
  for (const leave of [() => button(page, texts.SPOKEN_BACK_TEXT).click(), () => page.goBack(), openNotice]) {
    await leave();
    await expect(page.getByText(texts.TELESALE_JOB_CALL_ERROR_EXIT_WHEN_ON_CALL_TEXT)).toBeVisible();
    await button(page, texts.ALERT_OK_BUTTON_TITLE_TEXT).click();
  }
  // A call gets an ending when it is over, so its absence proves that none of the attempts ended
  // the conversation.
  expect((await lastCall(request)).ending).toBeUndefined();
  await page.reload();
  await expect.poll(async () => (await lastCall(request)).ending).toBe("hung up by agent");
});

test("an agent whose session ended during a call can log out instead of submitting the result", async ({
  page,
  loginAs,
  request,
}) => {
  await loginAs(page, "linh");
  await startConversation(page);
  // Applied only once the conversation runs, because from now on requests to any path are answered
  // with a failure, as after the end of a session.
  await request.post("/sandbox/faults", { data: { path: "*", reply: { success: false } } });
  await stopButton(page).click();
  await submitResult(page);
  await expect(page.getByText(texts.TELESALE_JOB_CALL_ERROR_SUBMIT_FAIL_TEXT)).toBeVisible();
  // Serves for the failure message and later for the logout question, as the locator is evaluated
  // on each use.
  const ok = button(page, texts.ALERT_OK_BUTTON_TITLE_TEXT);
  await ok.click();
  const logout = page.getByText(texts.TELESALE_TABS_MORE_LOGOUT_COMFIRMATION_TITLE_TEXT);

  await button(page, texts.SPOKEN_BACK_TEXT).click();
  await expect(logout).toBeVisible();
  // Declining the logout must lead back to the form with the note intact. The browser's own Back
  // then has to ask the same question again.
  await button(page, texts.ALERT_CANCEL_BUTTON_TITLE_TEXT).click();
  await expect(page.getByLabel(texts.TELESALE_JOB_CALL_JOB_NOTE_TITLE_TEXT)).toHaveValue("Hẹn gặp tuần sau");
  await page.goBack();
  await expect(logout).toBeVisible();
  await ok.click();
  await expect(button(page, "Bằng tài khoản")).toBeVisible();
});
