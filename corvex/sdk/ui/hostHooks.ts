import type { MessageContent } from "../core/records/chat";
import type { ChatKey } from "./model/messages";

type OutgoingMessage = ChatKey & MessageContent;

/** Who may be picked as members of a chat. */
export interface MemberHooks {
  /** Answers the ids (`corVexUserId`) of those who fit the search text. */
  getInitialMembers: (search: { searchText: string }) => Promise<string[]>;
  getMoreMembers: () => Promise<unknown>;
}

export interface PhoneNumberHooks {
  /** The numbers that a paid call may come from. */
  getFromPhoneNumbers: () => Promise<string[]>;
}

export interface MessageHooks {
  /** Answers the message as it may go out; rejects when it may not. */
  onBeforeMessageSend: (message: OutgoingMessage) => Promise<OutgoingMessage>;
}

export interface CallHooks {
  /** Rejects when a paid call may not begin. */
  onBeforeCalloutStart: (numbers: { toPhoneNumber: string; fromPhoneNumber?: string }) => Promise<unknown>;
  /** What the service is to keep with a paid call. */
  getPaidCallTags: () => Promise<string>;
}

export interface HostHooks extends MemberHooks, PhoneNumberHooks, MessageHooks, CallHooks {}

/** What the SDK does where the host has nothing to say. */
export const defaultHooks: HostHooks = {
  getInitialMembers: async () => [],
  getMoreMembers: async () => false,
  getFromPhoneNumbers: async () => [],
  onBeforeMessageSend: async (message) => message,
  onBeforeCalloutStart: async (numbers) => numbers,
  getPaidCallTags: async () => "",
};
