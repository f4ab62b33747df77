export interface ChatSticker {
  /** The file name of the image in its category. */
  name: string;
  catId: number;
  url: string;
  width?: number;
  height?: number;
}

export interface ChatFile {
  name: string;
  /** Bytes. */
  length: number;
  /** A MESSAGE_FILE_TYPE_ value of `chatConstants`. */
  type: number;
  url: string;
  width?: number;
  height?: number;
  duration?: number;
}

export interface ChatLocation {
  address: string;
  longitude: number;
  latitude: number;
}

/** The contents that users can send. Each message has one of them. `contentKinds` describes them. */
export interface ContentByKind {
  text: string;
  sticker: ChatSticker;
  file: ChatFile;
  location: ChatLocation;
}

export type ContentKind = keyof ContentByKind;

/** Exactly one of the contents. */
export type MessageContent = { [Kind in ContentKind]: Pick<ContentByKind, Kind> }[ContentKind];

/** The content of a message, or a change of the group. The message's `type` determines which field is set. */
export interface ChatMessageParts extends Partial<ContentByKind> {
  createdGroup?: {
    /** GROUP_TYPE_PRIVATE or GROUP_TYPE_PUBLIC. Like `memberIds`, missing in the last message of a conversation. */
    type?: number;
    groupId: number;
    adminId: number;
    name: string;
    memberIds?: number[];
    created: number;
  };
  invited?: { groupId: number; inviteIds: number[] };
  left?: { groupId: number; leaveId: number; newAdminId?: number };
  renamed?: { groupId: number; newName: string };
  adminChanged?: { groupId: number; newAdminId: number };
  joined?: { groupId: number; joinId: number };
}

interface ChatMessageBase {
  chatType: number;
  /** The id of the other user or of the group. */
  chatId: number;
  senderId: number;
  /** The id of the recipient or of the group. */
  receiverId: number;
  /** Chosen by the author's device, so messages of different authors can have the same id. */
  msgId: number;
  /** A MESSAGE_TYPE_ value of `chatConstants`, or 0 for an unknown type. */
  type: number;
  /** A MESSAGE_STATUS_ value of `chatConstants`. */
  status: number;
  deleted: number;
  /** Milliseconds since the epoch, like `modified`. */
  created: number;
  modified: number;
}

export type ChatMessage = ChatMessageBase & ChatMessageParts;

/**
 * The last message of a conversation. The server sends it without most of its content: `sticker` and `location`
 * contain no data, and `file` only has a `type`.
 */
export type LastChatMessage = ChatMessageBase &
  Omit<ChatMessageParts, ContentKind> & { [Kind in ContentKind]?: Partial<ContentByKind[Kind]> };

export interface ChatConversation {
  chatType: number;
  chatId: number;
  modified: number;
  unread: number;
  deleted: number;
  lastMessage: LastChatMessage;
}

export interface ChatConversationPage {
  done: number;
  page: number;
  list: ChatConversation[];
}

export interface ChatMessagePage {
  chatType: number;
  chatId: number;
  done: number;
  page: number;
  list: ChatMessage[];
}

export interface ChatMessageStatusChange {
  chatType: number;
  chatId: number;
  /** The id of the user who changed the status. */
  senderId: number;
  receiverId: number;
  msgId: number;
  messageStatus: number;
}

export interface ChatTypingNotice {
  chatType: number;
  chatId: number;
  senderId: number;
  receiverId: number;
}
