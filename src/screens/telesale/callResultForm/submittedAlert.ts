/*
 * Turns the server's reply to a stored result into the title, message and button title of an
 * alert. The success sentence is built first and ends the message in both cases; errors in the
 * reply put a list before it and change both titles.
 */
import type { CallResultsReply } from "../../../api/records/call";
import { MoneyHelper } from "../../../helpers/MoneyHelper";
import type { TextTable } from "../../../languages/TextTables";
import type { FormTexts } from "./jobCallFormTexts";

function successMessage({ info }: CallResultsReply, showsEarnings: boolean, text: FormTexts): string {
  if (!info || !showsEarnings) return `${text.submitted.success}.`;
  // `Number` is needed because the amounts may arrive as strings, which `+` would join. The total
  // includes both balances, while the available amount is `balance` alone.
  const balance = MoneyHelper.toString(Number(info.balance) + Number(info.balance2));
  const available = MoneyHelper.toString(info.balance);
  const { balance: start, available: middle, experience: end } = text.submitted;
  // No space precedes `end`, because that text begins with the punctuation that follows the
  // amount.
  return `${start} ${balance} ${middle} ${available}${end} ${info.exp}.`;
}

/** The alert after a result was stored: the errors that the server found in it, followed by the earnings. */
export function submittedAlert(
  response: CallResultsReply,
  showsEarnings: boolean,
  texts: TextTable,
  text: FormTexts,
): { title: string; message: string; closeTitle: string } {
  const message = successMessage(response, showsEarnings, text);
  const foundErrors = response.found_errors ?? [];
  if (foundErrors.length === 0) {
    return {
      title: texts.ALERT_TITLE_INFORMATION_TEXT,
      message,
      closeTitle: texts.ALERT_OK_BUTTON_TITLE_TEXT,
    };
  }
  const codeTitle = text.submitted.faultCode;
  const lines = foundErrors.map(({ code, description }) => `- ${codeTitle}: ${code} - ${description}.`);
  return {
    title: text.submitted.faultsTitle,
    message: `${lines.join("\n")}\n\n${message}`,
    closeTitle: text.submitted.edit,
  };
}
