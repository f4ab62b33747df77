/*
 * Writes the code to the `lang` attribute of the page's root element.
 */
import type { SetPageLanguage } from "./pageLanguageTypes";

export const setPageLanguage: SetPageLanguage = (code) => {
  document.documentElement.lang = code;
};
