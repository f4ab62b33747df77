import type { ListedJob } from "../api/records/job";
import { MoneyHelper } from "./MoneyHelper";
import { ValidationHelper } from "./ValidationHelper";

/** The agent's formatted pay for one call. Empty if the job has no price or commission. */
export function payPerCall({
  price,
  commission,
  promotion,
}: Pick<ListedJob, "price" | "commission" | "promotion">): string {
  if (typeof price !== "number" || typeof commission !== "number") return "";
  return MoneyHelper.toString(price * (1 - commission) * (promotion || 1));
}

/** The additional pay for a converted call; 0 if there is none. */
export function convertedBonus({
  settings,
  converted_bonus,
}: Pick<ListedJob, "settings" | "converted_bonus">): number {
  const bonus = settings?.converted_bonus;
  return (ValidationHelper.checkNumber(bonus) ? Number.parseInt(String(bonus), 10) : converted_bonus) || 0;
}
