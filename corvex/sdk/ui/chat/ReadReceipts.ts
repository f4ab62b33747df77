import { chatConstants } from "../../core/constants/chatConstants";
import type { ChatMessage } from "../../core/records/chat";
import type { CorvexSdk } from "../CorvexSdk";
import { messageKeyOf } from "../model/messages";

const { MESSAGE_STATUS_SEEN, MESSAGE_STATUS_CANCELLED } = chatConstants;

/** Sends read receipts for the messages of one chat while it is visible. */
export class ReadReceipts {
  private isVisible = false;
  private isPaused = true;
  /** The keys of the messages whose receipts were sent since the last connect or reconnect. */
  private readonly sentKeys = new Set<string>();

  constructor(
    private readonly core: CorvexSdk["CorvexCore"],
    private readonly getMessages: () => readonly ChatMessage[],
    /** Receives the messages whose receipts the service has accepted, with their new status. */
    private readonly onAccepted: (messages: readonly ChatMessage[]) => void,
  ) {}

  setVisible(isVisible: boolean): void {
    this.isVisible = isVisible;
    this.send();
  }

  /**
   * Delays receipts while the pages of unread messages are loaded. Each receipt removes a message from the service's
   * list of unread ones. The messages after it would move to pages that are loaded already, and would be skipped.
   */
  pause(): void {
    this.isPaused = true;
    this.sentKeys.clear();
  }

  resume(): void {
    this.isPaused = false;
    this.send();
  }

  async send(): Promise<void> {
    const { authenticatedUser, slaveSocketConnected } = this.core;
    if (!this.isVisible || this.isPaused || !authenticatedUser || !slaveSocketConnected) return;
    const unseen = this.getMessages().filter(
      (message) =>
        message.senderId !== authenticatedUser.userId &&
        message.status !== MESSAGE_STATUS_SEEN &&
        message.status !== MESSAGE_STATUS_CANCELLED &&
        !this.sentKeys.has(messageKeyOf(message)),
    );
    if (unseen.length === 0) return;
    for (const message of unseen) this.sentKeys.add(messageKeyOf(message));
    const acceptedMessages = await Promise.all(
      unseen.map(async (message) => {
        const { chatType, chatId, msgId, senderId: messageSenderId } = message;
        const receipt = { chatType, chatId, msgId, messageSenderId, messageStatus: MESSAGE_STATUS_SEEN };
        return this.core.changeMessageStatus(receipt).then(
          () => [{ ...message, status: MESSAGE_STATUS_SEEN }],
          () => [],
        );
      }),
    );
    this.onAccepted(acceptedMessages.flat());
  }
}
