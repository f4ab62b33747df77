/*
 * Runs the modal against the sandbox server to test searching, failures and the Back button. The
 * helper logs in, renders the modal and waits for the first list, so each test starts with loaded
 * questions. Faults set through the sandbox then delay or fail the next request.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { BackHandler } from "react-native";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import { JobFaqsModal } from "./JobFaqsModal";

const sandbox = prepareSandbox();

const busyQuestion = "Khách bận thì làm gì?";
const cutOffQuestion = "Cuộc gọi bị ngắt giữa chừng có được tính không?";

/**
 * The login is awaited before rendering. Waiting for a question makes sure that the first request,
 * with an empty search, is finished.
 */
async function renderModal() {
  const onDismiss = jest.fn();
  renderScreen(<JobFaqsModal jobId={101} onDismiss={onDismiss} />, await sandbox.login("linh"));
  await screen.findByText(busyQuestion);
  return { onDismiss };
}

const search = (text: string) => fireEvent.changeText(screen.getByPlaceholderText("Search..."), text);
const backHandlers = jest.spyOn(BackHandler, "addEventListener");
/**
 * Calls the handler that was registered last, which is the second argument of `addEventListener`.
 * `act` applies the resulting state changes before the test goes on.
 */
const pressBack = () => act(() => void backHandlers.mock.lastCall?.[1]({} as never));

test.each([
  ["the previous one", {}],
  ["a request that fails", { status: 500 }],
])("sends another request if the text changed during %s", async (_, fault) => {
  await renderModal();
  // `count: 1` limits the fault to the request for "khách"; the next one is answered normally.
  await sandbox.control("faults", { path: "/faqs", delay: 100, count: 1, ...fault });
  search("khách");
  search("ngắt giữa");
  search("ngắt giữa chừng");
  expect(await screen.findByText(cutOffQuestion)).toBeOnTheScreen();
  expect(screen.queryByText(busyQuestion)).toBeNull();
  const requests: { query: { search: string } }[] = await sandbox.received("/faqs");
  // "ngắt giữa" is missing because it was replaced while "khách" was still under way. Only the
  // latest text is sent afterwards.
  expect(requests.map(({ query }) => query.search)).toEqual(["", "khách", "ngắt giữa chừng"]);
});

test("a failed search keeps the questions, and clearing the text loads all of them", async () => {
  await renderModal();
  await sandbox.control("faults", { path: "/faqs", status: 500, count: 1 });
  search("ngắt");
  // Checked without waiting, so the loading text must appear as soon as the search changes.
  expect(screen.getByText("Loading...")).toBeOnTheScreen();
  expect(await screen.findByText(busyQuestion)).toBeOnTheScreen();
  search("không có câu này");
  expect(await screen.findByText("No content")).toBeOnTheScreen();
  fireEvent.press(screen.getByRole("button", { name: "Clear" }));
  expect(await screen.findByText(cutOffQuestion)).toBeOnTheScreen();
});

test("Back returns from an answer to the questions, and then closes the modal", async () => {
  const { onDismiss } = await renderModal();
  fireEvent.press(screen.getByText(busyQuestion));
  // The list stays mounted under the answer but is hidden from accessibility, so the query no
  // longer finds it.
  await waitFor(() => expect(screen.queryByText(cutOffQuestion)).toBeNull());
  expect(await screen.findByText(/^Hỏi giờ tiện cho khách/)).toBeOnTheScreen();
  pressBack();
  expect(screen.getByText(cutOffQuestion)).toBeOnTheScreen();
  expect(onDismiss).not.toHaveBeenCalled();
  pressBack();
  expect(onDismiss).toHaveBeenCalledTimes(1);
});
