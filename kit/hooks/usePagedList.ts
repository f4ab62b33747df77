import { useEffect, useRef, useState } from "react";

/** A page as servers answer it. */
export interface Paged<T> {
  data: T[];
  current_page: number;
  last_page: number;
  total?: number;
}

interface ListState<Row> {
  filter: string | number;
  rows: Row[];
  total: number | undefined;
  loading: boolean;
}

const emptyList = (filter: string | number) => ({ filter, rows: [], total: undefined, loading: true });

/**
 * A list that grows page by page. One page is under way at a time. A refresh, or a new `filter`, drops the
 * answer still under way and starts from page 1. A failed page keeps the rows and waits for the next
 * `loadMore` or `refresh`.
 *
 * @param filter a text or number that stands for everything `loadPage` asks by
 */
export function usePagedList<Row>(
  loadPage: (page: number) => Promise<Paged<Row>>,
  filter: string | number = "",
) {
  const [state, setState] = useState<ListState<Row>>(() => emptyList(filter));
  const latest = useRef({ loadPage, filter });
  useEffect(() => {
    latest.current = { loadPage, filter };
  });
  // The request whose answer counts; every other answer comes too late.
  const request = useRef<object | null>(null);
  /** null after the last page. */
  const nextPage = useRef<number | null>(1);

  const load = async (page: number) => {
    const { loadPage, filter } = latest.current;
    const current = {};
    request.current = current;
    nextPage.current = page;
    setState((before) => (page === 1 ? emptyList(filter) : { ...before, loading: true }));
    try {
      const { data, current_page, last_page, total } = await loadPage(page);
      if (!Array.isArray(data)) throw new Error("The page holds no list");
      if (request.current !== current) return;
      nextPage.current = current_page < last_page ? page + 1 : null;
      setState((before) => ({ filter, rows: [...before.rows, ...data], total, loading: false }));
    } catch {
      if (request.current !== current) return;
      setState((before) => ({ ...before, loading: false }));
    }
    request.current = null;
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new filter starts the list again
  useEffect(() => {
    load(1);
    return () => {
      request.current = null;
    };
  }, [filter]);

  const { rows, total, loading } = state.filter === filter ? state : emptyList(filter);
  return {
    rows,
    total,
    loading,
    refresh: () => {
      load(1);
    },
    loadMore: () => {
      if (!request.current && nextPage.current) load(nextPage.current);
    },
  };
}
