import { loadAreaTexts } from "./languages/useTexts";
import { loadAreaStyles } from "./themes/ThemeStyles";

/**
 * Texts and styles of everything behind the login, which shows sooner without them. Has to end before a screen
 * behind it is drawn.
 */
export async function loadAreas(): Promise<void> {
  await Promise.all([loadAreaTexts(), loadAreaStyles()]);
}
