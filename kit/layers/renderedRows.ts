/** The rendered rows of a list, and the heights of the empty blocks that replace the rows before and after them. */
export interface RenderedRows {
  /** Index of the first rendered row. */
  first: number;
  last: number;
  /** The height of the empty block before the rendered rows, in pixels. */
  before: number;
  after: number;
}

/** The heights of the rows, by their keys. A row that was never rendered gets the average height. */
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
export function findRowsBetween(
  rendered: RenderedRows,
  [from, to]: [number, number],
  count: number,
  sizeOf: (index: number) => number,
  average: number,
): RenderedRows {
  let { first } = rendered;
  let start = rendered.before;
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
 * Enlarges the empty space before the rendered rows if it is much smaller than the rows that belong there. This happens
 * if their heights were overestimated. Without enough space, the user could not scroll up to the first row.
 */
export function withEnoughSpaceBefore(rendered: RenderedRows, average: number): RenderedRows {
  const expectedSpace = rendered.first * average;
  return rendered.before < expectedSpace / 2 ? { ...rendered, before: expectedSpace } : rendered;
}

/** Finds the rendered rows again after other rows were added, removed or moved. */
export function findRenderedRows<Item>(
  rendered: RenderedRows,
  previousData: readonly Item[],
  data: readonly Item[],
  keyOf: (item: Item, index: number) => string,
): RenderedRows {
  const keys = previousData
    .slice(rendered.first, rendered.last + 1)
    .map((item, index) => keyOf(item, rendered.first + index));
  const isInPlace = (index: number) => {
    const item = data[rendered.first + index];
    return item !== undefined && keyOf(item, rendered.first + index) === keys[index];
  };
  if (isInPlace(0) && isInPlace(keys.length - 1)) return rendered;

  const newIndexes = new Map(data.map((item, index) => [keyOf(item, index), index]));
  const shifts = keys.flatMap((key, index) => {
    const newIndex = newIndexes.get(key);
    return newIndex === undefined ? [] : [newIndex - rendered.first - index];
  });
  // The median ignores single rows that were moved to another place in the list.
  const medianShift = shifts.sort((one, other) => one - other)[shifts.length >> 1] ?? 0;
  const first = Math.max(0, rendered.first + medianShift);
  // The rendered rows were removed, and the list is too short for their position: start at the first row.
  if (first >= data.length) return { first: 0, last: rendered.last - rendered.first, before: 0, after: 0 };
  return { ...rendered, first, last: rendered.last + medianShift };
}
