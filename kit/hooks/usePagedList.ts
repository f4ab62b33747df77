import { useEffect, useRef, useState } from "react";

/** One page of a list, as servers with numbered pages return it. */
export interface Paged<T> {
  data: T[];
  current_page: number;
  last_page: number;
  total?: number;
}

/**
 * A part of a list without page numbers. `next` is the cursor that loads the following part, for example a time. It is
 * null after the last part.
 */
export interface ListPart<Row, Cursor> {
  rows: Row[];
  next: Cursor | null;
  total?: number;
}

function parsePart<Row, Cursor>(
  response: Paged<Row> | ListPart<Row, Cursor>,
  cursor: Cursor,
): ListPart<Row, Cursor> {
  const part =
    "data" in response
      ? {
          rows: response.data,
          next: (cursor as number) < response.last_page ? (((cursor as number) + 1) as Cursor) : null,
          total: response.total,
        }
      : response;
  if (!Array.isArray(part.rows)) throw new Error("The page contains no list");
  return part;
}

/** A row with an id that is unique in its list. */
export type ListRow = { id: string | number } | { uid: string | number } | { FeedKey: string };

function idOf(row: ListRow): string | undefined {
  const { id, uid, FeedKey } = Object(row);
  return (id ?? uid ?? FeedKey)?.toString();
}

/** Returns the rows that are not in `shown` yet, without duplicates. */
function findNewRows<Row extends ListRow>(rows: Row[], shown: Row[]): Row[] {
  const ids = new Set(shown.map(idOf));
  return rows.filter((row) => {
    const id = idOf(row);
    if (id === undefined) return true;
    const isNew = !ids.has(id);
    ids.add(id);
    return isNew;
  });
}

interface ListState<Row> {
  filter: string | number;
  rows: Row[];
  total: number | undefined;
  loading: boolean;
  /** The last request failed. */
  failed: boolean;
  /** Whether a refresh is running. It hides the rows, which are shown again if the refresh fails. */
  refreshing: boolean;
}

const createEmptyList = (filter: string | number) => ({
  filter,
  rows: [],
  total: undefined,
  loading: true,
  failed: false,
  refreshing: false,
});

/**
 * An infinite list that loads one part at a time. A refresh or a new `filter` discards the pending response and
 * restarts from the beginning. After a failed request the rows stay, and the next `loadMore` or `refresh` retries. When
 * rows are added on the server, the next page repeats some rows that are already in the list. These duplicates are left
 * out.
 *
 * @param load returns a numbered page or a `ListPart`
 * @param filter identifies the request parameters of `load`; the list restarts when it changes
 * @param firstCursor the cursor of the first part: page 1, unless the list has no page numbers
 */
export function usePagedList<Row extends ListRow, Cursor = number>(
  load: (cursor: Cursor) => Promise<Paged<Row> | ListPart<Row, Cursor>>,
  filter: string | number = "",
  firstCursor = 1 as Cursor,
) {
  const [state, setState] = useState<ListState<Row>>(() => createEmptyList(filter));
  const latest = useRef({ load, filter, rows: state.rows });
  useEffect(() => {
    latest.current = { load, filter, rows: state.rows };
  });
  // The latest request. Responses to earlier ones are outdated and ignored.
  const latestRequest = useRef<object | null>(null);
  /** The cursor of the next part; null after the last part. */
  const nextCursor = useRef<{ value: Cursor } | null>({ value: firstCursor });

  const loadFrom = async (startCursor: Cursor, isRefresh = false) => {
    const { load, filter } = latest.current;
    const ownRequest = {};
    latestRequest.current = ownRequest;
    setState((before) =>
      before.filter === filter
        ? { ...before, loading: true, failed: false, refreshing: isRefresh }
        : createEmptyList(filter),
    );
    const loadPart = async () => {
      let cursor = startCursor;
      let part = parsePart(await load(cursor), cursor);
      const hasNoNewRows = () => findNewRows(part.rows, isRefresh ? [] : latest.current.rows).length === 0;
      // The list on the screen runs `loadMore` only when it has grown or is scrolled. A part without new rows does not
      // make it grow, so the next part is loaded at once.
      while (
        latestRequest.current === ownRequest &&
        part.next !== null &&
        part.next !== cursor &&
        hasNoNewRows()
      ) {
        cursor = part.next;
        part = parsePart(await load(cursor), cursor);
      }
      return part;
    };
    const part = await loadPart().catch(() => null);
    if (latestRequest.current !== ownRequest) return;
    if (part) {
      nextCursor.current = part.next === null ? null : { value: part.next };
      setState((before) => ({
        filter,
        rows: isRefresh
          ? findNewRows(part.rows, [])
          : [...before.rows, ...findNewRows(part.rows, before.rows)],
        total: part.total,
        loading: false,
        failed: false,
        refreshing: false,
      }));
    } else {
      setState((before) => ({ ...before, loading: false, failed: true, refreshing: false }));
    }
    latestRequest.current = null;
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new filter restarts the list
  useEffect(() => {
    nextCursor.current = { value: firstCursor };
    loadFrom(firstCursor, true);
    return () => {
      latestRequest.current = null;
    };
  }, [filter]);

  const { rows, total, loading, failed, refreshing } =
    state.filter === filter ? state : createEmptyList(filter);
  return {
    rows: refreshing ? [] : rows,
    total,
    loading,
    failed,
    refresh: () => {
      loadFrom(firstCursor, true);
    },
    loadMore: () => {
      if (!latestRequest.current && nextCursor.current) loadFrom(nextCursor.current.value);
    },
    /** Updates the rows after a live event: a row was added, changed or removed. */
    change: (update: (rows: Row[]) => Row[]) => {
      setState((before) => ({ ...before, rows: findNewRows(update(before.rows), []) }));
    },
  };
}
