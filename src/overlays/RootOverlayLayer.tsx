import { useSyncExternalStore } from "react";
import type { RootOverlay } from "./RootOverlay";

export const RootOverlayLayer = ({ overlay: { layer } }: { overlay: RootOverlay }) =>
  useSyncExternalStore(layer.subscribe, layer.getContent);
