import { useEffect, useRef, useState } from "react";
import type { Paged } from "../../api/records/common";

interface ListState<Row> {
  rows: Row[];
  page: number;
  done: boolean;
  total: number | undefined;
  loading: boolean;
  failed: boolean;
}

const emptyList = { rows: [], page: 0, done: false, total: undefined, loading: true, failed: false };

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
  const [state, setState] = useState<ListState<Row>>(emptyList);
  const latestLoadPage = useRef(loadPage);
  useEffect(() => {
    latestLoadPage.current = loadPage;
  });
  // The request whose answer counts; every other answer comes too late.
  const request = useRef<object | null>(null);

  const load = async (page: number) => {
    const current = {};
    request.current = current;
    const change = (next: (before: ListState<Row>) => ListState<Row>) => {
      if (request.current === current) setState(next);
    };
    change((before) => ({ ...(page === 1 ? emptyList : before), loading: true, failed: false }));
    try {
      const answer = await latestLoadPage.current(page);
      change((before) => ({
        rows: page === 1 ? answer.data : [...before.rows, ...answer.data],
        page,
        done: answer.current_page >= answer.last_page,
        total: answer.total,
        loading: false,
        failed: false,
      }));
    } catch {
      change((before) => ({ ...before, loading: false, failed: true }));
    } finally {
      if (request.current === current) request.current = null;
    }
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new filter starts the list again
  useEffect(() => {
    load(1);
    return () => {
      request.current = null;
    };
  }, [filter]);

  return {
    ...state,
    /** Nothing is there yet or no longer, and the first page is under way. */
    loadingFirst: state.loading && state.rows.length === 0,
    refresh: () => {
      load(1);
    },
    loadMore: () => {
      if (!request.current && !state.done) load(state.page + 1);
    },
    changeRows: (change: (rows: Row[]) => Row[]) =>
      setState((before) => ({ ...before, rows: change(before.rows) })),
  };
}
