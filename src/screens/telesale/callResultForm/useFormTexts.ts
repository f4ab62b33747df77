import type { TextTable } from "../../../languages/TextTables";
import { useTexts } from "../../../languages/useTexts";
import type { CallResultHost } from "./CallResultHost";

type KeyEnd<Prefix extends string, Key = keyof TextTable> = Key extends `${Prefix}${infer End}` ? End : never;

/** The texts that every host of the form has, named without the host's own beginning. */
export type FormTextKey = KeyEnd<"TELESALE_JOB_CALL_"> & KeyEnd<"TELESALE_CALL_RESULT_">;
export type FormText = (key: FormTextKey) => string;

export const formText =
  (texts: TextTable, { textPrefix }: Pick<CallResultHost, "textPrefix">): FormText =>
  (key) =>
    texts[`${textPrefix}${key}`];

export const useFormTexts = (host: CallResultHost): FormText => formText(useTexts(), host);
