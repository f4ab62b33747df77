import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { getNextSequenceNumber, openCalls } from "kit/layers/stackingOrder";
import type { AccountName } from "../../../../../sandbox/accounts";
import { provideInstance } from "../../../../services/waitForInstance";
import { renderScreen } from "../../../../testing/renderScreen";
import { prepareSandbox } from "../../../../testing/sandbox";
import { TabsTeamScreen } from "./TabsTeamScreen";

const sandbox = prepareSandbox();
const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
beforeEach(() => alert.mockClear());

/** Presses the last button of the latest alert. */
const confirm = () => act(async () => alert.mock.calls.at(-1)?.[2]?.at(-1)?.onPress?.());
const press = async (name: string) => {
  fireEvent.press(await screen.findByRole("button", { name }));
};
const getLastMessage = () => alert.mock.calls.at(-1)?.[1];

async function openMyTeam(username: AccountName) {
  const session = await sandbox.login(username);
  const view = renderScreen(<TabsTeamScreen />, session);
  fireEvent.press(screen.getByRole("tab", { name: "My team" }));
  return view;
}

/** Provides a mock of the chat SDK that is connected, but rejects all changes of groups. */
async function connectChat({ instances }: ReturnType<typeof renderScreen>) {
  const rejectChange = jest.fn(() => Promise.reject(new Error("refused")));
  const CorvexCore = {
    slaveSocketConnected: true,
    authenticatedUser: { userId: 7 },
    leaveGroup: rejectChange,
    renameGroup: rejectChange,
  };
  await act(async () => provideInstance(instances, "CorvexSdk", { CorvexCore } as never));
  return rejectChange;
}

test("only the leader sees the code and the commission, and can change the team", async () => {
  const { unmount } = await openMyTeam("linh");
  expect(await screen.findByText("CHIMCAT")).toBeTruthy();
  expect(screen.getAllByText(/^Received: /)).toHaveLength(3);
  expect(screen.getByRole("button", { name: "Enter team name" })).toBeTruthy();
  expect(screen.queryByRole("button", { name: "Leave" })).toBeNull();
  unmount();

  await openMyTeam("nam");
  expect(await screen.findByText("Me")).toBeTruthy();
  expect(screen.queryByText(/CHIMCAT|Received/)).toBeNull();
  expect(screen.queryByRole("button", { name: /Enter team name|Remove|Choose image/ })).toBeNull();
});

test("without a chat connection, members cannot leave, and the team's new name stays in the input", async () => {
  const { unmount } = await openMyTeam("nam");
  await press("Leave");
  expect(getLastMessage()).toBe("Not connected to chat server yet");
  unmount();

  await openMyTeam("linh");
  await press("Enter team name");
  fireEvent.changeText(screen.getByLabelText("Enter team name"), "Falcons");
  await press("OK");
  expect(getLastMessage()).toBe("Not connected to chat server yet");
  expect(screen.getByDisplayValue("Falcons")).toBeTruthy();
});

test("an agent who has left is shown without a team, even if the response is lost and the chat fails", async () => {
  const view = await openMyTeam("nam");
  await screen.findByText("Me");
  const leaveGroup = await connectChat(view);
  await sandbox.control("faults", { path: "/teams/31/leave", losesAnswer: true, count: 1 });
  await press("Leave");
  await confirm();
  expect(await screen.findByRole("button", { name: "join" })).toBeTruthy();
  expect(getLastMessage()).toBe("Leave chat fail");
  expect(leaveGroup.mock.calls).toEqual([[{ groupId: expect.any(Number), leaveId: 7 }]]);
});

const rejection = { reply: { success: false } };

test.each([
  ["is lost", { losesAnswer: true }, "Leave chat fail"],
  ["is a rejection", rejection, "Leave team fail"],
  ["is a server error", { status: 500, reply: "<html></html>" }, "Leave team fail"],
])(
  "leaving a team shows the error of the failed step if the response %s and the team cannot be loaded",
  async (_, fault, message) => {
    const view = await openMyTeam("nam");
    await screen.findByText("Me");
    await connectChat(view);
    await sandbox.control("faults", { path: "/teams/31/leave", ...fault });
    await sandbox.control("faults", { path: "/teams/myTeam", ...rejection });
    await press("Leave");
    await confirm();
    await waitFor(() => expect(getLastMessage()).toBe(message));
  },
);

test("the team keeps its name when the chat rejects the new one", async () => {
  const view = await openMyTeam("linh");
  await press("Enter team name");
  await connectChat(view);
  fireEvent.changeText(screen.getByLabelText("Enter team name"), "Falcons");
  await press("OK");
  await confirm();
  await waitFor(() => expect(getLastMessage()).toBe("Change chat name fail"));
  expect(screen.getByDisplayValue("Falcons")).toBeTruthy();
  expect(await sandbox.received("/teams/31")).toEqual([]);
});

test("if the team fails to load, the agent sees a retry button, and not the text for agents without a team", async () => {
  await sandbox.control("faults", { path: "/teams/myTeam", disconnect: true, count: 1 });
  await openMyTeam("linh");
  const tryAgain = await screen.findByRole("button", { name: "Try again" });
  expect(screen.queryByRole("button", { name: "join" })).toBeNull();
  fireEvent.press(tryAgain);
  expect(await screen.findByText("CHIMCAT")).toBeTruthy();
});

test.each([
  ["has not enough exp", {}, "You don't have enough exp to create team..."],
  ["is offline", { disconnect: true }, "Get create team requiment fail..."],
])("an agent who %s cannot create a team", async (_, fault, message) => {
  if ("disconnect" in fault) await sandbox.control("faults", { path: "/teams/config", ...fault });
  await openMyTeam("my");
  await press("create");
  await waitFor(() => expect(getLastMessage()).toBe(message));
});

test("the terms of a new team do not open on top of a call that came in after the request", async () => {
  const { instances } = await openMyTeam("huong");
  await sandbox.control("faults", { path: "/teams/config", delay: 200, count: 1 });
  await press("create");
  let endCall = () => {};
  act(() => {
    endCall = openCalls.add({ plane: "screen", opened: getNextSequenceNumber() });
  });
  await waitFor(() => expect(instances.AppFullscreenModal.getContent()).toBeNull());
  expect(alert).not.toHaveBeenCalled();

  act(endCall);
  await press("create");
  await waitFor(() => expect(getLastMessage()).toMatch("exp"));

  // A customer calls while the alert is open.
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue();
  act(() => {
    endCall = openCalls.add({ plane: "screen", opened: getNextSequenceNumber() });
  });
  await confirm();
  expect(navigate).not.toHaveBeenCalled();
  act(endCall);
  await confirm();
  expect(navigate).toHaveBeenCalledTimes(1);
});
