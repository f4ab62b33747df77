/*
 * Tests the address list as an agent would use it, with replies from the sandbox server.
 * `renderSelection` logs in and opens the district level with a province, an old ward and a
 * selected district. The tests then search and pick, or make the first request fail and close or
 * retry.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { BackHandler, RefreshControl } from "react-native";
import { renderScreen } from "../testing/renderScreen";
import { prepareSandbox } from "../testing/sandbox";
import { AddressSelection } from "./AddressSelection";

const sandbox = prepareSandbox();

async function renderSelection() {
  const onSelected = jest.fn();
  const onCancelled = jest.fn();
  renderScreen(
    <AddressSelection
      selectField="district"
      preData={{ country: "Việt Nam", province: "Hà Nội", ward: "Trúc Bạch" }}
      selectedValue="Quận Ba Đình"
      onSelected={onSelected}
      onCancelled={onCancelled}
    />,
    await sandbox.login("linh"),
  );
  return { onSelected, onCancelled };
}

/**
 * Filtering is checked by the number of rows left, one state for each radio row.
 */
const getRowStates = () => screen.getAllByRole("radio").map((row) => row.props.accessibilityState);

test("the search ignores accents, and a new district resets the ward and the street", async () => {
  const { onSelected } = await renderSelection();
  expect(await screen.findByRole("radio", { name: "Quận Ba Đình", checked: true })).toBeOnTheScreen();
  expect(screen.getByRole("radio", { name: "Không có thông tin", checked: false })).toBeOnTheScreen();

  fireEvent.changeText(screen.getByPlaceholderText("Search..."), "dong da");
  // "dong da" has to match "Quận Đống Đa" and no other row.
  expect(getRowStates()).toHaveLength(1);
  fireEvent.press(screen.getByRole("radio", { name: "Quận Đống Đa" }));
  // The country and province are kept, while the old ward "Trúc Bạch" becomes empty because it
  // belonged to the previous district.
  expect(onSelected.mock.calls).toEqual([
    [{ country: "Việt Nam", province: "Hà Nội", district: "Quận Đống Đa", ward: "", address: "" }],
  ]);
  const [request] = await sandbox.received("/address");
  // `toEqual` also proves that the ward in `preData` is not sent: only levels above the district
  // limit the list.
  expect(request.query).toEqual({
    select: "district",
    sensor: "false",
    country: "Việt Nam",
    province: "Hà Nội",
  });
});

test("a press or Back closes the selection while it loads and after an error, and pulling down retries", async () => {
  const subscribe = jest.spyOn(BackHandler, "addEventListener");
  // Only one request fails, so the retry at the end of the test gets a normal reply.
  await sandbox.control("faults", { path: "/address", status: 500, count: 1 });
  const { onCancelled } = await renderSelection();
  fireEvent.press(screen.getByText("Loading..."));
  expect(onCancelled).toHaveBeenCalledTimes(1);
  fireEvent.press(await screen.findByText("No data"));
  expect(onCancelled).toHaveBeenCalledTimes(2);
  // Runs the latest Back listener, which has to cancel just as a press does.
  act(() => void subscribe.mock.lastCall?.[1]({} as never));
  expect(onCancelled).toHaveBeenCalledTimes(3);

  // Calls the refresh handler directly in place of a pull gesture.
  act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await waitFor(() => expect(screen.getByRole("radio", { name: "Quận Ba Đình" })).toBeOnTheScreen());
});
