import type { Agent } from "../../world/agents";
import { companies } from "../../world/companies";
import { behaviourOf } from "../behaviours";
import type { PaidCallLog } from "../calls/callConstants";
import { type Body, chatTypes, groupTypes, services, statuses } from "../protocol";
import { addSampleChats } from "./addSampleChats";

export interface ChatPerson {
  userId: number;
  /** "u" and an agent's uid, or "company_" and a company's id. */
  username: string;
  fullname: string;
  /** Seconds since the epoch. */
  lastVisit: number;
  /** Whether the sandbox simulates this person while no device is logged in with the user name. */
  isSimulated: boolean;
  /** Whether a simulated person is offline. */
  isAway: boolean;
}

export interface ChatGroup {
  id: number;
  type: number;
  name: string;
  admin: number;
  members: number[];
  /** When former members left, in milliseconds since the epoch. They still see the messages from before that time. */
  leftAt: Map<number, number>;
}

export interface ChatMessage {
  chatType: number;
  /** The kind of message or group event, one of `services`. */
  service: number;
  sender: number;
  /** The id of the receiving user or group. */
  receiver: number;
  msgId: number;
  /** Milliseconds since the epoch, like `modified`. */
  created: number;
  modified: number;
  status: number;
  /** The fields that are specific to the kind of message, named as in packets. */
  content: Body;
  seenBy: Set<number>;
  deletedFor: Set<number>;
}

/** A chat, as one of its participants sees it. */
export interface Chat {
  type: number;
  /** The id of the other person or of the group. */
  id: number;
}

const AGENT_ID_OFFSET = 50_000;
const COMPANY_ID_OFFSET = 40_000;
const OTHER_ID_OFFSET = 90_000;
const MAX_CALL_LOGS = 500;
const eventServices: number[] = [
  services.groupCreated,
  services.invitedToGroup,
  services.leftGroup,
  services.groupRenamed,
  services.groupAdminChanged,
  services.joinPublicGroup,
];

export const userIdOfAgent = (uid: number) => AGENT_ID_OFFSET + uid;
const userIdOfCompany = (id: number) => COMPANY_ID_OFFSET + id;
const isEvent = ({ service }: ChatMessage) => eventServices.includes(service);

const keyOf = ({ type, id }: Chat, me: number) =>
  type === chatTypes.group ? `group ${id}` : `users ${Math.min(id, me)} ${Math.max(id, me)}`;

/** The data of the chat service: people, groups, messages and the call log. */
export class ChatWorld {
  readonly groups = new Map<number, ChatGroup>();
  /** Calls between users and phones, the latest first. */
  callLogs: PaidCallLog[] = [];
  private readonly people = new Map<number, ChatPerson>();
  /** The messages of each chat, the oldest first. */
  private readonly messages = new Map<string, ChatMessage[]>();
  /** The chats of each person. */
  private readonly chats = new Map<number, Map<string, Chat>>();
  private readonly clearedAt = new Map<string, number>();
  /**
   * The id of the next message from a simulated person. Devices use the current time in seconds as the id, which is
   * much higher, so the ids cannot collide.
   */
  private nextMsgId = 1_000_000;

  constructor(private readonly agents: readonly Agent[]) {
    for (const { id, name } of companies) {
      this.addPerson(userIdOfCompany(id), `company_${id}`, name, true);
    }
    for (const { uid } of agents) {
      this.findByUsername(`u${uid}`);
    }
    addSampleChats(this, Date.now());
  }

  findPerson(userId: number): ChatPerson | undefined {
    return this.people.get(userId);
  }

  /** Finds a person by user name. An agent who has just signed up is added to the people first. */
  findByUsername(username: string): ChatPerson | undefined {
    for (const person of this.people.values()) {
      if (person.username === username) {
        return person;
      }
    }
    const agent = this.agents.find(({ uid }) => `u${uid}` === username);
    return (
      agent &&
      this.addPerson(
        userIdOfAgent(agent.uid),
        username,
        agent.user.fullname || agent.user.username,
        !agent.password,
      )
    );
  }

  /** Returns the person with a user name. Like the real service, adds users at their first login. */
  findOrAddPerson(username: string, fullname: string): ChatPerson {
    const person =
      this.findByUsername(username) ??
      this.addPerson(OTHER_ID_OFFSET + this.people.size, username, "", false);
    person.fullname = fullname || person.fullname || username;
    return person;
  }

  getPeople(): ChatPerson[] {
    return [...this.people.values()];
  }

  addGroup(id: number, fields: Pick<ChatGroup, "type" | "name" | "admin" | "members">): ChatGroup {
    const group = { ...fields, id, leftAt: new Map() };
    this.groups.set(id, group);
    return group;
  }

  addCallLog(log: PaidCallLog) {
    this.callLogs = [log, ...this.callLogs.slice(0, MAX_CALL_LOGS - 1)];
  }

  nextGroupId(): number {
    return Math.max(700, ...this.groups.keys()) + 1;
  }

  isMember(group: ChatGroup | undefined, userId: number): group is ChatGroup {
    return group?.members.includes(userId) ?? false;
  }

  /** The ids of all who receive a message in a chat, including its author `me`. */
  getReceivers(chat: Chat, me: number): number[] {
    return chat.type === chatTypes.group ? (this.groups.get(chat.id)?.members ?? []) : [me, chat.id];
  }

  /** Stores a message. If its author has already sent one with the same `msgId`, returns the stored one. */
  addMessage(
    fields: Pick<ChatMessage, "chatType" | "service" | "sender" | "receiver" | "content" | "created"> & {
      msgId?: number;
      status?: number;
    },
  ): { message: ChatMessage; isNew: boolean } {
    const { chatType, sender, receiver, created } = fields;
    const chat = { type: chatType, id: receiver };
    const messages = this.messagesIn(chat, sender);
    const msgId = fields.msgId ?? this.nextMsgId++;
    const existingMessage = messages.findLast(
      (message) => message.msgId === msgId && message.sender === sender,
    );
    if (existingMessage) {
      return { message: existingMessage, isNew: false };
    }
    const message: ChatMessage = {
      status: statuses.sent,
      ...fields,
      msgId,
      modified: created,
      seenBy: new Set(),
      deletedFor: new Set(),
    };
    const position = messages.findLastIndex((other) => other.created <= created) + 1;
    messages.splice(position, 0, message);
    for (const userId of this.getReceivers(chat, sender)) {
      this.addChat(userId, {
        type: chatType,
        id: chatType === chatTypes.user && userId === receiver ? sender : receiver,
      });
    }
    return { message, isNew: true };
  }

  findMessage(chat: Chat, me: number, sender: number, msgId: number): ChatMessage | undefined {
    return this.messagesIn(chat, me).findLast(
      (message) => message.sender === sender && message.msgId === msgId,
    );
  }

  /** The messages of a chat that a person can see, the latest first. */
  getHistory(chat: Chat, me: number): ChatMessage[] {
    const since = this.clearedAt.get(`${me} ${keyOf(chat, me)}`) ?? 0;
    const group = chat.type === chatTypes.group ? this.groups.get(chat.id) : undefined;
    const until =
      !group || group.members.includes(me) ? Number.POSITIVE_INFINITY : (group.leftAt.get(me) ?? 0);
    return this.messagesIn(chat, me)
      .filter(({ created }) => created > since && created <= until)
      .reverse();
  }

  isUnread(message: ChatMessage, me: number): boolean {
    return (
      message.sender !== me &&
      message.status !== statuses.cancelled &&
      !isEvent(message) &&
      !message.seenBy.has(me)
    );
  }

  /** A message's status, as one of the participants sees it. */
  statusFor(message: ChatMessage, me: number): number {
    if (message.sender === me || message.status === statuses.cancelled) {
      return message.status;
    }
    return message.seenBy.has(me) ? statuses.seen : Math.min(message.status, statuses.delivered);
  }

  chatsOf(userId: number): Chat[] {
    return [...(this.chats.get(userId)?.values() ?? [])];
  }

  clearHistory(chat: Chat, me: number, at: number) {
    this.clearedAt.set(`${me} ${keyOf(chat, me)}`, at);
  }

  addMember(group: ChatGroup, userId: number) {
    group.members.push(userId);
    group.leftAt.delete(userId);
    this.addChat(userId, { type: chatTypes.group, id: group.id });
    // Earlier messages do not count as unread for the new member.
    for (const message of this.messagesIn({ type: chatTypes.group, id: group.id }, userId)) {
      message.seenBy.add(userId);
    }
  }

  isOpenTo(group: ChatGroup, userId: number): boolean {
    return group.type === groupTypes.public || group.members.includes(userId) || group.leftAt.has(userId);
  }

  private addChat(userId: number, chat: Chat) {
    const chats = this.chats.get(userId) ?? new Map<string, Chat>();
    chats.set(keyOf(chat, userId), chat);
    this.chats.set(userId, chats);
  }

  private messagesIn(chat: Chat, me: number): ChatMessage[] {
    const key = keyOf(chat, me);
    const messages = this.messages.get(key) ?? [];
    this.messages.set(key, messages);
    return messages;
  }

  private addPerson(userId: number, username: string, fullname: string, isSimulated: boolean): ChatPerson {
    const lastVisit = Math.floor(Date.now() / 1000) - 60 * (userId % 700);
    const isAway = isSimulated && Boolean(behaviourOf({ username }).isAway);
    const person = { userId, username, fullname, lastVisit, isSimulated, isAway };
    this.people.set(userId, person);
    return person;
  }
}
