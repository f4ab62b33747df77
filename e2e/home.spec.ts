/*
 * Checks what the home tab shows and starts from there the two kinds of calls it offers, one for a
 * current job and one for a followed contact. A second test controls the order of two requests to
 * prove that they do not wait for each other.
 */
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, test } from "./fixtures";
import { passChecks } from "./passChecks";

test("the home tab shows balance and statistics, and starts calls for current jobs and followed contacts", async ({
  page,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await expect(page.getByText("12,480,500")).toBeVisible();
  // The statistics are a picture, so its values are read from its accessible name, which must end
  // with these seven numbers.
  await expect(
    page.getByRole("img", { name: /: 31, .*: 38, .*: 40, .*: 24, .*: 0, .*: 36, .*: 27$/ }),
  ).toBeVisible();

  const job = "Chăm sóc khách đặt cà phê văn phòng";
  await page.getByRole("button", { name: `${texts.SPOKEN_MORE_TEXT}: ${job}` }).click();
  await page
    .getByRole("button", { name: texts.TELESALE_TABS_HOME_CURRENT_JOB_ACTION_SHEET_OPTION_START_CALL_TEXT })
    .click();
  const checks = page.getByText(texts.TELESALE_JOB_PREPARE_CALL_NETWORK_TITLE_TEXT);
  await expect(checks).toBeVisible();
  await page.getByRole("button", { name: texts.TELESALE_JOB_PREPARE_CALL_BACK_BUTTON_TITLE_TEXT }).click();
  await expect(checks).toBeHidden();

  const contact = page
    .getByRole("button", { name: texts.TELESALE_TABS_HOME_TRY_AGAIN_DATA_CALL_AGAIN_TEXT })
    .first();
  // Takes the partly masked number, such as "(090XXXX567)", from the button. If there is none, the
  // fallback text is not found on the call screen and the last check fails.
  const phone = /\(\d+X+\d+\)/.exec(await contact.innerText())?.[0] ?? "no phone number";
  await contact.click();
  await passChecks(page);
  await expect(page.getByText(phone).filter({ visible: true })).toBeVisible();
});

test("the code of the home tab is requested before the user information has loaded", async ({
  page,
  loginAs,
}) => {
  const codeRequested = page.waitForRequest(/workScreens/);
  // Holds the reply until the code has been requested. If the page asked for the code only after
  // this reply, both would wait for each other and the test would time out.
  await page.route("**/user_info", async (route) => {
    await codeRequested;
    await route.continue();
  });
  await loginAs(page, "linh");
  await expect(page.getByText("12,480,500")).toBeVisible();
});
