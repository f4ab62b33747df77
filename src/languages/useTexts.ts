import { loadCode } from "kit/sdk/loadCode";
import { type LanguageType, LanguageTypes } from "../constants/LanguageTypes";
import { useLanguage } from "../store/hooks";
import type { TextTable } from "./TextTables";
import { VietnameseTextTable } from "./VietnameseTextTable";

let english: TextTable | null = null;

/**
 * Loads the texts of a language. Await this before changing the language. English is lazy-loaded, because most agents
 * never need it.
 */
export async function loadTexts(language: LanguageType): Promise<void> {
  if (language !== LanguageTypes.LANGUAGE_TYPE_EN) return;
  english ??= (await loadCode(() => import("./EnglishTextTable"))).EnglishTextTable;
}

export const useTexts = (): TextTable =>
  (useLanguage() === LanguageTypes.LANGUAGE_TYPE_EN && english) || VietnameseTextTable;
