import { inLargestUnit } from "kit/sdk/dates";

/** "5 minutes ago"; both times in milliseconds. The clocks of phones may be behind the service's. */
export function fromNow(time: number, now: number): string {
  const { count, unit } = inLargestUnit(Math.max(0, Math.round((now - time) / 1000)));
  if (unit === "SECOND") return "just now";
  return `${count} ${unit.toLowerCase()}${count > 1 ? "s" : ""} ago`;
}
