/*
 * Checks how the shared list components turn gestures, key presses and errors into callbacks and
 * texts. Each test renders one component with mocked or empty callbacks, so no server or paging
 * hook takes part.
 */
import { act, fireEvent, screen } from "@testing-library/react-native";
import { RefreshControl, ScrollView, Text } from "react-native";
import { RefusedError } from "../api/request";
import { renderScreen } from "../testing/renderScreen";
import { NoRecordBlock } from "./NoRecordBlock";
import { PagedRows } from "./PagedRows";
import { SearchBox } from "./SearchBox";

test("pulling a list down refreshes it, and each scroll at its end retries the next page", () => {
  // These mocks never change the list's props, so repeated calls of `loadMore` come from the
  // scrolling alone.
  const operations = { refresh: jest.fn(), loadMore: jest.fn(), change: jest.fn() };
  renderScreen(
    <PagedRows
      list={{ rows: [{ id: 7 }], total: 1, loading: false, failed: false, ...operations }}
      emptyText="No jobs"
      rowKey={({ id }) => String(id)}
      renderRow={({ id }) => <Text>{`Job ${id}`}</Text>}
    />,
  );
  expect(screen.getByText("Job 7")).toBeOnTheScreen();
  act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect(operations.refresh).toHaveBeenCalledTimes(1);

  const scrollTo = (y: number) => {
    // With 2000 of content in a window of 600, the end is at offset 1400. Offset 200 still leaves
    // 1200 below the window.
    const contentSize = { width: 390, height: 2000 };
    const layoutMeasurement = { width: 390, height: 600 };
    const nativeEvent = { contentOffset: { x: 0, y }, contentSize, layoutMeasurement };
    fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), { nativeEvent });
  };
  const now = jest.spyOn(performance, "now");
  now.mockReturnValue(0);
  scrollTo(200);
  expect(operations.loadMore).not.toHaveBeenCalled();
  // Scroll events come in quick succession, so the one 100 ms after a request must not cause
  // another. The one at 2000, a second after the first request, does.
  for (const [time, count] of [
    [1000, 1],
    [1100, 1],
    [2000, 2],
  ] as const) {
    now.mockReturnValue(time);
    scrollTo(1400);
    expect(operations.loadMore).toHaveBeenCalledTimes(count);
  }
  now.mockRestore();
});

test("a search starts with the search key of the keyboard and with the button", () => {
  const onSearch = jest.fn();
  renderScreen(<SearchBox look="TELESALE_CALL_LOGS" style={null} placeholder="Name" onSearch={onSearch} />);
  const input = screen.getByPlaceholderText("Name");
  fireEvent.changeText(input, "Mai");
  fireEvent(input, "submitEditing");
  expect(onSearch.mock.calls).toEqual([["Mai"]]);
  fireEvent.press(screen.getByRole("button", { name: "Search" }));
  // The recorded calls add up, so the second "Mai" comes from the button. The box keeps its text
  // after a search.
  expect(onSearch.mock.calls).toEqual([["Mai"], ["Mai"]]);
});

// Only a `RefusedError` means that the record does not exist. Any other error says nothing about
// the record, so the general message appears instead of `emptyText`.
test.each([
  ["the server has rejected the request", new RefusedError("get", "", null), "No such job"],
  ["there was no response", new Error("offline"), "Something went wrong. Please try again later."],
])("a missing record is explained if %s", (_, error, text) => {
  renderScreen(<NoRecordBlock loading={false} error={error} emptyText="No such job" onRefresh={() => {}} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
});
