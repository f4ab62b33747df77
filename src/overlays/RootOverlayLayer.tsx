/*
 * Connects a layer's content to AppearingLayer through useSyncExternalStore, so that a change
 * reported by the layer renders the new content over the themed backdrop.
 */
import { AppearingLayer } from "kit/layers/AppearingLayer";
import { useSyncExternalStore } from "react";
import { useTheme } from "../themes/useTheme";
import type { RootOverlay } from "./RootOverlay";

export function RootOverlayLayer({ overlay: { layer } }: { overlay: RootOverlay }) {
  const theme = useTheme();
  const content = useSyncExternalStore(layer.subscribe, layer.getContent);
  return (
    <AppearingLayer backdropStyle={theme.FULLSCREEN_MODAL_BLOCK_STYLE} showing={content}>
      {content}
    </AppearingLayer>
  );
}
