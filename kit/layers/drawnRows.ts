/** The rendered rows of a list, and the heights of the empty blocks that replace the rows before and after them. */
export interface DrawnRows {
  /** Index of the first rendered row. */
  first: number;
  last: number;
  /** In pixels. */
  before: number;
  after: number;
}

/** The measured heights of the rows, by their keys. For rows that were never rendered, the average is used. */
export class RowSizes {
  private readonly sizes = new Map<string, number>();
  private total = 0;

  get average(): number {
    return this.sizes.size ? Math.round(this.total / this.sizes.size) : 0;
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
 * Finds the rows to render between two distances from the start of the list. The search starts at the rows that are
 * rendered now, so that its duration depends on the scrolled distance, not on the length of the list.
 */
export function rowsBetween(
  drawn: DrawnRows,
  [from, to]: [number, number],
  count: number,
  sizeOf: (index: number) => number,
  average: number,
): DrawnRows {
  let { first } = drawn;
  let start = drawn.before;
  while (first > 0 && start > from) {
    first -= 1;
    start -= sizeOf(first);
  }
  while (first < count - 1 && start + sizeOf(first) <= from) {
    start += sizeOf(first);
    first += 1;
  }
  let last = first;
  let end = start + sizeOf(first);
  while (last < count - 1 && end < to) {
    last += 1;
    end += sizeOf(last);
  }
  return { first, last, before: first === 0 ? 0 : Math.max(0, start), after: (count - 1 - last) * average };
}

/**
 * Enlarges the space before the rendered rows if it is much too small, because the heights of rows were overestimated.
 * Otherwise, scrolling up would end before the first row.
 */
export function withWayBack(drawn: DrawnRows, average: number): DrawnRows {
  const expected = drawn.first * average;
  return drawn.before < expected / 2 ? { ...drawn, before: expected } : drawn;
}

/** Finds the rendered rows again after other rows were added, removed or moved. */
export function followRows<Item>(
  drawn: DrawnRows,
  former: readonly Item[],
  data: readonly Item[],
  keyOf: (item: Item, index: number) => string,
): DrawnRows {
  const keys = former
    .slice(drawn.first, drawn.last + 1)
    .map((item, index) => keyOf(item, drawn.first + index));
  const isInPlace = (index: number) => {
    const item = data[drawn.first + index];
    return item !== undefined && keyOf(item, drawn.first + index) === keys[index];
  };
  if (isInPlace(0) && isInPlace(keys.length - 1)) return drawn;

  const places = new Map(data.map((item, index) => [keyOf(item, index), index]));
  const moves = keys.flatMap((key, index) => {
    const place = places.get(key);
    return place === undefined ? [] : [place - drawn.first - index];
  });
  // Single rows may have moved on their own, so the median is used.
  const move = moves.sort((one, other) => one - other)[moves.length >> 1] ?? 0;
  const first = Math.max(0, drawn.first + move);
  // The rendered rows were removed, and the list is too short for their position: start at the first row.
  if (first >= data.length) return { first: 0, last: drawn.last - drawn.first, before: 0, after: 0 };
  return { ...drawn, first, last: drawn.last + move };
}
