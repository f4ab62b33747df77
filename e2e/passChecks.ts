import type { Page } from "@playwright/test";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";

/** Passes the checks before a job's call. Repeats them if they failed because the SIP line was still connecting. */
export async function passChecks(page: Page) {
  const retry = page.getByRole("button", { name: texts.TELESALE_JOB_PREPARE_CALL_RETRY_BUTTON_TITLE_TEXT });
  const next = page.getByRole("button", {
    name: texts.TELESALE_JOB_PREPARE_CALL_CONTINUE_BUTTON_TITLE_TEXT,
  });
  await retry.waitFor();
  if (!(await next.isVisible())) await retry.click();
  await next.click();
}
