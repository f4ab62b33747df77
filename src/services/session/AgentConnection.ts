import { withinTime } from "kit/sdk/timeLimit";
import type { User } from "../../api/records/user";
import type { Connection } from "./connections";

/** The next agent's connection starts after this time, even if the previous one has not ended. */
const END_LIMIT = 10_000;

/** Runs a connection in the background: each start waits for the previous end, and errors are ignored. */
export class AgentConnection {
  private starting = new AbortController();
  private ending: Promise<unknown> = Promise.resolve();

  constructor(private readonly connection: Connection) {}

  async start(user: User): Promise<void> {
    this.starting.abort();
    this.starting = new AbortController();
    const { signal } = this.starting;
    await this.ending;
    if (!signal.aborted) await this.connection.start(user, signal).catch(() => {});
  }

  end(): void {
    this.starting.abort();
    const ended = this.connection.end().catch(() => {});
    this.ending = Promise.all([this.ending, withinTime(ended, END_LIMIT, () => undefined)]);
  }
}
