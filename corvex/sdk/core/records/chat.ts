export interface ChatSticker {
  /** The picture's file name in its category. */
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

/** What users write: each message has one of these. `contentKinds` tells the rest. */
export interface ContentByKind {
  text: string;
  sticker: ChatSticker;
  file: ChatFile;
  location: ChatLocation;
}

export type ContentKind = keyof ContentByKind;

/** Exactly one of them. */
export type MessageContent = { [Kind in ContentKind]: Pick<ContentByKind, Kind> }[ContentKind];

/** What a message consists of: one part, named by the message's `type`. */
export interface ChatMessageParts extends Partial<ContentByKind> {
  createdGroup?: {
    /** GROUP_TYPE_PRIVATE or GROUP_TYPE_PUBLIC; missing in conversations, like the members. */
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
  /** The other user, or the group. */
  chatId: number;
  senderId: number;
  /** The addressee, or the group. */
  receiverId: number;
  /** Chosen by the author's device: messages of different authors may share it. */
  msgId: number;
  /** A MESSAGE_TYPE_ value of `chatConstants`; 0 for a kind that is not known here. */
  type: number;
  /** A MESSAGE_STATUS_ value of `chatConstants`. */
  status: number;
  deleted: number;
  /** Times are milliseconds since the epoch. */
  created: number;
  modified: number;
}

export type ChatMessage = ChatMessageBase & ChatMessageParts;

/** In a conversation's list, stickers and places are empty records, and a file has its type only. */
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
  /** Whose doing the change is. */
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
