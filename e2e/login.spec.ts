import { expect, test } from "./fixtures";

test("one agent logs out and the next finds nothing of the first", async ({ page, request }) => {
  // The guide of the first start would lie over the screen.
  await page.addInitScript(() => localStorage.setItem("KEY_USER_GUIDE", "true"));
  await page.goto("/");
  await page.getByRole("button", { name: "Bằng tài khoản" }).click();
  const alert = page.getByRole("alertdialog");
  // The second click falls beside the alert that the first one has opened.
  await page.getByRole("button", { name: "Đăng nhập" }).dblclick();
  await expect(alert).toContainText("Tên người dùng không thể bị bỏ trống");
  await page.getByRole("button", { name: "OK" }).click();
  await page.getByPlaceholder("Tên người dùng").fill("linh");
  await page.getByPlaceholder("Mật khẩu").fill("sai mật khẩu");
  await page.getByRole("button", { name: "Đăng nhập" }).click();
  await expect(alert).toContainText("kiểm tra lại tên người dùng và mật khẩu");
  // A tap beside it is enough.
  await alert.click({ position: { x: 195, y: 20 } });
  await expect(alert).toBeHidden();
  await page.getByPlaceholder("Mật khẩu").fill("kestrel");

  // What was typed outlives another language.
  await page.getByRole("button", { name: "Đổi ngôn ngữ" }).click();
  await page.getByRole("button", { name: "Tiếng Anh" }).click();
  await expect(page.locator("html")).toHaveAttribute("lang", "en");
  await page.getByRole("button", { name: "Login" }).click();
  await page.getByRole("tab", { name: "More" }).click();
  await expect(page.getByText("Hi Trần Thùy Linh")).toBeVisible();

  const logins = await (await request.get("/sandbox/received?path=/auth")).json();
  expect(logins.requests.at(-1).body).toMatchObject({ os: "web", lat: 10.7769, lng: 106.7009 });

  // A restart keeps the agent and the language.
  await page.reload();
  await page.getByRole("tab", { name: "More" }).click();
  await page.getByRole("button", { name: "Logout" }).click();
  await page.getByRole("button", { name: "OK" }).click();
  await expect(page.getByRole("button", { name: "By account" })).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem("KEY_AUTHENTICATION_DATA"))).toBeNull();
  await page.goBack();
  await expect(page.getByText("Trần Thùy Linh")).toBeHidden();

  await page.reload();
  await page.getByRole("button", { name: "By account" }).click();
  await expect(page.getByPlaceholder("Username")).toHaveValue("");
  // Enter goes on to the next field, and logs in from the last one.
  await page.getByPlaceholder("Username").fill("my");
  await page.keyboard.press("Enter");
  await page.keyboard.type("kestrel");
  await page.keyboard.press("Enter");
  await page.getByRole("tab", { name: "More" }).click();
  await expect(page.getByText("Hi Đặng Trà My")).toBeVisible();
  await expect(page.getByText("Trần Thùy Linh")).toBeHidden();
});
