/** Tells a browser's screen reader and dictionary the language, as "en" or "vi". A phone has its own. */
export type SetPageLanguage = (code: string) => void;
