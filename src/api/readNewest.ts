import type { Paged } from "./records/common";

interface Options<Row> {
  /**
   * Reads at least all rows since this time, which has the unit of `timeOf`. By default, only the newest rows are
   * needed.
   */
  since?: number;
  /** Stops reading once a row matches. */
  isFound?: (row: Row) => boolean;
}

/** The sort order of a list, by the times of its rows. A row without a time (NaN) makes the list unsorted. */
function sortOrderOf(times: readonly number[]): "oldest first" | "newest first" | "unsorted" {
  const steps = times.slice(1).map((time, index) => time - Number(times[index]));
  if (steps.every((step) => step >= 0)) return "oldest first";
  return steps.every((step) => step <= 0) ? "newest first" : "unsorted";
}

/**
 * Reads the newest rows of a paged list. Some servers send the newest rows first, others the oldest, so the first and
 * the last page are read to find out. Then the other pages are read, starting from the newest rows, until a page
 * contains a row that is older than needed. If the list is unsorted, all pages are read. Rows may be added between two
 * requests.
 *
 * @param getPage requests pages of ten rows, like the lists on the screens: a server may support no other page size
 */
export async function readNewest<Row>(
  getPage: (page: number) => Promise<Paged<Row>>,
  timeOf: (row: Row) => number,
  { since = Number.POSITIVE_INFINITY, isFound = () => false }: Options<Row> = {},
): Promise<Row[]> {
  const rows: Row[] = [];
  let pageCount = 1;
  const readPage = async (page: number) => {
    const { data, last_page } = await getPage(page);
    rows.push(...data);
    pageCount = last_page;
    return data;
  };

  const firstPageRows = await readPage(1);
  let lastPageRows = firstPageRows;
  let lastPageNumber = 1;
  while (lastPageNumber < pageCount && !rows.some(isFound)) {
    lastPageNumber = pageCount;
    lastPageRows = await readPage(lastPageNumber);
  }
  if (lastPageNumber < 3) return rows;

  const times = rows.map(timeOf);
  const order = sortOrderOf(times);
  const isReversed = order === "oldest first";
  // By default, all rows with the newest time are needed. Several rows can have the same time, so the next page may
  // contain more of them.
  const oldestNeeded = Math.min(since, Math.max(...times));
  let pageRows = isReversed ? lastPageRows : firstPageRows;
  // If the oldest rows come first, the pages are read backwards. Otherwise they are read forwards, including the last
  // page a second time, because rows that were added meanwhile may have pushed others onto it.
  for (
    let page = isReversed ? lastPageNumber - 1 : 2;
    page > 1 && page <= pageCount;
    page += isReversed ? -1 : 1
  ) {
    if (rows.some(isFound)) break;
    if (order !== "unsorted" && pageRows.some((row) => timeOf(row) < oldestNeeded)) break;
    pageRows = await readPage(page);
  }
  return rows;
}
