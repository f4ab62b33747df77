import type { ThemeType } from "../constants/ThemeTypes";
import { ClassicThemeTable } from "./classic/ClassicThemeTable";

export type ThemeTable = typeof ClassicThemeTable;

export const ThemeStyles: Record<ThemeType, ThemeTable> = { classic: ClassicThemeTable };
