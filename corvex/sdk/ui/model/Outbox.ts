import type { Emitter } from "kit/sdk/Emitter";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import type { CorvexCore } from "../../core/CorvexCore";
import { chatConstants } from "../../core/constants/chatConstants";
import { contentKinds, givenKind } from "../../core/contentKinds";
import type { ChatMessage, MessageContent } from "../../core/records/chat";
import type { CorvexEvents } from "../events";
import type { MessageHooks } from "../hostHooks";
import { type ChatKey, isOfChat, MESSAGE_STATUS_FAILED } from "./messages";

/** A message fails if the server does not accept it within this time. */
const TIME_TO_ACCEPT = 5000;

const descriptionOf = (content: MessageContent) => contentKinds[givenKind(content)];

/** Whether the server acknowledges such a message. All others count as sent once `newMessage` resolves. */
const isConfirmed = (message: ChatKey & MessageContent) =>
  message.chatType === chatConstants.CHAT_TYPE_GROUP || descriptionOf(message).isConfirmed;

interface OutboxHost {
  CorvexCore: CorvexCore;
  EventEmitter: Emitter<CorvexEvents>;
  Message: MessageHooks;
}

/**
 * The user's own messages that the server has not accepted yet. They are shown at once, and kept when the user leaves
 * the chat. Failed messages are kept until the logout.
 */
export class Outbox extends SnapshotSource<{ messages: readonly ChatMessage[] }> {
  private readonly failChecks = new Map<number, ReturnType<typeof setTimeout>>();
  /** Messages that the server has accepted, with the times that the screens show. See `correctTimes`. */
  private accepted: ChatMessage[] = [];

  constructor(private readonly host: OutboxHost) {
    super({ messages: [] });
    host.CorvexCore.Events.addListener("clockSetBack", (now) => this.correctTimes(now));
    host.EventEmitter.addListener("EVENT_NAME_ON_MESSAGE_STATUS_CHANGED", ({ result }) => {
      const message = result && this.find(result);
      if (message) this.letGo(message);
    });
  }

  /** Whether messages can be sent now. If not, the caller shows an error. */
  get isOpen(): boolean {
    return this.host.CorvexCore.isAuthenticated;
  }

  ofChat(chat: ChatKey): ChatMessage[] {
    return this.snapshot.messages.filter((message) => isOfChat(message, chat));
  }

  /**
   * Shows a message and sends it.
   *
   * @param upload uploads the file before the message is sent, and resolves with its URL
   */
  async send(
    chat: ChatKey,
    content: MessageContent,
    upload?: (msgId: number) => Promise<string>,
  ): Promise<void> {
    const message = this.write(chat, content);
    const { msgId } = message;
    try {
      if ("file" in content && !content.file.length) throw new Error("The file is empty");
      let ready = content;
      if (upload && "file" in content) ready = { file: { ...content.file, url: await upload(msgId) } };
      const allowed = await this.host.Message.onBeforeMessageSend({ ...chat, ...ready });
      const known = this.find(message);
      // The user may have logged out in the meantime.
      if (!known) return;
      if (!allowed || !isOfChat(allowed, chat)) throw new Error("The host refuses the message");
      // Moves the message below those that arrived during the upload, as other devices show it.
      if (upload) this.update(known, { ...ready, created: this.host.CorvexCore.Clock.now() });
      this.failChecks.set(
        msgId,
        setTimeout(() => this.fail(message), TIME_TO_ACCEPT),
      );
      await this.host.CorvexCore.newMessage({ ...allowed, msgId });
      const sent = this.find(message);
      if (sent && !isConfirmed(allowed)) {
        this.letGo(sent);
        this.tell({ ...sent, status: chatConstants.MESSAGE_STATUS_SENT });
      }
    } catch {
      this.fail(message);
    }
  }

  /** Removes all messages. Those that are still uploading will not be sent. */
  clear(): void {
    for (const msgId of [...this.failChecks.keys()]) this.stopCheck(msgId);
    this.accepted = [];
    this.change({ messages: [] });
  }

  private write(chat: ChatKey, content: MessageContent): ChatMessage {
    const { CorvexCore } = this.host;
    const created = CorvexCore.Clock.now();
    CorvexCore.newUniqueId();
    const message: ChatMessage = {
      ...chat,
      senderId: CorvexCore.authenticatedUser?.userId ?? 0,
      receiverId: chat.chatId,
      msgId: CorvexCore.uniqueId,
      type: descriptionOf(content).type,
      status: chatConstants.MESSAGE_STATUS_SENDING,
      deleted: chatConstants.MESSAGE_DELETED_FALSE,
      created,
      modified: created,
      ...content,
    };
    this.change({ messages: [...this.snapshot.messages, message] });
    this.tell(message);
    return message;
  }

  private fail(message: ChatMessage): void {
    this.stopCheck(message.msgId);
    const known = this.find(message);
    if (known) this.update(known, { status: MESSAGE_STATUS_FAILED });
  }

  private update(message: ChatMessage, changes: Partial<ChatMessage>): void {
    const changed = { ...message, ...changes };
    this.change({ messages: this.snapshot.messages.map((other) => (other === message ? changed : other)) });
    this.tell(changed);
  }

  /**
   * Called when the clock was ahead and has been corrected to `now`, the time of a new event. Gives own messages an
   * earlier time, so that they stay above that event.
   */
  private correctTimes(now: number): void {
    const isAhead = ({ created }: ChatMessage) => created >= now;
    const created = now - 1;
    for (const message of this.accepted.filter(isAhead)) this.tell({ ...message, created });
    for (const message of this.snapshot.messages.filter(isAhead)) this.update(message, { created });
    this.accepted = [];
  }

  private letGo(message: ChatMessage): void {
    this.stopCheck(message.msgId);
    this.accepted.push(message);
    this.change({ messages: this.snapshot.messages.filter((other) => other !== message) });
  }

  private find({ msgId, ...chat }: ChatKey & { msgId: number }): ChatMessage | undefined {
    return this.snapshot.messages.find((message) => message.msgId === msgId && isOfChat(message, chat));
  }

  private stopCheck(msgId: number): void {
    clearTimeout(this.failChecks.get(msgId));
    this.failChecks.delete(msgId);
  }

  private tell(message: ChatMessage): void {
    this.host.EventEmitter.emit("EVENT_NAME_ON_NEW_MESSAGE_RETURN", { error: null, result: message });
  }
}
