import type { Emitter } from "kit/sdk/Emitter";
import type { CorvexCore } from "../core/CorvexCore";
import { chatConstants } from "../core/constants/chatConstants";
import type { ChatMessage } from "../core/records/chat";
import type { CorvexError } from "../core/records/users";
import { type BridgedDelegate, bridgedEvents, type CorvexEvents } from "./events";

const groupEvents: readonly BridgedDelegate[] = [
  "onGroupCreated",
  "onGroupInvited",
  "onGroupLeft",
  "onGroupRenamed",
  "onGroupAdminChanged",
  "onGroupPublicJoined",
];

interface BridgeHost {
  CorvexCore: CorvexCore;
  EventEmitter: Emitter<CorvexEvents>;
  /** Called when a group was created or has changed. */
  onGroupChanged: (groupId: number) => void;
}

/**
 * Emits an event whenever the core calls one of its delegate functions. The core has only one function for each
 * delegate, but an event can have many listeners.
 */
export class EventBridge {
  constructor(private readonly host: BridgeHost) {}

  delegatesToEvents(): void {
    const { EventEmitter, CorvexCore } = this.host;
    for (const [delegate, event] of Object.entries(bridgedEvents)) {
      const emitEvent = (error: CorvexError | null, result: unknown) => {
        if (!error) this.handleResult(delegate as BridgedDelegate, result);
        EventEmitter.emit(event, { error, result: error ? null : result } as never);
      };
      Object.assign(CorvexCore.Delegates, { [delegate]: emitEvent });
    }
  }

  /**
   * Sends a delivery receipt for a received message. If the message is about a change of a group, also calls
   * `onGroupChanged`.
   */
  private handleResult(delegate: BridgedDelegate, result: unknown): void {
    const isGroupEvent = groupEvents.includes(delegate);
    if (!isGroupEvent && delegate !== "onHasNewMessage") return;
    const message = result as ChatMessage;
    if (isGroupEvent) this.host.onGroupChanged(message.chatId);
    const isMine = message.senderId === this.host.CorvexCore.authenticatedUser?.userId;
    if (!isMine || !isGroupEvent) this.sendDeliveryReceipt(message);
  }

  private sendDeliveryReceipt({ chatType, chatId, msgId, senderId }: ChatMessage): void {
    this.host.CorvexCore.changeMessageStatus({
      chatType,
      chatId,
      msgId,
      messageSenderId: senderId,
      messageStatus: chatConstants.MESSAGE_STATUS_DELIVERED,
    });
  }
}
