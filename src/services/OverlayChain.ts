import type { GetCoreInstances } from "../CoreInstances";
import type { AppStore } from "../store/createAppStore";

const overlays = ["UserGuide", "UpdateKyc", "UpdatePassword", "UserPopup"] as const;

/**
 * Asks the root overlays one after the other whether they have something for the agent. The chain ends
 * at the first that shows itself, and when the session it began for ends or changes.
 */
export class OverlayChain {
  private running: AbortController | null = null;

  constructor(
    private readonly getCoreInstances: GetCoreInstances,
    private readonly store: Pick<AppStore, "getState" | "subscribe">,
  ) {}

  async start(): Promise<void> {
    this.running?.abort();
    const chain = new AbortController();
    this.running = chain;
    const token = this.sessionToken();
    const unsubscribe = this.store.subscribe(() => {
      if (this.sessionToken() !== token) chain.abort();
    });
    try {
      for (const name of overlays) {
        if (!(await this.getCoreInstances()[name].process(chain.signal))) return;
      }
    } catch {
      // An overlay that fails ends the chain; the agent goes on working.
    } finally {
      unsubscribe();
    }
  }

  private sessionToken() {
    return this.store.getState().appAuthenticatedData.current?.token;
  }
}
