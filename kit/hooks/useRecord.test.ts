/*
 * Runs the hook against a loader whose promises stay pending until the test settles them, so the
 * states before and after a response can be checked separately. A render, a reload or a refresh
 * that starts a load adds an entry to `requests`, and the tests address these entries by position,
 * starting with 0 for the load on mount. The order in which they are answered is up to the test.
 */
import { act, renderHook } from "@testing-library/react-native";
import { useRecord } from "./useRecord";

function renderRecord() {
  const requests: { id: number; respond: (name: string) => Promise<void>; fail: () => Promise<void> }[] = [];
  const { result, rerender } = renderHook(
    ({ id }: { id: number }) =>
      useRecord(
        () =>
          new Promise<string>((resolve, reject) => {
            requests.push({
              id,
              // The async `act` lets the hook's code after its `await` run and its state update
              // render before the next expectation.
              respond: (name) => act(async () => resolve(name)),
              fail: () => act(async () => reject(new Error("offline"))),
            });
          }),
        id,
      ),
    { initialProps: { id: 1 } },
  );
  return {
    view: result,
    request: (position: number) => requests.at(position) as (typeof requests)[number],
    show: (id: number) => rerender({ id }),
    // `void` drops the promise of the reload. If it were returned, `act` would wait for a response
    // that the test sends only later.
    reload: () => act(async () => void result.current.reload()),
    refresh: () => act(async () => void result.current.refresh()),
  };
}

test("a reload keeps showing the current record, even if the request fails", async () => {
  const { view, request, reload } = renderRecord();
  expect(view.current).toMatchObject({ record: null, loading: true, failed: false });
  await request(0).fail();
  expect(view.current).toMatchObject({ record: null, loading: false, failed: true });
  await reload();
  expect(view.current).toMatchObject({ loading: true, failed: false });
  await request(1).respond("job");
  await reload();
  expect(view.current).toMatchObject({ record: "job", loading: true });
  await request(2).fail();
  expect(view.current).toMatchObject({ record: "job", loading: false, failed: true });
});

test("a refresh hides the old record until the response, and shows it again after a failure", async () => {
  const { view, request, refresh } = renderRecord();
  await request(0).respond("old");
  await refresh();
  // The state still holds "old" here; the hook returns null because `refreshing` is true.
  expect(view.current).toMatchObject({ record: null, loading: true });
  await request(1).fail();
  expect(view.current).toMatchObject({ record: "old", loading: false, failed: true });
  await refresh();
  await request(2).respond("new");
  expect(view.current).toMatchObject({ record: "new", loading: false, failed: false });
});

test("the response to the latest request is shown, in whatever order the responses arrive", async () => {
  const { view, request, reload } = renderRecord();
  await reload();
  await request(1).respond("new");
  await request(0).respond("late");
  expect(view.current).toMatchObject({ record: "new", loading: false });
});

test("another key resets the state and never shows the previous record", async () => {
  const { view, request, show, reload } = renderRecord();
  await request(0).respond("first");
  await reload();
  show(2);
  expect(view.current).toMatchObject({ record: null, loading: true });
  // Request 1 is the reload for key 1. Its token was replaced when key 2 sent request 2, so its
  // answer changes nothing.
  await request(1).respond("first again");
  expect(view.current).toMatchObject({ record: null, loading: true });
  expect(request(2).id).toBe(2);
  await request(2).respond("second");
  expect(view.current.record).toBe("second");
});
