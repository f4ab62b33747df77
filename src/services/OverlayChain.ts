import type { GetCoreInstances } from "../CoreInstances";
import type { AppStore } from "../store/createAppStore";

const overlayNames = ["UserGuide", "UpdateKyc", "UpdatePassword", "UserPopup"] as const;

/**
 * Opens at most one overlay when a session starts: the first one that has something to show, such as the user guide or
 * a popup. Stops early when the agent logs out or another session starts.
 */
export class OverlayChain {
  private currentRun: AbortController | null = null;

  constructor(
    private readonly getCoreInstances: GetCoreInstances,
    private readonly store: Pick<AppStore, "getState" | "subscribe">,
  ) {}

  async start(): Promise<void> {
    this.currentRun?.abort();
    const run = new AbortController();
    this.currentRun = run;
    const token = this.getSessionToken();
    const unsubscribe = this.store.subscribe(() => {
      if (this.getSessionToken() !== token) run.abort();
    });
    try {
      for (const name of overlayNames) {
        if (!(await this.getCoreInstances()[name].process(run.signal))) return;
      }
    } catch {
      // After an error the remaining overlays are skipped. The agent can work without them.
    } finally {
      unsubscribe();
    }
  }

  private getSessionToken() {
    return this.store.getState().appAuthenticatedData.current?.token;
  }
}
