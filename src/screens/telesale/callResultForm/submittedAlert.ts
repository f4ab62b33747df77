import type { CallResultsReply } from "../../../api/records/call";
import { MoneyHelper } from "../../../helpers/MoneyHelper";
import type { TextTable } from "../../../languages/TextTables";
import type { FormText } from "./useFormTexts";

function outcome({ info }: CallResultsReply, showsEarnings: boolean, text: FormText): string {
  if (!info || !showsEarnings) return `${text("SUBMIT_SUCCESS_TEXT")}.`;
  const balance = MoneyHelper.toString(Number(info.balance) + Number(info.balance2));
  const available = MoneyHelper.toString(info.balance);
  const [start, middle, end] = [
    text("SUBMIT_SUCCESS_PART_1_TEXT"),
    text("SUBMIT_SUCCESS_PART_2_TEXT"),
    text("SUBMIT_SUCCESS_PART_3_TEXT"),
  ];
  return `${start} ${balance} ${middle} ${available}${end} ${info.exp}.`;
}

/** What the agent is told about a stored result: the faults that the server found, then the earnings. */
export function submittedAlert(
  reply: CallResultsReply,
  showsEarnings: boolean,
  texts: TextTable,
  text: FormText,
): { title: string; message: string; closeTitle: string } {
  const message = outcome(reply, showsEarnings, text);
  const faults = reply.found_errors ?? [];
  if (faults.length === 0) {
    return {
      title: texts.ALERT_TITLE_INFORMATION_TEXT,
      message,
      closeTitle: texts.ALERT_OK_BUTTON_TITLE_TEXT,
    };
  }
  const codeTitle = text("SUBMIT_SUCCESS_FOUND_ERROR_CODE_TEXT");
  const lines = faults.map(({ code, description }) => `- ${codeTitle}: ${code} - ${description}.`);
  return {
    title: text("SUBMIT_SUCCESS_FOUND_ERROR_TITLE_TEXT"),
    message: `${lines.join("\n")}\n\n${message}`,
    closeTitle: text("SUBMIT_SUCCESS_EDIT_BUTTON_TEXT"),
  };
}
