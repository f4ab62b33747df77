import { withTimeout } from "kit/sdk/timeout";
import type { User } from "../../api/records/user";
import type { Connection } from "./connections";

/** The next agent's connection starts after this time, even if the previous one has not ended. */
const END_TIMEOUT_MS = 10_000;

/** Runs a connection in the background: each start waits for the previous end, and errors are ignored. */
export class BackgroundConnection {
  private startController = new AbortController();
  private previousEnd: Promise<unknown> = Promise.resolve();

  constructor(private readonly connection: Connection) {}

  async start(user: User): Promise<void> {
    this.startController.abort();
    this.startController = new AbortController();
    const { signal } = this.startController;
    await this.previousEnd;
    if (!signal.aborted) await this.connection.start(user, signal).catch(() => {});
  }

  end(): void {
    this.startController.abort();
    const ended = this.connection.end().catch(() => {});
    this.previousEnd = Promise.all([this.previousEnd, withTimeout(ended, END_TIMEOUT_MS, () => undefined)]);
  }
}
