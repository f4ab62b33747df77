import { EnglishTextTable } from "./EnglishTextTable";
import { VietnameseTextTable } from "./VietnameseTextTable";

/** The English table defines the keys. A missing Vietnamese text is a type error. */
export interface TextTable extends Readonly<typeof EnglishTextTable> {}

export const TextTables: { readonly en: TextTable; readonly vn: TextTable } = {
  en: EnglishTextTable,
  vn: VietnameseTextTable,
};
