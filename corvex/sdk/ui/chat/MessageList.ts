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

/** Awaits a page and adds it, unless another load has begun in the meantime. */
type TakePage = (answer: Promise<ChatMessagePage>) => Promise<ChatMessagePage>;

const { MESSAGE_STATUS_SENT } = chatConstants;

/** Milliseconds until a failed load is retried. */
const RETRY_AFTER = 3000;

/** How many pages of the history a chat opens with at most; the others come as the user scrolls. */
const OPENING_PAGES = 10;

/** A message keeps what it says; a file of mine has another address once it is uploaded. */
const updated = (known: ChatMessage, { status, created, modified, file }: ChatMessage): ChatMessage => ({
  ...known,
  status: laterStatus(known.status, status),
  created,
  modified,
  file: known.file && { ...known.file, url: file?.url ?? known.file.url },
});

const isDone = ({ done }: ChatMessagePage) => done === listConstants.GET_LIST_DONE;

interface Shown {
  /** The newest comes first. */
  messages: readonly ChatMessage[];
  /** How many have been said since the chat is open. */
  newCount: number;
  /** What was said before the chat was opened has not come yet. */
  isLoading: boolean;
}

/** The messages of one chat: pages, what the service reports and what is on its way, each message once. */
export class MessageList extends SnapshotSource<Shown> {
  private readonly known = new Map<string, ChatMessage>();
  private files: readonly ChatMessage[] = [];
  /** The next page of what has been said, and how far back the others reach. All are asked for with one `lastCreated`. */
  private history = { lastCreated: 0, page: 1, done: false, reached: Number.POSITIVE_INFINITY };
  /** The load whose answers count. */
  private load: object | null = null;
  /** The messages from before a reconnect, until the missed ones are loaded. */
  private beforeReconnect: ReadonlyMap<string, ChatMessage> | null = null;
  private retry: ReturnType<typeof setTimeout> | undefined;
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

  /** Loads the messages and follows the chat until it is told to stop. */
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
      this.load = null;
      clearTimeout(this.retry);
      for (const { remove } of subscriptions) remove();
      // No page follows any more.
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
    if (!this.load && !this.beforeReconnect)
      this.run((take) => this.readHistory(take, () => this.isMoreRequested));
  };

  /** Between the history and older unread messages much may be missing. It comes when the user gets there. */
  readonly onViewableItemsChanged = ({ viewableItems }: { viewableItems: { item: ChatMessage }[] }): void => {
    const oldest = viewableItems.at(-1)?.item;
    if (oldest && oldest.created <= this.history.reached) this.loadMore();
  };

  /** Read receipts are sent while the chat is visible. */
  setVisible(isVisible: boolean): void {
    this.readReceipts.setVisible(isVisible);
  }

  /** All pictures of the chat, the oldest first, and where one of them stands. */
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
    this.run(async (take) => {
      const lastCreated = wellAhead();
      if (this.history.page === 1) this.history.lastCreated = lastCreated;
      const unread = this.readUnread(take);
      // On its way at the same time, but used after what is unread.
      const newest = this.askPage(1, lastCreated);
      // Nobody waits for it any more when the first has failed.
      newest.catch(() => {});
      await unread;
      this.readReceipts.resume();
      if (this.history.page > 1) await this.readNews(take, newest, lastCreated);
      if (this.snapshot.isLoading && !this.history.done) await this.open(take, newest);
      this.beforeReconnect = null;
      this.change({ isLoading: false });
    });
    this.loadFiles();
  }

  /** Runs a load instead of the current one. Retries it after a failure. */
  private async run(work: (take: TakePage) => Promise<void>): Promise<void> {
    clearTimeout(this.retry);
    const load = {};
    this.load = load;
    let hasFailed = false;
    try {
      await work(async (answer) => {
        const page = await answer;
        if (this.load !== load) throw new Error("Another load has begun");
        this.add(page.list);
        return page;
      });
    } catch {
      hasFailed = true;
    }
    if (this.load !== load) return;
    this.load = null;
    if (hasFailed)
      this.retry = setTimeout(() => (this.beforeReconnect ? this.reload() : this.loadMore()), RETRY_AFTER);
    else if (this.isMoreRequested) this.loadMore();
  }

  private async readUnread(take: TakePage): Promise<void> {
    const { CorvexCore } = this.host;
    for (let page = 1, done = false; !done; page += 1) {
      done = isDone(await take(CorvexCore.getUnreadMessages({ page, ...this.chat })));
    }
  }

  private askPage(page: number, lastCreated: number): Promise<ChatMessagePage> {
    return this.host.CorvexCore.getModifiedMessages({ page, lastCreated, ...this.chat });
  }

  /**
   * What another device of the user has seen meanwhile is missing between the unread messages: reads on until they are
   * all reached, unless they are too old. What could not be sent from here may be far older.
   */
  private async open(take: TakePage, newest: Promise<ChatMessagePage>): Promise<void> {
    // The list has grown since, and this makes it longer.
    this.isMoreRequested = false;
    const count = this.known.size;
    const isSent = ({ status }: ChatMessage) => status >= MESSAGE_STATUS_SENT;
    const oldest = this.snapshot.messages.findLast(isSent)?.created || Number.POSITIVE_INFINITY;
    const isMissing = () => this.known.size === count || this.history.reached > oldest;
    await this.readHistory(take, () => this.history.page <= OPENING_PAGES && isMissing(), newest);
  }

  private async readHistory(
    take: TakePage,
    goesOn: () => boolean,
    newest?: Promise<ChatMessagePage>,
  ): Promise<void> {
    do {
      const { page, lastCreated, reached } = this.history;
      const count = this.known.size;
      const answer = await take((page === 1 && newest) || this.askPage(page, lastCreated));
      if (this.known.size > count) this.isMoreRequested = false;
      const times = answer.list.map(({ created }) => created);
      this.history = {
        lastCreated,
        page: page + 1,
        done: isDone(answer),
        reached: Math.min(reached, ...times),
      };
    } while (!this.history.done && goesOn());
  }

  /** After a new connection: reads the newest pages again, until one tells nothing new or goes on to older messages. */
  private async readNews(
    take: TakePage,
    newest: Promise<ChatMessagePage>,
    lastCreated: number,
  ): Promise<void> {
    const isOld = (message: ChatMessage) =>
      this.beforeReconnect?.get(messageKeyOf(message))?.status === message.status;
    const { reached } = this.history;
    const isReached = ({ created }: ChatMessage) => Number.isFinite(reached) && created <= reached;
    let answer = await take(newest);
    for (
      let page = 2;
      !isDone(answer) && !answer.list.every(isOld) && !answer.list.some(isReached);
      page += 1
    ) {
      answer = await take(this.askPage(page, lastCreated));
    }
  }

  private async loadFiles(): Promise<void> {
    const answer = this.host.CorvexCore.getModifiedFiles({ lastCreated: wellAhead(), ...this.chat });
    this.files = await answer.then(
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
