import { useEffect, useState } from "react";

/** The close functions of open layers, each with the component that opened the layer. */
const openLayers = new Map<() => void, object>();

/** Closes the layers that were opened by `owner`, or by any component if no owner is given. */
export function closeOpenLayers(owner?: object) {
  for (const [close, opener] of [...openLayers]) {
    if (owner && owner !== opener) continue;
    openLayers.delete(close);
    close();
  }
}

/**
 * Closes the layers that a component has opened when the component unmounts. The component passes the close function of
 * each layer to the returned function.
 */
export function useCloseOnUnmount() {
  const [owner] = useState(() => ({}));
  useEffect(() => () => closeOpenLayers(owner), [owner]);
  return (close: () => void) => {
    openLayers.set(close, owner);
    return close;
  };
}
