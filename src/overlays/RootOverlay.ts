import type { LayerStack } from "kit/layers/LayerStack";
import { wait } from "kit/sdk/timeLimit";
import type { ReactElement } from "react";
import type { AuthenticatedData } from "../api/records/user";
import type { AppStore } from "../store/createAppStore";

/**
 * What an overlay has for the agent who has come in, or null when the next overlay may go on. `close` takes
 * the overlay away and answers whether it was still there.
 */
export type OverlayOffer = (session: AuthenticatedData, close: () => boolean) => Promise<ReactElement | null>;

/** The agent sees the screen that opened before anything lies over it. */
const delay = 1500;

/** A layer over the application that shows itself when the agent has something to do or to read first. */
export class RootOverlay {
  constructor(
    private readonly offer: OverlayOffer,
    private readonly store: Pick<AppStore, "getState" | "subscribe">,
    private readonly layers: LayerStack,
  ) {}

  get isOpen() {
    return this.layers.has(this);
  }

  /** Answers true when the next overlay may go on. Nothing shows once the signal is aborted. */
  async process(signal: AbortSignal): Promise<boolean> {
    await wait(delay, signal);
    const session = this.store.getState().appAuthenticatedData.current;
    if (signal.aborted || !session) return false;
    const content = await this.offer(session, this.close);
    if (signal.aborted) return false;
    if (content) this.show(content, session.token);
    return !content;
  }

  /** It may have opened while the agent was logging out, and is nobody else's. */
  private show(content: ReactElement, token: string) {
    this.layers.setContent(content, this, "form");
    const unsubscribe = this.store.subscribe(() => {
      if (this.store.getState().appAuthenticatedData.current?.token === token) return;
      unsubscribe();
      this.close();
    });
  }

  private readonly close = () => {
    const { isOpen } = this;
    this.layers.clearContent(this);
    return isOpen;
  };
}
