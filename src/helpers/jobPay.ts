import type { ListedJob } from "../api/records/job";
import { MoneyHelper } from "./MoneyHelper";
import { ValidationHelper } from "./ValidationHelper";

/** What the agent earns for one call, written as money; the empty text when the server does not tell. */
export function payPerCall({
  price,
  commission,
  promotion,
}: Pick<ListedJob, "price" | "commission" | "promotion">): string {
  if (typeof price !== "number" || typeof commission !== "number") return "";
  return MoneyHelper.toString(price * (1 - commission) * (promotion || 1));
}

/** What a converted call earns in addition; 0 without a bonus. */
export function convertedBonus({
  settings,
  converted_bonus,
}: Pick<ListedJob, "settings" | "converted_bonus">): number {
  const bonus = settings?.converted_bonus;
  return (ValidationHelper.checkNumber(bonus) ? Number.parseInt(String(bonus), 10) : converted_bonus) || 0;
}
