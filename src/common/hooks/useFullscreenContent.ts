import { useCloseOnUnmount } from "kit/hooks/useCloseOnUnmount";
import type { ReactElement } from "react";
import { useCoreInstances } from "../../CoreInstances";

/**
 * Returns a function that opens a layer on top of the application. It takes a function that renders the layer's content
 * and receives `close`, which closes this layer only. The layer also closes when the calling component unmounts.
 */
export function useFullscreenContent() {
  const getCoreInstances = useCoreInstances();
  const closeOnUnmount = useCloseOnUnmount();
  return (renderContent: (close: () => void) => ReactElement) =>
    closeOnUnmount(getCoreInstances().AppFullscreenModal.open(renderContent));
}
