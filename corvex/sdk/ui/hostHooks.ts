import type { MessageContent } from "../core/records/chat";
import type { ChatKey } from "./model/messages";

type OutgoingMessage = ChatKey & MessageContent;

/** Searches for users to start a chat with or to add to a group. */
export interface MemberHooks {
  /** Resolves with the `corVexUserId` of each user who matches the search text. */
  getInitialMembers: (search: { searchText: string }) => Promise<string[]>;
  getMoreMembers: () => Promise<unknown>;
}

export interface PhoneNumberHooks {
  /** Resolves with the phone numbers from which the user can make paid calls. */
  getFromPhoneNumbers: () => Promise<string[]>;
}

export interface MessageHooks {
  /** Resolves with the message to send, which may be changed. Rejects if it must not be sent. */
  onBeforeMessageSend: (message: OutgoingMessage) => Promise<OutgoingMessage>;
}

export interface CallHooks {
  /** Rejects if the paid call must not start. */
  onBeforeCalloutStart: (numbers: { toPhoneNumber: string; fromPhoneNumber?: string }) => Promise<unknown>;
  /** Resolves with tags that the server stores with a paid call. */
  getPaidCallTags: () => Promise<string>;
}

export interface HostHooks extends MemberHooks, PhoneNumberHooks, MessageHooks, CallHooks {}

/** The defaults for hooks that the host application does not define. */
export const defaultHooks: HostHooks = {
  getInitialMembers: async () => [],
  getMoreMembers: async () => false,
  getFromPhoneNumbers: async () => [],
  onBeforeMessageSend: async (message) => message,
  onBeforeCalloutStart: async (numbers) => numbers,
  getPaidCallTags: async () => "",
};
