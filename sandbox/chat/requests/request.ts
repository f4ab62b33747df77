import type { ChatServer } from "../ChatServer";
import { type Body, chatTypes } from "../protocol";
import type { Session } from "../Session";
import type { Chat } from "../world/ChatWorld";

/** A packet from an authenticated user. */
export interface ChatRequest {
  chat: ChatServer;
  session: Session;
  /** The id of the user who sent the packet. */
  me: number;
  service: number;
  body: Body;
}

export type RequestHandlers = Record<number, (request: ChatRequest) => void>;

export const toNumbers = (value: unknown): number[] => (Array.isArray(value) ? value.map(Number) : []);

export const userChat = (id: unknown): Chat => ({ type: chatTypes.user, id: Number(id) });
export const groupChat = (id: unknown): Chat => ({ type: chatTypes.group, id: Number(id) });
