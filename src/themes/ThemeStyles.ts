import type { NameIn } from "kit/look/styleTable";
import type { ThemeType } from "../constants/ThemeTypes";
import { ClassicThemeTable } from "./classic/ClassicThemeTable";

export type ThemeTable = typeof ClassicThemeTable;

/**
 * The names of all styles that end in `Element`, without that ending. Widgets with several styles take such a prefix as
 * `look`.
 */
export type NameWith<Element extends string> = NameIn<ThemeTable, Element>;

export const ThemeStyles: Record<ThemeType, ThemeTable> = { classic: ClassicThemeTable };
