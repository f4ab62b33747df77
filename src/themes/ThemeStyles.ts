import { loadCode } from "kit/sdk/loadCode";
import type { ThemeType } from "../constants/ThemeTypes";
import { beforeLogin } from "./classic/beforeLogin";
import type { ClassicThemeTable } from "./classic/ClassicThemeTable";

export type ThemeTable = typeof ClassicThemeTable;

// The areas' own styles come with `loadAreaStyles`.
export const ThemeStyles: Record<ThemeType, ThemeTable> = { classic: beforeLogin as unknown as ThemeTable };

export async function loadAreaStyles(): Promise<void> {
  ThemeStyles.classic = (await loadCode(() => import("./classic/ClassicThemeTable"))).ClassicThemeTable;
}
