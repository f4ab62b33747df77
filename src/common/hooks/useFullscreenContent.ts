import { useGoingAlong } from "kit/hooks/useGoingAlong";
import type { ReactElement } from "react";
import { useCoreInstances } from "../../CoreInstances";

/**
 * Shows an element over the whole application, for as long as the component is there. What draws it is given
 * `close`, which takes away this one element and nothing that came after it.
 */
export function useFullscreenContent() {
  const getCoreInstances = useCoreInstances();
  const goesAlong = useGoingAlong();
  return (draw: (close: () => void) => ReactElement) =>
    goesAlong(getCoreInstances().AppFullscreenModal.open(draw));
}
