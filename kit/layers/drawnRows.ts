/** The rows that a list draws, and the space that those before and after them take. */
export interface DrawnRows {
  first: number;
  last: number;
  before: number;
  after: number;
}

/** What is known of the rows' sizes; the others count as the average. */
export class RowSizes {
  private readonly sizes = new Map<string, number>();
  private total = 0;

  get average(): number {
    return this.sizes.size ? this.total / this.sizes.size : 0;
  }

  of(key: string): number {
    return this.sizes.get(key) ?? this.average;
  }

  set(key: string, size: number): void {
    this.total += size - (this.sizes.get(key) ?? 0);
    this.sizes.set(key, size);
  }
}

/**
 * The rows between two distances from the list's beginning. Goes on from those that are drawn, so that it looks
 * only at the rows in between, however many there are.
 */
export function rowsBetween(
  drawn: DrawnRows,
  [from, to]: [number, number],
  count: number,
  sizeOf: (index: number) => number,
  average: number,
): DrawnRows {
  let first = Math.min(drawn.first, count - 1);
  let before = drawn.before;
  // Whoever is at the beginning must see the first row, whatever the sizes were thought to be.
  while (first > 0 && (before > from || from <= 0)) {
    first -= 1;
    before -= sizeOf(first);
  }
  if (first === 0) before = 0;
  while (first < count - 1 && before + sizeOf(first) <= from) {
    before += sizeOf(first);
    first += 1;
  }
  before = Math.max(0, before);
  let last = first;
  let end = before + sizeOf(first);
  while (last < count - 1 && end < to) {
    last += 1;
    end += sizeOf(last);
  }
  return { first, last, before, after: (count - 1 - last) * average };
}
