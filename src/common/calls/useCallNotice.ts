import type { CallNotice } from "kit/platform/call/backgroundCallTypes";
import { useTexts } from "../../languages/useTexts";

/** What Android shows while a call goes on behind other applications. */
export function useCallNotice(): CallNotice {
  const texts = useTexts();
  return { title: texts.CALL_NOTICE_TITLE_TEXT, text: texts.CALL_NOTICE_TEXT };
}
