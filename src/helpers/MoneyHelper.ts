function formatMoney(
  amount: unknown,
  decimals?: number | null,
  decimalSeparator?: string | null,
  thousandsSeparator?: string | null,
): string {
  const value = Number(amount);
  const count = Math.abs(decimals ?? 2);
  const digits = toFixedDigits(Number.isFinite(value) ? Math.abs(value) : 0, Number.isNaN(count) ? 2 : count);
  const [integer = "0", fraction] = digits.split(".");

  const sign = value < 0 && /[1-9]/.test(digits) ? "-" : "";
  return (
    sign +
    groupDigits(integer, thousandsSeparator ?? ",") +
    (fraction ? (decimalSeparator ?? ".") + fraction : "")
  );
}

function groupDigits(digits: string, separator = ","): string {
  return digits.replace(/\B(?=(?:\d{3})+$)/g, () => separator);
}

/** Like `toFixed`, but without the exponential notation that `toFixed` uses from 1e21 on. */
function toFixedDigits(magnitude: number, count: number): string {
  return magnitude < 1e21
    ? magnitude.toFixed(count)
    : BigInt(magnitude).toString() + (count > 0 ? `.${"0".repeat(count)}` : "");
}

export const MoneyHelper = {
  formatMoney,
  groupDigits,

  /** The amount without decimals, with "," between thousands. Empty if it is not a number. */
  toString(amount?: unknown): string {
    const isAmount = amount !== undefined && amount !== null && amount !== false && amount !== "";
    return isAmount && Number.isFinite(Number(amount)) ? formatMoney(amount, 0) : "";
  },
};
