import type { Page } from "@playwright/test";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";

/** Goes on from the checks before a call, which miss a telephone line that is still on its way. */
export async function passChecks(page: Page) {
  const again = page.getByRole("button", { name: texts.TELESALE_JOB_PREPARE_CALL_RETRY_BUTTON_TITLE_TEXT });
  const onward = page.getByRole("button", {
    name: texts.TELESALE_JOB_PREPARE_CALL_CONTINUE_BUTTON_TITLE_TEXT,
  });
  await again.waitFor();
  if (!(await onward.isVisible())) await again.click();
  await onward.click();
}
