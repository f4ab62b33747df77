export const LanguageTypes = {
  LANGUAGE_TYPE_EN: "en",
  LANGUAGE_TYPE_VN: "vn",
} as const;

export type LanguageType = (typeof LanguageTypes)[keyof typeof LanguageTypes];
