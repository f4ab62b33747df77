import { EnglishTextTable } from "./EnglishTextTable";
import { VietnameseTextTable } from "./VietnameseTextTable";

/** English decides which texts there are; Vietnamese has the same ones or does not compile. */
export interface TextTable extends Readonly<typeof EnglishTextTable> {}

export const TextTables: { readonly en: TextTable; readonly vn: TextTable } = {
  en: EnglishTextTable,
  vn: VietnameseTextTable,
};
