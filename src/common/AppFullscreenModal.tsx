import { AppearingLayer } from "kit/layers/AppearingLayer";
import { dropFocus } from "kit/platform/input/dropFocus";
import { type ReactElement, useSyncExternalStore } from "react";
import { useTheme } from "../themes/useTheme";
import { FullScreenStatusBarBlock } from "./StatusBarBlock";

/** What the overlay host shows. One content at a time; the last one set wins. */
export class FullscreenContent {
  private content: ReactElement | null = null;
  private readonly listeners = new Set<() => void>();

  readonly setContent = (content: ReactElement) => {
    dropFocus();
    this.change(content);
  };

  /** Hides what is shown; with an element given, only when it is that element that shows. */
  readonly clearContent = (only?: ReactElement) => {
    if (!only || only === this.content) this.change(null);
  };

  readonly getContent = () => this.content;

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  private change(content: ReactElement | null) {
    this.content = content;
    for (const listener of this.listeners) listener();
  }
}

/** The layer above the whole application that shows loading blocks, sheets, pickers and modals. */
export function AppFullscreenModal({ host }: { host: FullscreenContent }) {
  const theme = useTheme();
  const content = useSyncExternalStore(host.subscribe, host.getContent);
  return (
    <AppearingLayer backdropStyle={theme.FULLSCREEN_MODAL_BLOCK_STYLE} showing={content}>
      {content ? (
        <>
          <FullScreenStatusBarBlock />
          {content}
        </>
      ) : null}
    </AppearingLayer>
  );
}
