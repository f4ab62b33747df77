import { useThemeName } from "../store/hooks";
import { ThemeStyles, type ThemeTable } from "./ThemeStyles";

/** Styles and pictures of the current theme; a theme name from an older installation falls back to classic. */
export const useTheme = (): ThemeTable => ThemeStyles[useThemeName()] ?? ThemeStyles.classic;
