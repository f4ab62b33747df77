import type { Emitter } from "kit/sdk/Emitter";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import type { CorvexCore } from "../../core/CorvexCore";
import { chatConstants } from "../../core/constants/chatConstants";
import { contentKinds, firstContentKind } from "../../core/contentKinds";
import type { ChatMessage, MessageContent } from "../../core/records/chat";
import type { CorvexEvents } from "../events";
import type { MessageHooks } from "../hostHooks";
import { type ChatKey, isOfChat, MESSAGE_STATUS_FAILED } from "./messages";

/** A message fails if the server does not accept it within this time. */
const ACCEPT_TIMEOUT_MS = 5000;

const descriptionOf = (content: MessageContent) => contentKinds[firstContentKind(content)];

/**
 * Whether the server acknowledges this message. Messages without an acknowledgement count as sent once `newMessage`
 * resolves.
 */
const isAcknowledged = (message: ChatKey & MessageContent) =>
  message.chatType === chatConstants.CHAT_TYPE_GROUP || descriptionOf(message).isAcknowledged;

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
  private readonly acceptTimers = new Map<number, ReturnType<typeof setTimeout>>();
  /** Messages that the server has accepted. They are kept because `correctTimes` may have to change their times. */
  private acceptedMessages: ChatMessage[] = [];

  constructor(private readonly host: OutboxHost) {
    super({ messages: [] });
    host.CorvexCore.Events.addListener("clockSetBack", (now) => this.correctTimes(now));
    host.EventEmitter.addListener("EVENT_NAME_ON_MESSAGE_STATUS_CHANGED", ({ result }) => {
      const message = result && this.find(result);
      if (message) this.removeAccepted(message);
    });
  }

  /** Whether messages can be sent now. If not, the caller shows an error. */
  get canSend(): boolean {
    return this.host.CorvexCore.isAuthenticated;
  }

  getMessages(chat: ChatKey): ChatMessage[] {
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
    const message = this.createMessage(chat, content);
    const { msgId } = message;
    try {
      if ("file" in content && !content.file.length) throw new Error("The file is empty");
      let contentToSend = content;
      if (upload && "file" in content)
        contentToSend = { file: { ...content.file, url: await upload(msgId) } };
      const allowedMessage = await this.host.Message.onBeforeMessageSend({ ...chat, ...contentToSend });
      const current = this.find(message);
      // The user may have logged out in the meantime.
      if (!current) return;
      if (!allowedMessage || !isOfChat(allowedMessage, chat)) throw new Error("The host refuses the message");
      // Sets the time of the message to the end of its upload. This moves it below the messages that arrived during the
      // upload, so that the order is the same as on other devices.
      if (upload) this.update(current, { ...contentToSend, created: this.host.CorvexCore.Clock.now() });
      this.acceptTimers.set(
        msgId,
        setTimeout(() => this.markAsFailed(message), ACCEPT_TIMEOUT_MS),
      );
      await this.host.CorvexCore.newMessage({ ...allowedMessage, msgId });
      const sentMessage = this.find(message);
      if (sentMessage && !isAcknowledged(allowedMessage)) {
        this.removeAccepted(sentMessage);
        this.emitMessage({ ...sentMessage, status: chatConstants.MESSAGE_STATUS_SENT });
      }
    } catch {
      this.markAsFailed(message);
    }
  }

  /** Removes all messages. Those that are still uploading will not be sent. */
  clear(): void {
    for (const msgId of [...this.acceptTimers.keys()]) this.clearAcceptTimer(msgId);
    this.acceptedMessages = [];
    this.change({ messages: [] });
  }

  private createMessage(chat: ChatKey, content: MessageContent): ChatMessage {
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
    this.emitMessage(message);
    return message;
  }

  private markAsFailed(message: ChatMessage): void {
    this.clearAcceptTimer(message.msgId);
    const current = this.find(message);
    if (current) this.update(current, { status: MESSAGE_STATUS_FAILED });
  }

  private update(message: ChatMessage, changes: Partial<ChatMessage>): void {
    const changedMessage = { ...message, ...changes };
    this.change({
      messages: this.snapshot.messages.map((other) => (other === message ? changedMessage : other)),
    });
    this.emitMessage(changedMessage);
  }

  /**
   * Called with the time of a new event if `Clock` was ahead of the server and has been corrected to this time.
   * Messages that the user sent before the event may have later times, so they get an earlier time to stay above it.
   */
  private correctTimes(now: number): void {
    const isAhead = ({ created }: ChatMessage) => created >= now;
    const created = now - 1;
    for (const message of this.acceptedMessages.filter(isAhead)) this.emitMessage({ ...message, created });
    for (const message of this.snapshot.messages.filter(isAhead)) this.update(message, { created });
    this.acceptedMessages = [];
  }

  private removeAccepted(message: ChatMessage): void {
    this.clearAcceptTimer(message.msgId);
    this.acceptedMessages.push(message);
    this.change({ messages: this.snapshot.messages.filter((other) => other !== message) });
  }

  private find({ msgId, ...chat }: ChatKey & { msgId: number }): ChatMessage | undefined {
    return this.snapshot.messages.find((message) => message.msgId === msgId && isOfChat(message, chat));
  }

  private clearAcceptTimer(msgId: number): void {
    clearTimeout(this.acceptTimers.get(msgId));
    this.acceptTimers.delete(msgId);
  }

  private emitMessage(message: ChatMessage): void {
    this.host.EventEmitter.emit("EVENT_NAME_ON_NEW_MESSAGE_RETURN", { error: null, result: message });
  }
}
