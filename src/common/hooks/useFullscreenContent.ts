import type { ReactElement } from "react";
import { useCoreInstances } from "../../CoreInstances";

/**
 * Shows an element over the whole application. What draws it is given `close`, which takes away this one
 * element and nothing that came after it.
 */
export function useFullscreenContent() {
  const getCoreInstances = useCoreInstances();
  return (draw: (close: () => void) => ReactElement) => {
    const { AppFullscreenModal } = getCoreInstances();
    const close = () => AppFullscreenModal.clearContent(close);
    AppFullscreenModal.setContent(draw(close), close);
    return close;
  };
}
