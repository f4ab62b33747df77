/*
 * Follows one agent through the list of open jobs, from scrolling to three outcomes of a
 * subscription: a rejection, a quiz and a test. The steps share one page and depend on their
 * order, as each starts on the screen where the previous one ended. The last step checks that the
 * subscriptions from the two steps before it are listed as pending.
 */
import type { Page } from "@playwright/test";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, test } from "./fixtures";

/**
 * Screens below the current one can stay in the document with buttons of the same name, so hidden
 * matches are filtered out.
 */
const button = (page: Page, name: string) =>
  page.getByRole("button", { name, exact: true }).filter({ visible: true });
const press = (page: Page, name: string) => button(page, name).click();
const job = (page: Page, title: string) => page.getByText(title, { exact: true }).filter({ visible: true });

const subscribe = texts.TELESALE_JOB_DETAIL_BUTTON_SUBSCRIBLE_TEXT;

/** Runs an action that opens a new page, and returns the URL of that page. */
async function getOpenedUrl(page: Page, open: () => Promise<void>): Promise<URL> {
  // Starts to wait before the action runs, or a page that opens quickly would be missed.
  const [newPage] = await Promise.all([page.context().waitForEvent("page"), open()]);
  await newPage.waitForLoadState();
  const url = new URL(newPage.url());
  await newPage.close();
  return url;
}

test("an agent subscribes to open jobs, and sees the reason if one rejects the subscription", async ({
  page,
  loginAs,
  request,
}) => {
  // Stored on the server before the login, so that the application finds it when it first loads
  // the jobs.
  const subscription = { username: "linh", job: 203, status: 3 };
  await request.post("/sandbox/subscriptions", { data: subscription });
  await loginAs(page, "linh");
  await page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_JOB_TEXT }).click();
  await press(page, texts.TELESALE_JOB_OPENING_LIST_TITLE_TEXT);

  await test.step("the list loads more jobs and keeps its position", async () => {
    const laterJob = job(page, "Mời khách tham dự ngày hội trái cây, đợt 2");
    // The wheel acts on what is under the mouse pointer, so the pointer is moved over the list
    // first.
    await job(page, "Mời khách dùng thử hạt rang mới").hover();
    // One turn is not enough, since more jobs load while the list scrolls. Each attempt scrolls
    // 600 pixels further until the later job is in view.
    await expect(async () => {
      await page.mouse.wheel(0, 600);
      await expect(laterJob).toBeInViewport({ timeout: 300 });
    }).toPass();
    await laterJob.click();
    await press(page, texts.SPOKEN_BACK_TEXT);
    // Checked without scrolling again, so the list must have kept its position while the details
    // were open.
    await expect(laterJob).toBeInViewport();
    await laterJob.hover();
    // Returns to the top, where the next steps look for their jobs.
    await page.mouse.wheel(0, -10_000);
  });

  await test.step("a job that rejects the agent", async () => {
    await job(page, "Mời doanh nghiệp nhỏ dùng mạng cáp quang").click();
    await press(page, subscribe);
    await press(page, texts.ALERT_OK_BUTTON_TITLE_TEXT);
    const reason = page.getByText(texts.TELESALE_JOB_DETAIL_SUBSCRIBE_CREATE_NOT_QUALIFIED_TEXT);
    await expect(reason).toBeVisible();
    await press(page, texts.ALERT_OK_BUTTON_TITLE_TEXT);
    await press(page, texts.SPOKEN_BACK_TEXT);
  });

  await test.step("a job with a quiz", async () => {
    await job(page, "Gia hạn bảo hiểm xe máy").click();
    await press(page, subscribe);
    // The quiz opens in a page of its own, which is closed again. The confirmation below is
    // pressed in the application.
    const quiz = await getOpenedUrl(page, () => page.getByRole("link").filter({ visible: true }).click());
    expect(quiz.pathname).toBe("/information/trac-nghiem");
    await press(page, texts.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONFIRM_BUTTON_TITLE_TEXT);
    // The application returns to the list, which no longer contains this job.
    await expect(job(page, "Mời khách dùng thử hạt rang mới")).toBeVisible();
    // Follows a check for another job, so that a list which has not loaded yet cannot pass for one
    // without this job.
    await expect(job(page, "Gia hạn bảo hiểm xe máy")).toHaveCount(0);
  });

  await test.step("a job with a test", async () => {
    await job(page, "Tư vấn niềng răng trong suốt").click();
    await press(page, subscribe);
    await press(page, texts.ALERT_OK_BUTTON_TITLE_TEXT);
    await expect(page.getByText(texts.TELESALE_JOB_DETAIL_CONFIRMATION_TAKE_TEST_TEXT)).toBeVisible();
    // This confirmation opens the test in a new page, while the one before it only confirmed the
    // subscription.
    const examination = await getOpenedUrl(page, () => press(page, texts.ALERT_OK_BUTTON_TITLE_TEXT));
    expect(examination.pathname).toBe("/main/test/free/T203/take");
    await press(page, texts.SPOKEN_BACK_TEXT);
  });

  await test.step("both are listed as pending", async () => {
    await press(page, texts.SPOKEN_BACK_TEXT);
    await expect(job(page, "Gia hạn bảo hiểm xe máy")).toBeVisible();
    await job(page, "Tư vấn niềng răng trong suốt").click();
    await expect(button(page, texts.TELESALE_JOB_DETAIL_BUTTON_TAKE_TEST_TEXT)).toBeVisible();
  });
});
