import { useEffect, useRef, useState } from "react";

/** A page as servers that number their pages answer it. */
export interface Paged<T> {
  data: T[];
  current_page: number;
  last_page: number;
  total?: number;
}

/** A part of a list, and what the next part is asked by, such as its last row or a time; null after the last. */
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
  if (!Array.isArray(part.rows)) throw new Error("The page holds no list");
  return part;
}

/** Has something that it is known by, wherever it stands in a list. */
export type ListRow = { id: string | number } | { uid: string | number } | { FeedKey: string };

function idOf(row: ListRow): string | undefined {
  const { id, uid, FeedKey } = Object(row);
  return (id ?? uid ?? FeedKey)?.toString();
}

/** Those of the rows that do not show already, each once. */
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
  /** The last answer did not come. */
  failed: boolean;
  /** The rows wait out of sight for an answer that takes their place, or for none. */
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
 * A list that grows part by part, one at a time. A refresh, or a new `filter`, drops the answer still under way
 * and starts from the beginning. What fails keeps the rows and waits for the next `loadMore` or `refresh`.
 * What is new on the server moves rows on to the next part: a row that shows already is not shown again.
 *
 * @param load answers a numbered page or a `ListPart`
 * @param filter a text or number that stands for everything `load` asks by
 * @param first what `load` is given for the beginning of the list: page 1, unless the list has no numbers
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
  // The request whose answer counts; every other answer comes too late.
  const request = useRef<object | null>(null);
  /** null after the last part. */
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
      // A list that does not grow would not ask for more.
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

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new filter starts the list again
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
    /** Takes in what has happened since: a new row, another state of one, or that one is gone. */
    change: (update: (rows: Row[]) => Row[]) => {
      setState((before) => ({ ...before, rows: newRows(update(before.rows), []) }));
    },
  };
}
