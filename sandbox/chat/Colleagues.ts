/*
 * Plays the part of chat users for whom no device is connected. `handleMessage` picks the
 * simulated receivers of a message, and `behaviourOf` decides how each one reacts. Receipts,
 * typing, answers and calls back then run as separate steps on the timers of `ChatServer`, so a
 * reset of the server cancels those still pending. Someone who is away does nothing until
 * `setAway` brings them back and goes through what they missed. No state is kept here: presence is
 * stored in the `ChatPerson` objects.
 */
import { behaviourOf } from "./behaviours";
import type { ChatServer } from "./ChatServer";
import { createAnswer } from "./colleagueAnswers";
import { type Body, chatTypes, services, statuses } from "./protocol";
import { addReceipt } from "./requests/messages";
import { sendMessage } from "./requests/post";
import type { Chat, ChatMessage, ChatPerson } from "./world/ChatWorld";

const SECOND_MS = 1000;

/** Simulates chat users without a device, such as colleagues and companies. `behaviours.ts` defines how they react. */
export class Colleagues {
  constructor(private readonly chat: ChatServer) {}

  /** Lets the simulated receivers of a new message react to it. */
  handleMessage(message: ChatMessage) {
    const { chatType, receiver, sender } = message;
    if (chatType === chatTypes.user) {
      const reader = this.chat.world.findPerson(receiver);
      if (reader && this.chat.isSimulating(reader)) {
        this.react(reader, { type: chatType, id: sender }, message);
      }
      return;
    }
    // In a group, all simulated members send receipts, but only one answers, and only to questions from real users.
    const text = String(message.content.msg ?? "");
    // An unknown group gives an empty list, and `flatMap` drops member IDs for which no person is
    // found. Away members send no receipts now; `setAway` handles their unread messages when they
    // return.
    const simulatedMembers = (this.chat.world.groups.get(receiver)?.members ?? [])
      .flatMap((member) => this.chat.world.findPerson(member) ?? [])
      .filter((member) => member.userId !== sender && this.chat.isSimulating(member) && !member.isAway);
    for (const member of simulatedMembers) {
      this.sendReceipts(member, { type: chatType, id: receiver }, message);
    }
    // Takes the first member in group order who answers messages. If u1102, u1103 and u1104 are
    // all simulated, u1104 answers, because u1102 only reads and u1103 only types.
    const [responder] = simulatedMembers.filter(
      (member) => behaviourOf(member).messageReaction === "answers",
    );
    const author = this.chat.world.findPerson(sender);
    if (responder && text.trim().endsWith("?") && author && !this.chat.isSimulating(author)) {
      // The 0 rules out a call after the answer: `chat.id` is a group here, and `sendAnswer` would
      // pass it to `ring` as the one to call.
      this.sendAnswer(responder, { type: chatType, id: receiver }, 0);
    }
  }

  /** Sets a simulated person offline or online. Back online, the person reacts to missed messages and calls. */
  setAway(person: ChatPerson, isAway: boolean) {
    // Must be read before `isAway` is overwritten. Setting someone online who is already online
    // therefore replays nothing.
    const hasReturned = person.isAway && !isAway;
    person.isAway = isAway;
    person.lastVisit = Math.floor(Date.now() / SECOND_MS);
    if (!hasReturned) return;
    this.chat.freeCalls.deliverPending(person.userId);
    for (const chat of this.chat.world.chatsOf(person.userId)) {
      const unread = this.chat.world
        .getHistory(chat, person.userId)
        .filter((message) => this.chat.world.isUnread(message, person.userId));
      // Only `unread[0]` gets the full reaction, so several missed messages lead to one answer
      // instead of one each. With three unread messages, `unread[2]` and then `unread[1]` get
      // receipts before `unread[0]` is handled.
      for (const message of unread.slice(1).reverse()) {
        this.sendReceipts(person, chat, message);
      }
      if (unread[0]) this.react(person, chat, unread[0]);
    }
  }

  /**
   * Lets an offline person who has received a message or a call come online after `returnDelayMs`. People without
   * this delay stay offline.
   */
  scheduleReturn(person: ChatPerson) {
    const { returnDelayMs } = behaviourOf(person);
    if (returnDelayMs) {
      // Each message that arrives during the absence starts its own timer. If u1106 gets messages
      // at 0 s and 2 s, the timer at 5 s brings them back, and the one at 7 s finds them online
      // and only updates `lastVisit`.
      this.chat.schedule(returnDelayMs, () => this.setAway(person, false));
    }
  }

  sendTyping(person: ChatPerson, chat: Chat) {
    if (chat.type === chatTypes.group) {
      for (const member of this.chat.world.getReceivers(chat, person.userId)) {
        const body = { group: chat.id, from: person.userId };
        if (member !== person.userId) this.chat.sendToUser(member, services.typingToGroup, body);
      }
    } else {
      this.chat.sendToUser(chat.id, services.typingToUser, { from: person.userId });
    }
  }

  /**
   * `chat` is seen from the reader's side: in a chat between two users its `id` is the other user,
   * which is why `handleMessage` passes the sender.
   */
  private react(reader: ChatPerson, chat: Chat, message: ChatMessage) {
    if (reader.isAway) {
      this.scheduleReturn(reader);
      return;
    }
    const behaviour = behaviourOf(reader);
    this.sendReceipts(reader, chat, message);
    if (behaviour.messageReaction === "answers") {
      this.sendAnswer(reader, chat, behaviour.callbackMediaType ?? 0);
    } else if (behaviour.messageReaction === "types") {
      for (const seconds of [1, 4, 7]) {
        this.chat.schedule(seconds * SECOND_MS, () => this.sendTyping(reader, chat));
      }
    }
  }

  private sendReceipts({ userId }: ChatPerson, target: Chat, { sender, msgId }: ChatMessage) {
    const message = { target, sender, msgId };
    // Both receipts precede the typing signal at 1 s and the answer at 2.5 s. `delayFactor` scales
    // all these delays alike, so the order holds in faster tests too.
    this.chat.schedule(0.1 * SECOND_MS, () => addReceipt(this.chat, userId, message, statuses.delivered));
    this.chat.schedule(0.7 * SECOND_MS, () => addReceipt(this.chat, userId, message, statuses.seen));
  }

  private sendAnswer(person: ChatPerson, chat: Chat, callbackMediaType: number) {
    this.chat.schedule(SECOND_MS, () => this.sendTyping(person, chat));
    this.chat.schedule(2.5 * SECOND_MS, () => {
      // The history is read when the timer fires, not when the message arrived, so the answer can
      // take account of anything added in between.
      const body: Body = createAnswer(person, this.chat.world.getHistory(chat, person.userId));
      sendMessage(this.chat, { chat, sender: person.userId, body });
    });
    if (callbackMediaType) {
      this.chat.schedule(4 * SECOND_MS, () =>
        this.chat.freeCalls.ring(person.userId, chat.id, callbackMediaType),
      );
    }
  }
}
