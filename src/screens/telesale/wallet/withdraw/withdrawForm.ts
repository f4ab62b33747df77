import type { WithdrawCreateRequest } from "../../../../api/records/wallet";
import { Config } from "../../../../Config";
import { MoneyHelper } from "../../../../helpers/MoneyHelper";
import type { TextTable } from "../../../../languages/TextTables";

export interface WithdrawForm {
  bankName: string;
  bankBranch: string;
  accountName: string;
  accountNumber: string;
  /** Without thousands separators. */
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
 * Returns the amount in an input's text. Leading zeros are removed, except after the cursor: the agent may have
 * deleted the first digit to type another one.
 */
export function parseAmount(text: string, lengthAfterCursor: number): string {
  const cursor = text.length - lengthAfterCursor;
  const digits = (part: string) => part.replaceAll(",", "");
  return digits(text.slice(0, cursor)).replace(/^0+(?=\d)/, "") + digits(text.slice(cursor));
}

/** Adds thousands separators. Returns an empty text if the input is not an amount. */
export const formatAmount = (amount: string): string =>
  /^\d+$/.test(amount) ? MoneyHelper.groupDigits(amount) : MoneyHelper.toString(amount);

/** Returns the error text for the first invalid field, or null if the form can be sent. */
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
  // This condition is also true for NaN, so text that is not a number is rejected.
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
  // An agent may paste "1e6". It is shown and validated as 1,000,000, so it is also sent in plain digits.
  amount: String(Number(form.amount)),
});
