/*
 * Tests the agent's side of phone calls: answering, a second caller who waits, dialling a number
 * and opening a call from the log. `ring` and `hangUp` act as the customer, while the page's
 * buttons act as the agent. The rule behind the first three tests is that a conversation needs a
 * submitted ticket before the agent can leave, take the waiting call or dial again.
 * `submittedTickets` then shows what reached the server.
 */
import type { APIRequestContext, Page } from "@playwright/test";
import type { TicketCreateRequest } from "../src/api/records/callCenter";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, hangUp, ring, test } from "./fixtures";

/**
 * `exact` has no effect on a regular expression, so the patterns passed here bring their own `^`.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const answerButton = (page: Page) => button(page, texts.CALL_CENTER_CALLIN_INFORMATION_BUTTON_ANSWER_TEXT);
const stopButton = (page: Page) => button(page, texts.CALL_CENTER_CALLIN_INFORMATION_BUTTON_STOP_TEXT);
/**
 * Matches 00:01 to 00:09 but not 00:00, so a match proves that the timer is running. It has to be
 * checked within the first ten seconds of a call.
 */
const talkTime = (page: Page) => page.getByText(/^Đã kết nối \(00:0[1-9]\)$/);
const okButton = (page: Page) => button(page, texts.ALERT_OK_BUTTON_TITLE_TEXT);
const backButton = (page: Page) => button(page, texts.SPOKEN_BACK_TEXT);

const hoa = { from: "0901234567", name: "Chị Hoa" };

/**
 * Returns the bodies of the posted tickets. The tests rely on their number and position, so the
 * server's record must hold only the requests of the current test.
 */
async function submittedTickets(request: APIRequestContext): Promise<TicketCreateRequest[]> {
  const reply = await request.get("/sandbox/received?method=POST&path=/tickets");
  const { requests } = await reply.json();
  return requests.map(({ body }: { body: TicketCreateRequest }) => body);
}

/** Fills the fields that `submitTicket` leaves empty, except the colleagues. */
async function fillOptionalFields(page: Page) {
  const radio = (name: string) => page.getByRole("radio", { name, exact: true });
  // Two fields share this label once the form is open: the first belongs to the ticket and the
  // last to the appointment. They end up in `note` and in the `notes` of property 502.
  const notes = page.getByLabel(texts.CALL_CENTER_TICKET_FORM_FIELD_NOTES_TEXT, { exact: true });
  await radio(texts.CALL_CENTER_TICKET_FORM_FIELD_IS_INTERNAL_NOTES_VALUE_YES_TEXT).click();
  await notes.first().fill("Khách ở xa\nHẹn gọi lại");
  await page.getByRole("checkbox", { name: "Tờ rơi tại cửa hàng" }).click();
  await radio("Cả nhà").click();
  await page.getByLabel("Số hợp đồng").fill("HD-0815");
  await button(page, texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_ADDRESS_FIELD_PROVINCE_TEXT).click();
  await page.getByText("Hà Nội", { exact: true }).click();
  await page.getByLabel(texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_ADDRESS_FIELD_ADDRESS_TEXT).fill("12 Lê Lợi");

  // Matches the input of either picker. The pickers are opened one after the other, so a single
  // input is found at a time.
  const pickerInput = page.locator("input[type=date], input[type=time]");
  const confirmButton = button(page, texts.DATE_PICKER_DONE_BUTTON_TITLE_TEXT);
  // The keys are the names of the rows. The date is set first, then the time.
  for (const [row, value] of Object.entries({ Ngày: "2027-03-01", Giờ: "07:30" })) {
    await button(page, row).click();
    await pickerInput.fill(value);
    await confirmButton.click();
  }
  await notes.last().fill("Gọi số bàn");
  // Confirms the selected date again, which must not change the appointment.
  await button(page, "Ngày: 2027-03-01").click();
  await confirmButton.click();
}

/**
 * Makes the choices that every ticket in these tests gets and submits it. Problem, high and new
 * arrive as type 2, priority 2 and status 0. Optional fields have to be filled in before this is
 * called.
 */
async function submitTicket(page: Page) {
  for (const name of [
    texts.CALL_CENTER_TICKET_FORM_FIELD_TYPE_VALUE_PROBLEM_TEXT,
    texts.CALL_CENTER_TICKET_FORM_FIELD_PRIORITY_VALUE_HIGH_TEXT,
    texts.CALL_CENTER_TICKET_FORM_FIELD_STATUS_VALUE_NEW_TEXT,
  ]) {
    await page.getByRole("radio", { name, exact: true }).click();
  }
  // This adds to boxes that are already ticked: after `fillOptionalFields`, property 501 holds
  // both "flyer" and "social".
  await page.getByRole("checkbox", { name: "Mạng xã hội" }).click();
  await button(page, texts.CALL_CENTER_TICKET_FORM_BUTTON_SUBMIT_TEXT).click();
  await expect(page.getByText(texts.CALL_CENTER_TICKET_FORM_CREATE_TICKET_SUCCESS_TEXT)).toBeVisible();
  // The success message has to be closed before the tests can use the page below it.
  await okButton(page).click();
}

test("an incoming call covers an open chat, and the agent has to submit a ticket after it", async ({
  page,
  loginAs,
  request,
}) => {
  await loginAs(page, "linh");
  await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MESSAGE_TEXT }).click();
  await page.getByText("Phạm Hồng Gấm", { exact: true }).first().click();
  const message = page.getByRole("textbox", { name: "Enter text..." });
  // The message stays unsent, so the end of the test can show that the call covered the chat
  // without discarding its input.
  await message.fill("Chị ơi");

  const callId = await ring(request, hoa);
  await expect(page.getByText(hoa.name, { exact: true })).toBeVisible();
  await expect(message).toBeHidden();
  // Back is refused while the phone rings. After the call it is refused again, with a different
  // message, until the ticket is submitted.
  await backButton(page).click();
  await expect(page.getByText(texts.CALL_CENTER_CALLIN_ERROR_EXIT_WHEN_RINGING_TEXT)).toBeVisible();
  await okButton(page).click();

  await answerButton(page).click();
  await expect(talkTime(page)).toBeVisible();
  await stopButton(page).click();
  await expect(page.getByRole("status")).toHaveText(texts.CALL_CENTER_CALLIN_CALL_STATUS_STOP_TEXT);
  await backButton(page).click();
  await expect(page.getByText(texts.CALL_CENTER_CALLIN_ERROR_EXIT_WHEN_NOT_SUBMIT_TEXT)).toBeVisible();
  await okButton(page).click();

  await fillOptionalFields(page);
  await submitTicket(page);
  const address = { country: "Việt Nam", province: "Hà Nội", address: "12 Lê Lợi" };
  // Nothing in the test types a subject, so the form has to build it from the caller's name. The
  // parts of the address that were left out, district and ward, are expected as empty strings.
  expect(await submittedTickets(request)).toEqual([
    {
      sip_call_id: callId,
      contact_id: expect.any(Number),
      phone: hoa.from,
      subject: `Gọi từ ${hoa.name}`,
      type: 2,
      priority: 2,
      status: 0,
      assigned: "",
      involves: "",
      is_private: 1,
      note: "Khách ở xa\nHẹn gọi lại",
      attributes: [
        { property_id: 501, data: ["flyer", "social"] },
        { property_id: 502, data: { date: "2027-03-01", time: "07:30", notes: "Gọi số bàn" } },
        { property_id: 504, data: "family" },
        { property_id: 505, data: { ...address, district: "", ward: "" } },
        { property_id: 506, data: "HD-0815" },
      ],
    },
  ]);
  // With the ticket submitted, the status of the call is cleared, and Back now leads to the chat.
  await expect(page.getByRole("status")).toBeEmpty();
  await backButton(page).click();
  await expect(message).toHaveValue("Chị ơi");
  await expect(message).toBeVisible();
});

test("a customer who calls while a ticket is open waits, and rings once the ticket is submitted", async ({
  page,
  loginAs,
  request,
}) => {
  await loginAs(page, "linh");
  await expect(page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MORE_TEXT })).toBeVisible();
  const firstCallId = await ring(request, hoa);
  await expect(page.getByText(hoa.name, { exact: true })).toBeVisible();
  await answerButton(page).click();
  await expect(talkTime(page)).toBeVisible();
  // This time the customer ends the call. The ticket still has to stay open, which the next calls
  // depend on.
  await hangUp(request, firstCallId);
  await expect(stopButton(page)).toBeHidden();

  // Accepts 00:00 as well, because the call may have only just arrived. This caller has no name,
  // so the number is shown.
  const waitingCall = page.getByText(/^Cuộc gọi từ 0907654321 \(00:0\d\)$/);
  const secondCallId = await ring(request, { from: "0907654321" });
  await expect(waitingCall).toBeVisible();
  // A caller who gives up has to disappear from the notice while the agent is still working on the
  // ticket.
  await hangUp(request, secondCallId);
  await expect(waitingCall).toBeHidden();

  // An empty number stands for a hidden caller, who is shown with a text instead of a number.
  await ring(request, { from: "" });
  await expect(page.getByText(/^Cuộc gọi từ Chưa xác định \(00:0[1-9]\)$/)).toBeVisible();
  await submitTicket(page);
  await expect(page.getByText(texts.CALL_CENTER_CALLIN_INFORMATION_ANONYMOUS_TEXT)).toBeVisible();
  // Allows up to 59 seconds, unlike the other timers, because this caller was already waiting
  // while the ticket was being filled in.
  await expect(page.getByText(/^00:(0[1-9]|[1-5]\d)$/)).toBeVisible();
  await answerButton(page).click();
  await stopButton(page).click();
  // Without a name or a number, the agent types the subject by hand.
  await page.getByLabel(texts.CALL_CENTER_TICKET_FORM_FIELD_TITLE_TEXT).fill("Không rõ số");
  await submitTicket(page);
  // The first ticket belongs to the first call, so it is skipped.
  const [, anonymous] = await submittedTickets(request);
  expect(anonymous).toMatchObject({ phone: "", subject: "Không rõ số" });
  // `toMatchObject` ignores additional properties, so a separate check is needed to show that the
  // contact is left out.
  expect(anonymous).not.toHaveProperty("contact_id");
  await backButton(page).click();
  await expect(page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MORE_TEXT })).toBeVisible();
});

test("an agent calls a typed number, and the selected caller number is stored", async ({
  page,
  loginAs,
  request,
}) => {
  // Types the number with a 9 too many and deletes it, which tests the clear key as well. For
  // "1905" the keys are 1, 9, 0, 5 and 9, and clearing leaves "1905".
  const openNumber = async (number: string) => {
    await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MORE_TEXT }).click();
    await button(page, texts.TELESALE_TABS_MORE_BUTTON_CALL_CENTER_TEXT).click();
    await button(page, texts.TELESALE_CALL_KEY_PAD_TITLE_TEXT).click();
    for (const key of `${number}9`) await button(page, key).click();
    await button(page, texts.SPOKEN_CLEAR_TEXT).click();
    await expect(page.getByText(number, { exact: true })).toBeVisible();
    await button(page, texts.TELESALE_CALL_KEY_PAD_BUTTON_CONTINUE_TEXT).click();
  };
  const callButton = button(page, texts.CALL_CENTER_CALLOUT_INFORMATION_START_CALL_BUTTON_TITLE_TEXT);
  const selectedNumber = button(page, "Gọi ra từ 0280000002 (Sông Tiền)");

  // The faults are set before the login, so that they are in place when the page sends its first
  // requests. Each one replaces a single reply, so a second attempt succeeds.
  for (const path of ["/cc/numbers/", "/tickets/custom_properties/0"]) {
    await request.post("/sandbox/faults", { data: { path, reply: { success: false }, count: 1 } });
  }
  await loginAs(page, "linh");
  await openNumber("1905");
  // The requests for the caller numbers and for the ticket's custom fields have failed. This button reloads only the
  // custom fields. The caller numbers are reloaded when the agent opens their list.
  await button(page, texts.COMMON_TRY_AGAIN_BUTTON_TITLE_TEXT).click();
  // No caller number is selected yet, so this press has to show an error instead of starting a
  // call.
  await callButton.click();
  await expect(
    page.getByText(texts.CALL_CENTER_CALLOUT_ERROR_NEW_CALL_WHEN_NOT_SELECT_FROM_NUMBER_TEXT),
  ).toBeVisible();
  await okButton(page).click();
  await button(page, texts.CALL_CENTER_CALLOUT_FROM_NUMBER_EMPTY_TEXT).click();
  await page.getByText("[Sông Tiền] 0280000002").click();
  await expect(selectedNumber).toBeVisible();

  // Each conversation needs its own ticket.
  for (const [pressedButton, error] of [
    [callButton, texts.CALL_CENTER_CALLOUT_ERROR_NEW_CALL_WHEN_NOT_SUBMITED_TEXT],
    [backButton(page), texts.CALL_CENTER_CALLOUT_ERROR_EXIT_WHEN_NOT_SUBMITED_TEXT],
  ] as const) {
    // Each round makes a call, ends it, tries the forbidden action and then submits the ticket.
    // The first round tries to call again, the second tries to leave. The submitted ticket is what
    // allows the next round to call.
    await callButton.click();
    await expect(page.getByRole("status")).toHaveText(texts.SPOKEN_CONNECTED_TEXT);
    await expect(button(page, /^00:0[1-9]$/)).toBeVisible();
    await stopButton(page).click();
    // The button is enabled again, so the next press really reaches the check for the missing
    // ticket.
    await expect(callButton).toBeEnabled();
    await pressedButton.click();
    await expect(page.getByText(error)).toBeVisible();
    await okButton(page).click();
    await submitTicket(page);
  }

  const { calls } = await (await request.get("/sandbox/calls")).json();
  // The dialled number starts with the selected caller number and ends with the typed one.
  const call = { number: "0280000002_0_0_1905", ending: "hung up by agent" };
  expect(calls.slice(-2)).toMatchObject([call, call]);
  const tickets = await submittedTickets(request);
  // Pairs the tickets with the calls in order, so a ticket that carried the id of the other call
  // would fail the test.
  expect(tickets.map(({ sip_call_id, phone, subject }) => [sip_call_id, phone, subject])).toEqual(
    calls.slice(-2).map(({ id }: { id: string }) => [id, "1905", "Gọi đến 1905"]),
  );
  // Reloading discards the state in memory. The next press finds the button with the selected
  // number only if the selection was stored.
  await page.reload();
  await openNumber("+1");
  await selectedNumber.click();
  await page.getByText("[Sông Hồng] 0240000001").click();
  await expect(button(page, "Gọi ra từ 0240000001 (Sông Hồng)")).toBeVisible();
});

test("a double press on a call in the log opens its number with the earlier calls, but does not call it", async ({
  page,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MORE_TEXT }).click();
  await button(page, texts.TELESALE_TABS_MORE_BUTTON_CALL_CENTER_TEXT).click();
  // Takes the second of the missed calls whose number starts with 0120.
  const row = button(page, /^Gọi nhỡ 0120/).nth(1);
  await expect(row).toBeVisible();
  // The successful calls are looked for after switching to the list of all calls, and the double
  // press waits until they are shown.
  await page.getByRole("tab", { name: texts.TELESALE_CALL_CALL_CENTER_FILTER_BUTTON_ALL_TITLE_TEXT }).click();
  await expect(button(page, /^Thành công 0120/).first()).toBeVisible();
  // `hover` waits until the list accepts presses. They are ignored for a moment after the screen has opened.
  await row.hover();
  // The position is read before the first click, because that click replaces the list. Pressing at
  // coordinates then hits whatever is there at that moment, as a finger would.
  const { x = 0, y = 0 } = (await row.boundingBox()) ?? {};
  // The text of the row ends with " - " and the time. The time is kept to find the same call in
  // the history of the next screen.
  const time = (await row.innerText()).split(" - ").at(-1) ?? "";
  // On the screen that the first click opens, the Call button is at this position.
  await page.mouse.dblclick(x + 100, y + 40);
  await expect(button(page, texts.CALL_CENTER_CALLOUT_FROM_NUMBER_EMPTY_TEXT)).toBeVisible();
  // Pressing Call without a caller number would open a message with an OK button. Its absence
  // shows that the second click did not reach the Call button.
  await expect(okButton(page)).toBeHidden();
  await page.getByRole("tab", { name: texts.CALL_CENTER_FILTER_BUTTON_CALLIN_HISTORY_TEXT }).click();
  await expect(page.getByText(time, { exact: true })).toBeVisible();
  // The company has several numbers, so none is selected before the agent chooses one.
  await expect(button(page, texts.CALL_CENTER_CALLOUT_FROM_NUMBER_EMPTY_TEXT)).toBeVisible();
});
