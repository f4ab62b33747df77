import { behaviourOf } from "./behaviours";
import type { ChatServer } from "./ChatServer";
import { answerOf } from "./colleagueAnswers";
import { type Body, chatTypes, services, statuses } from "./protocol";
import { report } from "./requests/messages";
import { post } from "./requests/post";
import type { Chat, ChatMessage, ChatPerson } from "./world/ChatWorld";

const second = 1000;

/** Simulates the people who never log in. `behaviours.ts` defines how they react. */
export class Colleagues {
  constructor(private readonly chat: ChatServer) {}

  /** Lets the simulated receivers of a new message react to it. */
  read(message: ChatMessage) {
    const { chatType, receiver, sender } = message;
    if (chatType === chatTypes.user) {
      const reader = this.chat.world.person(receiver);
      if (reader && this.chat.isPlayed(reader)) {
        this.treat(reader, { type: chatType, id: sender }, message);
      }
      return;
    }
    // In a group, only one colleague answers, and only to questions from real users.
    const text = String(message.content.msg ?? "");
    const players = (this.chat.world.groups.get(receiver)?.members ?? [])
      .flatMap((member) => this.chat.world.person(member) ?? [])
      .filter((member) => member.userId !== sender && this.chat.isPlayed(member) && !member.isAway);
    for (const player of players) {
      this.see(player, { type: chatType, id: receiver }, message);
    }
    const [first] = players.filter((player) => behaviourOf(player).onMessage === "answers");
    const asker = this.chat.world.person(sender);
    if (first && text.trim().endsWith("?") && asker && !this.chat.isPlayed(asker)) {
      this.answer(first, { type: chatType, id: receiver }, 0);
    }
  }

  /** Sets a simulated person offline or online. Back online, the person reacts to missed messages and calls. */
  setAway(person: ChatPerson, isAway: boolean) {
    const hasReturned = person.isAway && !isAway;
    person.isAway = isAway;
    person.lastVisit = Math.floor(Date.now() / second);
    if (!hasReturned) return;
    this.chat.freeCalls.welcome(person.userId);
    for (const chat of this.chat.world.chatsOf(person.userId)) {
      const unread = this.chat.world
        .history(chat, person.userId)
        .filter((message) => this.chat.world.isUnread(message, person.userId));
      for (const message of unread.slice(1).reverse()) {
        this.see(person, chat, message);
      }
      if (unread[0]) this.treat(person, chat, unread[0]);
    }
  }

  /** Call this after a message or a call to an offline person: some come online some seconds later. */
  call(person: ChatPerson) {
    const { returnsAfter } = behaviourOf(person);
    if (returnsAfter) {
      this.chat.after(returnsAfter, () => this.setAway(person, false));
    }
  }

  typing(person: ChatPerson, chat: Chat) {
    if (chat.type === chatTypes.group) {
      for (const member of this.chat.world.peopleOf(chat, person.userId)) {
        const body = { group: chat.id, from: person.userId };
        if (member !== person.userId) this.chat.tell(member, services.typingToGroup, body);
      }
    } else {
      this.chat.tell(chat.id, services.typingToUser, { from: person.userId });
    }
  }

  private treat(reader: ChatPerson, chat: Chat, message: ChatMessage) {
    if (reader.isAway) {
      this.call(reader);
      return;
    }
    const behaviour = behaviourOf(reader);
    this.see(reader, chat, message);
    if (behaviour.onMessage === "answers") {
      this.answer(reader, chat, behaviour.callsBack ?? 0);
    } else if (behaviour.onMessage === "types") {
      for (const time of [1, 4, 7]) {
        this.chat.after(time * second, () => this.typing(reader, chat));
      }
    }
  }

  private see({ userId }: ChatPerson, target: Chat, { sender, msgId }: ChatMessage) {
    const message = { target, sender, msgId };
    this.chat.after(0.1 * second, () => report(this.chat, userId, message, statuses.delivered));
    this.chat.after(0.7 * second, () => report(this.chat, userId, message, statuses.seen));
  }

  private answer(person: ChatPerson, chat: Chat, callsBack: number) {
    this.chat.after(second, () => this.typing(person, chat));
    this.chat.after(2.5 * second, () => {
      const body: Body = answerOf(person, this.chat.world.history(chat, person.userId));
      post(this.chat, { chat, sender: person.userId, body });
    });
    if (callsBack) {
      this.chat.after(4 * second, () => this.chat.freeCalls.ring(person.userId, chat.id, callsBack));
    }
  }
}
