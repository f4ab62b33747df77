/** Sets the language of the page for screen readers and spell checkers, such as "en" or "vi". Browsers only. */
export type SetPageLanguage = (code: string) => void;
