/*
 * Tests finding and joining a team against the sandbox, from the search texts to the refusals and
 * a retry. The search helper drives the real search box, and the mocked alert serves as both the
 * output to check and the way to press a confirmation button. Faults are set for chosen paths to
 * cut connections or lose answers.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { provideInstance } from "../../../services/waitForInstance";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import { TeamJoinScreen } from "./TeamJoinScreen";

const sandbox = prepareSandbox();
/**
 * The mock shows no dialog but records its arguments, including the buttons that the join helper
 * presses later.
 */
const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});

async function search(code: string) {
  fireEvent.changeText(await screen.findByLabelText("Enter team code for searching..."), code);
  fireEvent.press(screen.getByRole("button", { name: "Search" }));
}

test("the team found stays while the agent's experience points are refreshed, and disappears with the next search", async () => {
  renderScreen(<TeamJoinScreen />, await sandbox.login("my"));
  await search("CHIMCAT");
  await screen.findByText("Nhóm Chim Cắt");
  const texts = [
    ...["Nhóm Chim Cắt", "Leader: Trần Thùy Linh", "3/10 members", "Exp: 20028 | Today: 0"],
    "If join team, you will get 120% exp for each call you make.",
    "For joining team, you must have exp smaller than 5000.",
  ];
  // The text content runs together without separators, so the expected texts are joined with an
  // empty string and their order matters.
  expect(screen.root).toHaveTextContent(texts.join(""), { exact: false });
  // Refreshing reloads the agent's record. The team and the typed code must survive it, which
  // would fail if the search area were unmounted.
  fireEvent(screen.UNSAFE_getByType(RefreshControl), "refresh");
  expect(await screen.findByText("Nhóm Chim Cắt")).toBeTruthy();
  expect(screen.getByDisplayValue("CHIMCAT")).toBeTruthy();
  await search("NOBODY");
  expect(await screen.findByText("Not found")).toBeTruthy();
  expect(screen.queryByText("Nhóm Chim Cắt")).toBeNull();

  await search("");
  expect(alert).toHaveBeenLastCalledWith("Error", "You have not enter team code yet", expect.anything());
  // A broken connection is not a refusal by the server, so it must give the general alert and not
  // "Not found".
  await sandbox.control("faults", { path: "/teams/code/CHIMCAT", disconnect: true });
  await search("CHIMCAT");
  const message = "Something went wrong. Please try again later.";
  await waitFor(() => expect(alert).toHaveBeenLastCalledWith("Error", message, expect.anything()));
});

// No chat connection is provided here either, yet the message names the limit of 5000: the
// experience check takes precedence over the connection check.
test("an agent with too many experience points sees why joining is not possible", async () => {
  renderScreen(<TeamJoinScreen />, await sandbox.login("linh"));
  await search("CHIMCAT");
  fireEvent.press(await screen.findByRole("button", { name: "Join" }));
  expect(alert).toHaveBeenLastCalledWith("Error", expect.stringContaining("5000"), expect.anything());
});

test("joining needs a connection to the chat, and succeeds on a retry when the first response was lost", async () => {
  // The two faults work together: the join's answer is lost, and the lookup of the agent's own
  // team is cut off too. Success cannot be confirmed, so the first attempt reports a failure; the
  // retry meets neither fault.
  await sandbox.control("faults", { path: "/teams/31", method: "POST", losesAnswer: true, count: 1 });
  await sandbox.control("faults", { path: "/teams/myTeam", disconnect: true, count: 1 });
  const { instances } = renderScreen(<TeamJoinScreen />, await sandbox.login("my"));
  const emit = jest.spyOn(instances.EventEmitter, "emit");
  await search("CHIMCAT");
  fireEvent.press(await screen.findByRole("button", { name: "Join" }));
  const notConnected = "Not connected to chat server yet";
  expect(alert).toHaveBeenLastCalledWith("Error", notConnected, expect.anything());
  // The stub holds just the one flag that the screen reads. Providing it updates the mounted
  // screen, hence the act.
  await act(async () =>
    provideInstance(instances, "CorvexSdk", { CorvexCore: { slaveSocketConnected: true } } as never),
  );
  const join = async () => {
    fireEvent.press(await screen.findByRole("button", { name: "Join" }));
    // The third argument of the last alert is its list of buttons, and the last button confirms
    // the join.
    await act(async () => alert.mock.calls.at(-1)?.[2]?.at(-1)?.onPress?.());
  };
  await join();
  await waitFor(() => expect(alert).toHaveBeenLastCalledWith("Error", "Join team fail", expect.anything()));
  expect(emit).not.toHaveBeenCalled();
  await join();
  await waitFor(() => expect(emit).toHaveBeenCalledTimes(1));
});
