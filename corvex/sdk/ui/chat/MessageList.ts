import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { chatConstants } from "../../core/constants/chatConstants";
import { listConstants } from "../../core/constants/otherConstants";
import type { ChatMessage, ChatMessagePage, ChatMessageStatusChange } from "../../core/records/chat";
import type { CorvexSdk } from "../CorvexSdk";
import { messageEvents, reloadEvents } from "../events";
import {
  type ChatKey,
  isAbout,
  isOfChat,
  laterStatus,
  messageKeyOf,
  newestFirst,
  wellAhead,
} from "../model/messages";
import { isPictureMessage, withPictureSize } from "./pictures";
import { ReadReceipts } from "./ReadReceipts";

type Host = Pick<CorvexSdk, "CorvexCore" | "EventEmitter" | "Outbox">;

/** Awaits a page and adds its messages. Rejects if another load has started in the meantime. */
type AddPage = (response: Promise<ChatMessagePage>) => Promise<ChatMessagePage & { hasNew: boolean }>;

const { MESSAGE_STATUS_SENT } = chatConstants;

/** Until a failed load is retried. */
const RETRY_DELAY_MS = 3000;

/** The most pages of the history that are loaded when a chat opens. The others are loaded as the user scrolls. */
const MAX_OPENING_PAGES = 10;

/** The content of a message never changes, except for the URL of an own file after its upload. */
const updated = (known: ChatMessage, { status, created, modified, file }: ChatMessage): ChatMessage => ({
  ...known,
  status: laterStatus(known.status, status),
  created,
  modified,
  file: known.file && { ...known.file, url: file?.url ?? known.file.url },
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

/** The messages of one chat, each once: loaded pages, live messages and those that are still being sent. */
export class MessageList extends SnapshotSource<Snapshot> {
  /** By `messageKeyOf`. */
  private readonly known = new Map<string, ChatMessage>();
  private files: readonly ChatMessage[] = [];
  /**
   * The next page of the history and the time of the oldest message loaded from it. The service numbers the pages from
   * `lastCreated` back, so all requests send the same one.
   */
  private history = { lastCreated: 0, page: 1, done: false, reached: Number.POSITIVE_INFINITY };
  /** The current load. Responses to earlier ones are ignored. */
  private currentLoad: object | null = null;
  /** The messages from before a reconnect, until the missed ones are loaded. */
  private beforeReconnect: ReadonlyMap<string, ChatMessage> | null = null;
  private retryTimer: ReturnType<typeof setTimeout> | undefined;
  /** The user has scrolled to the end of what is loaded, and no older message has been loaded since. */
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
    this.add(Outbox.ofChat(this.chat));
    this.reload();
    return () => {
      // Not null: browsers send the last scroll event late, which would start another load.
      this.currentLoad = {};
      clearTimeout(this.retryTimer);
      for (const { remove } of subscriptions) remove();
      // No more pages of unread messages are loaded, so receipts cannot make them skip any.
      this.readReceipts.resume();
    };
  };

  /**
   * Loads older messages. Pages may repeat unread messages, so it continues until one has something new. During
   * another load, or while the connection is lost, the request is remembered: the list sends it only once.
   */
  readonly loadMore = (): void => {
    if (this.history.done) return;
    this.isMoreRequested = true;
    if (!this.currentLoad && !this.beforeReconnect)
      this.run((addPage) => this.loadHistory(addPage, () => this.isMoreRequested));
  };

  /** Older unread messages may be loaded before the history in between, which is loaded when the user scrolls there. */
  readonly onViewableItemsChanged = ({ viewableItems }: { viewableItems: { item: ChatMessage }[] }): void => {
    const oldest = viewableItems.at(-1)?.item;
    if (oldest && oldest.created <= this.history.reached) this.loadMore();
  };

  /** Sends read receipts while the chat is visible. */
  setVisible(isVisible: boolean): void {
    this.readReceipts.setVisible(isVisible);
  }

  /** All pictures of the chat, the oldest first, and the index of the given one. */
  galleryAt(messageKey: string): { imageFiles: ChatMessage[]; initialIndex: number } {
    const messages = new Map([
      ...this.files.map((message) => [messageKeyOf(message), message] as const),
      ...this.known,
    ]);
    const imageFiles = [...messages.values()].filter(isPictureMessage).sort(newestFirst).reverse();
    const initialIndex = imageFiles.findIndex((message) => messageKeyOf(message) === messageKey);
    return { imageFiles, initialIndex };
  }

  private reload(): void {
    this.readReceipts.pause();
    this.beforeReconnect ??= new Map(this.known);
    this.run(async (addPage) => {
      const lastCreated = wellAhead();
      if (this.history.page === 1) this.history.lastCreated = lastCreated;
      const unread = this.loadUnread(addPage);
      // Requested at the same time, but added after the unread messages.
      const newest = this.fetchHistory(1, lastCreated);
      // Prevents an unhandled rejection if the unread messages fail first.
      newest.catch(() => {});
      await unread;
      this.readReceipts.resume();
      if (this.history.page > 1) await this.loadMissed(addPage, newest, lastCreated);
      if (this.snapshot.isLoading && !this.history.done) await this.loadOpening(addPage, newest);
      this.beforeReconnect = null;
      this.change({ isLoading: false });
    });
    this.loadFiles();
  }

  /** Replaces the current load. A failed load is retried. */
  private async run(work: (addPage: AddPage) => Promise<void>): Promise<void> {
    clearTimeout(this.retryTimer);
    const load = {};
    this.currentLoad = load;
    let hasFailed = false;
    try {
      await work(async (response) => {
        const page = await response;
        if (this.currentLoad !== load) throw new Error("Another load has started");
        const count = this.known.size;
        this.add(page.list);
        return { ...page, hasNew: this.known.size > count };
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
   * Loads the history back to the oldest unread message, since another device of the user may have read some in between.
   * Stops after `MAX_OPENING_PAGES`. Messages that failed to be sent are left out, as they may be far older.
   */
  private async loadOpening(addPage: AddPage, newest: Promise<ChatMessagePage>): Promise<void> {
    // Requests during the first load are met by the history that follows.
    this.isMoreRequested = false;
    const count = this.known.size;
    const isSent = ({ status }: ChatMessage) => status >= MESSAGE_STATUS_SENT;
    const oldest = this.snapshot.messages.findLast(isSent)?.created || Number.POSITIVE_INFINITY;
    const isMissing = () => this.known.size === count || this.history.reached > oldest;
    await this.loadHistory(addPage, () => this.history.page <= MAX_OPENING_PAGES && isMissing(), newest);
  }

  private async loadHistory(
    addPage: AddPage,
    shouldContinue: () => boolean,
    newest?: Promise<ChatMessagePage>,
  ): Promise<void> {
    do {
      const { page, lastCreated, reached } = this.history;
      const response = await addPage((page === 1 && newest) || this.fetchHistory(page, lastCreated));
      if (response.hasNew) this.isMoreRequested = false;
      const times = response.list.map(({ created }) => created);
      this.history = {
        lastCreated,
        page: page + 1,
        done: isDone(response),
        reached: Math.min(reached, ...times),
      };
    } while (!this.history.done && shouldContinue());
  }

  /** After a reconnect, loads the newest pages until one has only unchanged messages or reaches the loaded history. */
  private async loadMissed(
    addPage: AddPage,
    newest: Promise<ChatMessagePage>,
    lastCreated: number,
  ): Promise<void> {
    const isUnchanged = (message: ChatMessage) =>
      this.beforeReconnect?.get(messageKeyOf(message))?.status === message.status;
    const { reached } = this.history;
    const isReached = ({ created }: ChatMessage) => Number.isFinite(reached) && created <= reached;
    let response = await addPage(newest);
    for (
      let page = 2;
      !isDone(response) && !response.list.every(isUnchanged) && !response.list.some(isReached);
      page += 1
    ) {
      response = await addPage(this.fetchHistory(page, lastCreated));
    }
  }

  private async loadFiles(): Promise<void> {
    const response = this.host.CorvexCore.getModifiedFiles({ lastCreated: wellAhead(), ...this.chat });
    this.files = await response.then(
      ({ list }) => list,
      () => this.files,
    );
  }

  private onMessage(message: ChatMessage): void {
    if (!isOfChat(message, this.chat)) return;
    const isNew = !this.known.has(messageKeyOf(message));
    this.add([message]);
    if (isNew) this.change({ newCount: this.snapshot.newCount + 1 });
  }

  private onMessageStatusChanged(change: ChatMessageStatusChange): void {
    const myId = this.host.CorvexCore.authenticatedUser?.userId ?? 0;
    const message = this.snapshot.messages.find((one) => isAbout(change, one, myId));
    if (message) this.add([{ ...message, status: change.messageStatus }]);
  }

  private add(list: readonly ChatMessage[]): void {
    for (const message of list) {
      const key = messageKeyOf(message);
      const known = this.known.get(key);
      this.known.set(key, known ? updated(known, message) : message);
      if (!known) this.measure(message);
    }
    this.show();
  }

  private show(): void {
    this.change({ messages: [...this.known.values()].sort(newestFirst) });
    this.readReceipts.send();
  }

  private async measure(message: ChatMessage): Promise<void> {
    const measured = await withPictureSize(message);
    if (measured === message) return;
    const key = messageKeyOf(message);
    const { sticker, file } = measured;
    this.known.set(key, { ...(this.known.get(key) ?? message), sticker, file });
    this.show();
  }
}
