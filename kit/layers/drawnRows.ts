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

/** Where rows were taken for larger than they are, the way back to the first one would end before it. */
export function withWayBack(drawn: DrawnRows, average: number): DrawnRows {
  const expected = drawn.first * average;
  return drawn.before < expected / 2 ? { ...drawn, before: expected } : drawn;
}

/** The same rows after others have come, gone or moved before them. */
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
  // Single rows may have gone elsewhere: the one in the middle moved as most did.
  const move = moves.sort((one, other) => one - other)[moves.length >> 1] ?? 0;
  const first = Math.max(0, drawn.first + move);
  // What shows is gone, and the list has become shorter than the way to it.
  if (first >= data.length) return { first: 0, last: drawn.last - drawn.first, before: 0, after: 0 };
  return { ...drawn, first, last: drawn.last + move };
}
