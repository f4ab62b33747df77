import { chatConstants } from "../../core/constants/chatConstants";
import { groupConstants } from "../../core/constants/otherConstants";
import { contentKindOf } from "../../core/contentKinds";
import type { ContentKind, LastChatMessage } from "../../core/records/chat";
import type { CorvexTextKey } from "../languages/CorvexLanguage";

interface Piece {
  text: string;
  isBold?: boolean;
}

/** The data that sentences about a message are built from. */
export interface Speech {
  getText: (key: CorvexTextKey) => string;
  myId: number | undefined;
  /** Returns an empty text until the name is loaded. */
  nameOf: (userId: number) => string;
  groupType: number | undefined;
}

/** The ids of all users whose names appear in the sentences about a message. */
export function peopleOf({ senderId, invited, left, adminChanged, joined }: LastChatMessage): number[] {
  const named = [left?.leaveId, left?.newAdminId, adminChanged?.newAdminId, joined?.joinId];
  return [
    senderId,
    ...(invited?.inviteIds ?? []),
    ...named.filter((id) => id !== undefined && id !== 0),
  ] as number[];
}

const subjectOf = (userId: number, { getText, myId, nameOf }: Speech) =>
  userId === myId ? getText("MESSAGE_SENDER_ME_TEXT") : nameOf(userId);
const objectOf = (userId: number, { getText, myId, nameOf }: Speech) =>
  userId === myId ? getText("MESSAGE_RECEIVER_ME_TEXT") : nameOf(userId);

/** The sentence about a group event without its subject, such as "invited you, Hoa to group". */
function groupEventPieces(message: LastChatMessage, speech: Speech): Piece[] {
  const { getText } = speech;
  const words = (...keys: CorvexTextKey[]): Piece => ({
    text: keys.map((key) => ` ${getText(key)}`).join(""),
  });
  const person = (...userIds: number[]): Piece => ({
    text: ` ${userIds.map((userId) => objectOf(userId, speech)).join(", ")}`,
    isBold: true,
  });
  const { createdGroup, invited, left, renamed, adminChanged } = message;
  switch (message.type) {
    case chatConstants.MESSAGE_TYPE_GROUP_CREATED: {
      const isPrivate = (speech.groupType ?? createdGroup?.type) === groupConstants.GROUP_TYPE_PRIVATE;
      const kind = isPrivate ? "GROUP_TYPE_PRIVATE" : "GROUP_TYPE_PUBLIC";
      return [words("MESSAGE_TYPE_GROUP_CREATED_ACTION_TEXT", kind, "GROUP_TEXT")];
    }
    case chatConstants.MESSAGE_TYPE_GROUP_INVITED:
      return [
        words("MESSAGE_TYPE_GROUP_INVITED_ACTION_TEXT"),
        person(...(invited?.inviteIds ?? [])),
        words("MESSAGE_TYPE_GROUP_INVITED_PREPOSITION_TEXT", "GROUP_TEXT"),
      ];
    case chatConstants.MESSAGE_TYPE_GROUP_LEFT: {
      if (!left) return [];
      const handOver = left.newAdminId
        ? [
            { text: `, ${getText("MESSAGE_TYPE_GROUP_LEFT_AND_TEXT")}` },
            words(
              "MESSAGE_TYPE_GROUP_CHANGED_ADMIN_ACTION_TEXT",
              "MESSAGE_TYPE_GROUP_CHANGED_ADMIN_PREPOSITION_TEXT",
            ),
            person(left.newAdminId),
          ]
        : [];
      const action =
        message.senderId === left.leaveId
          ? [words("MESSAGE_TYPE_GROUP_SENDER_LEFT_ACTION_TEXT")]
          : [words("MESSAGE_TYPE_GROUP_RECEIVER_LEFT_ACTION_TEXT"), person(left.leaveId)];
      return [...action, words("MESSAGE_TYPE_GROUP_LEFT_PREPOSITION_TEXT", "GROUP_TEXT"), ...handOver];
    }
    case chatConstants.MESSAGE_TYPE_GROUP_RENAMED:
      return [
        words(
          "MESSAGE_TYPE_GROUP_RENAMED_ACTION_TEXT",
          "GROUP_TEXT",
          "MESSAGE_TYPE_GROUP_RENAMED_PREPOSITION_TEXT",
        ),
        { text: ` ${renamed?.newName ?? ""}`, isBold: true },
      ];
    case chatConstants.MESSAGE_TYPE_GROUP_ADMIN_CHANGED:
      return [
        words(
          "MESSAGE_TYPE_GROUP_CHANGED_ADMIN_ACTION_TEXT",
          "GROUP_TEXT",
          "MESSAGE_TYPE_GROUP_CHANGED_ADMIN_PREPOSITION_TEXT",
        ),
        ...(adminChanged ? [person(adminChanged.newAdminId)] : []),
      ];
    case chatConstants.MESSAGE_TYPE_GROUP_PUBLIC_JOINED:
      return [words("MESSAGE_TYPE_GROUP_JOINED_ACTION_TEXT", "GROUP_TEXT")];
    default:
      return [];
  }
}

/** The sentence about a group event, such as "An invited you, Hoa to group". */
export const groupEventSentence = (message: LastChatMessage, speech: Speech): Piece[] => [
  { text: subjectOf(message.senderId, speech), isBold: true },
  ...groupEventPieces(message, speech),
];

/** The texts that stand for stickers, files and locations in a summary. */
const tags: Record<Exclude<ContentKind, "text">, CorvexTextKey> = {
  sticker: "MESSAGE_TYPE_STICKER_TEXT",
  file: "MESSAGE_TYPE_FILE_TEXT",
  location: "MESSAGE_TYPE_LOCATION_TEXT",
};

/** The last message of a conversation on one line, with the name of its sender. */
export function summary(message: LastChatMessage, speech: Speech): Piece[] {
  const kind = contentKindOf(message);
  const subject = { text: subjectOf(message.senderId, speech) + (kind ? ":" : ""), isBold: true };
  if (message.status === chatConstants.MESSAGE_STATUS_CANCELLED) {
    return [subject, { text: `[ ${speech.getText("MESSAGE_STATUS_CANCELED_TEXT")} ]` }];
  }
  if (!kind) return groupEventSentence(message, speech);
  const line = kind === "text" ? (message.text ?? "") : `[${speech.getText(tags[kind])}]`;
  return [subject, { text: ` ${line}` }];
}
