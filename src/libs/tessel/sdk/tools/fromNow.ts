import { inLargestUnit } from "kit/sdk/dates";

/**
 * Returns a text such as "5 minutes ago". Both times are in milliseconds. `time` can be in the future if the phone's
 * clock is behind the server's: then the text is "just now".
 */
export function fromNow(time: number, now: number): string {
  const { count, unit } = inLargestUnit(Math.max(0, Math.round((now - time) / 1000)));
  if (unit === "SECOND") return "just now";
  return `${count} ${unit.toLowerCase()}${count > 1 ? "s" : ""} ago`;
}
