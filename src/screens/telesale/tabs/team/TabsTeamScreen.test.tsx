/*
 * Runs the whole team screen against the sandbox server, while alerts, the picture picker and the
 * chat SDK are mocked. A typical test logs in, opens the agent's own team, connects the chat mock,
 * sets a fault for a path, and then presses buttons. A fault has to be set before the press that
 * sends the request. As alerts are recorded and not shown, the tests read their message and call
 * their button handlers directly.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { getNextSequenceNumber, openCalls } from "kit/layers/stackingOrder";
import { pickPicture } from "kit/platform/files/pickMedia";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import type { AccountName } from "../../../../../sandbox/accounts";
import type { Team } from "../../../../api/records/team";
import { getMyTeam, removeTeamMember } from "../../../../api/teams";
import { EventNames } from "../../../../constants/EventNames";
import { provideInstance } from "../../../../services/waitForInstance";
import { renderScreen } from "../../../../testing/renderScreen";
import { prepareSandbox } from "../../../../testing/sandbox";
import { testPicture } from "../testPicture";
import { TabsTeamScreen } from "./TabsTeamScreen";

// The picker has no result by default. A test that picks a picture sets one with
// `mockResolvedValue`.
jest.mock("kit/platform/files/pickMedia", () => ({ pickPicture: jest.fn() }));
jest.mock("../../../../helpers/mediaPermissions", () => ({ requestGalleryPermissions: async () => {} }));

const sandbox = prepareSandbox();
/**
 * Records the title, message and buttons of each alert, from which `confirm` and `getLastMessage`
 * read.
 */
const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
// Without this, `getLastMessage` could return the message of an earlier test. `mockClear` drops
// the calls but keeps the mocked return value.
beforeEach(() => alert.mockClear());

/** Presses the last button of the latest alert. */
const confirm = () => act(async () => alert.mock.calls.at(-1)?.[2]?.at(-1)?.onPress?.());
/**
 * Waits until the button appears, so it can directly follow a step that loads something.
 */
const press = async (name: string) => {
  fireEvent.press(await screen.findByRole("button", { name }));
};
const getLastMessage = () => alert.mock.calls.at(-1)?.[1];

/**
 * Returns without waiting for the team, so callers have to continue with a query that waits. The
 * returned view gives access to the instances and the store of this rendering.
 */
async function openMyTeam(username: AccountName) {
  const session = await sandbox.login(username);
  const view = renderScreen(<TabsTeamScreen />, session);
  fireEvent.press(screen.getByRole("tab", { name: "My team" }));
  return view;
}

/**
 * Shared by the tests, and not cleared by the `beforeEach` above. A further test that compares the
 * full list of calls has to clear it first.
 */
const startChat = jest.fn();

/** Provides a mock of the chat SDK that is connected, but rejects all changes of groups unless `accepts` is set. */
async function connectChat({ instances }: ReturnType<typeof renderScreen>, accepts = false) {
  // Stands for both leaving and renaming a group, so the returned mock records the arguments of
  // either.
  const changeGroup = jest.fn(async () => {
    if (!accepts) throw new Error("refused");
  });
  const CorvexCore = {
    slaveSocketConnected: true,
    authenticatedUser: { userId: 7 },
    // Knows a single user: "u1002", the prefix `u` followed by the uid 1002, has the chat id 9.
    // The agent's own chat id is 7, so the expected `leaveId` shows whether the agent or the
    // member was taken out of the group.
    getUsersInformation: async ({ corVexUserIds: [id] }: { corVexUserIds: string[] }) => ({
      list: id === "u1002" ? [{ userId: 9 }] : [],
    }),
    chatConstants: { CHAT_TYPE_GROUP: 2 },
    leaveGroup: changeGroup,
    renameGroup: changeGroup,
  };
  // Components that wait for the SDK render again when it arrives, hence `act`. The cast is needed
  // because the mock has just the members used here.
  await act(async () => provideInstance(instances, "CorvexSdk", { CorvexCore, startChat } as never));
  return changeGroup;
}

/**
 * Asks the server for the group's id, so that the tests need no fixed number. It only works while
 * the agent has a team, and it adds a request to "/teams/myTeam", so requests to that path have to
 * be counted before.
 */
const loadGroupId = async ({ store }: ReturnType<typeof renderScreen>) => {
  const { team } = await act(() => getMyTeam(store.getState().appAuthenticatedData.current?.token ?? ""));
  return team?.chatid;
};

test("lists the top teams, which open their details", async () => {
  const { instances } = renderScreen(<TabsTeamScreen />, await sandbox.login("linh"));
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue();
  const team = await screen.findByRole("button", { name: "Nhóm Sáo Đá" });
  // The contents of nested texts are joined without separators, hence "Sáo ĐáLeader".
  expect(team).toHaveTextContent("Nhóm Sáo ĐáLeader: Lý Thùy Dung3/10 membersExp: 37074 | Today: 0");
  fireEvent.press(team);
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_TEAM_DETAIL", { teamId: 32 });
  // Calls the handler in place of a pull gesture. The query needs exactly one match, which it gets
  // because the hidden part renders no refresh control.
  act(() => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  // One request from mounting and one from the refresh.
  await waitFor(async () => expect(await sandbox.received("/teams")).toHaveLength(2));
  await press("Team features");
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_TEAM_HINT");
  fireEvent.press(screen.getByRole("tab", { name: "My team" }));
  fireEvent.press(screen.getByRole("tab", { name: "Featured teams" }));
  expect(await screen.findByText("Nhóm Sáo Đá")).toBeOnTheScreen();
});

test("only the leader sees the code and the commission, and can change the team", async () => {
  const team: Team = {
    id: 31,
    uid: 1001,
    title: "Falcons",
    icon: "",
    exp: 700,
    code: "FALCON",
    chatid: 5,
    bonnus: 0.05,
    bonnus_exp: 0.2,
    max_bonnus: 500000,
    max_mem: 10,
    max_exp_canjoin: 5000,
    leader: { uid: 1001, fullname: "Trần Thùy Linh" },
    members: [{ uid: 1002, fullname: "Phạm Hoài Nam", exp: 660, paid_bonnus: 12500 }],
  };
  // This reply is used once. The reload further down gets the sandbox's own team, so the change
  // from "FALCON" to "CHIMCAT" proves that the event loads the team again.
  await sandbox.control("faults", { path: "/teams/myTeam", reply: { success: true, team }, count: 1 });
  const view = await openMyTeam("linh");
  expect(await screen.findByText("FALCON")).toBeOnTheScreen();
  // Traces the figures of the reply: 0.05 becomes "5%", 500000 becomes "500,000", and a single
  // member out of `max_mem` 10 becomes "1/10 member". The leader is not counted.
  const texts = [
    ...["Falcons", "Leader: me", "1/10 member", "Exp: 700 | Today: 0", "Chat", "Your team code: FALCON"],
    " , you will get 5% commission from each call a team member made, can earn maximum 500,000 / member. ",
    "In order to join team, the user must have exp smaller than 5000.",
    ...["Members", "Phạm Hoài Nam", "Exp: 660 | Today: 0", "Received: 12,500"],
  ];
  expect(screen.root).toHaveTextContent(texts.join(""), { exact: false });
  expect(screen.getByRole("button", { name: "Enter team name" })).toBeTruthy();
  expect(screen.queryByRole("button", { name: "Leave" })).toBeNull();
  await connectChat(view);
  await press("Chat");
  expect(startChat.mock.calls).toEqual([[{ chatType: 2, chatId: 5 }]]);
  act(() => {
    const event = EventNames.EVENT_NAME_TELESALE_MY_TEAM_DATA_SHOULD_REFRESH;
    view.instances.EventEmitter.emit(event, { error: null, result: null });
  });
  expect(await screen.findByText("CHIMCAT")).toBeOnTheScreen();
  view.unmount();

  await openMyTeam("nam");
  // The absence checks below would also pass while the team is loading, so the test first waits
  // for the member's own entry.
  expect(await screen.findByText("Me")).toBeTruthy();
  expect(screen.queryByText(/CHIMCAT|Received/)).toBeNull();
  expect(screen.queryByRole("button", { name: /Enter team name|Remove|Choose image/ })).toBeNull();
});

test("without a chat connection, members cannot leave, and the team's new name stays in the input", async () => {
  // No chat SDK is provided in this test, so leaving stops before its confirmation.
  const { unmount } = await openMyTeam("nam");
  await press("Leave");
  expect(getLastMessage()).toBe("Not connected to chat server yet");
  unmount();

  await openMyTeam("linh");
  await press("Enter team name");
  // Nothing has to be saved yet.
  await press("OK");
  expect(screen.getByText("Nhóm Chim Cắt")).toBeOnTheScreen();
  await press("Enter team name");
  fireEvent.changeText(screen.getByLabelText("Enter team name"), "Falcons");
  await press("OK");
  expect(getLastMessage()).toBe("Not connected to chat server yet");
  expect(screen.getByDisplayValue("Falcons")).toBeTruthy();

  // The chat is still not connected, so the different message shows that a blank name is refused
  // before the connection is checked.
  fireEvent.changeText(screen.getByLabelText("Enter team name"), "");
  await press("OK");
  expect(getLastMessage()).toBe("Team name can't be left blank");
  await press("Cancel");
  expect(screen.getByText("Nhóm Chim Cắt")).toBeOnTheScreen();
});

test("an agent who has left is shown without a team, even if the response is lost and the chat fails", async () => {
  const view = await openMyTeam("nam");
  await screen.findByText("Me");
  const leaveGroup = await connectChat(view);
  // Has to be read before leaving, because afterwards the agent has no team to read it from.
  const groupId = await loadGroupId(view);
  // The server carries out the change, but its response does not arrive. The app has to find out
  // by itself that the agent has left.
  await sandbox.control("faults", { path: "/teams/31/leave", losesAnswer: true, count: 1 });
  await press("Leave");
  await confirm();
  expect(await screen.findByRole("button", { name: "join" })).toBeTruthy();
  expect(getLastMessage()).toBe("Leave chat fail");
  expect(leaveGroup.mock.calls).toEqual([[{ groupId, leaveId: 7 }]]);
});

const rejection = { reply: { success: false } };

// In the first case, the agent counts as having left, so the chat step follows and fails, as the
// mock rejects it. In the other two, the server's answer is a clear failure: the first step shows
// its error and the chat is not reached.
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
    // Set after the team has appeared. Otherwise the first load would be rejected, and there would
    // be no button to leave.
    await sandbox.control("faults", { path: "/teams/myTeam", ...rejection });
    await press("Leave");
    await confirm();
    await waitFor(() => expect(getLastMessage()).toBe(message));
  },
);

test("the leader can change the team's picture, and its name together with that of its chat", async () => {
  const view = await openMyTeam("linh");
  jest.mocked(pickPicture).mockResolvedValue(testPicture);
  await press("Choose image from");
  await press("Gallery");
  // The update carries an address below "/files/", which the upload returned, so this also proves
  // that the upload came first.
  await waitFor(async () =>
    expect(await sandbox.received("/teams/31")).toMatchObject([
      { method: "PUT", body: { icon: expect.stringContaining("/files/") } },
    ]),
  );
  // The team is reloaded to show the new picture.
  await waitFor(async () => expect(await sandbox.received("/teams/myTeam")).toHaveLength(2));

  await press("Enter team name");
  expect(screen.getByDisplayValue("Nhóm Chim Cắt")).toBeOnTheScreen();
  // The mock accepts the change here, so the flow gets past the chat step and the server receives
  // the new name too.
  const renameGroup = await connectChat(view, true);
  fireEvent.changeText(screen.getByLabelText("Enter team name"), "Falcons");
  await press("OK");
  expect(getLastMessage()).toBe("Are you sure to change team name to 'Falcons' ?");
  await confirm();
  expect(await screen.findByText("Falcons")).toBeOnTheScreen();
  expect(renameGroup.mock.calls).toEqual([[{ groupId: await loadGroupId(view), newName: "Falcons" }]]);

  await press("Remove member: Phạm Hoài Nam");
  expect(getLastMessage()).toBe("Are you sure to remove member 'Phạm Hoài Nam' out of group?");
});

test("a removed member disappears from the list, even if the response is lost and the chat fails", async () => {
  const view = await openMyTeam("linh");
  await screen.findByText("Phạm Hoài Nam");
  const leaveGroup = await connectChat(view);
  await sandbox.control("faults", { path: "/teams/31/kick/1002", losesAnswer: true, count: 1 });
  await press("Remove member: Phạm Hoài Nam");
  await confirm();
  // The name also vanishes while the team is reloaded. The check is therefore repeated below, once
  // the team's code shows that the new data has arrived.
  await waitFor(() => expect(screen.queryByText("Phạm Hoài Nam")).toBeNull());
  expect(await screen.findByText("CHIMCAT")).toBeOnTheScreen();
  expect(screen.queryByText("Phạm Hoài Nam")).toBeNull();
  expect(getLastMessage()).toBe("Kick chat fail");
  expect(leaveGroup.mock.calls).toEqual([[{ groupId: await loadGroupId(view), leaveId: 9 }]]);
});

test("a deleted team disappears, even if the response is lost", async () => {
  const { token } = await sandbox.login("linh");
  const { team } = await getMyTeam(token);
  // The delete button appears only for a team without members, so they are removed through the API
  // before the screen is opened.
  for (const { uid } of team?.members ?? []) await removeTeamMember(token, 31, uid);
  await sandbox.control("faults", { path: "/teams/31", method: "DELETE", losesAnswer: true, count: 1 });
  await openMyTeam("linh");
  await press("Delete");
  await confirm();
  expect(await screen.findByRole("button", { name: "join" })).toBeTruthy();
});

test("the team keeps its name when the chat rejects the new one", async () => {
  const view = await openMyTeam("linh");
  await press("Enter team name");
  await connectChat(view);
  fireEvent.changeText(screen.getByLabelText("Enter team name"), "Falcons");
  await press("OK");
  await confirm();
  await waitFor(() => expect(getLastMessage()).toBe("Change chat name fail"));
  expect(screen.getByDisplayValue("Falcons")).toBeTruthy();
  // The chat group is renamed first, so its rejection keeps the new name from being sent to the
  // server.
  expect(await sandbox.received("/teams/31")).toEqual([]);
});

test("if the team fails to load, the agent sees a retry button, and not the text for agents without a team", async () => {
  // A disconnection and not a rejection, which would count as having no team. It applies once, so
  // the retry succeeds.
  await sandbox.control("faults", { path: "/teams/myTeam", disconnect: true, count: 1 });
  await openMyTeam("linh");
  const tryAgain = await screen.findByRole("button", { name: "Try again" });
  expect(screen.queryByRole("button", { name: "join" })).toBeNull();
  fireEvent.press(tryAgain);
  expect(await screen.findByText("CHIMCAT")).toBeTruthy();
});

// The first case needs no fault: the sandbox itself refuses this account for its lack of points.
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
  // The delay leaves time to add the call before the terms arrive.
  await sandbox.control("faults", { path: "/teams/config", delay: 200, count: 1 });
  await press("create");
  let endCall = () => {};
  // `add` returns the function that ends the call. The next sequence number places the call above
  // what is already open.
  act(() => {
    endCall = openCalls.add({ plane: "screen", opened: getNextSequenceNumber() });
  });
  // The loading layer is gone when the request has ended. Checking for alerts earlier would prove
  // nothing.
  await waitFor(() => expect(instances.AppFullscreenModal.getContent()).toBeNull());
  expect(alert).not.toHaveBeenCalled();

  act(endCall);
  await press("create");
  await waitFor(() =>
    expect(getLastMessage()).toBe(
      "You can create team, as leader you get 5% money for each call member make. And as members they get 120% exp of each call they make. The maximum bonus money is 500,000/member and the maximum members is 10. In order to join team, the user must have exp smaller than 5000.",
    ),
  );

  // A customer calls while the alert is open.
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue();
  // The same dialog button is pressed twice: during the call it must do nothing, and after the
  // call it navigates.
  act(() => {
    endCall = openCalls.add({ plane: "screen", opened: getNextSequenceNumber() });
  });
  await confirm();
  expect(navigate).not.toHaveBeenCalled();
  act(endCall);
  await confirm();
  expect(navigate.mock.calls).toEqual([["NAVIGATION_SCREEN_TELESALE_TEAM_CREATE"]]);
  await press("join");
  expect(navigate).toHaveBeenLastCalledWith("NAVIGATION_SCREEN_TELESALE_TEAM_JOIN");
});
