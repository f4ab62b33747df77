/** The number of successful and failed calls in a period. */
export interface CallNumbers {
  success: number;
  fail: number;
}

/** Rounds to one decimal, halves up. `toFixed` alone would round some halves down. */
const toPercentage = (count: number, total: number) =>
  `${(Math.round((count * 1000) / total) / 10).toFixed(1)}%`;

/** The shares as texts such as "33.3%", or null if there are no calls. */
export function getShareTexts({ success, fail }: CallNumbers) {
  const total = success + fail;
  return total === 0 ? null : { success: toPercentage(success, total), fail: toPercentage(fail, total) };
}

/** The share of failed calls, from 0 to 1. */
export function getFailShare({ success, fail }: CallNumbers): number {
  const total = success + fail;
  return total === 0 ? 0 : fail / total;
}

// SVG draws no arc that ends where it starts, so a full circle has a tiny gap.
const MAX_ARC_LENGTH = 0.99999;

/**
 * Returns the SVG path of a slice of a circle. `from` and `to` are measured clockwise from the top; 1 is a full turn.
 */
export function generateArc(centre: number, radius: number, from: number, to: number): string {
  const length = Math.min(to - from, MAX_ARC_LENGTH);
  if (length <= 0) return "";
  const getPoint = (share: number) => {
    const angle = 2 * Math.PI * share;
    return `${(centre + radius * Math.sin(angle)).toFixed(3)} ${(centre - radius * Math.cos(angle)).toFixed(3)}`;
  };
  const arc = `A ${radius} ${radius} 0 ${length > 0.5 ? 1 : 0} 1 ${getPoint(from + length)}`;
  return `M ${centre} ${centre} L ${getPoint(from)} ${arc}`;
}
