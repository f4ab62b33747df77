/*
 * Drives the notification inbox and push notifications against the sandbox server, from the
 * arrival of a notice to the screen that it opens. The tests log in as the same agent, create
 * notices or faults through `request`, and then act in the page as the agent would. Where a push
 * must arrive, the connection is awaited before the notice is posted. Results are read from the
 * screen, and in one case from the requests that the sandbox has received.
 */
import type { Page } from "@playwright/test";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, test, waitForPushConnection } from "./fixtures";

const header = (page: Page, name: string) => page.getByRole("heading", { name, exact: true });

test("each kind of notification in the inbox opens its screen and is marked as read", async ({
  page,
  loginAs,
  request,
}) => {
  await loginAs(page, "linh");
  await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MORE_TEXT }).click();
  await page.getByRole("button", { name: texts.TELESALE_TABS_MORE_BUTTON_NOTIFICATION_TEXT }).click();
  // Starts and ends in the inbox, so calls can follow one another. The visibility filter skips
  // matches that are in the document but not shown, which `first()` alone could pick.
  const open = async (notice: RegExp, title: string, ...contents: (string | RegExp)[]) => {
    await page.getByRole("button", { name: notice }).click();
    await expect(header(page, title)).toBeVisible();
    for (const content of contents)
      await expect(page.getByText(content).locator("visible=true").first()).toBeVisible();
    await page.getByRole("button", { name: texts.SPOKEN_BACK_TEXT }).click();
  };
  const expectFont = (notice: RegExp, font: RegExp) =>
    expect(page.getByText(notice)).toHaveCSS("font-family", font);
  const [withdrawal, invitation] = [/đã được thực hiện/, /được mời/];
  const [read, unread] = [/Medium/, /Bold/];

  await expectFont(withdrawal, unread);
  await open(withdrawal, texts.TELESALE_WITHDRAW_DETAIL_TITLE_TEXT, "3,200,000");
  await expectFont(withdrawal, read);
  // The other notice must still be bold: opening one notification marks that one alone.
  await expectFont(invitation, unread);
  const ok = page.getByRole("button", { name: texts.ALERT_OK_BUTTON_TITLE_TEXT });
  const markAllAsRead = async () => {
    await page.getByRole("button", { name: texts.SPOKEN_READ_ALL_TEXT }).click();
    await ok.click();
  };
  // With a count of 1, the fault hits the first attempt, which must end in an error alert. The
  // second attempt gets the sandbox's normal reply, so the same steps then succeed.
  const fault = { path: "/notifications/readAll", reply: { success: false }, count: 1 };
  await request.post("/sandbox/faults", { data: fault });
  await markAllAsRead();
  await expect(page.getByText(texts.TELESALE_NOTIFICATION_HISTORY_MARK_AS_SEEN_ERROR_TEXT)).toBeVisible();
  await ok.click();
  await markAllAsRead();
  await expectFont(invitation, read);
  await expect(page.getByRole("button", { name: invitation })).toContainText("2 giờ trước");

  await open(invitation, "Nhận đơn quà biếu cuối năm", "Nhà vườn Sáu Thơm");
  const message = texts.TELESALE_NOTIFICATION_MESSAGE_TITLE_TEXT;
  await open(/Tuần lễ cà phê/, message, "Tuần lễ cà phê: mỗi cuộc gọi tính tiền gấp rưỡi");
  const rejection = /bị từ chối cho công việc/;
  await open(rejection, message, rejection, "Hẹn bạn ở công việc khác.");
  await page.getByRole("button", { name: /5 mẹo/ }).click();
  // The message is a document of its own inside an iframe, which locators of the page do not reach
  // into.
  await expect(page.frameLocator("iframe").getByText("Đọc to kịch bản")).toBeVisible();
  await page.getByRole("button", { name: texts.TELESALE_NOTIFICATION_MESSAGE_MODAL_TITLE_TEXT }).click();
  await expect(page.getByText("5 mẹo cho cuộc gọi đầu tiên").locator("visible=true")).toBeVisible();

  const readRequests = await (await request.get("/sandbox/received?path=/notifications/900/read")).json();
  expect(readRequests.requests).toHaveLength(1);
});

test("notifications that arrive while the next page loads cause no duplicates or gaps", async ({
  page,
  loginAs,
  request,
}) => {
  await loginAs(page, "linh");
  await page.route(
    /notifications\?.*page=2/,
    async (route) => {
      // Adds ten notifications, as many as a page has. They push the rows of the first page onto the second one.
      for (let count = 0; count < 10; count += 1)
        await request.post("/sandbox/notice", { data: { username: "linh", data: { type: 9 } } });
      // The request goes on after all ten notices are stored, so the reply already contains the
      // shifted rows. As the route applies once, a repeated request for this page adds no further
      // notices.
      await route.continue();
    },
    { times: 1 },
  );
  await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MORE_TEXT }).click();
  await page.getByRole("button", { name: texts.TELESALE_TABS_MORE_BUTTON_NOTIFICATION_TEXT }).click();
  const notices = page.getByRole("button", { name: /trước$/ });
  // The wheel acts on whatever lies under the mouse, so the pointer has to be over the list first.
  await notices.nth(8).hover();
  await page.mouse.wheel(0, 2000);
  // A row shown twice would raise this count and a skipped one would lower it. The check of the
  // last row shows that the list was loaded to its end.
  await expect(notices).toHaveCount(12);
  await expect(notices.last()).toContainText(texts.NOTIFICATION_CLASS_SYSTEM_TYPE_KYC_REJECTED_TEXT);
});

test("a press on a push notification opens its withdrawal", async ({ page, loginAs, request }) => {
  // Begins to listen before the login, because the connection may already be open by the time that
  // `loginAs` returns.
  const pushConnected = waitForPushConnection(page);
  await loginAs(page, "linh");
  await pushConnected;
  await request.post("/sandbox/withdrawals", { data: { username: "linh" } });
  await page.getByRole("button", { name: "Yêu cầu rút tiền đã được nhận" }).click();
  await expect(header(page, texts.TELESALE_WITHDRAW_DETAIL_TITLE_TEXT)).toBeVisible();
  await expect(page.getByText(texts.TELESALE_WITHDRAW_STAUS_PROCCESSING_TEXT)).toBeVisible();
});

for (const source of ["a push notification", "the inbox"]) {
  test(`a job is listed among the current jobs after its approval was opened from ${source}`, async ({
    page,
    loginAs,
    request,
  }) => {
    // While the agent uses the inbox, a push notification would cover the Back button for ten seconds.
    const pushPrepared =
      source === "the inbox"
        ? page.route(/sandbox\/events/, (route) => route.abort())
        : waitForPushConnection(page);
    await loginAs(page, "linh");
    await pushPrepared;
    const title = "Hỏi thăm khách sau sáu tháng lắp tủ bếp";
    const jobs = page.getByText(title).locator("visible=true");
    // Waits until the home tab shows its jobs. On a screen that is still empty, the next check
    // would pass without proving anything.
    await expect(page.getByText("Giới thiệu gói bảo hiểm gia đình").first()).toBeVisible();
    await expect(jobs).toHaveCount(0);

    // The approval is stored before its notice goes out, so the job is already approved when the
    // agent opens it.
    await request.post("/sandbox/subscriptions", { data: { username: "linh", job: 204, status: 1 } });
    const notice = { username: "linh", title: "Đã duyệt", data: { type: 3, job: { id: 204 } } };
    await request.post("/sandbox/notice", { data: notice });
    if (source !== "the inbox") await page.getByText(notice.title).click();
    else {
      await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MORE_TEXT }).click();
      await page.getByRole("button", { name: texts.TELESALE_TABS_MORE_BUTTON_NOTIFICATION_TEXT }).click();
      await page.getByRole("button", { name: title }).click();
    }
    await expect(header(page, title)).toBeVisible();

    await page.getByRole("button", { name: texts.SPOKEN_BACK_TEXT }).click();
    // From the inbox the job lies one screen deeper: the first Back returns to the inbox, the
    // second to the tabs, where "More" is still selected.
    if (source === "the inbox") {
      await page.getByRole("button", { name: texts.SPOKEN_BACK_TEXT }).click();
      await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_HOME_TEXT }).click();
    }
    // Exactly one, so a list that has not been refreshed fails as well as one that shows the job
    // twice.
    await expect(jobs).toHaveCount(1);
  });
}
