/** How the calls of a period ended. */
export interface CallNumbers {
  success: number;
  fail: number;
}

/** A half goes up. `toFixed` alone would take some halves down. */
const percentOf = (count: number, total: number) =>
  `${(Math.round((count * 1000) / total) / 10).toFixed(1)}%`;

/** The shares as they are written; null while there are no calls to share. */
export function shareTexts({ success, fail }: CallNumbers) {
  const total = success + fail;
  return total === 0 ? null : { success: percentOf(success, total), fail: percentOf(fail, total) };
}

/** The part of the ring that stands for failed calls, from 0 to 1. */
export function failShare({ success, fail }: CallNumbers): number {
  const total = success + fail;
  return total === 0 ? 0 : fail / total;
}

// A slice that ends where it begins draws nothing.
const almostFullCircle = 0.99999;

/**
 * A slice of a disc as path data, clockwise. Shares count from twelve o'clock, 1 being the full circle.
 */
export function generateArc(centre: number, radius: number, from: number, to: number): string {
  const length = Math.min(to - from, almostFullCircle);
  if (length <= 0) return "";
  const point = (share: number) => {
    const angle = 2 * Math.PI * share;
    return `${(centre + radius * Math.sin(angle)).toFixed(3)} ${(centre - radius * Math.cos(angle)).toFixed(3)}`;
  };
  const arc = `A ${radius} ${radius} 0 ${length > 0.5 ? 1 : 0} 1 ${point(from + length)}`;
  return `M ${centre} ${centre} L ${point(from)} ${arc}`;
}
