import { TesselEnglishTexts } from "./TesselEnglishTexts";

export type TextKey = keyof typeof TesselEnglishTexts;

const languages = { en: TesselEnglishTexts } as const;

type LanguageCode = keyof typeof languages;

/** The texts of the SDK. They are in English if there is no table for the language. */
export class Language {
  readonly languageCodes = Object.keys(languages) as LanguageCode[];
  readonly language: LanguageCode;

  constructor(language?: string) {
    this.language = this.languageCodes.find((code) => code === language) ?? "en";
  }

  readonly getText = (key: TextKey): string => languages[this.language][key];
}
