import { useLanguage } from "../store/hooks";
import { type TextTable, TextTables } from "./TextTables";

export const useTexts = (): TextTable => TextTables[useLanguage()] ?? TextTables.vn;
