/*
 * Checks the layout on a screen of 320 by 568 pixels through bounding boxes and the visible share
 * of elements, not through screenshots. Apart from the first test, which stays on the login and
 * registration screens, the tests sign in with `loginAs`, walk to a screen and measure it there.
 * Two groups change the conditions before the login: one adds safe area insets, the other puts a
 * very long name into the replies that the page parses. Those changes have to come first, because
 * an init script takes effect only when a page loads.
 */
import type { Locator, Page } from "@playwright/test";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, holdRequests, ring, test } from "./fixtures";
import { passChecks } from "./passChecks";

// The height 568 is repeated in the call form test and in `expectInSafeArea`, so all three must
// change together.
test.use({ viewport: { width: 320, height: 568 } });

/**
 * With `exact`, the whole accessible name must match. Otherwise "1" on the key pad would also
 * match any button whose name merely contains a 1, and Playwright refuses to click when several
 * elements match.
 */
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

test("the login and the registration open, and their buttons are visible without scrolling", async ({
  page,
}) => {
  await page.addInitScript(() => localStorage.setItem("KEY_USER_GUIDE", "true"));
  await page.goto("/");
  const register = button(page, texts.AUTHENTICATION_MAIN_RESGITER_TITLE_TEXT);
  // This check does not scroll, but `click` does if necessary, so the position has to be checked
  // before the press.
  await expect(register).toBeInViewport({ ratio: 1 });
  await register.click();
  await expect(button(page, texts.AUTHENTICATION_REGISTER_SUBMIT_BUTTON_TITLE_TEXT)).toBeInViewport({
    ratio: 1,
  });
  // Enter moves to the next field.
  await page.getByLabel(texts.AUTHENTICATION_REGISTER_EMAIL_PLACEHOLDER_TEXT).press("Enter");
  // `press` itself focuses the email field before it sends the key, so this proves that Enter
  // moved the focus on.
  await expect(page.getByLabel(texts.AUTHENTICATION_REGISTER_MOBILE_PLACEHOLDER_TEXT)).toBeFocused();
  await button(page, texts.AUTHENTICATION_REGISTER_BACK_BUTTON_TITLE_TEXT).click();
  await button(page, texts.AUTHENTICATION_MAIN_LOGIN_BY_ACCOUNT_TITLE_TEXT).click();
  await expect(button(page, texts.AUTHENTICATION_BY_ACCOUNT_SUBMIT_BUTTON_TITLE_TEXT)).toBeInViewport({
    ratio: 1,
  });
});

test("the content below the banners does not move when they load", async ({ page, loginAs }) => {
  // Must be set up before the login, so that the first request for the banners is already held.
  const releaseBanners = await holdRequests(page, "**/banners?*");
  await loginAs(page, "linh");
  const balance = page.getByText("12,480,500");
  // Measured while the banners are still held, as the reference for the comparison of position and
  // size below.
  const before = await balance.boundingBox();
  releaseBanners();
  await expect(button(page, "Tuần lễ cà phê")).toBeVisible();
  // Only meaningful after a banner is visible. Earlier, the two boxes would be equal simply
  // because nothing had loaded.
  expect(await balance.boundingBox()).toEqual(before);
});

test("a job's quiz is visible together with the button that confirms the subscription", async ({
  page,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_JOB_TEXT }).click();
  await button(page, texts.TELESALE_JOB_OPENING_LIST_TITLE_TEXT).click();
  await page.getByText("Gia hạn bảo hiểm xe máy").click();
  await button(page, texts.TELESALE_JOB_DETAIL_BUTTON_SUBSCRIBLE_TEXT).click();
  // Expects exactly one link on the page, as a locator with several matches fails here. One
  // percent of the link's area may lie outside the screen, but nothing of the confirm button.
  await expect(page.getByRole("link")).toBeInViewport({ ratio: 0.99 });
  const confirm = button(page, texts.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONFIRM_BUTTON_TITLE_TEXT);
  await expect(confirm).toBeInViewport({ ratio: 1 });
});

test("the call form gets more than half of the screen", async ({ page, loginAs }) => {
  await loginAs(page, "linh");
  await page.getByText("Giới thiệu gói bảo hiểm gia đình").first().click();
  await passChecks(page);
  const call = await button(page, texts.TELESALE_JOB_CALL_CALL_BUTTON_TITLE_TEXT).boundingBox();
  // Also guards the next check: without a box, `y` plus `height` would count as 0 and pass,
  // whereas an undefined width fails here.
  expect(call?.width).toBeGreaterThan(100);
  // The bottom edge of the call button must lie above 284, which leaves more than half of the
  // height below it.
  expect((call?.y ?? 0) + (call?.height ?? 0)).toBeLessThan(568 / 2);
});

test("the amounts of an order do not wrap", async ({ page, loginAs }) => {
  await loginAs(page, "linh");
  await page.getByText("Giới thiệu gói bảo hiểm gia đình").first().click();
  await passChecks(page);
  await button(page, "Tìm hiểu nhu cầu").click();
  await button(page, texts.TELESALE_JOB_CALL_JOB_SCRIPT_STEP_ENQUIRY_ORDER_ADD_BUTTON_TITLE_TEXT).click();
  await page.getByText("An Tâm cả nhà (4 người)").click();
  await page.getByText(texts.COMMON_PRODUCT_DETAILS_DONE_BUTTON_TITLE_TEXT).click();
  const amounts = page.getByText("3,780,000");
  // `all()` does not wait for elements, so the count must be settled first. With an empty list,
  // the loop would check nothing.
  await expect(amounts).toHaveCount(3);
  for (const amount of await amounts.all()) expect((await amount.boundingBox())?.height).toBeLessThan(30);
});

test.describe("content stays inside the safe area", () => {
  const inset = 48;

  // The allowed range is 48 to 520. A button of height 40 at y = 490 ends at 530 and fails. An
  // element without a box gets y = 0 and fails too.
  const expectInSafeArea = async (element: Locator) => {
    await expect(element).toBeVisible();
    const { y = 0, height = 0 } = (await element.boundingBox()) ?? {};
    expect(y).toBeGreaterThanOrEqual(inset);
    expect(y + height).toBeLessThanOrEqual(568 - inset);
  };

  test.beforeEach(async ({ page, context }) => {
    // Such sessions exist only in Chromium, so this group cannot run in other browsers. The cast
    // to `Page.enable` only satisfies the type checker; the string that is sent stays the same.
    const developerTools = await context.newCDPSession(page);
    // Playwright's types do not contain this method yet.
    await developerTools.send(
      "Emulation.setSafeAreaInsetsOverride" as "Page.enable",
      { insets: { top: inset, topMax: inset, bottom: inset, bottomMax: inset } } as object,
    );
    // Disables animations, so that layers open at their final position.
    await page.emulateMedia({ reducedMotion: "reduce" });
  });

  test("the call form, its pickers and its help page", async ({ page, loginAs }) => {
    await loginAs(page, "linh");
    await page.getByText("Giới thiệu gói bảo hiểm gia đình").first().click();
    await passChecks(page);
    const submitButton = button(page, texts.TELESALE_JOB_CALL_SUBMIT_BUTTON_TITLE_TEXT);
    // `boundingBox` does not scroll, so a button further down the form would be measured below the
    // screen.
    await submitButton.scrollIntoViewIfNeeded();
    await expectInSafeArea(submitButton);

    await page
      .getByRole("radio", { name: texts.TELESALE_JOB_CALL_JOB_RESULT_STATUS_CAN_TALK_TEXT })
      .first()
      .click();
    await page
      .getByRole("radio", { name: texts.TELESALE_JOB_CALL_JOB_RESULT_CALL_AGAIN_YES_TEXT, exact: true })
      .click();
    // The choice of "call again" opens the picker. It is cancelled afterwards, so that it does not
    // cover the link.
    await expectInSafeArea(page.getByTestId("picker_item_0"));
    await button(page, texts.PICKER_CANCEL_BUTTON_TITLE_TEXT).click();

    await page.getByRole("link").click();
    await expectInSafeArea(page.locator("iframe"));
  });

  test("the close buttons of a chat's gallery and of the message menu", async ({ page, loginAs }) => {
    await loginAs(page, "linh");
    await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MESSAGE_TEXT }).click();
    await page.getByText("Phạm Hồng Gấm", { exact: true }).first().click();
    await button(page, "cam-on.png").click();
    await expectInSafeArea(page.getByText("2/2", { exact: true }));
    await expectInSafeArea(button(page, "Close"));
    await button(page, "Close").click();
    // Holds the mouse button down for 800 ms, because a long press opens the message menu.
    await page.getByText("Nhớ nha").last().click({ delay: 800 });
    await expectInSafeArea(button(page, "Close"));
  });

  test("a long sheet and a long notification", async ({ page, loginAs }) => {
    const [job, notice] = ["Tư vấn niềng răng trong suốt", "5 mẹo cho cuộc gọi đầu tiên"];
    const longTexts = { [job]: `${job} `.repeat(8), [notice]: `${notice} `.repeat(30) };
    // The function runs in the browser and cannot see variables of the test, so the texts are
    // passed as an argument.
    await page.addInitScript((longTexts) => {
      Response.prototype.json = async function () {
        let reply = await this.text();
        for (const [text, long] of Object.entries(longTexts)) reply = reply.replaceAll(text, long);
        return JSON.parse(reply);
      };
    }, longTexts);
    await loginAs(page, "linh");
    await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_JOB_TEXT }).click();
    await page
      .getByRole("button", { name: `${texts.SPOKEN_MORE_TEXT}: ${job}` })
      .first()
      .click();
    // The doubled title occurs only in the lengthened text, so this cannot match a title that was
    // left short.
    await expectInSafeArea(page.getByText(`${job} ${job}`).last());
    await page.keyboard.press("Escape");

    await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MORE_TEXT }).click();
    await button(page, texts.TELESALE_TABS_MORE_BUTTON_NOTIFICATION_TEXT).click();
    await page.getByText(notice).first().click();
    await button(page, texts.TELESALE_NOTIFICATION_MESSAGE_MODAL_TITLE_TEXT).click();
    await expectInSafeArea(button(page, texts.TELESALE_NOTIFICATION_MESSAGE_MODAL_BUTTON_TITLE_TEXT));
  });
});

test.describe("a very long name leaves room for the form", () => {
  test.use({ viewport: { width: 320, height: 640 } });

  // Four copies of 60 characters, cut to 230. The text contains no quote, backslash or dollar
  // sign, so it can be inserted into raw JSON by `replace` without escaping.
  const longName = "Khách của chi nhánh cũ, chỉ gọi sau 18 giờ, hỏi lại về phí. ".repeat(4).slice(0, 230);
  const expectShown = (element: Locator) => expect(element).toBeInViewport({ ratio: 0.9 });
  const openMore = async (page: Page, name: string) => {
    await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_MORE_TEXT }).click();
    await button(page, name).click();
  };

  test.beforeEach(async ({ page, loginAs }) => {
    // Rewrites the reply before it is parsed: `"contact":"Chị Sen"` keeps its key through `$1` and
    // gets the long name as its value. A null stays null, because the pattern requires a quoted
    // value.
    await page.addInitScript((name) => {
      Response.prototype.json = async function () {
        const reply = await this.text();
        return JSON.parse(reply.replace(/"(fullname|contact|telco)":"[^"]*"/g, `"$1":"${name}"`));
      };
    }, longName);
    await loginAs(page, "linh");
  });

  test("in a job's call, which also shows the caller number", async ({ page }) => {
    await page.getByText("Chăm sóc khách đặt cà phê văn phòng").first().click();
    await passChecks(page);
    await button(page, texts.TELESALE_JOB_CALL_CALL_BUTTON_TITLE_TEXT).click();
    // The pattern is anchored only at the end, so the button's name may have other text before the
    // number.
    await page.getByRole("button", { name: /0280000002$/ }).click();
    await expectShown(page.getByText(/0280000002/));
    await expectShown(page.getByText("Giới thiệu", { exact: true }));
  });

  test("in a past call", async ({ page }) => {
    await openMore(page, texts.TELESALE_TABS_MORE_BUTTON_CALL_LOGS_TEXT);
    await page.getByRole("button", { name: longName }).first().click();
    // The index starts at 0, so this is the fourth option: the name must leave room for at least
    // that many.
    await expectShown(page.getByRole("radio").nth(3));
  });

  test("in an incoming call", async ({ page, request }) => {
    await ring(request, { from: "0901234567" });
    // Waits until the long name is shown, as the form has its full space before that.
    await expect(page.getByText(longName, { exact: true })).toBeVisible();
    await expectShown(page.getByRole("radio").first());
  });

  test("in a call to a customer", async ({ page }) => {
    await openMore(page, texts.TELESALE_TABS_MORE_BUTTON_CALL_CENTER_TEXT);
    await button(page, texts.TELESALE_CALL_KEY_PAD_TITLE_TEXT).click();
    await button(page, "1").click();
    await button(page, texts.TELESALE_CALL_KEY_PAD_BUTTON_CONTINUE_TEXT).click();
    await button(page, texts.CALL_CENTER_CALLOUT_FROM_NUMBER_EMPTY_TEXT).click();
    await page.getByRole("button", { name: /0280000002$/ }).click();
    await expect(page.getByText(longName, { exact: true })).toBeVisible();
    await expectShown(page.getByRole("radio").first());
  });
});
