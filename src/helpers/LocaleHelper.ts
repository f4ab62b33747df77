import { LanguageTypes } from "../constants/LanguageTypes";

const accentedLetters: Record<string, string> = {
  a: "àáãảạăằắẳẵặâầấẩẫậä",
  e: "èéẻẽẹêềếểễệë",
  d: "đ",
  u: "ùúủũụưừứửữựüû",
  o: "òóỏõọôồốổỗộơờớởỡợö",
  i: "ìíỉĩịïî",
  n: "ñ",
  c: "ç",
};

const baseLetters = new Map(
  Object.entries(accentedLetters).flatMap(([base, letters]) => [...letters].map((letter) => [letter, base])),
);

const languages: readonly string[] = Object.values(LanguageTypes);

export const LocaleHelper = {
  getCountryCode(language: string): string {
    return languages.includes(language) ? "VN" : "";
  },

  getPhoneCountryPrefix(language: string): string {
    return languages.includes(language) ? "+84" : "";
  },

  /** Converts a text to lower case without accents, for searches. Accents on the letter y are kept. */
  cleanAccentCharacters(text: string): string {
    return Array.from(text.trim().toLowerCase(), (letter) => baseLetters.get(letter) ?? letter).join("");
  },
};
