export const ThemeTypes = {
  THEME_TYPE_CLASSIC: "classic",
} as const;

export type ThemeType = (typeof ThemeTypes)[keyof typeof ThemeTypes];
