import type { ChatServer } from "./ChatServer";
import type { ChatMessage } from "./world/ChatWorld";

/** Plays the people who never log in. */
export class Colleagues {
  constructor(private readonly chat: ChatServer) {}

  read(_message: ChatMessage) {
    void this.chat;
  }
}
