import { expect, test } from "./fixtures";

test("an agent logs in and out, and the next agent sees no data of the first", async ({ page, request }) => {
  // Skips the user guide, which would cover the screen.
  await page.addInitScript(() => localStorage.setItem("KEY_USER_GUIDE", "true"));
  await page.goto("/");
  await expect(page.locator("html")).toHaveAttribute("lang", "vi");
  await page.getByRole("button", { name: "Bằng tài khoản" }).click();
  const alert = page.getByRole("alertdialog");
  // The second click lands outside the alert that the first one has opened, but must not close it.
  await page.getByRole("button", { name: "Đăng nhập" }).dblclick();
  await expect(alert).toContainText("Tên người dùng không thể bị bỏ trống");
  await page.getByRole("button", { name: "OK" }).click();
  await page.getByPlaceholder("Tên người dùng").fill("linh");
  await page.getByPlaceholder("Mật khẩu").fill("sai mật khẩu");
  await page.getByRole("button", { name: "Đăng nhập" }).click();
  await expect(alert).toContainText("kiểm tra lại tên người dùng và mật khẩu");
  // A tap outside the alert closes it.
  await alert.click({ position: { x: 195, y: 20 } });
  await expect(alert).toBeHidden();
  await page.getByPlaceholder("Mật khẩu").fill("kestrel");

  // The form keeps its input when the language changes.
  await page.getByRole("button", { name: "Đổi ngôn ngữ" }).click();
  await page.getByRole("button", { name: "Tiếng Anh" }).click();
  await expect(page.locator("html")).toHaveAttribute("lang", "en");
  await page.getByRole("button", { name: "Login" }).click();
  await page.getByRole("tab", { name: "More" }).click();
  await expect(page.getByText("Hi Trần Thùy Linh")).toBeVisible();

  const logins = await (await request.get("/sandbox/received?path=/auth")).json();
  expect(logins.requests.at(-1).body).toMatchObject({ os: "web", lat: 10.7769, lng: 106.7009 });

  // Session and language are restored after a restart.
  await page.reload();
  await page.getByRole("tab", { name: "Message" }).click();
  const chat = page.getByText("Phạm Hoài Nam", { exact: true });
  await expect(chat.first()).toBeVisible();
  await page.getByRole("tab", { name: "More" }).click();
  await page.getByRole("button", { name: "Logout" }).click();
  await page.getByRole("button", { name: "OK" }).click();
  await expect(page.getByRole("button", { name: "By account" })).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem("KEY_AUTHENTICATION_DATA"))).toBeNull();
  await page.goBack();
  await expect(page.getByText("Trần Thùy Linh")).toBeHidden();

  await page.getByRole("button", { name: "By account" }).click();
  await expect(page.getByPlaceholder("Username")).toHaveValue("");
  // Enter moves to the next field, and submits the form from the last one.
  await page.getByPlaceholder("Username").fill("my");
  await page.keyboard.press("Enter");
  await page.keyboard.type("kestrel");
  await page.keyboard.press("Enter");
  await expect(page.getByText("558,000").first()).toBeVisible();
  await page.getByRole("tab", { name: "Message" }).click();
  await expect(page.getByText("No Conversation")).toBeVisible();
  await expect(chat).toHaveCount(0);
  await page.getByRole("tab", { name: "More" }).click();
  await expect(page.getByText("Hi Đặng Trà My")).toBeVisible();
  await expect(page.getByText("Trần Thùy Linh")).toBeHidden();
});
