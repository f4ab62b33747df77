/*
 * Checks what appears on top of the normal screens: the user guide, the password form, a popup,
 * push notifications and the update prompt. The sandbox is told through `request` what to offer,
 * and a reload or an open push connection brings it to the page. The first test is one long
 * sequence in which each step relies on the previous overlay being closed. The last one delays the
 * code of the tabs to open a notification before they exist.
 */
import { accountPassword } from "../sandbox/accounts";
import { expect, holdRequests, test, waitForPushConnection } from "./fixtures";

test("after the login, the user guide, the password form and a popup open one at a time", async ({
  page,
  request,
}) => {
  const button = (name: string) => page.getByRole("button", { name, exact: true });
  await page.goto("/");
  await button("Bằng tài khoản").click();
  await page.getByLabel("Tên người dùng").fill("khoi");
  await page.getByLabel("Mật khẩu", { exact: true }).fill(accountPassword);
  await button("Đăng nhập").click();

  // Closing a video has to lead back to the list of guides, or the next round would not find its
  // button.
  for (const [guide, video] of [
    ["Hướng dẫn sử dụng", /user_manual/],
    ["Đăng ký công việc", /job_subscrible/],
    ["Thực hiện cuộc gọi", /job_call/],
  ] as const) {
    await button(guide).click();
    await expect(page.locator("video")).toHaveAttribute("src", video);
    await button("Đóng").click();
  }
  await button("Bỏ qua").click();
  await expect(button("Sẵn sàng")).toBeVisible();
  // A press beside the guide closes it, too.
  await page
    .locator('[aria-hidden="true"][tabindex="-1"]')
    .last()
    .click({ position: { x: 195, y: 150 } });
  await expect(button("Sẵn sàng")).toBeHidden();

  await page.reload();
  // Needs the exact match: labels are otherwise matched by part and without regard to case, and
  // "Xác nhận mật khẩu" contains this one.
  await page.getByLabel("Mật khẩu", { exact: true }).fill("gió mùa");
  await page.getByLabel("Xác nhận mật khẩu").fill("gió mùa");
  await button("Gửi").click();
  await button("OK").click();
  await expect(page.getByLabel("Mật khẩu", { exact: true })).toBeHidden();

  const popup = { html: "<h2>Tuần lễ cà phê</h2>", button: "Xem việc", action: "page", target: "job" };
  // The popup is set before the reload, as it is expected during the start of the application.
  await request.post("/sandbox/popup", { data: { username: "khoi", popup } });
  await page.reload();
  await expect(page.getByText("Tuần lễ cà phê").last()).toBeVisible();
  await button("Xem việc").click();
  await expect(page.getByRole("tab", { name: "Công việc" })).toHaveAttribute("aria-selected", "true");
});

test("each push notification opens its own job, and an update can be installed", async ({
  page,
  request,
  loginAs,
}) => {
  const pushConnected = waitForPushConnection(page);
  await loginAs(page, "linh");
  await pushConnected;
  const notice = { username: "linh", title: "Lời mời mới", data: { type: 4, job: { id: 207 } } };
  // Same type but another job, so a handler that kept the first job's id would open the wrong
  // screen.
  const secondNotice = { username: "linh", title: "Việc khác", data: { type: 4, job: { id: 203 } } };
  await request.post("/sandbox/notice", { data: notice });
  await page.getByRole("button", { name: notice.title }).click();
  await expect(page.getByText("Nhận đơn quà biếu cuối năm")).toBeVisible();
  await request.post("/sandbox/notice", { data: secondNotice });
  await page.getByRole("button", { name: secondNotice.title }).click();
  await expect(page.getByText("Tư vấn niềng răng trong suốt")).toBeVisible();

  await request.post("/sandbox/update", { data: { description: "Gọi nhanh hơn" } });
  await page.reload();
  await page.getByRole("button", { name: "Cài đặt" }).click();
  await expect(page.getByText("Bản cập nhật đã được cài đặt xong")).toBeVisible();
  // Listens before the click, since the restart could otherwise finish loading unnoticed.
  const restarted = page.waitForEvent("load");
  await page.getByRole("button", { name: "OK" }).click();
  await restarted;
  await expect(page.getByRole("tab", { name: "Trang chủ" })).toBeVisible();
  // The restarted application must not offer the same update again.
  await expect(page.getByRole("button", { name: "Cài đặt" })).toBeHidden();
});

test("Back leads to the home tab after a notification was opened during the start", async ({
  page,
  request,
  loginAs,
}) => {
  // Holds back the code of the tabs until `finishLoading` is called. The job is thus opened while
  // there is no home tab beneath it, and Back must still find one afterwards.
  const finishLoading = await holdRequests(page, /\/TabNavigator-/);
  const pushConnected = waitForPushConnection(page);
  await loginAs(page, "linh");
  await pushConnected;
  const notice = { username: "linh", title: "Lời mời mới", data: { type: 4, job: { id: 207 } } };
  await request.post("/sandbox/notice", { data: notice });
  await page.getByRole("button", { name: notice.title }).click();
  finishLoading();
  await page.getByRole("button", { name: "Trở lại" }).click();
  await expect(page.getByRole("tab", { name: "Trang chủ" })).toBeVisible();
});
