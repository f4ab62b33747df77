import type { Paged } from "./records/common";

interface Wanted<Row> {
  /** Nothing that is older matters. */
  since?: number;
  /** Once it is there, the rest does not matter either. */
  isFound?: (row: Row) => boolean;
}

/**
 * The newest rows of a list that one server sorts this way and another that way: those of its first and its last
 * page, and from the end with the newest ones on until one is older than `since`. Where their times tell no order,
 * all rows. New ones may arrive between two answers.
 *
 * @param getPage asks for ten rows, as the lists on the screens do: a server may know no other size
 */
export async function readNewest<Row>(
  getPage: (page: number) => Promise<Paged<Row>>,
  timeOf: (row: Row) => number,
  { since = Number.POSITIVE_INFINITY, isFound = () => false }: Wanted<Row> = {},
): Promise<Row[]> {
  const rows: Row[] = [];
  let count = 1;
  const read = async (page: number) => {
    const { data, last_page } = await getPage(page);
    rows.push(...data);
    count = last_page;
    return data;
  };

  const first = await read(1);
  let last = first;
  let end = 1;
  while (end < count && !rows.some(isFound)) {
    end = count;
    last = await read(end);
  }
  if (end < 3) return rows;

  const times = rows.map(timeOf);
  const steps = times.slice(1).map((time, index) => time - Number(times[index]));
  const rises = steps.every((step) => step >= 0);
  const isSorted = rises || steps.every((step) => step <= 0);
  // The next page may hold more rows of the newest second.
  const isOld = (row: Row) => timeOf(row) < Math.min(since, Math.max(...times));
  let newest = rises ? last : first;
  // What new rows push on lands on the last page, which is therefore read again.
  for (let page = rises ? end - 1 : 2; page > 1 && page <= count; page += rises ? -1 : 1) {
    if (rows.some(isFound) || (isSorted && newest.some(isOld))) break;
    newest = await read(page);
  }
  return rows;
}
