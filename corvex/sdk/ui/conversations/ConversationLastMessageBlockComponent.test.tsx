/*
 * Renders the last message of a conversation for many kinds of messages, and checks the sentence
 * and the label of the delivery mark. The rows give just the fields that matter, and the test
 * fills in the rest. The names come from a fake server call through a real SDK object, so the
 * sentences appear after a delay.
 */
import { render, screen } from "@testing-library/react-native";
import type { LastChatMessage } from "../../core/records/chat";
import { me, nam, openSdk } from "../testing/openSdk";
import { CorvexSdkContext } from "../useCorvexSdk";
import { ConversationLastMessageBlockComponent } from "./ConversationLastMessageBlockComponent";

/**
 * A second user, copied from the first with another id and name, for sentences that mention two
 * people.
 */
const hoa = { ...nam, userId: 8, fullname: "Lê Hoa" };
const groupId = 12;
/**
 * Spread into a row to replace the default sender, who is the signed-in user.
 */
const fromNam = { senderId: nam.userId };

// The columns are the expected line, the fields of the message, and the expected label of the
// mark. Null means that no mark may appear, as for messages from others, cancelled messages and
// group events.
test.each<[string, Partial<LastChatMessage>, status: string | null]>([
  ["You: Em ơi", { type: 1, text: "Em ơi" }, "Sent"],
  ["You: Em ơi", { type: 1, text: "Em ơi", status: -1 }, "Error"],
  ["You: [Sticker]", { type: 2, sticker: {}, status: 0 }, "Sending"],
  ["You: [File]", { type: 3, file: { type: 1 }, status: 2 }, "Delivered"],
  ["You: [Location]", { type: 4, location: {}, status: 3 }, "Seen"],
  ["You:[ Cancel ]", { type: 1, text: "Em ơi", status: 6 }, null],
  ["Phạm Hoài Nam: Dạ", { type: 1, text: "Dạ", ...fromNam }, null],
  // A type that this version does not support.
  ["You", { type: 0 }, null],
  [
    "You created private group",
    { type: 5, createdGroup: { type: 0, groupId, adminId: me, name: "", created: 1 } },
    null,
  ],
  [
    "Phạm Hoài Nam invited you, Lê Hoa to group",
    { type: 6, ...fromNam, invited: { groupId, inviteIds: [me, hoa.userId] } },
    null,
  ],
  ["Phạm Hoài Nam left from group", { type: 7, ...fromNam, left: { groupId, leaveId: nam.userId } }, null],
  [
    "Phạm Hoài Nam left from group, and changed admin to Lê Hoa",
    { type: 7, ...fromNam, left: { groupId, leaveId: nam.userId, newAdminId: hoa.userId } },
    null,
  ],
  ["You kicked Lê Hoa from group", { type: 7, left: { groupId, leaveId: hoa.userId } }, null],
  ["You renamed group to Chim Cắt", { type: 8, renamed: { groupId, newName: "Chim Cắt" } }, null],
  ["You changed admin group to Lê Hoa", { type: 9, adminChanged: { groupId, newAdminId: hoa.userId } }, null],
  ["Lê Hoa joined group", { type: 10, senderId: hoa.userId, joined: { groupId, joinId: hoa.userId } }, null],
])("the last message of a conversation is shown as '%s' %j", async (line, message, status) => {
  // Returns just the requested users, so a sentence gets a name only if its id was asked for.
  const getUsersInformation = async ({ userIds }: { userIds: number[] }) => ({
    list: [nam, hoa].filter(({ userId }) => userIds.includes(userId)),
  });
  const sdk = openSdk({ getUsersInformation });
  // The defaults are a message that the user has sent, with status 1. The row is spread last so
  // that its fields win.
  const lastMessage = { chatType: 1, chatId: 7, senderId: me, status: 1, ...message } as LastChatMessage;
  render(
    <CorvexSdkContext value={sdk}>
      <ConversationLastMessageBlockComponent lastMessage={lastMessage} />
    </CorvexSdkContext>,
  );
  // Waits for the line, because the names are loaded asynchronously. The mark is looked up after
  // that, when the row is complete.
  expect(await screen.findByText(line)).toBeOnTheScreen();
  // The query returns null instead of throwing if there is no mark, which the rows with a null
  // status rely on.
  const mark = screen.queryByLabelText(/^(Error|Sending|Sent|Delivered|Seen)$/);
  expect(mark?.props.accessibilityLabel ?? null).toBe(status);
});
