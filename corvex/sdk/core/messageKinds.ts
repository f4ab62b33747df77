import type { DelegateResults } from "./CorvexDelegates";
import { chatConstants } from "./constants/chatConstants";
import type { DelegateName } from "./constants/delegateConstants";
import { errorCodes } from "./constants/errorCodes";
import { serviceTypes } from "./constants/serviceTypes";
import { allContentKinds, contentKinds, readContent } from "./contentKinds";
import type { Body } from "./protocol";
import type { ChatMessage, ChatMessageParts } from "./records/chat";

type ReadPart = (body: Body) => ({ type: number } & ChatMessageParts) | null;

/** Returns the id of the authenticated user. Throws if there is none. */
export type GetOwnId = () => number;

/** The chat, the author, the ids and the time of a message. */
type MessageHeader = Pick<
  ChatMessage,
  "chatType" | "chatId" | "senderId" | "receiverId" | "msgId" | "created"
>;

type MessageDelegate = {
  [Name in DelegateName]: DelegateResults[Name] extends ChatMessage ? Name : never;
}[DelegateName];

interface IncomingPacket {
  delegate: MessageDelegate;
  /** Returns null if the packet is a response that rejects a request of this client. */
  readHeader: (body: Body, getOwnId: GetOwnId) => MessageHeader | null;
}

export interface MessageKind {
  read: ReadPart;
  /** Reads the last message of a conversation, which has fewer fields. Without it, `read` is used. */
  readLast?: ReadPart;
  /** Describes the packet in which such a message arrives. Without it, such messages only occur in lists. */
  incoming?: IncomingPacket;
  /** Whether push notifications about new messages also use this service number. */
  isPushed?: boolean;
}

const { CHAT_TYPE_USER, CHAT_TYPE_GROUP } = chatConstants;

/** Messages in groups do not contain their kind. The first content field with a value determines it. */
const groupContent: Pick<MessageKind, "read" | "readLast"> = {
  read: (body) => {
    const kind = allContentKinds.find((candidate) => body[contentKinds[candidate].identifyingField]);
    return kind ? readContent(kind, body) : null;
  },
  readLast: (message) => {
    const { msg, msgType } = message;
    const kind = allContentKinds.find(
      (candidate) => msgType && contentKinds[candidate].groupType === msgType,
    );
    return readContent(msg ? "text" : (kind ?? "file"), message);
  },
};

// In chats between two users, texts have their id and time in `msgId` and `time`, other messages in `id` and
// `created`.

const packetFromUser: IncomingPacket = {
  delegate: "onHasNewMessage",
  readHeader: ({ from, to, id, msgId = id, created, time = created }, getOwnId) => ({
    chatType: CHAT_TYPE_USER,
    chatId: from,
    senderId: from,
    receiverId: to ?? getOwnId(),
    msgId,
    created: time,
  }),
};

const packetFromMe: IncomingPacket = {
  delegate: "onMessageFromMe",
  readHeader: ({ to, id, msgId = id, created, time = created }, getOwnId) => ({
    chatType: CHAT_TYPE_USER,
    chatId: to,
    senderId: getOwnId(),
    receiverId: to,
    msgId,
    created: time,
  }),
};

const groupHeader = ({ group, msgId, created }: Body, senderId: number): MessageHeader => ({
  chatType: CHAT_TYPE_GROUP,
  chatId: group,
  senderId,
  receiverId: group,
  msgId,
  created,
});

const createGroupPacket = (delegate: MessageDelegate): IncomingPacket => ({
  delegate,
  readHeader: (body) => groupHeader(body, body.from),
});

/**
 * A user has joined a public group. The server sends this event only to the other members. For the user who joins, the
 * response to the request is used as the event.
 */
const groupJoinPacket: IncomingPacket = {
  delegate: "onGroupPublicJoined",
  readHeader: (body, getOwnId) => {
    if (body.r === undefined) return groupHeader(body, body.from);
    return body.r === errorCodes.GROUP_JOIN_PUBLIC_SUCCESS_FROM_SERVER ? groupHeader(body, getOwnId()) : null;
  },
};

/** Contents in chats between two users, by the service numbers of packets and list entries. */
const userMessageKinds = allContentKinds.flatMap((kind) => {
  const {
    identifyingField,
    service,
    incomingService = service,
    listedService = service,
  } = contentKinds[kind];
  return [incomingService, listedService].map((serviceNumber): [number, MessageKind] => [
    serviceNumber,
    {
      read: (body) => (body[identifyingField] === undefined ? null : readContent(kind, body)),
      readLast: (message) => readContent(kind, message),
      incoming: serviceNumber === incomingService ? packetFromUser : undefined,
      isPushed: serviceNumber === listedService,
    },
  ]);
});

/**
 * All kinds of messages, by the service number in packets, lists and push notifications. All three are read with this
 * table.
 */
export const messageKinds: Partial<Record<number, MessageKind>> = {
  ...Object.fromEntries(userMessageKinds),
  [serviceTypes.MESSAGE_HAS_NEW_WITH_GROUP]: {
    ...groupContent,
    incoming: createGroupPacket("onHasNewMessage"),
    isPushed: true,
  },
  [serviceTypes.MESSAGE_FROM_ME_WITH_USER]: { ...groupContent, incoming: packetFromMe },
  [serviceTypes.MESSAGE_FROM_ME_WITH_USER_JSON]: { ...groupContent, incoming: packetFromMe },
  [serviceTypes.MESSAGE_FROM_ME_WITH_GROUP]: {
    ...groupContent,
    incoming: { delegate: "onMessageFromMe", readHeader: (body, getOwnId) => groupHeader(body, getOwnId()) },
  },

  [serviceTypes.ON_GROUP_CREATED]: {
    read: ({ group, typeGroup, type, admin, name, members, created }) => ({
      type: chatConstants.MESSAGE_TYPE_GROUP_CREATED,
      // In lists, `typeGroup` contains the group type, because `type` is the type of a file.
      createdGroup: {
        type: typeGroup ?? type,
        groupId: group,
        adminId: admin,
        name,
        memberIds: members,
        created,
      },
    }),
    incoming: { delegate: "onGroupCreated", readHeader: (body) => groupHeader(body, body.admin) },
  },
  [serviceTypes.ON_GROUP_INVITED]: {
    read: ({ group, invited = [] }) => ({
      type: chatConstants.MESSAGE_TYPE_GROUP_INVITED,
      invited: { groupId: group, inviteIds: invited },
    }),
    incoming: createGroupPacket("onGroupInvited"),
  },
  [serviceTypes.ON_GROUP_LEFT]: {
    read: ({ group, leaveUser, newAdmin }) => ({
      type: chatConstants.MESSAGE_TYPE_GROUP_LEFT,
      left: { groupId: group, leaveId: leaveUser, newAdminId: newAdmin },
    }),
    incoming: createGroupPacket("onGroupLeft"),
  },
  [serviceTypes.ON_GROUP_RENAMED]: {
    read: ({ group, name }) => ({
      type: chatConstants.MESSAGE_TYPE_GROUP_RENAMED,
      renamed: { groupId: group, newName: name },
    }),
    incoming: createGroupPacket("onGroupRenamed"),
  },
  [serviceTypes.ON_GROUP_ADMIN_CHANGED]: {
    read: ({ group, newAdmin }) => ({
      type: chatConstants.MESSAGE_TYPE_GROUP_ADMIN_CHANGED,
      adminChanged: { groupId: group, newAdminId: newAdmin },
    }),
    incoming: createGroupPacket("onGroupAdminChanged"),
  },
  [serviceTypes.GROUP_JOIN_PUBLIC]: {
    read: ({ group, from }) => ({
      type: chatConstants.MESSAGE_TYPE_GROUP_PUBLIC_JOINED,
      joined: { groupId: group, joinId: from },
    }),
    incoming: groupJoinPacket,
  },
};
