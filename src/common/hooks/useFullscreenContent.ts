import { useGoingAlong } from "kit/hooks/useGoingAlong";
import type { ReactElement } from "react";
import { useCoreInstances } from "../../CoreInstances";

/**
 * Returns a function that opens a layer on top of the application. It takes a function that renders the layer's content
 * and receives `close`, which closes this layer only. The layer also closes when the calling component unmounts.
 */
export function useFullscreenContent() {
  const getCoreInstances = useCoreInstances();
  const goesAlong = useGoingAlong();
  return (draw: (close: () => void) => ReactElement) =>
    goesAlong(getCoreInstances().AppFullscreenModal.open(draw));
}
