import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { chatConstants } from "../../core/constants/chatConstants";
import { listConstants } from "../../core/constants/otherConstants";
import type { ChatMessage, ChatMessagePage, ChatMessageStatusChange } from "../../core/records/chat";
import type { CorvexSdk } from "../CorvexSdk";
import { messageEvents, reloadEvents } from "../events";
import {
  type ChatKey,
  getFirstPageCursor,
  isOfChat,
  isStatusChangeOf,
  mergeStatus,
  messageKeyOf,
  newestFirst,
} from "../model/messages";
import { isPictureMessage, withPictureSize } from "./pictures";
import { ReadReceipts } from "./ReadReceipts";

type Host = Pick<CorvexSdk, "CorvexCore" | "EventEmitter" | "Outbox">;

/**
 * Waits for a page of messages and adds them to the list. Rejects if a newer load has started or the chat was closed in
 * the meantime.
 */
type AddPage = (response: Promise<ChatMessagePage>) => Promise<ChatMessagePage & { hasNew: boolean }>;

const { MESSAGE_STATUS_SENT } = chatConstants;

const RETRY_DELAY_MS = 3000;

/** The maximum number of history pages that are loaded when a chat opens. More are loaded as the user scrolls. */
const MAX_OPENING_PAGES = 10;

/** Updates the status and the times of a message. Its content never changes, except for the URL of an uploaded file. */
const mergeMessage = (
  current: ChatMessage,
  { status, created, modified, file }: ChatMessage,
): ChatMessage => ({
  ...current,
  status: mergeStatus(current.status, status),
  created,
  modified,
  file: current.file && { ...current.file, url: file?.url ?? current.file.url },
});

const isDone = ({ done }: ChatMessagePage) => done === listConstants.GET_LIST_DONE;

interface Snapshot {
  /** The newest first. */
  messages: readonly ChatMessage[];
  /** The number of messages sent or received since the chat was opened. */
  newCount: number;
  /** Whether the first load has not finished yet. */
  isLoading: boolean;
}

/** The messages of one chat without duplicates: loaded pages, live messages and those that are still being sent. */
export class MessageList extends SnapshotSource<Snapshot> {
  /** The keys come from `messageKeyOf`. */
  private readonly messagesByKey = new Map<string, ChatMessage>();
  private files: readonly ChatMessage[] = [];
  /**
   * How far the history is loaded: `page` is the next page, and `oldestCreated` is the time of the oldest message from
   * the previous pages. The service counts the pages back from `lastCreated`, so all pages are requested with the same
   * value.
   */
  private history = { lastCreated: 0, page: 1, done: false, oldestCreated: Number.POSITIVE_INFINITY };
  /** Identifies the current load, so that responses to previous loads are ignored. null if nothing is loading. */
  private currentLoad: object | null = null;
  /** The messages from before the last reconnect, while the messages missed since then are loading. Otherwise null. */
  private beforeReconnect: ReadonlyMap<string, ChatMessage> | null = null;
  private retryTimer: ReturnType<typeof setTimeout> | undefined;
  /** Whether the user has scrolled to the oldest loaded message, and no older one has been loaded since. */
  private isMoreRequested = false;
  private readonly readReceipts: ReadReceipts;

  constructor(
    private readonly host: Host,
    private readonly chat: ChatKey,
  ) {
    super({ messages: [], newCount: 0, isLoading: true });
    this.readReceipts = new ReadReceipts(
      host.CorvexCore,
      () => this.snapshot.messages,
      (messages) => this.add(messages),
    );
  }

  /** Loads the messages and subscribes to new ones. Returns a function that stops both. */
  readonly start = (): (() => void) => {
    const { EventEmitter, Outbox } = this.host;
    const subscriptions = [
      ...reloadEvents.map((name) => EventEmitter.addListener(name, ({ error }) => !error && this.reload())),
      ...messageEvents.map((name) =>
        EventEmitter.addListener(name, ({ result }) => result && this.onMessage(result)),
      ),
      EventEmitter.addListener("EVENT_NAME_ON_MESSAGE_STATUS_CHANGED", ({ result }) => {
        if (result) this.onMessageStatusChanged(result);
      }),
    ];
    this.add(Outbox.getMessages(this.chat));
    this.reload();
    return () => {
      // Prevents a new load: browsers may send a last scroll event after the chat is closed, and `loadMore` starts a
      // load if `currentLoad` is null.
      this.currentLoad = {};
      clearTimeout(this.retryTimer);
      for (const { remove } of subscriptions) remove();
      // Sends the read receipts that were delayed while unread messages were loading. The delay is no longer needed,
      // because no more pages will be loaded.
      this.readReceipts.resume();
    };
  };

  /**
   * Loads older messages. Some pages contain only messages that were already loaded as unread, so this continues until
   * a page contains a new message. `FlatList` calls this function only once when the user reaches the end, so a call
   * during another load is remembered in `isMoreRequested` and handled afterwards.
   */
  readonly loadMore = (): void => {
    if (this.history.done) return;
    this.isMoreRequested = true;
    if (!this.currentLoad && !this.beforeReconnect)
      this.run((addPage) => this.loadHistory(addPage, () => this.isMoreRequested));
  };

  /**
   * Loads more of the history when the user scrolls past the oldest message of the history that is loaded. Older unread
   * messages may follow there, because all unread messages are loaded when the chat opens. The messages in between
   * would be missing, because `FlatList` calls `loadMore` only at the end of the list.
   */
  readonly onViewableItemsChanged = ({ viewableItems }: { viewableItems: { item: ChatMessage }[] }): void => {
    const oldest = viewableItems.at(-1)?.item;
    if (oldest && oldest.created <= this.history.oldestCreated) this.loadMore();
  };

  /** Sends read receipts while the chat is visible. */
  setVisible(isVisible: boolean): void {
    this.readReceipts.setVisible(isVisible);
  }

  /** Returns all pictures of the chat, the oldest first, and the index of the picture with the given key, or -1. */
  galleryAt(messageKey: string): { imageFiles: ChatMessage[]; initialIndex: number } {
    const messages = new Map([
      ...this.files.map((message) => [messageKeyOf(message), message] as const),
      ...this.messagesByKey,
    ]);
    const imageFiles = [...messages.values()].filter(isPictureMessage).sort(newestFirst).reverse();
    const initialIndex = imageFiles.findIndex((message) => messageKeyOf(message) === messageKey);
    return { imageFiles, initialIndex };
  }

  private reload(): void {
    this.readReceipts.pause();
    this.beforeReconnect ??= new Map(this.messagesByKey);
    this.run(async (addPage) => {
      const lastCreated = getFirstPageCursor();
      if (this.history.page === 1) this.history.lastCreated = lastCreated;
      const unreadPromise = this.loadUnread(addPage);
      // Requested together with the unread messages, but added after them.
      const newestPage = this.fetchHistory(1, lastCreated);
      // Prevents an unhandled rejection if the unread messages fail first.
      newestPage.catch(() => {});
      await unreadPromise;
      this.readReceipts.resume();
      if (this.history.page > 1) await this.loadMissed(addPage, newestPage, lastCreated);
      if (this.snapshot.isLoading && !this.history.done) await this.loadInitialHistory(addPage, newestPage);
      this.beforeReconnect = null;
      this.change({ isLoading: false });
    });
    this.loadFiles();
  }

  /** Starts a load that replaces the current one. If it fails, it is retried after a delay. */
  private async run(work: (addPage: AddPage) => Promise<void>): Promise<void> {
    clearTimeout(this.retryTimer);
    const load = {};
    this.currentLoad = load;
    let hasFailed = false;
    try {
      await work(async (response) => {
        const page = await response;
        if (this.currentLoad !== load) throw new Error("Another load has started");
        const count = this.messagesByKey.size;
        this.add(page.list);
        return { ...page, hasNew: this.messagesByKey.size > count };
      });
    } catch {
      hasFailed = true;
    }
    if (this.currentLoad !== load) return;
    this.currentLoad = null;
    if (hasFailed)
      this.retryTimer = setTimeout(
        () => (this.beforeReconnect ? this.reload() : this.loadMore()),
        RETRY_DELAY_MS,
      );
    else if (this.isMoreRequested) this.loadMore();
  }

  private async loadUnread(addPage: AddPage): Promise<void> {
    const { CorvexCore } = this.host;
    for (let page = 1, done = false; !done; page += 1) {
      done = isDone(await addPage(CorvexCore.getUnreadMessages({ page, ...this.chat })));
    }
  }

  private fetchHistory(page: number, lastCreated: number): Promise<ChatMessagePage> {
    return this.host.CorvexCore.getModifiedMessages({ page, lastCreated, ...this.chat });
  }

  /**
   * When the chat opens, loads the history back to the oldest unread message, because the user may have read some of
   * the newer messages on another device. Stops after `MAX_OPENING_PAGES`. Ignores messages that could not be sent,
   * because they may be much older.
   */
  private async loadInitialHistory(addPage: AddPage, newestPage: Promise<ChatMessagePage>): Promise<void> {
    // Cancels an earlier request of the user for older messages, because the pages that are loaded here contain them.
    this.isMoreRequested = false;
    const count = this.messagesByKey.size;
    const isSent = ({ status }: ChatMessage) => status >= MESSAGE_STATUS_SENT;
    const oldest = this.snapshot.messages.findLast(isSent)?.created || Number.POSITIVE_INFINITY;
    const isMissing = () => this.messagesByKey.size === count || this.history.oldestCreated > oldest;
    await this.loadHistory(addPage, () => this.history.page <= MAX_OPENING_PAGES && isMissing(), newestPage);
  }

  private async loadHistory(
    addPage: AddPage,
    shouldContinue: () => boolean,
    newestPage?: Promise<ChatMessagePage>,
  ): Promise<void> {
    do {
      const { page, lastCreated, oldestCreated } = this.history;
      const response = await addPage((page === 1 && newestPage) || this.fetchHistory(page, lastCreated));
      if (response.hasNew) this.isMoreRequested = false;
      const times = response.list.map(({ created }) => created);
      this.history = {
        lastCreated,
        page: page + 1,
        done: isDone(response),
        oldestCreated: Math.min(oldestCreated, ...times),
      };
    } while (!this.history.done && shouldContinue());
  }

  /**
   * Loads the messages that were missed while the connection was lost. Starts at the newest page, and stops when a page
   * has no changes or reaches the oldest message of the history that was loaded before.
   */
  private async loadMissed(
    addPage: AddPage,
    newestPage: Promise<ChatMessagePage>,
    lastCreated: number,
  ): Promise<void> {
    const isUnchanged = (message: ChatMessage) =>
      this.beforeReconnect?.get(messageKeyOf(message))?.status === message.status;
    const { oldestCreated } = this.history;
    const isInLoadedHistory = ({ created }: ChatMessage) =>
      Number.isFinite(oldestCreated) && created <= oldestCreated;
    let response = await addPage(newestPage);
    for (
      let page = 2;
      !isDone(response) && !response.list.every(isUnchanged) && !response.list.some(isInLoadedHistory);
      page += 1
    ) {
      response = await addPage(this.fetchHistory(page, lastCreated));
    }
  }

  private async loadFiles(): Promise<void> {
    const response = this.host.CorvexCore.getModifiedFiles({
      lastCreated: getFirstPageCursor(),
      ...this.chat,
    });
    this.files = await response.then(
      ({ list }) => list,
      () => this.files,
    );
  }

  private onMessage(message: ChatMessage): void {
    if (!isOfChat(message, this.chat)) return;
    const isNew = !this.messagesByKey.has(messageKeyOf(message));
    this.add([message]);
    if (isNew) this.change({ newCount: this.snapshot.newCount + 1 });
  }

  private onMessageStatusChanged(change: ChatMessageStatusChange): void {
    const myId = this.host.CorvexCore.authenticatedUser?.userId ?? 0;
    const message = this.snapshot.messages.find((candidate) => isStatusChangeOf(change, candidate, myId));
    if (message) this.add([{ ...message, status: change.messageStatus }]);
  }

  private add(list: readonly ChatMessage[]): void {
    for (const message of list) {
      const key = messageKeyOf(message);
      const existing = this.messagesByKey.get(key);
      this.messagesByKey.set(key, existing ? mergeMessage(existing, message) : message);
      if (!existing) this.measurePicture(message);
    }
    this.updateSnapshot();
  }

  private updateSnapshot(): void {
    this.change({ messages: [...this.messagesByKey.values()].sort(newestFirst) });
    this.readReceipts.send();
  }

  private async measurePicture(message: ChatMessage): Promise<void> {
    const measuredMessage = await withPictureSize(message);
    if (measuredMessage === message) return;
    const key = messageKeyOf(message);
    const { sticker, file } = measuredMessage;
    this.messagesByKey.set(key, { ...(this.messagesByKey.get(key) ?? message), sticker, file });
    this.updateSnapshot();
  }
}
