import { useEffect, useRef, useState } from "react";

/** The response of a server with numbered pages. */
export interface Paged<T> {
  data: T[];
  current_page: number;
  last_page: number;
  total?: number;
}

/** A part of a list. `next` is the cursor of the following part, such as a row or a time; null after the last part. */
export interface ListPart<Row, From> {
  rows: Row[];
  next: From | null;
  total?: number;
}

function toPart<Row, From>(answer: Paged<Row> | ListPart<Row, From>, from: From): ListPart<Row, From> {
  const part =
    "data" in answer
      ? {
          rows: answer.data,
          next: (from as number) < answer.last_page ? (((from as number) + 1) as From) : null,
          total: answer.total,
        }
      : answer;
  if (!Array.isArray(part.rows)) throw new Error("The page contains no list");
  return part;
}

/** A row with an id that is unique in its list. */
export type ListRow = { id: string | number } | { uid: string | number } | { FeedKey: string };

function idOf(row: ListRow): string | undefined {
  const { id, uid, FeedKey } = Object(row);
  return (id ?? uid ?? FeedKey)?.toString();
}

/** The rows that are not in `shown` yet, without duplicates. */
function newRows<Row extends ListRow>(rows: Row[], shown: Row[]): Row[] {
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
  /** The rows are hidden until the refresh replaces them or fails. */
  refreshing: boolean;
}

const emptyList = (filter: string | number) => ({
  filter,
  rows: [],
  total: undefined,
  loading: true,
  failed: false,
  refreshing: false,
});

/**
 * An infinite list that loads one part at a time. A refresh or a new `filter` discards the pending response and
 * restarts from the beginning. After a failed request the rows stay, and the next `loadMore` or `refresh` retries.
 * New rows on the server push older ones onto the next page, so rows that are already in the list are left out.
 *
 * @param load returns a numbered page or a `ListPart`
 * @param filter identifies the request parameters of `load`; the list restarts when it changes
 * @param first the cursor of the first part: page 1, unless the list has no page numbers
 */
export function usePagedList<Row extends ListRow, From = number>(
  load: (from: From) => Promise<Paged<Row> | ListPart<Row, From>>,
  filter: string | number = "",
  first = 1 as From,
) {
  const [state, setState] = useState<ListState<Row>>(() => emptyList(filter));
  const latest = useRef({ load, filter, rows: state.rows });
  useEffect(() => {
    latest.current = { load, filter, rows: state.rows };
  });
  // The latest request. Responses to earlier ones are outdated and ignored.
  const request = useRef<object | null>(null);
  /** The cursor of the next part; null after the last part. */
  const next = useRef<{ from: From } | null>({ from: first });

  const ask = async (from: From, isRefresh = false) => {
    const { load, filter } = latest.current;
    const current = {};
    request.current = current;
    setState((before) =>
      before.filter === filter
        ? { ...before, loading: true, failed: false, refreshing: isRefresh }
        : emptyList(filter),
    );
    const loadPart = async () => {
      let at = from;
      let part = toPart(await load(at), at);
      const isKnown = () => newRows(part.rows, isRefresh ? [] : latest.current.rows).length === 0;
      // A list calls `loadMore` only after it has grown, so a part without new rows is followed by the next at once.
      while (request.current === current && part.next !== null && part.next !== at && isKnown()) {
        at = part.next;
        part = toPart(await load(at), at);
      }
      return part;
    };
    const part = await loadPart().catch(() => null);
    if (request.current !== current) return;
    if (part) {
      next.current = part.next === null ? null : { from: part.next };
      setState((before) => ({
        filter,
        rows: isRefresh ? newRows(part.rows, []) : [...before.rows, ...newRows(part.rows, before.rows)],
        total: part.total,
        loading: false,
        failed: false,
        refreshing: false,
      }));
    } else {
      setState((before) => ({ ...before, loading: false, failed: true, refreshing: false }));
    }
    request.current = null;
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new filter restarts the list
  useEffect(() => {
    next.current = { from: first };
    ask(first, true);
    return () => {
      request.current = null;
    };
  }, [filter]);

  const { rows, total, loading, failed, refreshing } = state.filter === filter ? state : emptyList(filter);
  return {
    rows: refreshing ? [] : rows,
    total,
    loading,
    failed,
    refresh: () => {
      ask(first, true);
    },
    loadMore: () => {
      if (!request.current && next.current) ask(next.current.from);
    },
    /** Updates the rows after a live event: a row was added, changed or removed. */
    change: (update: (rows: Row[]) => Row[]) => {
      setState((before) => ({ ...before, rows: newRows(update(before.rows), []) }));
    },
  };
}
