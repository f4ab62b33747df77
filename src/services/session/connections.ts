import type { User } from "../../api/records/user";
import type { GetCoreInstances } from "../../CoreInstances";
import { BackgroundConnection } from "./BackgroundConnection";
import { ChatConnection } from "./ChatConnection";
import { FeedConnection } from "./FeedConnection";
import { LineConnection } from "./LineConnection";

/** A service that agents are connected to while they are logged in. */
export interface Connection {
  /**
   * Connects the agent, or keeps an existing connection of the same agent. Runs after the previous `end` has finished
   * or timed out. Must not connect any more once the signal is aborted. Rejections are ignored, so each connection has
   * to retry by itself.
   */
  start(user: User, signal: AbortSignal): Promise<void>;
  /** Resolves when the agent is disconnected. Also runs if there is no connection. */
  end(): Promise<void>;
}

/**
 * All connections of a session. They start and end independently of each other. To add one, write a class that
 * implements `Connection` and add it here. If it needs an instance that is created later, such as the telephone line,
 * it can get it with `waitForInstance`.
 */
export const createConnections = (getCoreInstances: GetCoreInstances) => ({
  line: new BackgroundConnection(new LineConnection(getCoreInstances)),
  chat: new BackgroundConnection(new ChatConnection(getCoreInstances)),
  feed: new BackgroundConnection(new FeedConnection(getCoreInstances)),
});
