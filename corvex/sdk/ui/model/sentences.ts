/*
 * Turns a chat message into text parts, some of them bold: a sentence for a group event, or a
 * one-line summary that also covers content and cancelled messages. The summary falls back to the
 * group sentence when the message has no content kind. Names and translations come from the
 * context that the caller passes in, and the ids to load names for can be collected from the same
 * message beforehand.
 */
import { chatConstants } from "../../core/constants/chatConstants";
import { groupConstants } from "../../core/constants/otherConstants";
import { contentKindOf } from "../../core/contentKinds";
import type { ContentKind, LastChatMessage } from "../../core/records/chat";
import type { CorvexTextKey } from "../languages/CorvexLanguage";

/**
 * A part carries its own leading space or comma, so that the parts read correctly when they are
 * joined without a separator.
 */
interface TextPart {
  text: string;
  isBold?: boolean;
}

/** The data that sentences about a message are built from. */
export interface SentenceContext {
  getText: (key: CorvexTextKey) => string;
  /**
   * While this is undefined, no user is addressed as "you" and all of them go through `nameOf`.
   */
  myId: number | undefined;
  /** Returns an empty text until the name is loaded. */
  nameOf: (userId: number) => string;
  groupType: number | undefined;
}

/** The ids of all users whose names appear in the sentences about a message. */
export function getMentionedUserIds({
  senderId,
  invited,
  left,
  adminChanged,
  joined,
}: LastChatMessage): number[] {
  // These ids are optional, and 0 stands for no user, so both cases are filtered out below.
  // Duplicates stay: if user 7 leaves on their own, the result is [7, 7], once as the sender and
  // once as `leaveId`.
  const otherUserIds = [left?.leaveId, left?.newAdminId, adminChanged?.newAdminId, joined?.joinId];
  return [
    senderId,
    ...(invited?.inviteIds ?? []),
    ...otherUserIds.filter((id) => id !== undefined && id !== 0),
  ] as number[];
}

/**
 * The user's own name has two forms, one for the subject and one for the object of a sentence,
 * because languages can use different words for them.
 */
const subjectOf = (userId: number, { getText, myId, nameOf }: SentenceContext) =>
  userId === myId ? getText("MESSAGE_SENDER_ME_TEXT") : nameOf(userId);
const objectOf = (userId: number, { getText, myId, nameOf }: SentenceContext) =>
  userId === myId ? getText("MESSAGE_RECEIVER_ME_TEXT") : nameOf(userId);

/** The sentence about a group event without its subject, such as "invited you, Hoa to group". */
function getGroupEventParts(message: LastChatMessage, context: SentenceContext): TextPart[] {
  const { getText } = context;
  // Each text gets a leading space, so two keys with the texts "to" and "group" become " to
  // group".
  const textPart = (...keys: CorvexTextKey[]): TextPart => ({
    text: keys.map((key) => ` ${getText(key)}`).join(""),
  });
  const namesPart = (...userIds: number[]): TextPart => ({
    text: ` ${userIds.map((userId) => objectOf(userId, context)).join(", ")}`,
    isBold: true,
  });
  const { createdGroup, invited, left, renamed, adminChanged } = message;
  switch (message.type) {
    case chatConstants.MESSAGE_TYPE_GROUP_CREATED: {
      // The group type from the context takes precedence over the one recorded in the message. If
      // neither is known, the group is described as public.
      const isPrivate = (context.groupType ?? createdGroup?.type) === groupConstants.GROUP_TYPE_PRIVATE;
      const groupTypeKey = isPrivate ? "GROUP_TYPE_PRIVATE" : "GROUP_TYPE_PUBLIC";
      return [textPart("MESSAGE_TYPE_GROUP_CREATED_ACTION_TEXT", groupTypeKey, "GROUP_TEXT")];
    }
    case chatConstants.MESSAGE_TYPE_GROUP_INVITED:
      return [
        textPart("MESSAGE_TYPE_GROUP_INVITED_ACTION_TEXT"),
        namesPart(...(invited?.inviteIds ?? [])),
        textPart("MESSAGE_TYPE_GROUP_INVITED_PREPOSITION_TEXT", "GROUP_TEXT"),
      ];
    case chatConstants.MESSAGE_TYPE_GROUP_LEFT: {
      // Without the details it is unknown who left, so only the subject of the sentence remains.
      if (!left) return [];
      // A `newAdminId` of 0 or undefined means that the admin role was not handed over, and the
      // sentence ends after the group.
      const newAdminParts = left.newAdminId
        ? [
            { text: `, ${getText("MESSAGE_TYPE_GROUP_LEFT_AND_TEXT")}` },
            textPart(
              "MESSAGE_TYPE_GROUP_CHANGED_ADMIN_ACTION_TEXT",
              "MESSAGE_TYPE_GROUP_CHANGED_ADMIN_PREPOSITION_TEXT",
            ),
            namesPart(left.newAdminId),
          ]
        : [];
      // If the sender is the one who left, the sentence needs no object. Otherwise the sender
      // removed someone, whose name follows the verb.
      const action =
        message.senderId === left.leaveId
          ? [textPart("MESSAGE_TYPE_GROUP_SENDER_LEFT_ACTION_TEXT")]
          : [textPart("MESSAGE_TYPE_GROUP_RECEIVER_LEFT_ACTION_TEXT"), namesPart(left.leaveId)];
      return [
        ...action,
        textPart("MESSAGE_TYPE_GROUP_LEFT_PREPOSITION_TEXT", "GROUP_TEXT"),
        ...newAdminParts,
      ];
    }
    case chatConstants.MESSAGE_TYPE_GROUP_RENAMED:
      return [
        textPart(
          "MESSAGE_TYPE_GROUP_RENAMED_ACTION_TEXT",
          "GROUP_TEXT",
          "MESSAGE_TYPE_GROUP_RENAMED_PREPOSITION_TEXT",
        ),
        { text: ` ${renamed?.newName ?? ""}`, isBold: true },
      ];
    case chatConstants.MESSAGE_TYPE_GROUP_ADMIN_CHANGED:
      return [
        textPart(
          "MESSAGE_TYPE_GROUP_CHANGED_ADMIN_ACTION_TEXT",
          "GROUP_TEXT",
          "MESSAGE_TYPE_GROUP_CHANGED_ADMIN_PREPOSITION_TEXT",
        ),
        ...(adminChanged ? [namesPart(adminChanged.newAdminId)] : []),
      ];
    case chatConstants.MESSAGE_TYPE_GROUP_PUBLIC_JOINED:
      return [textPart("MESSAGE_TYPE_GROUP_JOINED_ACTION_TEXT", "GROUP_TEXT")];
    // For an unknown type, the sentence consists of the subject alone.
    default:
      return [];
  }
}

/** The sentence about a group event, such as "An invited you, Hoa to group". */
export const getGroupEventSentence = (message: LastChatMessage, context: SentenceContext): TextPart[] => [
  { text: subjectOf(message.senderId, context), isBold: true },
  ...getGroupEventParts(message, context),
];

/** The texts that stand for stickers, files and locations in a summary. */
const contentTextKeys: Record<Exclude<ContentKind, "text">, CorvexTextKey> = {
  sticker: "MESSAGE_TYPE_STICKER_TEXT",
  file: "MESSAGE_TYPE_FILE_TEXT",
  location: "MESSAGE_TYPE_LOCATION_TEXT",
};

/** The last message of a conversation on one line, with the name of its sender. */
export function getMessageSummary(message: LastChatMessage, context: SentenceContext): TextPart[] {
  const kind = contentKindOf(message);
  // The colon separates the sender from the content. A group event has no kind and gets no colon,
  // because its subject is part of the sentence.
  const subject = { text: subjectOf(message.senderId, context) + (kind ? ":" : ""), isBold: true };
  // This comes before the content is read, so that the text of a cancelled message does not appear
  // in the summary.
  if (message.status === chatConstants.MESSAGE_STATUS_CANCELLED) {
    return [subject, { text: `[ ${context.getText("MESSAGE_STATUS_CANCELED_TEXT")} ]` }];
  }
  if (!kind) return getGroupEventSentence(message, context);
  const contentText = kind === "text" ? (message.text ?? "") : `[${context.getText(contentTextKeys[kind])}]`;
  return [subject, { text: ` ${contentText}` }];
}
