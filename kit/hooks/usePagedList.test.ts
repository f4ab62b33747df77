/*
 * Checks how the hook loads, refreshes and filters a list, with responses that come late, fail or
 * repeat rows. Most tests use `renderList`, which records each load as a `Request` and leaves it
 * pending until the test answers it, so that responses can arrive in any order. The later tests
 * call the hook directly with a `load` function that answers at once. The recorded requests matter
 * as much as the rows: they show which scrolls loaded something and which were ignored.
 */
import { act, renderHook } from "@testing-library/react-native";
import { type ListPart, type ListRow, type Paged, usePagedList } from "./usePagedList";

/**
 * One call of the load function, with the filter that applied at that time. It stays pending until
 * the test calls `respond` or `fail`.
 */
interface Request {
  filter: string;
  page: number;
  respond: (rows: string[], lastPage?: number) => Promise<void>;
  fail: () => Promise<void>;
}

const rows = <Id>(...ids: Id[]) => ids.map((id) => ({ id }));

function renderList() {
  const requests: Request[] = [];
  const { result, rerender } = renderHook(
    ({ filter }: { filter: string }) => {
      const list = usePagedList(
        (page) =>
          new Promise<Paged<{ id: string }>>((resolve, reject) => {
            requests.push({
              filter,
              page,
              // Reports three pages unless told otherwise, so a list can go on loading by default.
              // A null instead of ids is passed on as `data` and makes the page malformed.
              respond: (ids, last_page = 3) =>
                act(async () =>
                  resolve({ data: ids && rows(...ids), current_page: page, last_page, total: 7 }),
                ),
              fail: () => act(async () => reject(new Error("offline"))),
            });
          }),
        filter,
      );
      return { ...list, rows: list.rows.map(({ id }) => id) };
    },
    { initialProps: { filter: "open" } },
  );
  return {
    list: result,
    getRequests: () => requests.map(({ filter, page }) => `${filter} ${page}`),
    // Positions count from 0 in the order of the calls. If the expected request was never made,
    // the result is undefined and the test fails at the next access.
    request: (position: number) => requests.at(position) as Request,
    choose: (filter: string) => rerender({ filter }),
    // Reads `result.current` when called, and so uses the functions of the latest render.
    scroll: () => act(async () => result.current.loadMore()),
    pull: () => act(async () => result.current.refresh()),
  };
}

test("loads one page at a time, up to the last", async () => {
  const { list, getRequests, request, scroll } = renderList();
  expect(list.current).toMatchObject({ rows: [], loading: true });
  // Page 1 is still pending, so this scroll must be ignored. The list of requests at the end of
  // the test confirms it.
  await scroll();
  await request(0).respond(["a", "b"]);
  expect(list.current).toMatchObject({ rows: ["a", "b"], total: 7, loading: false });

  // Both calls happen before the next render, so a check of the rendered `loading` state alone
  // would let the second one through.
  act(() => {
    list.current.loadMore();
    list.current.loadMore();
  });
  expect(list.current).toMatchObject({ rows: ["a", "b"], loading: true });
  // Names page 2 as the last one, so the scroll that follows must not request page 3.
  await request(1).respond(["c"], 2);
  expect(list.current.rows).toEqual(["a", "b", "c"]);
  await scroll();
  expect(getRequests()).toEqual(["open 1", "open 2"]);
});

test("a scroll right after a response loads the next page", async () => {
  const { list, getRequests, request } = renderList();
  const { loadMore } = list.current;
  await request(0).respond(["a"]);
  // A list may still use the `loadMore` of the previous render.
  await act(async () => loadMore());
  await request(1).respond(["b"]);
  expect(getRequests()).toEqual(["open 1", "open 2"]);
  expect(list.current.rows).toEqual(["a", "b"]);
});

test("a refresh restarts from page 1 and discards the pending response", async () => {
  const { list, getRequests, request, scroll, pull } = renderList();
  await request(0).respond(["a"]);
  await scroll();
  await pull();
  expect(list.current).toMatchObject({ rows: [], loading: true });
  // Request 1 is page 2 from before the refresh. Its rows belong to the discarded list, and the
  // list must go on waiting for request 2.
  await request(1).respond(["late"]);
  expect(list.current).toMatchObject({ rows: [], loading: true });
  await request(2).respond(["new"]);
  await scroll();
  await request(3).respond(["newer"]);
  expect(list.current.rows).toEqual(["new", "newer"]);
  expect(getRequests()).toEqual(["open 1", "open 2", "open 1", "open 2"]);
});

test("a new filter never shows rows of the old one, in whatever order the responses arrive", async () => {
  const { list, request, choose, pull } = renderList();
  await request(0).respond(["a"]);
  // Kept from the render with the old filter, and called after the change further down.
  const refreshOfOldFilter = list.current.refresh;
  await pull();
  choose("pending");
  expect(list.current).toMatchObject({ rows: [], loading: true });
  // Request 1 is the refresh of "open" and request 2 the first page of "pending". They are
  // answered in reverse order, so the outdated response comes last and must not replace the rows.
  await request(2).respond(["p"]);
  await request(1).respond(["late"]);
  expect(list.current).toMatchObject({ rows: ["p"], loading: false });

  await act(async () => refreshOfOldFilter());
  // The old function loads with the current filter, not with the one it was created under.
  expect(request(3)).toMatchObject({ filter: "pending", page: 1 });
  await request(3).respond(["q"]);
  expect(list.current.rows).toEqual(["q"]);
});

test("a failed or malformed page keeps the rows, and the next scroll retries", async () => {
  const { list, getRequests, request, choose, scroll } = renderList();
  await request(0).fail();
  expect(list.current).toMatchObject({ rows: [], loading: false, failed: true });
  await scroll();
  await request(1).respond(["a"]);
  expect(list.current.failed).toBe(false);
  await scroll();
  // A response without rows counts as a failure: "a" stays, and page 2 is not requested again
  // until the next scroll.
  await request(2).respond(null as never);
  expect(list.current).toMatchObject({ rows: ["a"], loading: false });
  expect(getRequests()).toHaveLength(3);
  await scroll();
  await request(3).respond(["b"]);
  expect(list.current.rows).toEqual(["a", "b"]);
  choose("pending");
  await request(4).fail();
  await scroll();
  // Each failed page is requested again under its own number: page 1, then page 2, and page 1
  // again for the new filter.
  expect(getRequests()).toEqual(["open 1", "open 1", "open 2", "open 2", "pending 1", "pending 1"]);
});

test("a failed refresh shows the previous rows again, and the next scroll loads the page after them", async () => {
  const { list, getRequests, request, scroll, pull } = renderList();
  await request(0).respond(["a"]);
  await scroll();
  await request(1).respond(["b"]);
  await pull();
  expect(list.current).toMatchObject({ rows: [], loading: true });
  await request(2).fail();
  // The position comes back with the rows. Pages 1 and 2 are shown again, so the next scroll asks
  // for page 3 and not for page 2.
  expect(list.current).toMatchObject({ rows: ["a", "b"], loading: false });
  await scroll();
  expect(getRequests()).toEqual(["open 1", "open 2", "open 1", "open 3"]);
});

test("a list without page numbers continues at the server's cursor and accepts live changes", async () => {
  // The parts by cursor. The first load has the cursor null and gets "newest", whose `next` leads
  // to "d". A `next` of null ends the list.
  const parts: Record<string, ListPart<{ id: string }, string | null>> = {
    newest: { rows: rows("e", "d"), next: "d" },
    d: { rows: rows("c"), next: null },
  };
  const load = jest.fn(async (before: string | null) => parts[before ?? "newest"] as (typeof parts)[string]);
  const { result } = renderHook(() => usePagedList(load, "", null as string | null));
  // Lets the first load finish before the list is checked or changed.
  await act(async () => {});
  // The new row at the top must not move the cursor: the next load still continues at "d".
  act(() => result.current.change((shown) => [...rows("f"), ...shown]));
  await act(async () => result.current.loadMore());
  expect(result.current.rows).toEqual(rows("f", "e", "d", "c"));
  await act(async () => result.current.loadMore());
  // The second scroll has loaded nothing, because the last part had no cursor to continue at.
  expect(load.mock.calls).toEqual([[null], ["d"]]);
});

test("duplicate rows are left out, and a page with nothing but duplicates loads the next one at once", async () => {
  // Page 2 repeats page 1 completely, as when new rows on the server push the old ones down. Page
  // 3 adds only 7.
  const pages = [rows(9, 8), rows(9, 8), rows(8, 7), rows(7, 6)];
  const load = jest.fn(async (page: number) => ({
    data: pages[page - 1] as { id: number }[],
    // Some servers return 1 as `current_page` for every page.
    current_page: 1,
    last_page: 4,
  }));
  const { result } = renderHook(() => usePagedList(load));
  const scroll = () => act(async () => result.current.loadMore());
  await act(async () => {});
  // The 9 is already shown, so of these two rows only the 10 is added.
  act(() => result.current.change((shown) => [...rows(10, 9), ...shown]));
  expect(result.current.rows).toEqual(rows(10, 9, 8));
  await scroll();
  expect(result.current.rows).toEqual(rows(10, 9, 8, 7));
  // One scroll has loaded two pages: page 2 brought nothing new, so page 3 followed without
  // another scroll.
  expect(load).toHaveBeenCalledTimes(3);

  // The last page now has nothing but duplicates. There is no further page to load, so loading
  // must end, and the second scroll must not start a request.
  pages[3] = rows(10, 7);
  await scroll();
  await scroll();
  expect(result.current).toMatchObject({ rows: rows(10, 9, 8, 7), loading: false });
  expect(load).toHaveBeenCalledTimes(4);
});

const rowWithoutId = { text: "x" } as unknown as ListRow;

// Ids may be numbers or strings: 2 counts as a duplicate of "2", and the row shown first stays.
// Rows without an id cannot be compared, so even the same object appears twice.
test.each<[string, ListRow[], ListRow[], ListRow[]]>([
  ["users", [{ uid: 1 }, { uid: "2" }], [{ uid: 2 }, { uid: 3 }], [{ uid: 1 }, { uid: "2" }, { uid: 3 }]],
  ["posts", [{ FeedKey: "a" }], [{ FeedKey: "a" }, { FeedKey: "b" }], [{ FeedKey: "a" }, { FeedKey: "b" }]],
  ["rows without an id as new ones", [rowWithoutId], [rowWithoutId], [rowWithoutId, rowWithoutId]],
])("recognises duplicate %s", async (_, first, second, shown) => {
  const { result } = renderHook(() =>
    usePagedList<ListRow>(async (page) => ({
      rows: page === 1 ? first : second,
      next: page === 1 ? 2 : null,
    })),
  );
  await act(async () => {});
  await act(async () => result.current.loadMore());
  expect(result.current.rows).toEqual(shown);
});
