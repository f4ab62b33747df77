import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { chatConstants } from "../../core/constants/chatConstants";
import { listConstants } from "../../core/constants/otherConstants";
import type {
  ChatConversation,
  ChatMessage,
  ChatMessageStatusChange,
  LastChatMessage,
} from "../../core/records/chat";
import type { CorvexSdk } from "../CorvexSdk";
import { messageEvents, reloadEvents } from "../events";
import {
  type ChatKey,
  chatKeyOf,
  getFirstPageCursor,
  isGroupEvent,
  isOfChat,
  isStatusChangeOf,
  mergeStatus,
  newestFirst,
} from "../model/messages";

type Host = Pick<
  CorvexSdk,
  "CorvexCore" | "EventEmitter" | "People" | "Outbox" | "isChatShown" | "subscribe"
>;

const RETRY_DELAY_MS = 3000;

interface Snapshot {
  conversations: readonly ChatConversation[];
  /** Whether the first page has not been loaded yet. */
  isLoading: boolean;
}

const isSameMessage = (one: LastChatMessage, other: ChatMessage) =>
  one.senderId === other.senderId && one.msgId === other.msgId;

const latestMessageFirst = (one: ChatConversation, other: ChatConversation) =>
  newestFirst(one.lastMessage, other.lastMessage);

/** Merges two lists. Each chat is included once, with its newest message. The chat with the latest message is first. */
function mergeConversations(
  older: readonly ChatConversation[],
  newer: readonly ChatConversation[],
): ChatConversation[] {
  const byChat = new Map(older.map((conversation) => [chatKeyOf(conversation), conversation]));
  for (const conversation of newer) {
    const existing = byChat.get(chatKeyOf(conversation));
    if (!existing || latestMessageFirst(existing, conversation) >= 0) {
      byChat.set(chatKeyOf(conversation), conversation);
    }
  }
  return [...byChat.values()].sort(latestMessageFirst);
}

/** The user's conversations. They are loaded in pages and updated by events of the service. */
export class ConversationList extends SnapshotSource<Snapshot> {
  private page = 1;
  /** The service counts the pages back from this time, so all pages are requested with the same value. */
  private lastCreated = 0;
  private isComplete = false;
  /**
   * The changes from events since the current request was sent. They are applied again when the response arrives. null
   * if no request is running. The array also identifies the request, so that responses to previous requests are
   * ignored.
   */
  private updatesSinceRequest: (() => void)[] | null = null;
  private retryTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly host: Host) {
    super({ conversations: [], isLoading: true });
  }

  /** Loads the list and subscribes to changes. Returns a function that stops both. */
  readonly start = (): (() => void) => {
    const { EventEmitter } = this.host;
    const subscriptions = [
      ...reloadEvents.map((name) => EventEmitter.addListener(name, ({ error }) => !error && this.reload())),
      ...messageEvents.map((name) =>
        EventEmitter.addListener(name, ({ result }) => {
          if (!result) return;
          const isRead = this.host.isChatShown(result);
          this.applyUpdate(() => this.onMessage(result, isRead));
        }),
      ),
      EventEmitter.addListener("EVENT_NAME_ON_MESSAGE_STATUS_CHANGED", ({ result }) => {
        if (result) this.applyUpdate(() => this.onMessageStatusChanged(result));
      }),
    ];
    const unsubscribeFromScreens = this.host.subscribe(this.onScreensChanged);
    this.reload();
    return () => {
      unsubscribeFromScreens();
      this.updatesSinceRequest = null;
      clearTimeout(this.retryTimer);
      for (const { remove } of subscriptions) remove();
    };
  };

  /** Loads the list from page 1. The current conversations stay until the response arrives. */
  reload(): void {
    this.page = 1;
    this.lastCreated = getFirstPageCursor();
    this.isComplete = false;
    this.updatesSinceRequest = null;
    clearTimeout(this.retryTimer);
    this.loadMore();
  }

  readonly loadMore = async (): Promise<void> => {
    const { CorvexCore, Outbox } = this.host;
    if (!CorvexCore.slaveSocketConnected || this.isComplete || this.updatesSinceRequest) return;
    // If the user scrolls before the retry, this request replaces it.
    clearTimeout(this.retryTimer);
    const { page, lastCreated } = this;
    // The first page replaces the whole list.
    const previous = page === 1 ? [] : this.snapshot.conversations;
    const updates: (() => void)[] = [];
    this.updatesSinceRequest = updates;
    try {
      const { list, done } = await CorvexCore.getModifiedConversations({ page, lastCreated });
      if (this.updatesSinceRequest !== updates) return;
      this.change({ conversations: mergeConversations(list, previous), isLoading: false });
      // Repeats the changes that arrived during the request, because the response may contain older data. Changes that
      // the response already includes have no effect.
      for (const update of updates) update();
      this.isComplete = done === listConstants.GET_LIST_DONE;
      this.page = page + 1;
      this.loadPeople(list);
      // Adds the user's messages that are not sent yet or have failed, because the response does not include them.
      if (page === 1) for (const message of Outbox.getSnapshot().messages) this.onMessage(message, false);
      // The visible chat may be among the loaded conversations, so it is marked as read.
      this.onScreensChanged();
    } catch {
      // The first page is retried after a delay: after a reconnect it contains the missed messages. Other pages are
      // requested again when the user scrolls to the end.
      if (this.updatesSinceRequest === updates && page === 1) {
        this.retryTimer = setTimeout(this.loadMore, RETRY_DELAY_MS);
      }
    }
    if (this.updatesSinceRequest === updates) this.updatesSinceRequest = null;
  };

  /** Marks a chat as read up to its current last message. Messages that arrive later stay unread. */
  markAsRead(chat: ChatKey): void {
    const lastReadMessage = this.find(chat)?.lastMessage;
    if (!lastReadMessage) return;
    this.applyUpdate(() =>
      this.updateConversation(chat, (conversation) =>
        newestFirst(conversation.lastMessage, lastReadMessage) < 0
          ? conversation
          : { ...conversation, unread: 0 },
      ),
    );
  }

  /** Marks the visible chat as read. Called when a screen opens or closes, and when conversations have been loaded. */
  private readonly onScreensChanged = (): void => {
    const { isChatShown } = this.host;
    const unreadChat = this.snapshot.conversations.find((one) => one.unread > 0 && isChatShown(one));
    if (unreadChat) this.markAsRead(unreadChat);
  };

  /**
   * Applies a change now. If a request is running, the change is applied again when the response has replaced the list.
   */
  private applyUpdate(update: () => void): void {
    this.updatesSinceRequest?.push(update);
    update();
  }

  private find(chat: ChatKey): ChatConversation | undefined {
    return this.snapshot.conversations.find((conversation) => isOfChat(conversation, chat));
  }

  private onMessage(message: ChatMessage, isRead: boolean): void {
    const { CorvexCore } = this.host;
    const { chatType, chatId, modified, created } = message;
    const existing = this.find(message);
    if (existing && isSameMessage(existing.lastMessage, message)) {
      // The time and the status of the user's own message change while it is being sent.
      this.updateLastMessage(message, ({ status }) => ({
        created,
        status: mergeStatus(status, message.status),
      }));
      return;
    }
    if (existing && newestFirst(existing.lastMessage, message) < 0) return;
    const isMine = message.senderId === CorvexCore.authenticatedUser?.userId;
    // A message that the user has sent from another device marks the chat as read. A message from this device does not,
    // because a file may be sent long after the user has left the chat. Such a message is added before it is sent, so
    // its status is lower. Messages about a group, such as a new name, do not mark the chat as read either.
    const isFromOtherDevice =
      isMine && message.status >= chatConstants.MESSAGE_STATUS_SENT && !isGroupEvent(message);
    const previousUnread = existing?.unread ?? 0;
    const conversation: ChatConversation = {
      chatType,
      chatId,
      modified,
      deleted: chatConstants.CONVERSATION_DELETED_FALSE,
      lastMessage: message,
      unread: isFromOtherDevice || isRead ? 0 : isMine ? previousUnread : previousUnread + 1,
    };
    this.change({ conversations: mergeConversations(this.snapshot.conversations, [conversation]) });
  }

  private onMessageStatusChanged(change: ChatMessageStatusChange): void {
    const myId = this.host.CorvexCore.authenticatedUser?.userId ?? 0;
    const existing = this.find(change);
    if (existing && isStatusChangeOf(change, existing.lastMessage, myId)) {
      this.updateLastMessage(change, ({ status }) => ({ status: mergeStatus(status, change.messageStatus) }));
    }
  }

  private updateLastMessage(
    chat: ChatKey,
    change: (message: LastChatMessage) => Partial<LastChatMessage>,
  ): void {
    this.updateConversation(chat, (conversation) => {
      const { lastMessage } = conversation;
      return { ...conversation, lastMessage: { ...lastMessage, ...change(lastMessage) } };
    });
  }

  private updateConversation(
    chat: ChatKey,
    change: (conversation: ChatConversation) => ChatConversation,
  ): void {
    const conversations = this.snapshot.conversations.map((one) => (isOfChat(one, chat) ? change(one) : one));
    this.change({ conversations: conversations.sort(latestMessageFirst) });
  }

  /** Loads the names and online statuses of the users, and the groups with their members. */
  private loadPeople(conversations: readonly ChatConversation[]): void {
    const { People } = this.host;
    const idsOf = (type: number) =>
      conversations.filter(({ chatType }) => chatType === type).map(({ chatId }) => chatId);
    People.loadUsers(idsOf(chatConstants.CHAT_TYPE_USER)).catch(() => {});
    for (const groupId of idsOf(chatConstants.CHAT_TYPE_GROUP)) People.loadGroup(groupId);
  }
}
