import type { CallNotification } from "kit/platform/call/backgroundCallTypes";
import { useTexts } from "../../languages/useTexts";

/** The texts of the notification that Android shows during a call. */
export function useCallNotification(): CallNotification {
  const texts = useTexts();
  return { title: texts.CALL_NOTICE_TITLE_TEXT, text: texts.CALL_NOTICE_TEXT };
}
