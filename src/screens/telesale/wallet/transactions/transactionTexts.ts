import type { Transaction } from "../../../../api/records/wallet";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { MoneyHelper } from "../../../../helpers/MoneyHelper";
import type { TextTable } from "../../../../languages/TextTables";

const isFromCall = ({ type }: Transaction) => type === DomainConstants.TRANSACTION_ADD_BALANCE_TELESALE;

/** The name of the transaction type. Empty for all types that do not occur in an agent's history. */
export function typeText({ type }: Transaction, texts: TextTable): string {
  switch (type) {
    case DomainConstants.TRANSACTION_ADD_BALANCE_TELESALE:
      return texts.TELESALE_TRANSACTION_TYPE_ADD_BALANCE_TELESALE_TEXT;
    case DomainConstants.TRANSACTION_TELESALE_WITHDRAW:
      return texts.TELESALE_TRANSACTION_TYPE_TELESALE_WITHDRAW_TEXT;
    case DomainConstants.TRANSACTION_SYSTEM_CANCEL_WITHDRAW:
      return texts.TELESALE_TRANSACTION_TYPE_SYSTEM_WITHDRAW_CANCEL_TEXT;
    case DomainConstants.TRANSACTION_TEAM_BONUS:
      return texts.TELESALE_TRANSACTION_TYPE_TEAM_BONUS_TEXT;
    case DomainConstants.TRANSACTION_PUNISH_TELESALE:
      return texts.TELESALE_TRANSACTION_TYPE_PUNISH_TELESALE_TEXT;
  }
  return "";
}

export const isAmountPositive = (transaction: Transaction) =>
  isFromCall(transaction) ||
  transaction.type === DomainConstants.TRANSACTION_SYSTEM_CANCEL_WITHDRAW ||
  transaction.type === DomainConstants.TRANSACTION_TEAM_BONUS;

export const amountText = (transaction: Transaction) =>
  (isAmountPositive(transaction) ? "+" : "-") + MoneyHelper.toString(transaction.amount);

/** The experience points that the agent has earned with the call. Empty if there are none. */
export function expText(transaction: Transaction): string {
  const exp = transaction.call?.exp;
  return isFromCall(transaction) && typeof exp === "number" ? `+${exp}` : "";
}

/** The job and the call that the agent has earned the money with. */
export function sourceText(transaction: Transaction, texts: TextTable): string {
  if (!isFromCall(transaction)) return "";
  const { job, call } = transaction;
  return [
    job && `${texts.TELESALE_TRANSACTION_TYPE_ADD_BALANCE_TELESALE_FROM_JOB_TEXT} #${job.id}`,
    call && `${texts.TELESALE_TRANSACTION_TYPE_ADD_BALANCE_TELESALE_FROM_CALL_TEXT} #${call.id}`,
  ]
    .filter(Boolean)
    .join(", ");
}

/** Translates the two phrases that servers always send in English. */
export const descriptionText = ({ desc }: Transaction, texts: TextTable) =>
  (desc ?? "")
    .replace("Bonus for call", texts.TELESALE_TRANSACTION_DESCRIPTION_CALL_BONUS_TEXT)
    .replace("Enquiry ID", texts.TELESALE_TRANSACTION_DESCRIPTION_ENQUIRY_ID_TEXT);
