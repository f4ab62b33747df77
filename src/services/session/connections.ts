import type { User } from "../../api/records/user";
import type { GetCoreInstances } from "../../CoreInstances";
import { AgentConnection } from "./AgentConnection";
import { ChatConnection } from "./ChatConnection";
import { FeedConnection } from "./FeedConnection";
import { LineConnection } from "./LineConnection";

/** One thing that agents are connected to while they are logged in. */
export interface Connection {
  /**
   * Connects the agent; one who is connected already stays so. It begins when the session before has ended, and
   * connects nobody any more once the signal is aborted. Nobody hears of a failure: trying again is the
   * connection's own business.
   */
  start(user: User, signal: AbortSignal): Promise<void>;
  /** Resolves when nothing of the agent is left, also when there was nothing. */
  end(): Promise<void>;
}

/**
 * An area adds its connection here: a class of its own that implements `Connection`, and one line below. An
 * instance that a provider hands over (`handOver`) reaches it by `waitForInstance`. Each one starts and ends
 * apart from the others, so none has to care how long another takes.
 */
export const createConnections = (getCoreInstances: GetCoreInstances) => ({
  line: new AgentConnection(new LineConnection(getCoreInstances)),
  chat: new AgentConnection(new ChatConnection(getCoreInstances)),
  feed: new AgentConnection(new FeedConnection(getCoreInstances)),
});
