import type { LayerStack } from "kit/layers/LayerStack";
import { wait } from "kit/sdk/timeout";
import type { ReactElement } from "react";
import type { AuthenticatedData } from "../api/records/user";
import type { AppStore } from "../store/createAppStore";

/**
 * Resolves with the overlay's content for an agent who has logged in, or with null if there is nothing to show.
 * `close` closes the overlay and returns whether it was still open.
 */
export type LoadOverlay = (session: AuthenticatedData, close: () => boolean) => Promise<ReactElement | null>;

/** Each overlay waits this long, so that the agent first sees the screen below it. */
const OPEN_DELAY_MS = 1500;

/** An overlay that opens after a login, if there is something that the agent has to do or to read first. */
export class RootOverlay {
  constructor(
    private readonly loadContent: LoadOverlay,
    private readonly store: Pick<AppStore, "getState" | "subscribe">,
    private readonly layers: LayerStack,
  ) {}

  get isOpen() {
    return this.layers.has(this);
  }

  /**
   * Loads the content of the overlay and opens it. Resolves with true if there is no content, so that the next overlay
   * can be processed. After the signal is aborted, opens nothing and resolves with false.
   */
  async process(signal: AbortSignal): Promise<boolean> {
    await wait(OPEN_DELAY_MS, signal);
    const session = this.store.getState().appAuthenticatedData.current;
    if (signal.aborted || !session) return false;
    const content = await this.loadContent(session, this.close);
    if (signal.aborted) return false;
    if (content) this.show(content, session.token);
    return !content;
  }

  /** Opens the overlay, and closes it as soon as the session with this token ends. */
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
