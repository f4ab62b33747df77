import { CorvexEnglishTexts } from "./CorvexEnglishTexts";
import { CorvexSpokenTexts } from "./CorvexSpokenTexts";

const english = { ...CorvexEnglishTexts, ...CorvexSpokenTexts };

export type CorvexTextKey = keyof typeof english;

const texts = { en: english } as const;

type LanguageCode = keyof typeof texts;

/** Returns the texts of the SDK's screens in the selected language, or in English if the language is not supported. */
export class CorvexLanguage {
  readonly codes = Object.keys(texts) as LanguageCode[];
  readonly selectedCode: LanguageCode;

  constructor({ languageCode }: { languageCode?: string } = {}) {
    this.selectedCode = this.codes.find((code) => code === languageCode) ?? "en";
  }

  readonly getText = (key: CorvexTextKey): string => texts[this.selectedCode][key];
}
