import type { WithdrawCreateRequest } from "../../../../api/records/wallet";
import { Config } from "../../../../Config";
import { MoneyHelper } from "../../../../helpers/MoneyHelper";
import type { TextTable } from "../../../../languages/TextTables";

/** What the agent types. */
export interface WithdrawForm {
  bankName: string;
  bankBranch: string;
  accountName: string;
  accountNumber: string;
  /** Without separators. */
  amount: string;
}

export const emptyForm: WithdrawForm = {
  bankName: "",
  bankBranch: "",
  accountName: "",
  accountNumber: "",
  amount: "",
};

/**
 * The amount in its field's text. Zeros in front of it go, but not those behind the cursor: there the agent is
 * about to put another first digit.
 */
export function parseAmount(text: string, lengthAfterCursor: number): string {
  const cursor = text.length - lengthAfterCursor;
  const digits = (part: string) => part.replaceAll(",", "");
  return digits(text.slice(0, cursor)).replace(/^0+(?=\d)/, "") + digits(text.slice(cursor));
}

/** With separators; nothing for what is no amount. */
export const formatAmount = (amount: string): string =>
  /^\d+$/.test(amount) ? MoneyHelper.groupDigits(amount) : MoneyHelper.toString(amount);

/** Why the form cannot be sent: its first fault from above; null when it has none. */
export function validateWithdrawal(form: WithdrawForm, balance: number, texts: TextTable): string | null {
  const { MIN, DEVIDE_BY } = Config.WITHDRAW.AMOUNT;
  const amount = Number(form.amount);
  if (!form.bankName) return texts.TELESALE_WITHDRAW_FORM_BANK_NAME_EMPTY_ERROR_TEXT;
  if (!form.bankBranch) return texts.TELESALE_WITHDRAW_FORM_BANK_BRANCH_EMPTY_ERROR_TEXT;
  if (!form.accountName) return texts.TELESALE_WITHDRAW_FORM_ACCOUNT_NAME_EMPTY_ERROR_TEXT;
  if (!form.accountNumber) return texts.TELESALE_WITHDRAW_FORM_ACCOUNT_NUMBER_EMPTY_ERROR_TEXT;
  if (!form.amount) return texts.TELESALE_WITHDRAW_FORM_AMOUNT_EMPTY_ERROR_TEXT;
  if (amount < MIN) {
    return `${texts.TELESALE_WITHDRAW_FORM_AMOUNT_MIN_ERROR_TEXT} ${MoneyHelper.toString(MIN)}`;
  }
  // Also what is no number at all.
  if (amount % DEVIDE_BY !== 0) {
    return `${texts.TELESALE_WITHDRAW_FORM_AMOUNT_DEVIDE_BY_ERROR_TEXT} ${MoneyHelper.toString(DEVIDE_BY)}`;
  }
  if (amount > balance) {
    return `${texts.TELESALE_WITHDRAW_FORM_AMOUNT_MAX_ERROR_TEXT} ${MoneyHelper.toString(balance)}`;
  }
  return null;
}

export const toRequest = (form: WithdrawForm): WithdrawCreateRequest => ({
  bank_name: form.bankName,
  bank_branch: form.bankBranch,
  bank_account_name: form.accountName,
  bank_account_number: form.accountNumber,
  // The amount that was checked and shown: a pasted "1e6" is a number, too.
  amount: String(Number(form.amount)),
});
