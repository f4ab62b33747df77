/*
 * Ignores the code, because outside browsers there is no HTML page.
 */
import type { SetPageLanguage } from "./pageLanguageTypes";

export const setPageLanguage: SetPageLanguage = () => {};
