import type { Emitter } from "kit/sdk/Emitter";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import type { CorvexCore } from "../../core/CorvexCore";
import { chatConstants } from "../../core/constants/chatConstants";
import { contentKinds, givenKind } from "../../core/contentKinds";
import type { ChatMessage, MessageContent } from "../../core/records/chat";
import type { CorvexEvents } from "../events";
import type { MessageHooks } from "../hostHooks";
import { type ChatKey, isOfChat, MESSAGE_STATUS_FAILED } from "./messages";

/** Milliseconds within which the service must have accepted a message. */
const TIME_TO_ACCEPT = 5000;

const descriptionOf = (content: MessageContent) => contentKinds[givenKind(content)];

/** Where the service never says that it has a message, the connection's word counts. */
const isConfirmed = (message: ChatKey & MessageContent) =>
  message.chatType === chatConstants.CHAT_TYPE_GROUP || descriptionOf(message).isConfirmed;

interface OutboxHost {
  CorvexCore: CorvexCore;
  EventEmitter: Emitter<CorvexEvents>;
  Message: MessageHooks;
}

/**
 * My messages on their way. They show at once, outlive the screen that sent them, and stay here until the service
 * has accepted them; one that failed stays until the user logs out.
 */
export class Outbox extends SnapshotSource<{ messages: readonly ChatMessage[] }> {
  private readonly failChecks = new Map<number, ReturnType<typeof setTimeout>>();
  /** What the service has, with the times that it was told with. */
  private accepted: ChatMessage[] = [];

  constructor(private readonly host: OutboxHost) {
    super({ messages: [] });
    host.CorvexCore.Events.addListener("clockSetBack", (now) => this.correctTimes(now));
    host.EventEmitter.addListener("EVENT_NAME_ON_MESSAGE_STATUS_CHANGED", ({ result }) => {
      const message = result && this.find(result);
      if (message) this.letGo(message);
    });
  }

  /** Whether anything can be sent now; whoever wants to send tells the user if not. */
  get isOpen(): boolean {
    return this.host.CorvexCore.isAuthenticated;
  }

  ofChat(chat: ChatKey): ChatMessage[] {
    return this.snapshot.messages.filter((message) => isOfChat(message, chat));
  }

  /**
   * Shows a message and sends it.
   *
   * @param upload for a file that must get to the file host first: answers its address there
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
      // It stands after what was said in the meantime, as everybody else sees it.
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

  /** Nothing goes out any more. */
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

  /** Whatever was written here stands before what has just come, though the device's clock was ahead. */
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
