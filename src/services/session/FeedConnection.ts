/*
 * Sets the agent's feed token at login and forgets it at logout, through the SDK held by the
 * shared core instances.
 */
import type { User } from "../../api/records/user";
import type { GetCoreInstances } from "../../CoreInstances";
import type { Connection } from "./connections";

/** Authenticates the agent in the intranet feed. */
export class FeedConnection implements Connection {
  constructor(private readonly getCoreInstances: GetCoreInstances) {}

  async start({ tessel_token: token }: User, signal: AbortSignal): Promise<void> {
    const sdk = await this.getCoreInstances().loadTesselSdk();
    // The agent may have logged out during the load.
    if (!signal.aborted) await sdk.setToken({ token });
  }

  async end(): Promise<void> {
    // Does not load the SDK just to log out: if it is absent, no token was set.
    this.getCoreInstances().TesselSdk?.forgetToken();
  }
}
