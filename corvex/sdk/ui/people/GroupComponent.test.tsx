/*
 * Tests the group screen through the whole SDK, with a core whose group operations are recorded
 * and then fail. One test compares the shown texts for two different admins. The table test runs
 * each action up to its confirmation, checks that nothing was sent before it, and then checks the
 * operation and the error dialog.
 */
import { fireEvent, screen } from "@testing-library/react-native";
import type { ChatGroupDetails } from "../../core/records/users";
import {
  confirmDialog,
  me,
  nam,
  openSdk,
  perform,
  pressButton,
  pressText,
  shownTexts,
} from "../testing/openSdk";

/**
 * The signed-in user. The status 1 of Linh and Lê Hoa makes them appear as online, while Trần An
 * keeps the status of `nam`.
 */
const linh = { ...nam, userId: me, corVexUserId: "u3", fullname: "Linh", status: 1 };
const hoa = { ...nam, userId: 8, corVexUserId: "u8", fullname: "Lê Hoa", status: 1 };
const an = { ...nam, userId: 9, corVexUserId: "u9", fullname: "Trần An" };

/** Opens the screen of a group. Returns the operations that the screen sends to the core, where all of them fail. */
async function openGroup(changes: Partial<ChatGroupDetails> = {}) {
  const group = {
    type: 0,
    groupId: 12,
    name: "Chim Cắt",
    adminId: me,
    members: [linh, nam, hoa],
    ...changes,
  };
  // The caller gets this same array, so operations that are recorded later show up in it.
  const operations: unknown[] = [];
  const names = ["changeAdminGroup", "inviteGroup", "joinPublicGroup", "leaveGroup", "renameGroup"];
  // The parameters are recorded before the error is thrown, so one run covers both the request and
  // the reaction to its failure.
  const record = (name: string) => async (params: object) => {
    operations.push([name, params]);
    throw new Error("No connection");
  };
  const core = {
    ...Object.fromEntries(names.map((name) => [name, record(name)])),
    // Loading succeeds, unlike the operations, because the screen shows no actions without a
    // group.
    getDetailsGroup: async () => group,
    getUsersInformation: async () => ({ done: 1, list: [linh, nam, hoa, an] }),
  };
  // The ids are `corVexUserId` values. With the default group, Trần An ("u9") is the only one of
  // them left to add.
  const sdk = openSdk(core, { getInitialMembers: async () => ["u3", "u7", "u8", "u9"] });
  await perform(() => sdk.showGroup({ groupId: 12 }));
  return operations;
}

test("shows the group and its members, whom only the admin can remove", async () => {
  await openGroup();
  const [online, lastSeen] = ["Online", "Last seen 5 hours ago"];
  const buttonsFor = (name: string) => [`Change admin: ${name}`, `Remove from group: ${name}`];
  const information = ["Group Information", "Back", "CC", "Chim Cắt", "private", "3 members"];
  // The user comes first, and Lê Hoa, who is online, comes before the member who was last seen
  // hours ago.
  expect(shownTexts()).toEqual([
    ...[...information, "Add members", "Leave"],
    ...["L", "You (Admin)", online],
    ...["L", "Lê Hoa", online, ...buttonsFor("Lê Hoa")],
    ...["P", nam.fullname, lastSeen, ...buttonsFor(nam.fullname)],
  ]);
  // With another admin, that admin moves to the top, the user follows, and the buttons for
  // changing the admin and removing members disappear.
  await openGroup({ adminId: nam.userId });
  expect(shownTexts()).toEqual([
    ...[...information, "Add members", "Leave"],
    ...["P", `${nam.fullname} (Admin)`, lastSeen],
    ...["L", "You", online],
    ...["L", "Lê Hoa", online],
  ]);
});

/**
 * The user is not a member of this public group, so the screen offers to join it.
 */
const publicGroup = { type: 1, adminId: nam.userId, members: [nam] };

// The `question` and `failure` texts are only the variable middle parts of the two dialogs, and
// `operation` is the expected name and parameters of the core call.
test.each<
  [
    string,
    Partial<ChatGroupDetails>,
    steps: () => Promise<void>,
    question: string,
    operation: unknown,
    failure: string,
  ]
>([
  [
    "changes the admin",
    {},
    () => pressButton("Change admin: Lê Hoa"),
    "change admin to Lê Hoa",
    ["changeAdminGroup", { groupId: 12, newAdminId: hoa.userId }],
    "change group admin",
  ],
  [
    "removes a member",
    {},
    () => pressButton("Remove from group: Lê Hoa"),
    "kick Lê Hoa",
    ["leaveGroup", { groupId: 12, leaveId: hoa.userId }],
    "kick member out of group",
  ],
  [
    "leaves as admin",
    {},
    async () => {
      // An admin cannot leave without a successor, so this press leads to a choice of members
      // instead of a confirmation.
      await pressText("Leave");
      await pressText("Lê Hoa");
    },
    "leave and change new admin to Lê Hoa",
    ["leaveGroup", { groupId: 12, leaveId: me, newAdminId: hoa.userId }],
    "leave and change group new admin",
  ],
  [
    "leaves as member",
    { adminId: nam.userId },
    () => pressText("Leave"),
    "leave",
    ["leaveGroup", { groupId: 12, leaveId: me }],
    "leave group",
  ],
  [
    "adds a member",
    {},
    async () => {
      await pressText("Add members");
      // The members of the group are not offered.
      expect(shownTexts()).toEqual([
        ...["Select new members", "Back", "Done", "Search..."],
        ...["T", "T", "Trần An", "Last seen 5 hours ago"],
      ]);
      await pressText("Trần An");
      await pressButton("Done");
    },
    "add Trần An",
    ["inviteGroup", { groupId: 12, inviteIds: [an.userId] }],
    "add member to group",
  ],
  [
    "renames the group",
    {},
    async () => {
      // Without a change, the text field closes without a confirmation.
      await pressText("Chim Cắt");
      // The name is unchanged here. The field must close without a dialog, or the next press would
      // not find the name as a text.
      await pressButton("Done");
      await pressText("Chim Cắt");
      fireEvent.changeText(screen.getByLabelText("Group name"), "Chim Ưng");
      await pressButton("Done");
    },
    "rename group to Chim Ưng",
    ["renameGroup", { groupId: 12, newName: "Chim Ưng" }],
    "rename group",
  ],
  ["joins", publicGroup, () => pressText("Join"), "join", ["joinPublicGroup", { groupId: 12 }], "join group"],
])(
  "%s after a confirmation, and reports a failure",
  async (_, group, steps, question, operation, failure) => {
    const operations = await openGroup(group);
    await steps();
    // Nothing may reach the core until the user has confirmed.
    expect(operations).toEqual([]);
    expect(await confirmDialog()).toBe(`Are you sure to ${question}?`);
    expect(operations).toEqual([operation]);
    expect(await confirmDialog()).toBe(`Can't ${failure}, please try again later`);
    // The text field for the name is closed even though the renaming failed.
    expect(screen.queryByLabelText("Group name")).toBeNull();
  },
);
